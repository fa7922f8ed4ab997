/*
 * Keeps the pay agreements of agents in memory, with the templates and groups they can come from.
 * `grant`, `editTemplate` and `editGroup` check new rates with `fault` and return the name of a
 * result instead of throwing. Reading goes through `of`, which puts in the template's present
 * rates, so an edited template reaches everybody who is on it. Templates and groups take their ids
 * from one shared counter.
 */
import { DailyPayConfigType, type DailyPayType, type DailyPayUpdateResult } from '@/core/constants'
import type { Clock } from './clock'
import type { Player } from './players'
import type { Team } from './team'

/** Rates by the fields of an agreement. */
export type Pay = Record<string, number>

/** The template or group that a pay comes from. Pay that was set for one player alone has neither. */
interface Source {
  template?: number
  group?: number
}

/**
 * `pay` is what was granted at `time`. While the agreement's template can be found, `of` returns
 * the template's pay instead.
 */
interface Agreement extends Source {
  pay: Pay
  time: Date
}

interface Template {
  id: number
  name: string
  pay: Pay
}

interface Group {
  id: number
  name: string
  template: number
}

type Result = keyof typeof DailyPayUpdateResult

const { LOTTERY, EXTERNALGAME, TG, SPORT } = DailyPayConfigType
const MAX_GROUPS = 20

/** The fields of the agreements by the names of their ceilings, and the highest rate of the platform. */
const ceilings: { name: keyof typeof DailyPayType; kind: DailyPayConfigType; field: string; top: number }[] =
  [
    { name: 'BET_PAY', kind: LOTTERY, field: 'RealTimePay', top: 1.5 },
    { name: 'LOTTERY', kind: LOTTERY, field: 'DailyRate', top: 1.2 },
    { name: 'VIDEO_SLOT', kind: EXTERNALGAME, field: 'ExternalGameDailyPay', top: 30 },
    { name: 'TG_PAY', kind: TG, field: 'TGDailyPay', top: 30 },
    { name: 'SPORT', kind: SPORT, field: 'SportGameDailyPay', top: 0.8 },
  ]

const keyOf = (userName: string, kind: DailyPayConfigType) => `${userName} ${kind}`

/** The daily pay that agents grant to the agents directly below them; it holds at once. */
export class DailyPay {
  private readonly agreements = new Map<string, Agreement>()
  /**
   * Templates and groups are kept by the user name of the agent who owns them, agreements by that
   * of the agent who receives the pay.
   */
  private readonly templates = new Map<string, Template[]>()
  private readonly groups = new Map<string, Group[]>()
  private lastId = 0

  constructor(
    private readonly clock: Clock,
    private readonly team: Team,
  ) {
    this.templates.set('agentone', [
      { id: ++this.lastId, name: '标准', pay: { RealTimePay: 1.2, DailyRate: 0.8 } },
    ])
    const time = new Date('2024-06-10T14:22:00+08:00')
    const start = (kind: DailyPayConfigType, pay: Pay) =>
      this.agreements.set(keyOf('taishan01', kind), { pay, time })
    start(LOTTERY, { RealTimePay: 1, DailyRate: 0.5 })
    start(EXTERNALGAME, { ExternalGameDailyPay: 20 })
    start(TG, { TGDailyPay: 20 })
    start(SPORT, { SportGameDailyPay: 0.4 })
  }

  of({ userName, agent = '' }: Player, kind: DailyPayConfigType): Agreement | undefined {
    const agreement = this.agreements.get(keyOf(userName, kind))
    // Templates belong to the agent above, hence the lookup by `agent`. Without a template the
    // stored pay holds.
    const template = this.templates.get(agent)?.find(({ id }) => id === agreement?.template)
    return agreement && { ...agreement, pay: template?.pay ?? agreement.pay }
  }

  /** The most that an agent may grant: as much as the agent gets, or anything if nobody stands above. */
  ceilingsOf(agent: Player) {
    return ceilings.map(({ name, kind, field, top }) => {
      // An agent who gets a `DailyRate` of 0.5 may grant up to 0.5, and one without an agreement
      // gets a limit of 0. With nobody above, the limit is the platform's 1.2.
      const limit = agent.agent ? (this.of(agent, kind)?.pay[field] ?? 0) : top
      return { name, field, limit }
    })
  }

