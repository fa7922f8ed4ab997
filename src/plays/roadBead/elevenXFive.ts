/*
 * Defines the road-bead plays of 11选5: the sides of each of the five balls, and 龙虎 between the
 * first and the last. The play key counts balls from 1 and the road from 0, hence Pos15 beside
 * LH_04.
 */
import { awardRow, bigSmallOddEven, cellsOf } from '../model/spec'
import { betTypeDataElevenXFive } from '../tables/elevenXFive'
import { balls, defineRoadBeads, twoSides } from './defineRoadBeads'

export const ElevenXFiveRoadBeads = defineRoadBeads('Luzhu_115', betTypeDataElevenXFive, {
  ...twoSides(
    balls(5, '5Star', '7,7,7,7,7', cellsOf('OddEvenForR1Star2', awardRow('*ForR1Star2', bigSmallOddEven))),
  ),
  龙虎: [
    {
      leaf: '一VS五',
      key: 'LongHuFor2StarPos15',
      road: 'LH_04',
      cells: cellsOf('LongHuFor5Star', awardRow('*For5Star', { 龙: 'Long', 虎: 'Hu' })),
      draw: '5,4,3,2,1',
      name: '龙虎万个',
    },
  ],
})
