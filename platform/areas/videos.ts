import { ExternalVideoResult } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import { businessDay } from '../clock'
import type { Area, World } from '../world'

/** How much a player has to bet on a day before watching, in thousandths of a yuan. */
const PRICE = 100_000

/** The films of another site. */
export const videos = ({ clock, ledger }: World): Area => ({
  player: {
    'POST /api/ExternalVideo/GetVideoURL': ({ player }) => {
      const today = ledger.bets.filter((bet) => bet.player === player && bet.time >= businessDay(clock.now()))
      const missing = PRICE - today.reduce((sum, { cost }) => sum + cost, 0)
      return missing > 0
        ? { Result: ExternalVideoResult.INSUFFICIENT_BET_AMOUNT, Insufficient: fromMilli(missing) }
        : { Result: ExternalVideoResult.SUCCESS, VideoURL: 'https://video.example/' }
    },
  },
})
