/*
 * Defines the road-bead plays on eight balls: the sides of each ball, and 龙虎 for each of the 28
 * pairs. The sample draw for 龙虎 falls from 08 to 01, so the earlier ball of a pair is the higher
 * one and 龙 wins.
 */
import { GetLowerChineseString } from '@/core/values/chineseNumeral'
import { positionPairs } from '../model/positions'
import { cellsOf, sameAward } from '../model/spec'
import { betTypeDataKuaiLe10 } from '../tables/kuaiLe10'
import { balls, defineRoadBeads, twoSides } from './defineRoadBeads'

export const KuaiLe10RoadBeads = defineRoadBeads('Luzhu_KuaiLe10', betTypeDataKuaiLe10, {
  ...twoSides(balls(8, '8Star', '11,11,11,11,11,11,11,11', cellsOf('OddEvenFor8Star', '大 小 单 双'))),
  龙虎: positionPairs(8).map((pair) => ({
    leaf: [...pair].map(GetLowerChineseString).join(''),
    key: `LongHuFor8StarPos${pair}`,
    // roads count the balls from 0, but plays from 1
    road: `LH_${[...pair].map((ball) => +ball - 1).join('')}`,
    cells: cellsOf(`LongHuPos${pair}`, sameAward('LongHu', '龙 虎')),
    draw: '08,07,06,05,04,03,02,01',
    name: '',
  })),
})
