/*
 * Checks that the road named by each menu leaf is in its family's configuration with six rows, so
 * a mistyped `roadName` fails here.
 */
import { expect, test } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { menuLeaves } from '@/plays/model/playMenu'
import { getRoadTrendConfig } from '@/roads/roadConfig'
import { chuweiMenu } from './chuweiMenu'

test.each(Object.keys(chuweiMenu) as ('ShiShiCai' | 'Kuai3')[])('%s has the roads of its menu', (family) => {
  for (const { roadName = '' } of menuLeaves(Object.values(chuweiMenu[family] ?? {}).flat())) {
    expect(getRoadTrendConfig(LottoCategory[family])?.[roadName]?.row).toBe(6)
  }
})
