import { ExternalGameCategory, GameType } from '@/core/constants'
import { reportRows } from './reportRows'

const { ALL, CARD, ESPORT, SPORT, VIDEO_SLOT } = ExternalGameCategory

/** The tabs of a profit report, with the fields that they send and the rows that they show. */
export const profitKinds = {
  LOTTERY: { tab: '彩票盈亏', Category: '', gameType: '', games: undefined, rows: reportRows.lottery },
  EXTERNAL: {
    tab: '真人电子',
    Category: `${ALL}`,
    gameType: '',
    games: [CARD, VIDEO_SLOT, ESPORT],
    rows: reportRows.outsideGames,
  },
  SPORT: { tab: '体育', Category: `${SPORT}`, gameType: '', games: [SPORT], rows: reportRows.outsideGames },
  TG: {
    tab: 'TG棋牌',
    Category: `${CARD}`,
    gameType: GameType.TG,
    games: [CARD, VIDEO_SLOT, ESPORT],
    rows: reportRows.outsideGames,
  },
  BLOCKCHAIN: { tab: '竞猜盈亏', Category: '', gameType: '', games: undefined, rows: reportRows.hashGame },
} as const

export type ProfitKind = keyof typeof profitKinds
