/*
 * Supplies ready-made cells for outcomes that have names instead of digits, each tying a displayed
 * text to an award key. Rows come from an award pattern and a map, while loose pairs such as 牛牛 or
 * 左闲 are left for a board to combine with others. The values are shared, so changing a key here
 * changes it for the boards and the road beads alike.
 */
import { awardRow, bigSmallOddEven, cellsOf, numberRow } from '../../model/spec'

/** The names of both positions of a pair such as "15". */
export function placesOf(pair: string) {
  // Positions count from 1, so "15" reads indexes 0 and 4 and gives 万个.
  return [...pair].map((position) => '万千百十个'[+position - 1]).join('')
}

/** The outcomes that several boards of the family share. */
export const longHuHe = awardRow('LongHuHeFor2Star*', { 龙: 'Long', 虎: 'Hu', 和: 'He' })
export const longHu = awardRow('LongHuFor2Star*', { 龙: 'Long', 虎: 'Hu' })

/** The patterns of three digits. */
export const shapesOf = (betTypeId: string) =>
  awardRow(`${betTypeId}*`, {
    豹子: 'ThreeOfN',
    顺子: 'Straight',
    对子: 'PairOfN',
    半顺: 'HelfStraight',
    杂六: 'Various',
  })

const sides = { ...bigSmallOddEven, 质: 'Prime', 合: 'NoPrime' }

export const niuNiuTwoSide = awardRow('NiuNiu*', sides, '牛')

export const niuNiuStud = awardRow('NiuNiuStud*', {
  五条: 'Five',
  炸弹: 'Four',
  葫芦: 'FullHouse',
  顺子: 'Straight',
  三条: 'Three',
  两对: 'TwoPair',
  单对: 'OnePair',
  散号: 'NoMatch',
})

export const niuNiu = ['牛牛', 'NiuNiu0'] as const
export const noNiu = ['无牛', 'NiuNiuNoNiu'] as const
/**
 * The points go into both the text and the key, so 7 becomes 牛7 with NiuNiu7.
 */
export const niu = (first: number, last: number) =>
  numberRow(first, last).map((points) => [`牛${points}`, `NiuNiu${points}`] as const)

export const leftXian = ['左闲', 'SanGonLeftXian'] as const
export const rightXian = ['右闲', 'SanGonRightXian'] as const
export const sanGonHe = ['和', 'SanGonHe'] as const

export const leftHand = awardRow('SanGon*', sides, '左闲尾')
export const rightHand = awardRow('SanGon*', sides, '右闲尾')

/** Each cell is a play of its own. */
export const baccarat = [
  ['庄赢', 'BaiJiaZhuangYing'],
  ['闲赢', 'BaiJiaXiamYing'],
  ['和局', 'BaiJiaHeJu', '和'],
  ['庄对', 'BaiJiaZhuangPair'],
  ['闲对', 'BaiJiaXiamPair'],
].flatMap(([value = '', key = '', text]) => cellsOf(key, [[value, key, text]]))
