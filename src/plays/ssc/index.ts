/*
 * Merges the play specs of the five-, four-, three- and two-star groups into one play set, where a
 * later group wins if keys repeat.
 */
import { definePlaySet } from '../model/playSet'
import { configShiShiCai } from '../tables/menus/shiShiCai'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { fiveStar } from './fiveStar'
import { fourStar } from './fourStar'
import { threeStar } from './threeStar'
import { twoStar } from './twoStar'

export const ShiShiCai = definePlaySet({
  name: 'ShiShiCai',
  config: configShiShiCai,
  betTypeDatas: betTypeDataShiShiCai,
  plays: { ...fiveStar, ...fourStar, ...threeStar, ...twoStar },
})
