import { expect, test } from 'vitest'
import { categoryHistoryInfos } from '@/lottery/families'
import { getRoadTrendConfig } from './families'
import { roadBlocks } from './roadBlocks'

const blocksOf = (family: string) => Object.values(roadBlocks[family] ?? {}).flat()

test('every block shows a road of its family', () => {
  for (const { id, info } of categoryHistoryInfos) {
    const config = getRoadTrendConfig(id)
    for (const { label, road } of blocksOf(info.name)) expect(config?.[road], label).toBeDefined()
  }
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
  ['ShiShiCai', 'LH_14', '千个龙虎'],
  ['KuaiKai', 'BS_P9', '第十球大小'],
  ['KuaiLe10', 'LH_67', '七八龙虎'],
  ['ElevenXFive', 'NUM_N0', '号码01'],
])('%s calls %s %s', (family, road, label) => {
  expect(blocksOf(family).find((block) => block.road === road)?.label).toBe(label)
})
