/*
 * Works out the dividend records of an agent's direct members on each request, from a fixed table
 * of half-month results, and lets the agent pay one of them. Search and payment both go through
 * recordsOf, so they agree on ids, amounts and states. Only the ids of paid records are kept, in a
 * set that lives as long as the area; a record's state is derived again each time from that set,
 * the age of the period and the agent's wallet.
 */
import { CashFlowType, ContractType, DividendPayResult, DividendRecordState } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import { businessDay, DAY, halfMonth } from '../clock'
import type { Player } from '../players'
import { page, type Search } from '../records/search'
import type { Area, World } from '../world'

/** The results of every team in the last half months, the newest first; amounts in thousandths of a yuan. */
const periods = [
  { bet: 331_670_000, lose: 8_623_500, members: 12, rate: 10 },
  { bet: 1_268_400_000, lose: 27_337_500, members: 14, rate: 12 },
  { bet: 98_200_000, lose: -1_204_000, members: 6, rate: 0 },
  { bet: 127_280_000, lose: 6_364_000, members: 5, rate: 5 },
]

const { WAITING, PAID, NODIVIDEND, AGENTWALLETAMOUNTNOTENOUGH } = DividendRecordState

interface RecordSearch {
  Type: ContractType
  State: DividendRecordState | ''
  DescendantLoginId: string
}

/** The dividends that agents owe by their contracts. */
export function dividendRecords({ clock, contracts, team, wallets }: World): Area {
  const paid = new Set<string>()

  /** The records of an agent. The latest period is settled today. */
  function recordsOf(agent: Player, type: ContractType) {
    const signed = team.directMembers(agent).filter((member) => contracts.of(member, type).content)
    let time = businessDay(clock.now())
    return periods.flatMap(({ bet, lose, members, rate }, index) => {
      const counted = time
      // One millisecond before the current half month lies in the previous one, so each pass steps
      // one period back. The passes must run in the order of the table, because time carries over
      // from one to the next.
      const { start, end } = halfMonth(halfMonth(time).start - 1)
      time = start + DAY / 2
      return signed.map((member) => {
        // A period that the members won counts as zero. For the first period 8,623,500 at 10
        // percent gives 862,350, which is 862.35 yuan.
        const amount = (Math.max(lose, 0) * rate) / 100
        const id = `${member.userName}-${type}-${start}`
        // older periods are paid
        const isPaid = paid.has(id) || index > 1
        const isShort = amount > agent.wallet
        const open = isShort ? AGENTWALLETAMOUNTNOTENOUGH : WAITING
        // A zero amount outranks the age of the period, so the third one is NODIVIDEND although
        // older periods count as paid.
        const state = amount ? (isPaid ? PAID : open) : NODIVIDEND
        return { id, time: counted, start, end, member, bet, lose, members, rate, amount, state }
      })
    })
  }

  // The sign of lose is turned for the client: a loss of 8,623,500 goes out as a negative amount.
  // The end is exclusive, so one millisecond less still falls inside the period.
  const row = (record: ReturnType<typeof recordsOf>[number]) => ({
    ID: record.id,
    DescendantLoginID: record.member.userName,
    StartTime: new Date(record.start),
    EndTime: new Date(record.end - 1),
    BetAmount: fromMilli(record.bet),
    Detail: JSON.stringify({ ActualLose: fromMilli(-record.lose), ActiveBetCount: record.members }),
    Lose: fromMilli(-record.lose),
    DividendRate: record.rate,
    DividendAmount: fromMilli(record.amount),
    State: record.state.key,
    StateStr: record.state.val,
  })

  function pay(agent: Player, id: string): keyof typeof DividendPayResult {
    const types = Object.values(ContractType)
    // The id alone does not tell the type here, so the records of all types are searched.
    const record = types.flatMap((type) => recordsOf(agent, type)).find((record) => record.id === id)
    if (!record?.amount) return 'FAILED'
    if (record.state === PAID) return 'ALREADY_PAY'
    if (record.amount > agent.wallet) return 'NO_ENOUGH_MONEY'
    const as = { paid: CashFlowType.DIVIDEND, got: CashFlowType.DIVIDENDRECEIVE }
    wallets.transfer(agent, record.member, record.amount, as)
    // Marked only after the transfer, so that a transfer that throws leaves the record open.
    paid.add(id)
    return 'SUCCESS'
  }

  return {
    player: {
      'POST /api/DividendRecord/GetDividendRecordStates': () =>
        Object.values(DividendRecordState).map(({ key, val }) => ({ State: key, Name: val })),
      'POST /api/DividendRecord/GetAllowPayDividendOutOfPlatform': () => ({
        AllowPayDividendOutOfPlatform: false,
      }),
      'POST /api/DividendRecord/Search': ({ player, json }) => {
        const search = json<RecordSearch>()
        const found = recordsOf(player, search.Type).filter(
          ({ member, state }) =>
            member.userName.includes(search.DescendantLoginId) &&
            (search.State === '' || search.State === state.key),
        )
        return page(found, json<Search>(), row)
      },
      'POST /api/DividendRecord/Pay': ({ player, fields }) => {
        const resultStr = pay(player, String(fields.get('id')))
        return { result: DividendPayResult[resultStr], resultStr }
      },
    },
  }
}
