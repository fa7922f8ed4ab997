import type { Area } from '../world'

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
  LionKingCommissionRate: 5,
}

/** The players who have won the most. */
export function lionKingContest(): Area {
  return {
    player: {
      'POST /api/LionKingContest/Entryable': () => contest.Enabled,
      'POST /api/LionKingContest/ActivityDetial': () => contest,
    },
  }
}
