/*
 * Builds profit reports for a player alone and for teams. `statistics` is the centre: the
 * request's category sends it either to the moves at outside platforms or to the lottery figures
 * with the hash game beside them. Each player's figures are worked out separately in thousandths,
 * added up and converted to yuan last. The team route calls it twice per row, once for the member
 * and once for the member with everybody below.
 */
import { ExternalGameCategory, GameType } from '@/core/constants'
import { businessDay, DAY } from '../clock'
import type { Player } from '../players'
import { add, type Figures, type FiguresRequest, figuresIn, inYuan } from '../records/figures'
import { withinDays } from '../records/search'
import type { Area, World } from '../world'

interface ReportRequest extends FiguresRequest {
  /** Empty for lotteries and the hash game, which one report covers. */
  Category: string
  LoginId?: string
  /**
   * Names one platform and then overrides the choice by category.
   */
  gameType?: GameType | ''
  ExternalCategorySelected?: number[] | null
}

/** What every ready account has played of the hash game on the day before, in thousandths of a yuan. */
const hashFigures = { BlockChainBet: 120_000, BlockChainPrize: 80_500, BlockChainEarn: -39_500 }
/**
 * Has the same fields as `hashFigures`, so a sum without any play still shows zeros instead of
 * lacking the fields.
 */
const noHashFigures: typeof hashFigures = { BlockChainBet: 0, BlockChainPrize: 0, BlockChainEarn: 0 }

const sports: GameType[] = [GameType.EGP_CR, GameType.BTI_SW]

/** Whether a report covers a platform; sports and TG have reports of their own. */
function isAskedFor(platform: GameType, { gameType, ExternalCategorySelected }: ReportRequest) {
  // A platform asked for by name is matched directly, so even TG can be reported this way.
  if (gameType) return platform === gameType
  const isSport = !!ExternalCategorySelected?.includes(ExternalGameCategory.SPORT)
  // Both sides must agree: a sports platform counts only when sports are selected, and another one
  // only when they are not. TG is left out either way.
  return platform !== GameType.TG && sports.includes(platform) === isSport
}

/** What players won and lost, by their bets, their cash flow and what they played at the outside platforms. */
export function reports(world: World): Area {
  const { clock, outsideWallets, team } = world
  const lotteryFigures = figuresIn(world)

  function outsideFigures(player: Player, request: ReportRequest): Figures {
    const isInRange = withinDays(request)
    const { bet, prize, transferIn, transferOut } = outsideWallets.moves
      .filter((move) => move.player === player && isAskedFor(move.platform, request) && isInRange(move.time))
      .reduce(
        (sum, move) => ({
          bet: sum.bet + move.bet,
          prize: sum.prize + move.prize,
          transferIn: sum.transferIn + move.transferIn,
          transferOut: sum.transferOut + move.transferOut,
        }),
        { bet: 0, prize: 0, transferIn: 0, transferOut: 0 },
      )
    // Transfers in and out are shown but do not touch the result: a bet of 100,000 and a prize of
    // 80,500 give -19,500, whatever was moved. A player without moves gets zeros.
    return {
      ExternalGameTransferIn: transferIn,
      ExternalGameTransferOut: transferOut,
      Bet: bet,
      Turnover: bet,
      Prize: prize,
      ReturnPoint: 0,
      Activity: 0,
      Result: prize - bet,
      Earn: prize - bet,
    }
  }

  /** Adds up the figures of some players, in the form of the requested report. */
  function statistics(players: Player[], request: ReportRequest) {
    if (request.Category) {
      const all = inYuan(players.map((player) => outsideFigures(player, request)).reduce(add, {}))
      // The outside report is a pair, and both places hold the same sums.
      return [all, all]
    }
    // Tests whether the start of the previous business day lies in the requested range, as the
    // hash figures belong to that day alone.
    const hasYesterday = withinDays(request)(businessDay(clock.now()) - DAY)
    // Accounts with an opening time were added later and have no hash play. Two ready accounts in
    // a range with yesterday bet 2 × 120,000.
    const hash = players.map(({ opened }) => (opened || !hasYesterday ? noHashFigures : hashFigures))
    return {
      ...inYuan(players.map((player) => lotteryFigures(player, request)).reduce(add, {})),
      ExtraFields: { DepositEarn: 0, ...inYuan(hash.reduce(add, {})) },
    }
  }

  return {
    player: {
      'GET /api/Report/AllowSearchTime/ProfitReport': () => new Date(businessDay(clock.now()) - 40 * DAY),
      'GET /api/ProfitReport/Init': () => ({
        Categories: [
          { Value: 1, Text: '时时彩' },
          { Value: 4, Text: '11选5' },
          { Value: 11, Text: '快3' },
          { Value: 14, Text: 'PK10' },
          { Value: 30, Text: '幸运28' },
        ],
      }),

      'POST /api/ProfitReport/Search': ({ player, json }) => ({
        PlayerInfo: { LoginId: player.userName },
        PersonalStatistics: statistics([player], json()),
      }),

      'POST /api/ZQTeamProfitReport/Search': ({ player, json }) => {
        const request = json<ReportRequest>()
        // Takes the first match in the team; if there is none, the report falls back to the agent
        // who asks.
        const current = request.LoginId ? (team.search(player, request.LoginId)[0] ?? player) : player
        return {
          CurrentLoginId: current.userName,
          Data: [current, ...team.directMembers(current)].map((member) => {
            // Does not contain the member, who is therefore added for the team's statistics but
            // not for the head count. The first row's team already includes the rows after it, so
            // rows must not be summed.
            const below = team.below(member)
            return {
              PlayerInfo: {
                LoginId: member.userName,
                AgentLoginId: member.agent ?? '',
                TeamMemberCount: below.length,
              },
              PersonalStatistics: statistics([member], request),
              TeamStatistics: statistics([member, ...below], request),
            }
          }),
        }
      },
    },
  }
}
