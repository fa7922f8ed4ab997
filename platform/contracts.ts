/*
 * Keeps the dividend contracts in memory, by lower agent and contract type, and takes them through
 * offer and answer. `offer` stores the upper agent's text as waiting; `answer` turns it into the
 * content or marks it as rejected. Both read the present state through `of` and put a whole new
 * record in its place through `set`.
 */
import { ContractState, ContractType, type ContractUpdateResult } from '@/core/constants'
import type { Clock } from './clock'
import type { Player } from './players'

/** What two agents have agreed about the dividends of one kind, and what the upper one offers now, as JSON texts. */
interface Contract {
  content?: string
  signed?: Date
  /**
   * Stays after a rejection, which changes only the state, and goes when the offer is accepted.
   */
  offer?: string
  offerState: ContractState
}

const { NoContract, Waiting, Rejected } = ContractState

const signedContracts = [
  {
    userName: 'moonlin88',
    type: ContractType.LOTTERY,
    tiers: [
      { Bet: 50, Loss: 2, ActiveMemberCount: 3, Rate: 5 },
      { Bet: 200, Loss: 5, ActiveMemberCount: 5, Rate: 8 },
      { Bet: 500, Loss: 10, ActiveMemberCount: 10, Rate: 10 },
      { Bet: 1000, Loss: 20, ActiveMemberCount: 20, Rate: 12 },
      { Bet: 3000, Loss: 50, ActiveMemberCount: 30, Rate: 15 },
    ],
  },
  {
    userName: 'taishan01',
    type: ContractType.VIDEO_SLOT,
    tiers: [
      { Loss: 2, ActiveMemberCount: 3, Rate: 5 },
      { Loss: 10, ActiveMemberCount: 5, Rate: 12 },
    ],
  },
]

/** The dividend contracts of agents with the agents directly below them, by the lower one. */
export class Contracts {
  private readonly contracts = new Map<string, Contract>()

  constructor(private readonly clock: Clock) {
    for (const { userName, type, tiers } of signedContracts) {
      this.set({ userName }, type, {
        content: JSON.stringify({ Rules: tiers }),
        signed: new Date('2024-06-10T14:22:31+08:00'),
        offerState: NoContract.key,
      })
    }
  }

  /**
   * A pair without an entry gets a new, empty contract that isn't stored, so callers need no check
   * for undefined.
   */
  of({ userName }: Pick<Player, 'userName'>, type: ContractType): Contract {
    return this.contracts.get(`${userName} ${type}`) ?? { offerState: NoContract.key }
  }

  private set({ userName }: Pick<Player, 'userName'>, type: ContractType, contract: Contract) {
    this.contracts.set(`${userName} ${type}`, contract)
  }

  offer(
    agent: Player,
    member: Player | undefined,
    type: ContractType,
    offer?: string,
  ): keyof typeof ContractUpdateResult {
    // An undefined member ends here too, so the lines below can rely on one.
    if (member?.agent !== agent.userName) return 'NOT_DESCENDANT'
    if (!member.isAgent) return 'DESCENDANT_IS_NOT_AGENT'
    const offerState = offer ? Waiting.key : NoContract.key
    // The spread keeps `content` and `signed`, so a signed contract stays in place while a new
    // offer waits. A missing or empty offer withdraws the last one, and the state returns to
    // `NoContract` even if a signed content remains.
    this.set(member, type, { ...this.of(member, type), offer, offerState })
    return 'SUCCESS'
  }

  answer(player: Player, type: ContractType, accepts: boolean): keyof typeof ContractUpdateResult {
    const contract = this.of(player, type)
    // Answering the same offer twice gives NO_CONTRACT the second time, since either answer ends
    // the waiting.
    if (contract.offerState !== Waiting.key) return 'NO_CONTRACT'
    const changed = accepts
      ? { content: contract.offer, signed: new Date(this.clock.now()), offerState: NoContract.key }
      : { ...contract, offerState: Rejected.key }
    this.set(player, type, changed)
    return 'SUCCESS'
  }
}
