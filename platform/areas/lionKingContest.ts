import { BetState } from '@/core/constants'
import { FOLLOW_COMMISSION } from '../betting/ledger'
import { readLine } from '../betting/orders'
import { reply } from '../http'
import { gameOf } from '../lotteries'
import type { Area, World } from '../world'

const row = (
  Ranking: number,
  Account: string,
  Earn: number,
  LastGameID: number,
  LastGameName: string,
  LastBetTypeName: string,
  Bonus: string,
) => ({ Ranking, Account, Earn, LastGameID, LastGameName, LastBetTypeName, Bonus })

/** The month's contest is over: its winners are known, and those of the day before. */
const contest = {
  Enabled: true,
  InProgress: false,
  Monthly: [
    row(1, 'moon***', 186520.5, 60, '重庆时时彩', '后三直选', '8888元'),
    row(2, 'hebe***', 92033, 1, '新疆时时彩', '定位胆', '3888元'),
    row(3, 'qing***', 58107.25, 0, '', '', '1888元'),
  ],
  Daily: [
    row(1, 'yun1***', 12880, 60, '重庆时时彩', '大小单双', '388元'),
    row(2, 'susu***', 9034.6, 1, '新疆时时彩', '前三组六', '188元'),
    row(3, 'kaka***', 7650, 0, '', '', '88元'),
  ],
  Time: '每月1日 07:00 至次月1日 07:00',
  Content: '每日与每月盈利最高的三位玩家可获得奖励。\n盈利以彩票已派奖注单计算。',
  Rule: '1. 奖励于排名公布后直接存入彩票钱包。\n2. 同一玩家可同时获得每日与每月奖励。',
  LionKingHint: '每月盈利第一名即为<b>本月星皇</b>，次月可获得跟单分成。',
  LionKingCommissionRate: FOLLOW_COMMISSION,
}

/** The leader of the contest, and the bets that the stand-in places for him. */
const king = 'moonlin88'
const habits: [gameId: number, code: number, number: string][] = [
  [168, 5, '012,345,678'],
  [159, 3007, '01 03 05,,,,,,,,,'],
  [60, 6, '123,234,345,456,567'],
]
const stake = { Unit: 0.01, Multiple: 1 }

/** Only the beginning of typed numbers is shown. */
const isSingleType = (name: string) => name.includes('单式')
const SHOWN = 15

/** The players who have won the most. */
export function lionKingContest({ players, chatRooms, draws, ledger, offers }: World): Area {
  /** The player's bets on open issues. */
  function openBets() {
    return ledger.bets.filter(
      ({ player, state, game, issue }) =>
        player.userName === king && state === BetState.BET && draws.current(game)?.SerialNumber === issue,
    )
  }

  function play() {
    const player = players.find(king)
    if (!player || !chatRooms.isPlayed(player)) return
    for (const [gameId, BetTypeCode, number] of habits) {
      const game = gameOf(gameId)
      const issue = draws.current(game)
      if (!issue || openBets().some((bet) => bet.game === game)) continue
      const line = readLine(game, offers.betTypeInfos(game), { ...stake, BetTypeCode, Number: number })
      ledger.placeBets(player, game, issue, [line])
    }
  }

  return {
    player: {
      'POST /api/LionKingContest/Entryable': () => contest.Enabled,
      'POST /api/LionKingContest/ActivityDetial': () => contest,
      'POST /api/LionKingContest/Info': () => ({ HasLionKing: 1, CommissionRate: FOLLOW_COMMISSION }),

      'GET /api/LionKingContest/Bets': () => {
        play()
        const bets = openBets()
        return {
          Bets: bets.map(({ id, game, issue, line: { name, number } }) => ({
            BetID: id,
            LotteryGameID: game.id,
            IssueSerialNumber: issue,
            Number: isSingleType(name) ? number.slice(0, SHOWN) : number,
            IsSingleType: isSingleType(name),
            BetTypeName: name,
          })),
          LotteryGameIDs: bets.map(({ game }) => game.id),
        }
      },

      'POST /api/LionKingContest/Detail/:id': ({ path }) => {
        const bet = openBets().find(({ id }) => `${id}` === path.id)
        if (!bet) return reply(200, null)
        const { game, issue, line } = bet
        return {
          LotteryGameId: game.id,
          LotteryName: game.name,
          IssueSerialNumber: issue,
          Number: line.number,
          PositionValue: line.position,
          BetTypeCode: line.code,
          BetTypeName: line.name,
          Count: line.count,
        }
      },
    },
  }
}
