/*
 * Defines the number-filter plays of FuCai3D by joining its tables and positions to the menu of
 * shared three-digit filters, headed 三星.
 */
import { fuCai3DPositions } from '../model/positions'
import { betTypeDataFuCai3D } from '../tables/fuCai3D'
import { configFuCai3D } from '../tables/menus/fuCai3D'
import { defineExcludePlaySet } from './excludePlay'
import { threeDigitFilters } from './threeDigits'

export const ExcludeFuCai3D = defineExcludePlaySet({
  name: 'Exclude_FuCai3D',
  config: configFuCai3D,
  betTypeDatas: betTypeDataFuCai3D,
  menu: threeDigitFilters('三星', fuCai3DPositions),
})
