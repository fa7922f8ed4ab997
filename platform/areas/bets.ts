/*
 * Takes single bets, followed bets and chases, and answers what the bet page asks beforehand. An
 * order first passes read, which checks it and turns its lines into the ledger's form; then the
 * ledger places it, and last its Guid is remembered. A passed password check gives a token that
 * the order must bring back as BetGuid. Refusals are thrown as errors and become part of the
 * reply, which also carries the wallet amount.
 */
import { BetVerificationResult } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import { isMultiple, type Order, readLine } from '../betting/orders'
import type { Issue } from '../draws'
import { gameOf, type Lottery } from '../lotteries'
import { Passes } from '../passes'
import type { Player } from '../players'
import { betRow, chaseRow } from '../records/rows'
import { Refusal, reasonOf } from '../refusal'
import type { Area, World } from '../world'

const COMING_ISSUES = 10
const INSTANT_HISTORIES = 10
/**
 * In minutes, 1440 in all, as the lifetime given to the password passes.
 */
const A_DAY = 24 * 60

interface FollowOrder extends Pick<Order, 'Guid' | 'BetGuid'> {
  BetPlanID: number
  Unit: number
  Multiple: number
}

/** What the bet page asks before a player can bet, and the bets themselves. */
export function bets({ clock, draws, ledger, offers, betPlans }: World): Area {
  /** Tokens of passed bet-password checks. */
  const verified = new Passes<Player>(clock, A_DAY)
  // The Guids of orders already taken, shared by betting, following and chasing. An order is added
  // after the ledger has accepted it, so a refused one can be sent again under the same Guid.
  const orders = new Set<string>()
  const needsPassword = ({ betPassword, betPasswordOff }: Player) => !!betPassword && !betPasswordOff

  /** The issue and the lines of an order that can be placed. */
  function read({ LotteryGameID, SerialNumber, Guid, BetGuid, Bets }: Order, player: Player) {
    const game = gameOf(LotteryGameID)
    const { IsMaintain, IsOfficialOffline } = offers.of(game)
    const issue = draws.current(game)
    // The token is compared with the player it was issued to, so one issued to somebody else does
    // not count.
    if (needsPassword(player) && verified.get(BetGuid ?? '') !== player) throw new Refusal('请先验证投注密码')
    if (orders.has(Guid)) throw new Refusal('请勿重复投注')
    if (IsMaintain || IsOfficialOffline) throw new Refusal(`${game.name}暂停投注`)
    // The order names the issue the player saw. If 20260301005 closes while the order is on its
    // way, the current issue is already 006 and the order is refused rather than moved to the next
    // draw.
    if (!issue || issue.SerialNumber !== SerialNumber) throw new Refusal(`${SerialNumber ?? ''}期已截止投注`)
    if (!Bets.length) throw new Refusal('请选择号码')
    const infos = offers.betTypeInfos(game)
    // All lines are read before anything is placed, so an error in one line refuses the whole
    // order.
    return { game, issue, lines: Bets.map((line) => readLine(game, infos, line)) }
  }

  function placeBets(order: Order, player: Player, followed?: Player) {
    const { game, issue, lines } = read(order, player)
    // A game without a period has no timetable, so its bets go to an instant draw instead of the
    // issue that read checked.
    const placed = ledger.placeBets(player, game, game.period ? issue : draws.instant(game), lines, followed)
    orders.add(order.Guid)
    return placed
  }

  /** The issues of a chase, each once and in their order. */
  function readSchedules({ Schedules = [] }: Order, game: Lottery, { SerialNumber }: Issue) {
    const serials = Schedules.map((schedule) => schedule.SerialNumber)
    // Each serial must be greater than the one before, which rules out duplicates as well as
    // disorder: 002 after 002 fails. The first is compared with an empty text and passes.
    const isInOrder = serials.every(
      (serial, i) => serial > (serials[i - 1] ?? '') && draws.find(game, serial),
    )
    // As the serials rise, testing the first against the current issue covers the rest. An empty
    // schedule is refused here, because an empty text sorts before the serial.
    const isOnSale = isInOrder && (serials[0] ?? '') >= SerialNumber
    if (!isOnSale || serials.length > offers.of(game).NumberOfSchedulableIssue)
      throw new Refusal('追号期号错误')
    if (!Schedules.every(({ Multiple }) => isMultiple(Multiple))) throw new Refusal('追号倍数错误')
    return Schedules.map(({ SerialNumber: serialNumber, Multiple: multiple }) => ({ serialNumber, multiple }))
  }

  const instantHistories = (game: Lottery, player: Player) => {
    const own = ledger.bets.filter((bet) => bet.game === game && bet.player === player)
    // Several bets on one issue share one entry, so its winning number is listed once. A Map keeps
    // the order of insertion, hence the reversal before the newest are cut off.
    const numbers = new Map(own.map(({ issue, winningNumber }) => [issue, winningNumber]))
    return [...numbers.values()].reverse().slice(0, INSTANT_HISTORIES)
  }

  return {
    player: {
      'GET /api/Bet/GameInfo/:id': ({ path }) => offers.gameInfo(gameOf(path.id)),

      'POST /api/Bet/IssueInfo/:id': ({ path, json }) => {
        const game = gameOf(path.id)
        const { OldIssueLength = 20 } = json<{ OldIssueLength?: number }>()
        const current = draws.current(game)
        const schedulable = draws.coming(game, offers.of(game).NumberOfSchedulableIssue)
        // The issue on sale is put in front of the schedulable ones for games with a period, in
        // line with readSchedules, which lets a chase begin with the current issue. Games without
        // a period get no old issues.
        return {
          OldIssues: game.period ? draws.closed(game, OldIssueLength) : [],
          CurrentIssue: current,
          RecentIssues: draws.coming(game, COMING_ISSUES),
          ScheduleIssues: serialRanges(current && game.period ? [current, ...schedulable] : schedulable),
          DateTimeNow: clock.now(),
        }
      },

      'POST /api/Bet/UserGameInfo/:id': ({ path, player }) => {
        const game = gameOf(path.id)
        return {
          UserReturnPoint: offers.odds(game, player).UserReturnPoint,
          IsMiaoMiao: !game.period,
          MiaoMiaoHistories: game.period ? [] : instantHistories(game, player),
        }
      },

      'POST /api/Bet/GetBetVerification': ({ player }) => ({
        Code: needsPassword(player)
          ? BetVerificationResult.IP_ADDRESS_DIFFERENT
          : BetVerificationResult.UNBOUND,
      }),

      'POST /api/Bet/VerifyBetPassword': ({ json, player }) =>
        json<{ Password: string }>().Password === player.betPassword
          ? { Code: BetVerificationResult.SUCCESS, BetGuid: verified.issue(player) }
          : { Code: BetVerificationResult.FAIL },

      'POST /api/Bet/Confirm': ({ json, player }) =>
        answer(player, () => ({ Bets: placeBets(json(), player).map(betRow) })),

      'POST /api/Bet/LionKing': ({ json, player }) =>
        answer(player, () => {
          const order = json<Order>()
          const followed = ledger.bets.find(({ id }) => id === order.LionKingBetID)
          // Checked before the follower's own order is read, so a missing bet is the first reason
          // given.
          if (!followed) throw new Refusal('注单不存在')
          return { Bets: placeBets(order, player, followed.player).map(betRow) }
        }),

      /** Bets on the issue that is open now, whichever one the follower saw. */
      'POST /api/BetPlan/FollowBet': ({ json, player }) =>
        answer(player, () => {
          // The rest holds the Guid and BetGuid, which read needs for the duplicate and password
          // checks.
          const { BetPlanID, Unit, Multiple, ...order } = json<FollowOrder>()
          const { plan, owner } = betPlans.find(BetPlanID)
          const { game, lines } = plan
          // The plays come from the plan, but unit and multiple are the follower's own.
          const Bets = lines.map(({ code, number, position }) => ({
            BetTypeCode: code,
            Number: number,
            Position: position,
            Unit,
            Multiple,
          }))
          // The serial is taken from the current issue, so the comparison in read succeeds. With
          // no issue open it is undefined, and read refuses the order.
          const issue = { LotteryGameID: game.id, SerialNumber: draws.current(game)?.SerialNumber }
          return { Bets: placeBets({ ...order, ...issue, Bets }, player, owner).map(betRow) }
        }),

      /** The games are taken or refused one by one. */
      'POST /api/Bet/MultiConfirm': ({ json, player }) => {
        const refusals: Record<string, string> = {}
        const placed = json<Order[]>().flatMap((order) => {
          // Caught inside the loop, so a refused game leaves the others in place. Of three orders
          // with one refused, two are placed, Success is false, and the reason stands under that
          // game's id.
          try {
            return placeBets(order, player)
          } catch (error) {
            refusals[order.LotteryGameID] = reasonOf(error)
            return []
          }
        })
        return {
          Success: !Object.keys(refusals).length,
          ErrorMessage: refusals,
          Bets: placed.map(betRow),
          WalletAmount: fromMilli(player.wallet),
        }
      },

      'POST /api/Bet/Schedule': ({ json, player }) =>
        answer(player, () => {
          const order = json<Order>()
          // A chase goes through the same checks as a single bet, including that its SerialNumber
          // is the current issue.
          const { game, issue, lines } = read(order, player)
          const issues = readSchedules(order, game, issue)
          const chases = ledger.startChases(player, game, lines, issues, !!order.StopIfWin)
          orders.add(order.Guid)
          // Issues of the chase that have no bet yet are dropped, so the reply lists the bets that
          // exist at this moment.
          const placed = chases.flatMap((chase) => chase.issues.flatMap(({ bet }) => bet ?? []))
          return { Bets: placed.map(betRow), Schedules: chases.map(chaseRow) }
        }),
    },
  }
}

/** The reply to an order: what was placed, or why it is refused. */
function answer(player: Player, place: () => object) {
  try {
    // The fields are evaluated in order, so the wallet is read after place has run and shows the
    // amount left.
    return { Success: true, ErrorMessage: '', ...place(), WalletAmount: fromMilli(player.wallet) }
  } catch (error) {
    const ErrorMessage = reasonOf(error)
    return { Success: false, ErrorMessage, Bets: [], WalletAmount: fromMilli(player.wallet) }
  }
}

/** Ranges such as "20260301001-20260301072", one for each draw day, where the serials start again. */
function serialRanges(issues: Issue[]) {
  const days = new Map<string, string[]>()
  // Groups by draw date and relies on the issues coming in order, since the first and last of a
  // group form its range. Issues 20260301071, 20260301072 and 20260302001 give
  // "20260301071-20260301072" and "20260302001-20260302001".
  for (const issue of issues) days.set(issue.Date, [...(days.get(issue.Date) ?? []), issue.SerialNumber])
  return [...days.values()].map((serials) => `${serials[0]}-${serials.at(-1)}`)
}
