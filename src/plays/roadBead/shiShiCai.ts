/*
 * Defines the road-bead plays of 时时彩, reusing outcome cells of the official boards so that both
 * name the same awards. Sides cover the sum and the five balls, and the two kinds of 龙虎 cover each
 * pair of balls. 百家乐 and 三公 have one play each.
 */
import { positionPairs } from '../model/positions'
import { cellsOf } from '../model/spec'
import { leftXian, longHu, longHuHe, placesOf, rightXian } from '../official/shiShiCai/outcomes'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { balls, defineRoadBeads, twoSides } from './defineRoadBeads'

/**
 * Each ball is 7 and the sum is 35, so 大 and 单 win on all of them.
 */
const bigAndOdd = '7,7,7,7,7'
/**
 * The first two digits add up to 9 and the last two to 3, and the same holds for the first and
 * last three, so the first cell wins in both plays.
 */
const cards = '5,4,0,2,1'

/** Plays that compare two balls, for every pair of them. */
function pairs(name: string, key: string, cells: typeof longHu) {
  // The pair 13 becomes 万百 in the texts and stays 13 in the key and the road. The sample draw
  // falls, so 龙 wins for any pair.
  return positionPairs(5).map((pair) => ({
    leaf: placesOf(pair),
    key: key + pair,
    road: `LH_${pair}`,
    cells: cellsOf(key + pair, cells),
    draw: '5,4,3,2,1',
    name: name + placesOf(pair),
  }))
}

export const ShiShiCaiRoadBeads = defineRoadBeads('Luzhu_SSC', betTypeDataShiShiCai, {
  ...twoSides([
    {
      leaf: '总和',
      key: 'Sum*For5Star',
      road: '*_SUM',
      cells: cellsOf(
        'SumOddEvenFor5Star',
        [...'大小单双'].map((text) => [`总和${text}`, 'SumOddEvenFor5Star', text]),
      ),
      draw: bigAndOdd,
    },
    ...balls(5, '5Star', bigAndOdd, cellsOf('ZiYouShuangMian', '大 小 单 双')),
  ]),
  龙虎: pairs('龙虎', 'LongHuHeFor2StarPos', longHuHe),
  新龙虎: pairs('新龙虎', 'LongHuFor2StarPos', longHu),
  百家乐: [
    {
      leaf: '前后二',
      key: 'BaiJiaZhuangXiam',
      road: 'Baccarat',
      cells: [
        ['庄赢', 'BaiJiaZhuangYing', '庄', 'BaiJiaZhuangYing'],
        ['闲赢', 'BaiJiaXiamYing', '闲', 'BaiJiaXiamYing'],
      ],
      draw: cards,
      name: '百家乐-前后二',
    },
  ],
  三公: [
    {
      leaf: '前后三',
      key: 'SanGonLeftRight',
      road: 'SanGon',
      cells: cellsOf('SanGonLeftRightHe', [
        [...leftXian, '左'],
        [...rightXian, '右'],
      ]),
      draw: cards,
      name: '三公-前后三',
    },
  ],
})