  /**
   * Returns the first broken rule, or undefined if the pay is allowed. A missing field counts as
   * 0: if `present` is 1 and 0.5, a pay that names only the first rate fails as
   * NOT_SET_LOWER_BONUS. A rate equal to the present one or to the ceiling passes.
   */
  private fault(agent: Player, pay: Pay, present: Pay = {}): Result | undefined {
    if (!Object.values(pay).some((rate) => rate > 0)) return 'AT_LEAST_ONE_RULE'
    if (Object.entries(present).some(([field, rate]) => rate > (pay[field] ?? 0)))
      return 'NOT_SET_LOWER_BONUS'
    const isTooHigh = this.ceilingsOf(agent).some(({ field, limit }) => (pay[field] ?? 0) > limit)
    return isTooHigh ? 'NOT_SET_HIGHER_BONUS' : undefined
  }

  /** Grants the same pay to several members, or to none if one of them can't have it. */
  grant(agent: Player, names: string[], kind: DailyPayConfigType, pay: Pay, source: Source = {}): Result {
    const members = this.team.directMembers(agent).filter(({ userName }) => names.includes(userName))
    // A name given twice also ends here, as two names then match one member. An empty list passes,
    // and the grant succeeds without changing anything.
    if (members.length < names.length) return 'NOT_DESCENDANT'
    if (!members.every(({ isAgent }) => isAgent)) return 'DESCENDANT_IS_NOT_AGENT'
    const faults = members.map((member) => this.fault(agent, pay, this.of(member, kind)?.pay))
    const fault = faults.find((fault) => fault)
    if (fault) return fault
    const time = new Date(this.clock.now())
    for (const member of members) {
      const { group } = this.of(member, kind) ?? {}
      // `source` comes last so that its group replaces the present one. Without a source the
      // member stays in the group but loses the template, so later edits of that template no
      // longer change this pay.
      this.agreements.set(keyOf(member.userName, kind), { group, pay, time, ...source })
    }
    return 'SUCCESS'
  }

  templatesOf({ userName }: Player) {
    return this.templates.get(userName) ?? []
  }

  editTemplate(agent: Player, id: number | undefined, name: string, pay: Pay): Result {
    const templates = this.templatesOf(agent)
    const present = templates.find((template) => template.id === id)
    // An undefined id asks for a new template; an id that the agent doesn't own is an error.
    if (id !== undefined && !present) return 'NO_TEMPLATE'
    const fault = this.fault(agent, pay, present?.pay)
    if (fault) return fault
    // Changing the stored object in place is what lets `of` see the new rates at once.
    if (present) Object.assign(present, { name, pay })
    else this.templates.set(agent.userName, [...templates, { id: ++this.lastId, name, pay }])
    return 'SUCCESS'
  }

  groupsOf(agent: Player) {
    const members = this.team.directMembers(agent)
    return (this.groups.get(agent.userName) ?? []).map((group) => ({
      ...group,
      members: members.filter((member) => this.of(member, LOTTERY)?.group === group.id),
    }))
  }

  editGroup(agent: Player, group: Omit<Group, 'id'> & { id?: number }, names: string[]): Result {
    const groups = this.groups.get(agent.userName) ?? []
    const present = groups.find(({ id }) => id === group.id)
    if (group.id !== undefined && !present) return 'NO_GROUP'
    if (!present && groups.length >= MAX_GROUPS) return 'MAX_GROUP'
    const template = this.templatesOf(agent).find(({ id }) => id === group.template)
    if (!template) return 'NO_TEMPLATE'

    // The id is needed before the group is stored, because the agreements refer to it. If the
    // grant fails, no group is added and a new id stays unused.
    const id = present?.id ?? ++this.lastId
    const result = this.grant(agent, names, LOTTERY, template.pay, { template: template.id, group: id })
    if (result !== 'SUCCESS') return result
    // members who were taken out keep their pay
    for (const { userName } of this.team.directMembers(agent)) {
      // Read from the map and not through `of`, which returns a copy, so that the change below is
      // kept. The template stays, so the pay still follows it.
      const agreement = this.agreements.get(keyOf(userName, LOTTERY))
      if (agreement?.group === id && !names.includes(userName)) agreement.group = undefined
    }
    if (present) Object.assign(present, group)
    else this.groups.set(agent.userName, [...groups, { ...group, id }])
    return 'SUCCESS'
  }
}
