import { definePlaySet } from '../model/playSet'
import { configP3P5 } from '../tables/menus/p3p5'
import { betTypeDataP3P5 } from '../tables/p3p5'

export const P3P5 = definePlaySet({
  name: 'P3P5',
  config: configP3P5,
  betTypeDatas: betTypeDataP3P5,
  plays: {},
})
