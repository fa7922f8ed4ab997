/*
 * Checks the family descriptions from the outside: which category leads to which family, what a
 * drawn issue becomes as a table row, which words the filter buttons carry and how run lengths
 * turn into long dragons. `infoOf` and `rowOf` reach a family through `categoryHistoryInfos`, so
 * the lookup by category is exercised along the way. The draws are picked to hit ties and borders.
 */
import { expect, test } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { DrawAttributeCode as Code } from './attributes'
import { categoryHistoryInfos, getLotteryStyle } from './families'

/**
 * Throws for a category without history, so that a missing entry shows up as such and not as an
 * error on `undefined`.
 */
function infoOf(category: LottoCategory) {
  const entry = categoryHistoryInfos.find(({ id }) => id === category)
  if (!entry) throw new Error('no description')
  return entry.info
}

/**
 * Builds one drawn issue from numbers separated by spaces and returns its single row.
 */
function rowOf(category: LottoCategory, numbers: string) {
  const issue = { SerialNumber: '1', DrawTime: '09:00', IsNotOpen: false, WinningNumber: numbers.split(' ') }
  return infoOf(category).getHistoryTable([issue])[0]
}

test('a category leads to its family; instant draws have a style but no history', () => {
  // Five categories of ShiShiCai and two for each of the eight other families; a category added to
  // a family changes this count.
  expect(categoryHistoryInfos).toHaveLength(21)
  expect(infoOf(LottoCategory.KENO2).name).toBe('ShiShiCai')
  expect(categoryHistoryInfos.some(({ id }) => id === LottoCategory.MiaoMiaoCai)).toBe(false)
  expect(getLotteryStyle(LottoCategory.MiaoMiaoCai)).toBe('ssc')
  expect(getLotteryStyle(LottoCategory.FenFenElevenXFive)).toBe('elevfive')
  // A category that belongs to no family has no style, and asking for it does not throw.
  expect(getLotteryStyle(LottoCategory.QiXingCai)).toBeUndefined()
})

// `toMatchObject` ignores fields that are not named, but arrays must have the same length, hence
// the empty objects that stand for balls without a check of their own.
test('the rows of each family', () => {
  // The sum 28 is above 22.5, and the first ball, 3, loses to the last, 9. The three shapes
  // overlap: 3 4 5 is a straight, 4 5 7 has one step, 5 7 9 none.
  expect(rowOf(LottoCategory.ShiShiCai, '3 4 5 7 9')).toMatchObject({
    SerialNumber: '1',
    WinArr: [{ name: '3', type: [3, Code.BIGODD_SMALL, Code.BIGODD_ODD] }, {}, {}, {}, {}],
    sum: { name: '28', type: [Code.SUM_BIG, Code.SUM_EVEN] },
    longhu: { name: '虎' },
    f3: { name: '顺子' },
    m3: { name: '半顺' },
    b3: { name: '杂六' },
  })
  // 1 + 4 + 6 + 8 + 11 is exactly the threshold of 30, hence the tie; the tail is the last digit
  // of that sum.
  expect(rowOf(LottoCategory.ElevenXFive, '01 04 06 08 11')).toMatchObject({
    sum: { name: '30', type: [Code.SUM_HE, Code.SUM_EVEN] },
    sumtail: { name: '0', type: [Code.SUM_TAIL_SMALL, Code.SUM_TAIL_EVEN] },
  })
  expect(rowOf(LottoCategory.Kuai3, '1 4 6')).toMatchObject({
    WinArr: [{ name: '1' }, { name: '4' }, { name: '6' }],
    sum: 11,
    sumbig: { name: '大' },
    sumodd: { name: '单' },
    special: { name: '杂六' },
  })
  expect(rowOf(LottoCategory.FuCai3D, '3 3 3')).toMatchObject({
    sum: { name: '9', type: [Code.SUM_SMALL, Code.SUM_ODD] },
    longhu: { name: '和' },
    special: { name: '豹子' },
  })
  // Sum and shape look only at 1 2 3; the two nines appear among the balls alone.
  expect(rowOf(LottoCategory.P3P5, '1 2 3 9 9')).toMatchObject({
    WinArr2: [{}, {}, {}, {}, { name: '9' }],
    special: { name: '顺子' },
    sum: { name: '6', type: [Code.SUM_SMALL, Code.SUM_EVEN] },
  })
  // The sum is that of the first two, 1 + 10. The pairs run from the outside in: 1 against 9, 10
  // against 8, 2 against 7, 3 against 6, 4 against 5.
  expect(rowOf(LottoCategory.KuaiKai, '01 10 02 03 04 05 06 07 08 09')).toMatchObject({
    sum: { name: '11', type: [Code.SUM_SMALL, Code.SUM_ODD] },
    longhu: [{ name: '虎' }, { name: '龙' }, { name: '虎' }, { name: '虎' }, { name: '虎' }],
  })
  // The numbers add up to exactly 84, a tie, whose last digit 4 is a small tail.
  expect(rowOf(LottoCategory.KuaiLe10, '20 19 18 01 02 03 04 17')).toMatchObject({
    sum: { name: '84', type: [Code.SUM_HE, Code.SUM_EVEN, Code.SUM_TAIL_SMALL] },
    longhu: [{ name: '龙' }, { name: '龙' }, { name: '龙' }, { name: '虎' }],
  })
  expect(rowOf(LottoCategory.Lucky28, '0 1 3')).toMatchObject({
    sumMobile: { type: [Code.SUM_SMALLEVEN, Code.EXTRENE_SMALL, Code.SUM_SMALL, Code.SUM_EVEN] },
    sumbig: { name: '小' },
    sumodd: { name: '双' },
  })
  // In a ring 0 8 9 would be a straight; this family counts digits in a row, which leaves one
  // step.
  expect(rowOf(LottoCategory.Lucky28, '0 8 9')).toMatchObject({ special: { name: '半顺' } })
  // 31 to 50 add up to 20 × 40.5 = 810 and are split evenly by position and by parity, so all
  // three comparisons tie.
  const happy8 = Array.from({ length: 20 }, (_, i) => String(31 + i)).join(' ')
  expect(rowOf(LottoCategory.Happy8, happy8)).toMatchObject({
    sum: 810,
    sumbig: { name: '和' },
    updown: { name: '中' },
    oddEven: { name: '和' },
  })
})

