import { definePlaySet } from '../model/playSet'
import { betTypeDataHappy8 } from '../tables/happy8'
import { configHappy8 } from '../tables/menus/happy8'

export const Happy8 = definePlaySet({
  name: 'Happy8',
  config: configHappy8,
  betTypeDatas: betTypeDataHappy8,
  plays: {},
})
