/*
 * Defines the road-bead plays of Lucky28, which bet only on the sides of the sum.
 */
import { cellsOf } from '../model/spec'
import { betTypeDataLucky28 } from '../tables/lucky28'
import { defineRoadBeads, sumOfThree, twoSides } from './defineRoadBeads'

export const Lucky28RoadBeads = defineRoadBeads(
  'Luzhu_PC28',
  betTypeDataLucky28,
  twoSides([sumOfThree(cellsOf('LUCKY28SumOddEven', '大 小 单 双'))]),
)
