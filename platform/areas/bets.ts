import { randomUUID } from 'node:crypto'
import { BetVerificationResult } from '@/core/constants'
import { playFamily } from '@/plays/playSets'
import type { Issue } from '../draws'
import { reply } from '../http'
import { formatterType, type Lottery, lotteries } from '../lotteries'
import { betTypeInfos } from '../plays'
import { limits, odds, prizeCaps } from '../terms'
import type { Area, World } from '../world'

const COMING_ISSUES = 10
const SCHEDULABLE_ISSUES = 120

/** What the bet page asks before a player can bet. */
export function bets({ clock, draws }: World): Area {
  return {
    player: {
      'GET /api/Bet/GameInfo/:id': ({ path }) => {
        const game = gameOf(path)
        return {
          GameName: game.name,
          Code: game.code,
          CategoryId: game.category,
          IsMaintain: game.state === 'maintained',
          IsOfficialOffline: game.state === 'offline',
          NumberOfSchedulableIssue: game.period ? SCHEDULABLE_ISSUES : 0,
          FloorOdds: odds.FloorOdds,
          OfficialURL: '',
          ...prizeCaps(game),
          MaxPrizePerLongHuDanTiao: limits.LongHuHeMaxPrizePerDanTiao,
          DanTiaoProbability: limits.DanTiaoProbability,
          EnableReturnPoint: false,
          EnableCancelBet: true,
          EnableBetFee: false,
          BetFeePercentage: 0,
          WinningNumberFormatterType: formatterType(game),
          EnableRegularBetType: !!playFamily('official', game.category),
          EnableInputBetType: !!playFamily('input', game.category),
          BetTypeInfos: betTypeInfos(game.category),
        }
      },

      'POST /api/Bet/IssueInfo/:id': ({ path, json }) => {
        const game = gameOf(path)
        const { OldIssueLength = 20 } = json<{ OldIssueLength?: number }>()
        const current = draws.current(game)
        return {
          OldIssues: game.period ? draws.closed(game, OldIssueLength) : [],
          CurrentIssue: current,
          RecentIssues: draws.coming(game, COMING_ISSUES),
          ScheduleIssues: game.period
            ? serialRanges([...(current ? [current] : []), ...draws.coming(game, SCHEDULABLE_ISSUES)])
            : [],
          DateTimeNow: clock.now(),
        }
      },

      'POST /api/Bet/UserGameInfo/:id': ({ path }) => ({
        UserReturnPoint: odds.UserReturnPoint,
        IsMiaoMiao: !gameOf(path).period,
        MiaoMiaoHistories: [],
      }),

      'POST /api/Bet/GetBetVerification': ({ player }) => ({
        Code: player.betPassword ? BetVerificationResult.IP_ADDRESS_DIFFERENT : BetVerificationResult.UNBOUND,
      }),

      'POST /api/Bet/VerifyBetPassword': ({ json, player }) =>
        json<{ Password: string }>().Password === player.betPassword
          ? { Code: BetVerificationResult.SUCCESS, BetGuid: randomUUID() }
          : { Code: BetVerificationResult.FAIL },
    },
  }
}

function gameOf({ id }: Record<string, string>): Lottery {
  const game = lotteries.get(Number(id))
  if (!game) throw reply(404)
  return game
}

/** "20260301001-20260301072" for each draw day, where the serials start again. */
function serialRanges(issues: Issue[]) {
  const days = new Map<string, string[]>()
  for (const issue of issues) days.set(issue.Date, [...(days.get(issue.Date) ?? []), issue.SerialNumber])
  return [...days.values()].map((serials) => `${serials[0]}-${serials.at(-1)}`)
}
