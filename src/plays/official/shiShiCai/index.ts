/*
 * Merges the plays of the ten ShiShiCai modules into one record and registers it with the menu,
 * bet type and text tables.
 */
import { definePlaySet } from '../../model/playSet'
import { configShiShiCai } from '../../tables/menus/shiShiCai'
import { betTypeDataShiShiCai } from '../../tables/shiShiCai'
import { betTypeTextShiShiCai } from '../../tables/texts/shiShiCai'
import { anyPosition } from './anyPosition'
import { bigSmallOddEven } from './bigSmallOddEven'
import { cards } from './cards'
import { chosenPositions } from './chosenPositions'
import { dragonTiger } from './dragonTiger'
import { fiveStar } from './fiveStar'
import { fourStar } from './fourStar'
import { shapes } from './shapes'
import { threeStar } from './threeStar'
import { twoStar } from './twoStar'

/**
 * Keys must be unique across the groups: if two define the same one, the later spread silently
 * replaces the earlier play.
 */
export const ShiShiCai = definePlaySet({
  name: 'ShiShiCai',
  config: configShiShiCai,
  betTypeDatas: betTypeDataShiShiCai,
  texts: betTypeTextShiShiCai,
  plays: {
    ...fiveStar,
    ...fourStar,
    ...threeStar,
    ...twoStar,
    ...anyPosition,
    ...bigSmallOddEven,
    ...chosenPositions,
    ...dragonTiger,
    ...cards,
    ...shapes,
  },
})
