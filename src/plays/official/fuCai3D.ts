import { definePlaySet } from '../model/playSet'
import { betTypeDataFuCai3D } from '../tables/fuCai3D'
import { configFuCai3D } from '../tables/menus/fuCai3D'

export const FuCai3D = definePlaySet({
  name: 'FuCai3D',
  config: configFuCai3D,
  betTypeDatas: betTypeDataFuCai3D,
  plays: {},
})
