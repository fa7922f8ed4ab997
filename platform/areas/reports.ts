import {
  BetState,
  type CashFlowClassification,
  ExternalGameCategory,
  GameType,
  type LottoCategory,
} from '@/core/constants'
import { fromMilli } from '@/core/money'
import { businessDay, DAY, HOUR } from '../clock'
import type { Entry } from '../entries'
import type { Lottery } from '../lotteries'
import type { Player } from '../players'
import { classOf } from '../records/cashFlowClasses'
import { isWithin } from '../records/search'
import type { Area, World } from '../world'

interface ReportRequest {
  /** Empty for lotteries and the hash game, which one report covers. */
  Category: string
  StartTime: string
  EndTime: string
  LoginId?: string
  LotteryCategorySelected?: LottoCategory[] | null
  gameType?: GameType | ''
  ExternalCategorySelected?: number[] | null
}

type Figures = Record<string, number>

const add = (sum: Figures, one: Figures) =>
  Object.fromEntries(Object.entries(one).map(([name, value]) => [name, value + (sum[name] ?? 0)]))

const inYuan = (figures: Figures) =>
  Object.fromEntries(Object.entries(figures).map(([name, milli]) => [name, fromMilli(milli)]))

const sports: GameType[] = [GameType.EGP_CR, GameType.BTI_SW]

/** Whether a report covers a platform; sports and TG have reports of their own. */
function isAskedFor(platform: GameType, { gameType, ExternalCategorySelected }: ReportRequest) {
  if (gameType) return platform === gameType
  const isSport = !!ExternalCategorySelected?.includes(ExternalGameCategory.SPORT)
  return platform !== GameType.TG && sports.includes(platform) === isSport
}

/** What players won and lost, by their bets, their cash flow and what they played at the outside platforms. */
export function reports({ clock, ledger, wallets, outsideWallets, history, team }: World): Area {
  function lotteryFigures(player: Player, request: ReportRequest): Figures {
    const categories = request.LotteryCategorySelected
    const isAsked = (entry: Entry) =>
      entry.player === player && isWithin({ ...request, WithHour: false }, entry.time - 7 * HOUR)
    const isOfCategory = (game?: Lottery) => !categories || (!!game && categories.includes(game.category))
    const bets = [...history.of(player).bets, ...ledger.bets].filter(
      (bet) => isAsked(bet) && isOfCategory(bet.game) && bet.state !== BetState.CANCEL,
    )
    const flows = [...history.of(player).cashFlows, ...wallets.cashFlows].filter(
      (flow) => isAsked(flow) && isOfCategory(flow.source?.game),
    )
    const total = (name: keyof typeof CashFlowClassification) =>
      flows.reduce((sum, { type, amount }) => sum + (classOf(type) === name ? amount : 0), 0)
    const Bet = bets.reduce((sum, { cost }) => sum + cost, 0)
    const Prize = bets.reduce((sum, { prize }) => sum + prize, 0)
    const ReturnPoint = total('RETURN_POINT')
    const Activity = total('ACTIVITY')
    return {
      Deposit: total('DEPOSIT'),
      // the cash flow has what was paid below 0
      Withdraw: 0 - total('DRAW'),
      Bet,
      Prize,
      ReturnPoint,
      Activity,
      Other: total('OTHERS'),
      Bonus: total('BONUS'),
      Earn: Prize + ReturnPoint + Activity - Bet,
    }
  }

  function outsideFigures(player: Player, request: ReportRequest): Figures {
    const { bet, prize, transferIn, transferOut } = outsideWallets.moves
      .filter((move) => move.player === player && isAskedFor(move.platform, request))
      .filter(({ time }) => isWithin({ ...request, WithHour: false }, time - 7 * HOUR))
      .reduce(
        (sum, move) => ({
          bet: sum.bet + move.bet,
          prize: sum.prize + move.prize,
          transferIn: sum.transferIn + move.transferIn,
          transferOut: sum.transferOut + move.transferOut,
        }),
        { bet: 0, prize: 0, transferIn: 0, transferOut: 0 },
      )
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

  /** The figures of some players together, as the report of that kind holds them. */
  function statistics(players: Player[], request: ReportRequest) {
    if (request.Category) {
      const all = inYuan(players.map((player) => outsideFigures(player, request)).reduce(add, {}))
      return [all, all]
    }
    return {
      ...inYuan(players.map((player) => lotteryFigures(player, request)).reduce(add, {})),
      ExtraFields: { DepositEarn: 0, BlockChainBet: 120, BlockChainPrize: 80.5, BlockChainEarn: -39.5 },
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
        const current = request.LoginId ? (team.search(player, request.LoginId)[0] ?? player) : player
        return {
          CurrentLoginId: current.userName,
          Data: [current, ...team.directMembers(current)].map((member) => {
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
