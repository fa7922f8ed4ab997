/*
 * Serves the lists and details of bets, chases and cash flows, and cancels bets and chase issues.
 * A search first settles whose records it covers, the player himself or those team.search finds
 * for a name, then joins made-up history with what was really done, filters it and passes it to
 * page. Details go through find, which looks among the player and his team. Cancelling works on
 * the ledger alone and only for the player's own records.
 */
import { CancelResult, CashFlowClassification, CashFlowClassificationStr, RecordType } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import type { Bet, Chase } from '../betting/ledger'
import { businessDay, DAY } from '../clock'
import { invalid, reply } from '../http'
import type { Player } from '../players'
import { classOf, searchable } from '../records/cashFlowClasses'
import { betDetail, betRow, chaseDetail, chaseRow } from '../records/rows'
import { page, type Search } from '../records/search'
import type { CashFlow } from '../wallets'
import type { Area, PlayerCall, World } from '../world'

function cashFlowRow(flow: CashFlow) {
  // The source is the bet or chase behind the money, and flows without one have no detail to open.
  // A chase is told from a bet by its issues; without a source the RecordType falls back to
  // BETRECORD, so HasDetail has to be read first.
  const { source } = flow
  const ClassificationStr = CashFlowClassificationStr[classOf(flow.type)]
  return {
    ID: flow.id,
    SerialNumber: flow.serial,
    LoginId: flow.player.userName,
    ClassificationStr,
    Balance: fromMilli(flow.balance),
    Amount: fromMilli(flow.amount),
    Type: flow.type,
    TypeStr: ClassificationStr,
    Note: flow.note ?? (source && `${source.game.name} ${source.line.name}`),
    CreateTime: new Date(flow.time).toISOString(),
    HasDetail: !!source,
    RecordType: source && 'issues' in source ? RecordType.SCHEDULERECORD : RecordType.BETRECORD,
    SourceSerialNumber: source?.serial ?? '',
  }
}

