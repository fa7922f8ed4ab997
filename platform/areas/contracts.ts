import { ContractState, ContractType, ContractTypeKeyData, ContractUpdateResult } from '@/core/constants'
import type { Player } from '../players'
import type { Area, World } from '../world'

/** The platform's limits. */
const rules = {
  LowerLimit: 5,
  BetFixed: false,
  LossFixed: false,
  ActiveMemberCountFixed: false,
  LotteryRules: [8, 10, 15, 18, 20].map((Rate) => ({ Bet: 50, Loss: 2, ActiveMemberCount: 3, Rate })),
  ExternalGameRules: [
    { LowerRate: 10, UpperRate: 20, Loss: 10, ActiveMemberCount: 5 },
    { LowerRate: 1, UpperRate: 10, Loss: 2, ActiveMemberCount: 3 },
  ],
}
const MAX_RATE = 20

const typeIn = (fields: FormData) => Number(fields.get('type') ?? ContractType.LOTTERY) as ContractType

const stateText = (state: ContractState) =>
  Object.values(ContractState).find(({ key }) => key === state)?.val ?? ''

/** Dividend contracts, which agents offer and the agents below them answer. */
export function contracts({ contracts, players }: World): Area {
  function record(player: Player, type: ContractType) {
    const { content = null, signed = null, offer = null, offerState } = contracts.of(player, type)
    if (!content && !offer) return null
    const State = content ? ContractState.Signed.key : ContractState.NoContract.key
    return {
      State,
      StateStr: stateText(State),
      NewState: offerState,
      NewStateStr: stateText(offerState),
      Content: content,
      NewContent: offer,
      SubmitTime: signed,
    }
  }

  const memberIn = (fields: FormData, name: string) => players.find(String(fields.get(name)))

  function offer(agent: Player, fields: FormData, content?: string) {
    const result = contracts.offer(agent, memberIn(fields, 'descendantLoginId'), typeIn(fields), content)
    return { UpdateResultNumber: ContractUpdateResult[result].key, UpdateResult: result, Error: [] }
  }

  function answer(player: Player, fields: FormData, accepts: boolean) {
    const resultStr = contracts.answer(player, typeIn(fields), accepts)
    return { result: ContractUpdateResult[resultStr].key, resultStr }
  }

  /** An agent can't pass on more than his own contract gives. */
  function ceiling(agent: Player, type: ContractType) {
    const { content } = contracts.of(agent, type)
    const tiers: { Rate: number }[] = content ? JSON.parse(content).Rules : [{ Rate: MAX_RATE }]
    return Math.max(...tiers.map(({ Rate }) => Rate))
  }

  return {
    player: {
      'POST /api/Contract/GetPermission': ({ player }) => ({
        CreationAllowed: player.isAgent,
        Permission: player.isAgent ? [ContractType.LOTTERY, ContractType.VIDEO_SLOT] : [],
      }),
      'POST /api/Contract/GetContractTypes': () => Object.values(ContractTypeKeyData),
      'POST /api/Contract/GetContractRule': () => rules,
      'POST /api/Contract/GetCeiling': ({ player }) => ({
        Rate: {
          LOTTERY: ceiling(player, ContractType.LOTTERY),
          VIDEO_SLOT: ceiling(player, ContractType.VIDEO_SLOT),
        },
      }),
      'POST /api/Contract/MyContract': ({ player, fields }) => record(player, typeIn(fields)),
      'POST /api/Contract/GetDescendantContract': ({ player, fields }) => {
        const member = memberIn(fields, 'loginId')
        return member?.agent === player.userName ? record(member, typeIn(fields)) : null
      },
      'POST /api/Contract/Create': ({ player, fields }) =>
        offer(player, fields, String(fields.get('contract'))),
      'POST /api/Contract/Cancel': ({ player, fields }) => offer(player, fields),
      'POST /api/Contract/Accept': ({ player, fields }) => answer(player, fields, true),
      'POST /api/Contract/Reject': ({ player, fields }) => answer(player, fields, false),
    },
  }
}
