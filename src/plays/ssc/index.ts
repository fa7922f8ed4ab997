import { definePlaySet } from '../model/playSet'
import { configShiShiCai } from '../tables/menus/shiShiCai'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { threeStar } from './threeStar'

export const ShiShiCai = definePlaySet({
  name: 'ShiShiCai',
  config: configShiShiCai,
  betTypeDatas: betTypeDataShiShiCai,
  plays: { ...threeStar },
})