// `toEqual` against the issue itself shows that no cell was added.
test('an issue that is not drawn has no cells', () => {
  const issue = { SerialNumber: '2', DrawTime: '', IsNotOpen: true, WinningNumber: '' as const }
  expect(infoOf(LottoCategory.ShiShiCai).getHistoryTable([issue])).toEqual([issue])
})

test('filter buttons carry the words of their codes', () => {
  const buttons = (category: LottoCategory) =>
    infoOf(category).historyFiltersMobile.map((group) => group.map(({ name }) => name).join(' '))
  expect(buttons(LottoCategory.ShiShiCai)).toEqual([
    '0 1 2 3 4 5 6 7 8 9',
    '大 小 单 双',
    '豹 顺 对 半 杂 龙 虎 和',
    '总和大 总和小 总和单 总和双',
  ])
  expect(buttons(LottoCategory.KuaiLe10)).toEqual([
    '01 02 03 04 05 06 07 08 09 10',
    '11 12 13 14 15 16 17 18 19 20',
    '合单 合双 尾大 尾小 大 小 单 双',
    '东 西 南 北 中 发 白',
    '总和大 总和小 总和单 总和双 总尾大 总尾小',
    '龙 虎',
  ])
})

// Each combo is a flat list of run lengths whose index picks the label. In `SumOddEven` index 0 is
// big and 2 is odd; the pair of both gets 3, the smaller of 4 and 3. The dragon run of 2 is too
// short to be listed.
test('long dragons: three in a row or more, the longest first, equal ones in the order of the runs', () => {
  const { setLongDragon } = infoOf(LottoCategory.ShiShiCai)
  expect(setLongDragon({ SumOddEven: [4, 0, 3, 0], Longhu: [2] })).toEqual([
    { type: '总和大小', value: '总和大', count: 4 },
    { type: '总和单双', value: '总和单', count: 3 },
    { type: '总和组合大小单双', value: '总和大单', count: 3 },
  ])
  // With four sides for each position, index 5 is the second position (千) and its second side (小).
  expect(setLongDragon({ OddEven: [0, 0, 0, 0, 0, 7] })).toEqual([
    { type: '定位胆-千', value: '小', count: 7 },
  ])
  // Two sides for each position here, so index 3 is the second position and the tiger.
  expect(infoOf(LottoCategory.KuaiKai).setLongDragon({ PK10Longhu: [0, 0, 0, 4] })).toEqual([
    { type: '龙虎-亚军', value: '虎', count: 4 },
  ])
  // This family describes no long dragons, so even a run of 9 gives nothing.
  expect(infoOf(LottoCategory.Kuai3).setLongDragon({ OddEven: [9] })).toEqual([])
  expect(setLongDragon(undefined)).toEqual([])
})
