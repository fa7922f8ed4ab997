/*
 * Checks the block table in two ways: against the road settings, so that a block cannot name a
 * road its family lacks, and against expected counts and samples. The counts matter because a
 * family without blocks would pass the first check with nothing compared.
 */
import { expect, test } from 'vitest'
import { categoryHistoryInfos } from '@/lottery/draws/families'
import { roadBlocks } from './roadBlocks'
import { getRoadTrendConfig } from './roadConfig'

const blocksOf = (family: string) => Object.values(roadBlocks[family] ?? {}).flat()

test('every block shows a road of its family', () => {
  for (const { id, info } of categoryHistoryInfos) {
    const config = getRoadTrendConfig(id)
    for (const { label, road } of blocksOf(info.name)) expect(config?.[road], label).toBeDefined()
  }
  // For example ShiShiCai has 2 sums, 10 ball roads, 10 pairs and 10 numbers, which makes 32.
  const sizes = Object.keys(roadBlocks).map((family) => [family, blocksOf(family).length])
  expect(Object.fromEntries(sizes)).toEqual({
    ShiShiCai: 32,
    ElevenXFive: 24,
    KuaiKai: 27,
    Kuai3: 2,
    Lucky28: 2,
    Happy8: 2,
    KuaiLe10: 66,
    FC3D: 13,
  })
})

test.each([
  ['ShiShiCai', 'longHuRoad', '万千龙虎 LH_01', '万百龙虎 LH_02', '十个龙虎 LH_34'],
  ['KuaiKai', 'longHuRoad', '冠军龙虎 LH_09', '亚军龙虎 LH_18', '第五名龙虎 LH_45'],
  ['KuaiLe10', 'longHuRoad', '一二龙虎 LH_01', '一三龙虎 LH_02', '七八龙虎 LH_67'],
  ['KuaiKai', 'bigSmallRoad', '第一球大小 BS_P0', '第二球大小 BS_P1', '第十球大小 BS_P9'],
  ['ElevenXFive', 'numberRoad', '号码01 NUM_N0', '号码02 NUM_N1', '号码11 NUM_N10'],
] as const)('%s has under %s %s, %s … %s', (family, tab, ...expected) => {
  const blocks = roadBlocks[family]?.[tab]?.map(({ label, road }) => `${label} ${road}`) ?? []
  // The first two blocks and the last one show where the counting starts, its order and its end.
  expect([...blocks.slice(0, 2), blocks[blocks.length - 1]]).toEqual(expected)
})
