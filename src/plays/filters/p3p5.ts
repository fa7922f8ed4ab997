/*
 * Defines the number-filter plays of P3P5 from its own tables and positions, with the shared
 * three-digit menu headed 前三.
 */
import { p3p5Positions } from '../model/positions'
import { configP3P5 } from '../tables/menus/p3p5'
import { betTypeDataP3P5 } from '../tables/p3p5'
import { defineExcludePlaySet } from './excludePlay'
import { threeDigitFilters } from './threeDigits'

export const ExcludeP3P5 = defineExcludePlaySet({
  name: 'Exclude_P3P5',
  config: configP3P5,
  betTypeDatas: betTypeDataP3P5,
  menu: threeDigitFilters('前三', p3p5Positions),
})
