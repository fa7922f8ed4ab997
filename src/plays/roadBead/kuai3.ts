/*
 * Defines the road-bead plays of 快3, which bet only on the sides of the sum.
 */
import { cellsOf } from '../model/spec'
import { betTypeDataKuai3 } from '../tables/kuai3'
import { defineRoadBeads, sumOfThree, twoSides } from './defineRoadBeads'

export const Kuai3RoadBeads = defineRoadBeads(
  'Luzhu_Kuai3',
  betTypeDataKuai3,
  twoSides([sumOfThree(cellsOf('KUAI3SumOddEven', '大 小 单 双'))]),
)
