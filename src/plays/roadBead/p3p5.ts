/*
 * Defines the road-bead plays on the first three balls and on three partial sums of a five-digit
 * draw.
 */
import { awardRow, bigSmallOddEven, cellsOf } from '../model/spec'
import { betTypeDataP3P5 } from '../tables/p3p5'
import { balls, defineRoadBeads, twoSides } from './defineRoadBeads'

/**
 * The sample draw must be big and odd for each partial sum: the first and last two give 11, the
 * first three 17.
 */
function sum(leaf: string, place: string, key: string) {
  return {
    leaf,
    key: `Sum*For${place}Star`,
    road: `*_SUM_${place}`,
    cells: cellsOf(`HeZhi${key}`, awardRow(`HeZhi*${key}`, bigSmallOddEven)),
    draw: '6,5,6,5,6',
  }
}

export const P3P5RoadBeads = defineRoadBeads(
  'Luzhu_P3P5',
  betTypeDataP3P5,
  twoSides([
    ...balls(3, '5Star', '5,5,5,5,5', cellsOf('ZiYouShuangMianForP5', '大 小 单 双')),
    sum('前二和', 'F2', 'ForP5F2Star'),
    sum('后二和', 'L2', 'ForP5L2Star'),
    sum('前三和', 'F3', 'ForP5'),
  ]),
)
