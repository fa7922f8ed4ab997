/*
 * Builds the play set of `FuCai3D` by handing its positions to `threeDigitPlays` and joining the
 * resulting plays with the menu, bet type data and texts.
 */
import { definePlaySet } from '../model/playSet'
import { fuCai3DPositions } from '../model/positions'
import { betTypeDataFuCai3D } from '../tables/fuCai3D'
import { configFuCai3D } from '../tables/menus/fuCai3D'
import { betTypeTextFuCai3D } from '../tables/texts/fuCai3D'
import { threeDigitPlays } from './threeDigitPlays'

export const FuCai3D = definePlaySet({
  name: 'FuCai3D',
  config: configFuCai3D,
  betTypeDatas: betTypeDataFuCai3D,
  texts: betTypeTextFuCai3D,
  plays: threeDigitPlays(fuCai3DPositions, ''),
})
