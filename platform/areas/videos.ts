import { ExternalVideoResult } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import { businessDay } from '../clock'
import { betBetween } from '../promotions/promotion'
import type { Area, World } from '../world'

/** How much a player has to bet on a day before watching, in thousandths of a yuan. */
const PRICE = 100_000

/** The films of another site. */
export const videos = (world: World): Area => ({
  player: {
    'POST /api/ExternalVideo/GetVideoURL': ({ player }) => {
      const missing = PRICE - betBetween(world, player, businessDay(world.clock.now()))
      return missing > 0
        ? { Result: ExternalVideoResult.INSUFFICIENT_BET_AMOUNT, Insufficient: fromMilli(missing) }
        : { Result: ExternalVideoResult.SUCCESS, VideoURL: 'https://video.example/' }
    },
  },
})
