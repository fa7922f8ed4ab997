/*
 * Answers searches for deposit and withdrawal requests and serves a made-up list of weekly
 * benefits. A request search joins the player's history with the cashier's requests, filters them
 * and hands them to page. The benefits are rebuilt on each call from a fixed table and the clock;
 * only the set of benefits sent for review is remembered between calls, and it overrides the State
 * from the table.
 */
import type { WithdrawAndDepositRecordType } from '@/core/constants'
import { businessDay, CHINA, DAY } from '../clock'
import type { Player } from '../players'
import { requestRow } from '../records/moneyRequests'
import { page, type Search } from '../records/search'
import type { Area, World } from '../world'

interface RequestSearch extends Search {
  RecordType: WithdrawAndDepositRecordType
  /** The states to list of each kind; null lists all. */
  SearchDictionary?: Partial<Record<WithdrawAndDepositRecordType, number[] | null>>
}

/**
 * The position of a row decides its id and how many weeks back it lies, so reordering the rows
 * changes both.
 */
const bonuses = [
  { State: 'NONE', Bonus: 18.6, WalletCheckAmount: 500 },
  { State: 'NOTPAID', Bonus: 66.8, WalletCheckAmount: 500 },
  { State: 'NOT_ENOUGH', Bonus: 88, WalletCheckAmount: 5000 },
  { State: 'PAID', Bonus: 120.5, WalletCheckAmount: 800 },
  { State: 'CANCEL', Bonus: 5, WalletCheckAmount: 100 },
]

const dateOf = (time: number) => `${new Date(time + CHINA).toISOString().slice(0, 10)}T00:00:00`

/** The records of deposits and withdrawals, and made-up records of benefits. */
export function moneyRecords({ cashier, clock, history }: World): Area {
  /** By player and benefit. */
  const reviewed = new Set<string>()

  /** A week for each benefit; the first one still runs. New accounts have earned none yet. */
  const weeks = ({ opened, userName }: Player) =>
    (opened ? [] : bonuses).map((bonus, index) => {
      const time = businessDay(clock.now()) - 7 * index * DAY
      // Both dates count, so a benefit covers seven days, from five before its business day to one
      // after it. The next index lies seven days earlier and ends on the day before this one
      // starts.
      const [StartDate, EndDate] = [dateOf(time - 5 * DAY), dateOf(time + DAY)]
      // Must have the same form as the key in Review, whose path id is the BonusWalletSummaryID
      // sent below, counted from 1.
      const key = `${userName} ${index + 1}`
      return {
        ...bonus,
        State: reviewed.has(key) ? 'REVIEWING' : bonus.State,
        time,
        StartDate,
        EndDate,
        Note: '彩票周薪',
        SettlementDate: dateOf(time + 2 * DAY),
        BonusWalletSummaryID: index + 1,
        BonusDetail: [
          { Date: StartDate, Type: '彩票周薪', Bonus: bonus.Bonus - 2 },
          { Date: EndDate, Type: '彩票周薪', Bonus: 2 },
        ],
      }
    })

  return {
    player: {
      'POST /api/DepositAndWithdrawRecord/Search': ({ player, json }) => {
        const search = json<RequestSearch>()
        const states = search.SearchDictionary?.[search.RecordType]
        // An empty list of states matches nothing, unlike null or a missing entry.
        const found = [...history.of(player).moneyRequests, ...cashier.requests].filter(
          (request) =>
            request.player === player &&
            request.type === search.RecordType &&
            (!states || states.includes(request.state)),
        )
        return page(found, search, requestRow)
      },

      'GET /api/BonusWallet/GetDateTimeSelection': ({ player }) =>
        weeks(player).map(({ StartDate, EndDate }) => ({ StartDate, EndDate })),
      'POST /api/BonusWallet/Search': ({ player, json }) => page(weeks(player), json(), (row) => row),
      'POST /api/BonusWallet/Review/:id': ({ path, player }) => {
        const key = `${player.userName} ${path.id}`
        if (reviewed.has(key)) return { result: 'REPEAT' }
        reviewed.add(key)
        return { result: 'SUCCESS' }
      },
    },
  }
}
