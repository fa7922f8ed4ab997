/*
 * Defines the number-filter plays of ShiShiCai as a nested menu, whose keys become the labels that
 * players see. Plays under 多位置 bet the same numbers on several position groups at once; the other
 * branches cover one group each. defineExcludePlaySet walks the tree in the order written here and
 * collects the plays by their ids.
 */
import { sscPositions as at } from '../model/positions'
import { configShiShiCai } from '../tables/menus/shiShiCai'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { directPlay, mixedPlay } from './digitPlays'
import { defineExcludePlaySet, titlesOf } from './excludePlay'

/**
 * Shared by the 直选 and 混合组选 plays, so that both cover the same three groups in the same order.
 */
const frontMiddleBack = [at.frontThree, at.middleThree, at.backThree]
const frontBack = [at.frontThree, at.backThree]

/**
 * Every play needs its own `Exclude_` id within this menu, because plays are stored by id and a
 * repeated one would replace the earlier play while both entries stayed in the menu.
 */
export const ExcludeShiShiCai = defineExcludePlaySet({
  name: 'Exclude_SSC',
  config: configShiShiCai,
  betTypeDatas: betTypeDataShiShiCai,
  menu: {
    多位置: {
      前后四星: { 直选单式: directPlay('Exclude_StarFL4', at.frontBackFour, at.frontFour, at.four) },
      前中后三星: {
        直选单式: directPlay('Exclude_StarFML3', at.frontMiddleBackThree, ...frontMiddleBack),
        混合组选: mixedPlay('Exclude_MixStarFML3', at.frontMiddleBackThree, ...frontMiddleBack),
      },
      前后三星: {
        直选单式: directPlay('Exclude_StarFL3', at.frontBackThree, ...frontBack),
        混合组选: mixedPlay('Exclude_MixStarFL3', at.frontBackThree, ...frontBack),
      },
      前后二星: { 直选单式: directPlay('Exclude_StarFL2', at.frontBackTwo, at.frontTwo, at.backTwo) },
    },
    五星: { 直选玩法: { 直选单式: directPlay('Exclude_Star5', at.five) } },
    四星: {
      直选玩法: {
        // numbers the rows by the four digits of the play, not by those of the draw
        直选单式: { ...directPlay('Exclude_Star4', at.four), titles: titlesOf([1, 2, 3, 4]) },
      },
    },
    前三: {
      直选玩法: { 直选单式: directPlay('Exclude_StarF3', at.frontThree) },
      组选玩法: { 混合组选: mixedPlay('Exclude_MixStarF3', at.frontThree) },
    },
    中三: {
      直选玩法: { 直选单式: directPlay('Exclude_StarM3', at.middleThree) },
      组选玩法: { 混合组选: mixedPlay('Exclude_MixStarM3', at.middleThree) },
    },
    后三: {
      直选玩法: { 直选单式: directPlay('Exclude_StarL3', at.backThree) },
      组选玩法: { 混合组选: mixedPlay('Exclude_MixStarL3', at.backThree) },
    },
    前二: { 直选玩法: { 直选单式: directPlay('Exclude_StarF2', at.frontTwo) } },
    后二: { 直选玩法: { 直选单式: directPlay('Exclude_StarL2', at.backTwo) } },
  },
})
