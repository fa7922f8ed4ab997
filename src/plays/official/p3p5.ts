/*
 * Registers the P3P5 play set by passing its positions and the ending "ForP5" to the shared
 * builder of three-digit plays.
 */
import { definePlaySet } from '../model/playSet'
import { p3p5Positions } from '../model/positions'
import { configP3P5 } from '../tables/menus/p3p5'
import { betTypeDataP3P5 } from '../tables/p3p5'
import { betTypeTextP3P5 } from '../tables/texts/p3p5'
import { threeDigitPlays } from './threeDigitPlays'

export const P3P5 = definePlaySet({
  name: 'P3P5',
  config: configP3P5,
  betTypeDatas: betTypeDataP3P5,
  texts: betTypeTextP3P5,
  plays: threeDigitPlays(p3p5Positions, 'ForP5'),
})
