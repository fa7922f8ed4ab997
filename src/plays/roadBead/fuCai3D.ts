/*
 * Defines the road-bead plays on three digits: the sides of the sum and of each ball, and 龙虎
 * between the first and the third. The sum and the balls take their awards from different bet
 * types.
 */
import { awardRow, bigSmallOddEven, cellsOf } from '../model/spec'
import { betTypeDataFuCai3D } from '../tables/fuCai3D'
import { balls, defineRoadBeads, sumOfThree, twoSides } from './defineRoadBeads'

export const FuCai3DRoadBeads = defineRoadBeads('Luzhu_FuCai3D', betTypeDataFuCai3D, {
  ...twoSides([
    sumOfThree(cellsOf('HeZhi', awardRow('HeZhi*', bigSmallOddEven))),
    ...balls(3, '3Star', '5,5,5', cellsOf('ZiYouShuangMian', '大 小 单 双')),
  ]),
  龙虎: [
    {
      leaf: '一VS三',
      key: 'LongHuFor3StarPos13',
      road: 'LH_02',
      cells: cellsOf('LongHuHe', awardRow('*', { 龙: 'Long', 虎: 'Hu' })),
      draw: '3,2,1',
      name: '龙虎',
    },
  ],
})