/** The records of bets, chases and money, for players and for the agents above them. */
export function records({ clock, ledger, wallets, history, team }: World): Area {
  const own = (player: Player) => [player]

  /** Whom a search in a team is for; the rows don't name their players, so it needs a name. */
  function named({ player, json }: PlayerCall) {
    // Players reach their own records through the other routes, so a missing name is an input
    // fault here and does not widen the search to the whole team.
    const { LoginId } = json<Search>()
    if (!LoginId) throw invalid({ MissInput: '请输入用户名' })
    return team.search(player, LoginId)
  }

  /** The made-up records of some players and what they have done since. */
  const recordsOf =
    <Row extends { player: Player }>(madeUp: (player: Player) => Row[], done: readonly Row[]) =>
    (players: Player[]) => [
      ...players.flatMap(madeUp),
      ...done.filter(({ player }) => players.includes(player)),
    ]
  // The ledger's array is taken once, here, and read again on each search. New bets show up as
  // long as the ledger adds to that same array; replacing it would leave this list behind. The
  // same holds for the chases and the cash flows below.
  const betsOf = recordsOf((player) => history.of(player).bets, ledger.bets)
  const chasesOf = recordsOf((player) => history.of(player).chases, ledger.chases)
  const flowsOf = recordsOf((player) => history.of(player).cashFlows, wallets.cashFlows)

  // Compares with null loosely to let both null and undefined list everything, while 0 still
  // filters as a state of its own.
  const withState = <Row extends { state: number }>(rows: Row[], { State }: Search) =>
    rows.filter(({ state }) => State == null || state === State)

  const bets = (players: Player[], search: Search) => page(withState(betsOf(players), search), search, betRow)
  const chases = (players: Player[], search: Search) =>
    page(withState(chasesOf(players), search), search, chaseRow)

  function cashFlows(players: Player[], search: Search & { QueryClassification: number | '' }) {
    // An empty text asks for all classes. Otherwise the type of a flow is first mapped to its
    // class, and the number of that class is compared.
    const wanted = search.QueryClassification
    const found = flowsOf(players).filter(
      (flow) => wanted === '' || CashFlowClassification[classOf(flow.type)] === wanted,
    )
    return page(found, search, cashFlowRow)
  }

  /** The record with an id or serial number, if the player may see it. */
  function find<Row extends Bet | Chase>(rows: (players: Player[]) => Row[], { player, path }: PlayerCall) {
    // Serves the routes by id and those by serial: the path holds just one of the two, and the
    // other is undefined and matches nothing. Ids are compared as text because the path is text. A
    // record outside the team gives the same 404 as one that does not exist.
    const all = rows([player, ...team.below(player)])
    const found = all.find(({ id, serial }) => `${id}` === path.id || serial === path.serial)
    if (!found) throw reply(404)
    return found
  }

  return {
    player: {
      'GET /api/Report/AllowSearchTime': () => new Date(businessDay(clock.now()) - 40 * DAY),
      'GET /api/BetRecord/Init': () => ({ LotteryGames: [], GameTypes: [] }),
      'GET /api/Bet/GetBetConfig': () => ({ EnableCancelBet: true }),
      'GET /api/ScheduleRecord/Init': () => ({ LotteryGames: [] }),
      'GET /api/CashFlowRecord/Init': () => ({
        QueryClassification: searchable.map((name) => ({
          ID: CashFlowClassification[name],
          Name: CashFlowClassificationStr[name],
        })),
      }),

      'POST /api/BetRecord/Search': ({ player, json }) => bets(own(player), json()),
      'POST /api/TeamBetRecord/Search': (call) => bets(named(call), call.json()),
      'POST /api/ScheduleRecord/Search': ({ player, json }) => chases(own(player), json()),
      'POST /api/TeamScheduleRecord/Search': (call) => chases(named(call), call.json()),
      'POST /api/CashFlowRecord/Search': ({ player, json }) => cashFlows(own(player), json()),
      'POST /api/TeamCashFlowRecord/Search': (call) => cashFlows(named(call), call.json()),

      'POST /api/BetRecord/Detail/:id': (call) => betDetail(find(betsOf, call)),
      'POST /api/BetRecord/Detail/SN/:serial': (call) => betDetail(find(betsOf, call)),
      'POST /api/ScheduleRecord/Detail/:id': (call) => chaseDetail(find(chasesOf, call)),
      'POST /api/ScheduleRecord/Detail/SN/:serial': (call) => chaseDetail(find(chasesOf, call)),

      'POST /api/Bet/Cancel/:id': ({ path, player }) => {
        // Looks in the ledger only, so made-up bets from the history cannot be cancelled.
        const bet = ledger.bets.find(({ id }) => id === Number(path.id))
        // The owner is tested first, so cancelBet is not called for a bet of another player. An
        // unknown id gives undefined, which differs from the player and fails in the same way.
        if (bet?.player !== player || !ledger.cancelBet(bet)) {
          return { Code: CancelResult.FAILED, CodeStr: '该注单已无法撤单' }
        }
        // Read after the cancelling, so that the row carries the new state.
        const { State, StateStr } = betRow(bet)
        return { Code: CancelResult.SUCCESS, CodeStr: '', State, StateStr }
      },

      'POST /api/Schedule/Cancel': ({ json, player }) => {
        const ids = json<number[]>()
        // The first id alone finds the chase, and ids that belong to other chases are dropped by
        // the filter below. An empty list finds no chase and ends in the 404.
        const chase = ledger.chases.find(({ issues }) => issues.some(({ id }) => id === ids[0]))
        if (chase?.player !== player) throw reply(404)
        ledger.cancelIssues(
          chase,
          chase.issues.filter(({ id }) => ids.includes(id)),
        )
        return chaseDetail(chase)
      },
    },
  }
}
