/*
 * Shows agents how their teams are doing: totals of the moment, a row for each day, and a row for
 * each member with the team below. A team is a list of players with its head first, and
 * `activityIn` turns each of them into figures for a range of days. Those are then either added up
 * or counted, so a team's row can tell how many paid or bet as well as how much.
 */
import { fromMilli } from '@/core/values/money'
import { businessDay, CHINA, DAY } from '../clock'
import type { Player } from '../players'
import { add, type FiguresRequest, figuresIn, inYuan } from '../records/figures'
import { within } from '../records/search'
import type { Area, World } from '../world'

/**
 * Counts today, so the earliest day that can be shown is 39 days back.
 */
const DAYS = 40

/** The figures of teams, by day and by member. */
export function teamFigures(world: World): Area {
  const { clock, hub, players, team } = world
  const lotteryFigures = figuresIn(world)

  // Shifts the time by China's offset before reading the UTC date, so that 18:00 UTC already falls
  // on the next day there.
  const dateOf = (time: number) => new Date(time + CHINA).toISOString().slice(0, 10).replace(/-/g, '/')

  /** A member of the agent's team, or the agent, together with everybody below. */
  function teamOf(agent: Player, userName: string) {
    // Falls back to the agent when the search finds nobody, so the list is never empty.
    const [head = agent] = team.search(agent, userName)
    return [head, ...team.below(head)]
  }

  /** The figures of a player over some days, and whether there were deposits and bets at all. */
  const activityIn = (range: FiguresRequest) => (player: Player) => {
    // The range is fixed first, and the function that results can be passed to `map` for the
    // members.
    const figures = lotteryFigures(player, range)
    // Figures that are missing count as zero, which means neither paid nor bet.
    const { Deposit = 0, Bet = 0 } = figures
    return { player, figures, hasPaid: Deposit > 0, hasBet: Bet > 0 }
  }

  // `time` has to be the start of a business day, because it is compared with the start of the day
  // on which a member was opened. Members without an opening time are never new.
  function dayOf(members: readonly Player[], time: number) {
    const date = dateOf(time)
    // The same date at both ends makes a range of one day.
    const activity = members.map(activityIn({ StartTime: date, EndTime: date }))
    const sum = inYuan(activity.map(({ figures }) => figures).reduce(add, {}))
    return {
      RecordTime: date,
      NewMemberCount: members.filter(({ opened }) => opened && businessDay(opened) === time).length,
      ActiveBetCount: activity.filter(({ hasBet }) => hasBet).length,
      TeamDepositCount: activity.filter(({ hasPaid }) => hasPaid).length,
      TeamDeposit: sum.Deposit,
      TeamWithdraw: sum.Withdraw,
      TeamBetAmount: sum.Bet,
      TeamPrize: sum.Prize,
      TeamReturnPoint: sum.ReturnPoint,
      TeamActivity: sum.Activity,
      TeamEarn: sum.Earn,
    }
  }

  return {
    player: {
      'POST /api/TrendChart/Init': ({ player }) => {
        const members = teamOf(player, player.userName)
        // The wallets and `descendantCount` include the agent, `onlineCount` only those below.
        return {
          teamWalletAmount: fromMilli(members.reduce((sum, { wallet }) => sum + wallet, 0)),
          descendantCount: members.length,
          onlineCount: team.below(player).filter(({ userName }) => hub.isOnline(userName)).length,
        }
      },

      'POST /api/TrendChart/Search': ({ player, json }) => {
        const { startTime, endTime, LoginID } = json<Record<'startTime' | 'endTime' | 'LoginID', string>>()
        const members = teamOf(player, LoginID)
        const today = businessDay(clock.now())
        // Runs from today backwards, so the rows come newest first, and the requested range can
        // only narrow the 40 days.
        const days = Array.from({ length: DAYS }, (_, i) => today - i * DAY).filter(
          within({ StartTime: startTime, EndTime: endTime }),
        )
        return { LotteryData: days.map((time) => dayOf(members, time)), ExternalGameData: [] }
      },

      'POST /api/ActiveAccount/Search': ({ player, json }) => {
        const { LoginID, Start, Length, StartTime, EndTime } = json<
          Record<'LoginID' | 'StartTime' | 'EndTime', string> & Record<'Start' | 'Length', number>
        >()
        const activityOf = activityIn({ StartTime, EndTime })
        // A given name must match exactly, and an unknown one gives no rows rather than the
        // agent's own.
        const heads = LoginID
          ? team.below(player).filter(({ userName }) => userName === LoginID)
          : [player, ...team.directMembers(player)]
        const rows = heads.map((head) => {
          const activity = [head, ...team.below(head)].map(activityOf)
          // The last count takes only those whose agent is the head: if the head, a direct member
          // and that member's player all bet, `BetCount` is 3 and this is 1.
          return {
            LoginID: head.userName,
            DepositCount: activity.filter(({ hasPaid }) => hasPaid).length,
            BetCount: activity.filter(({ hasBet }) => hasBet).length,
            ActiveBetAmountCount: activity.filter(({ hasBet }) => hasBet).length,
            DirectMemberActiveBetCount: activity.filter(
              ({ hasBet, player: { agent } }) => hasBet && players.find(agent ?? '') === head,
            ).length,
          }
        })
        return { data: rows.slice(Start, Start + Length), recordsTotal: rows.length }
      },
    },
  }
}
