import { DailyPayConfigType, DailyPayType, DailyPayUpdateResult } from '@/core/constants'
import type { Player } from '../players'
import type { Area, World } from '../world'

/** The rates of each kind with their requirements. */
const systemRule = {
  HourRules: [],
  RealTimeRules: [0.3, 0.5, 0.8, 1, 1.2, 1.5].map((Rate) => ({ Rate })),
  DailyAgentRules: [
    { BetAmount: 50_000, ActiveMemberCount: 3, Rate: 0.3 },
    { BetAmount: 200_000, ActiveMemberCount: 5, Rate: 0.5 },
    { BetAmount: 500_000, ActiveMemberCount: 10, Rate: 0.8 },
    { BetAmount: 1_000_000, ActiveMemberCount: 20, Rate: 1 },
    { BetAmount: 3_000_000, ActiveMemberCount: 40, Rate: 1.2 },
  ],
  ExternalGamePayActiveBetAmount: 1000,
  ExternalGamePayRule: [
    { BetAmount: 100_000, BetMemberCount: 3, PayPerTenThousand: 10 },
    { BetAmount: 300_000, BetMemberCount: 5, PayPerTenThousand: 20 },
    { BetAmount: 1_000_000, BetMemberCount: 10, PayPerTenThousand: 30 },
  ],
  SportGameRules: [
    { BetAmount: 50_000, Rate: 0.2 },
    { BetAmount: 200_000, Rate: 0.4 },
    { BetAmount: 500_000, Rate: 0.6 },
  ],
}
const tgRule = {
  TGDailyPayRule: [
    { NetWin: 10_000, PayPerTenThousand: 10 },
    { NetWin: 50_000, PayPerTenThousand: 20 },
    { NetWin: 200_000, PayPerTenThousand: 30 },
  ],
}

/** The least number of templates and groups that are listed. */
const SLOTS = 3

const result = (name: keyof typeof DailyPayUpdateResult) => ({
  UpdateResultNumber: DailyPayUpdateResult[name].key,
  UpdateResult: name,
})

/** An id in a form; undefined if the thing is new. */
function idIn(fields: FormData, name: string) {
  const text = fields.get(name)
  return text ? Number(text) : undefined
}

const kindIn = (fields: FormData) =>
  (idIn(fields, 'type') ?? DailyPayConfigType.LOTTERY) as DailyPayConfigType

const payIn = (fields: FormData) => JSON.parse(String(fields.get('dailyPay')))

/** The daily pay that agents get and grant, member by member or by templates and groups. */
export function dailyPay({ dailyPay, players, team }: World): Area {
  function record(player: Player | undefined, kind: DailyPayConfigType) {
    const agreement = player && dailyPay.of(player, kind)
    return (
      agreement && {
        LoginID: player.userName,
        ConfirmTime: agreement.time,
        TemplateID: agreement.template ?? -1,
        GroupID: agreement.group ?? 0,
        Content: JSON.stringify(agreement.pay),
        NewContent: null,
      }
    )
  }

  return {
    player: {
      'POST /api/DailyPay/GetPermission': ({ player }) => ({
        CreationAllowed: player.isAgent,
        Permission: player.isAgent ? Object.values(DailyPayType) : [],
      }),
      'POST /api/DailyPay/GetSystemRule': () => ({ SystemRule: JSON.stringify(systemRule) }),
      'POST /api/DailyPay/GetSystemTGRule': () => ({ systemTGRule: JSON.stringify(tgRule) }),
      'POST /api/DailyPay/GetCeiling': ({ player }) => {
        const Rate = Object.fromEntries(dailyPay.ceilingsOf(player).map(({ name, limit }) => [name, limit]))
        const rates = systemRule.RealTimeRules.map(({ Rate }) => Rate)
        return { Rate, RateSelectList: rates.filter((rate) => rate <= (Rate.BET_PAY ?? 0)) }
      },
      'POST /api/DailyPay/MyDailyPay': ({ player, fields }) => record(player, kindIn(fields)),
      'POST /api/DailyPay/GetDescendantDailyPay': ({ player, fields }) => {
        const member = players.find(String(fields.get('loginId')))
        return record(member?.agent === player.userName ? member : undefined, kindIn(fields))
      },
      'POST /api/DailyPay/Create': ({ player, fields }) =>
        result(
          dailyPay.grant(player, [String(fields.get('descendantLoginId'))], kindIn(fields), payIn(fields), {
            template: idIn(fields, 'templateID'),
          }),
        ),

      'POST /api/ZQDailyPayGroup/TemplatesInit': ({ player }) => {
        const templates = dailyPay.templatesOf(player)
        const free = Array.from({ length: Math.max(0, SLOTS - templates.length) }, (_, i) => ({
          id: -1 - i,
          name: '',
          pay: { RealTimePay: 0, DailyRate: 0 },
        }))
        return {
          Templates: [...templates, ...free].map(({ id, name, pay }) => ({
            ID: id,
            Name: name,
            DailyPay: JSON.stringify(pay),
          })),
        }
      },
      'POST /api/DailyPayGroup/EditTemplate': ({ player, fields }) =>
        result(
          dailyPay.editTemplate(
            player,
            idIn(fields, 'templateID'),
            String(fields.get('templateName')),
            payIn(fields),
          ),
        ),
      'POST /api/DailyPayGroup/GetGroups': ({ player }) => {
        const groups = dailyPay.groupsOf(player)
        const taken = groups.flatMap(({ members }) => members)
        return {
          GroupDetail: groups.map(({ id, name, template, members }) => ({
            ID: id,
            Name: name,
            TemplateID: template,
            Members: members.map(({ userName }) => userName),
          })),
          AgentMembers: team
            .directMembers(player)
            .filter((member) => member.isAgent && !taken.includes(member))
            .map(({ userName }) => userName),
        }
      },
      'POST /api/DailyPayGroup/EditGroups': ({ player, fields }) =>
        result(
          dailyPay.editGroup(
            player,
            {
              id: idIn(fields, 'groupID'),
              name: String(fields.get('name')),
              template: Number(fields.get('templateID')),
            },
            fields.getAll('members[]').map(String),
          ),
        ),
    },
  }
}
