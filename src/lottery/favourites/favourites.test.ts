/*
 * Checks how resolveFavourites reads lottery and VR keys.
 */
import { expect, test } from 'vitest'
import type { VRGame } from '../games/vrLottery'
import { resolveFavourites } from './favourites'

test('keys lead to their games; the code of a VR game may look like the end of its key', () => {
  const vr = { GameCode: 'V_VR_1', GameName: 'VR赛车' } as VRGame
  const list = ['lottery-vr_V_VR_1_VR', 'lottery-ssc_60', 'lottery-pk10_9', 'lottery-vr_gone_VR']
  // Game 9 is not in the map, so its key drops out, while the unknown VR code stays with just its
  // Id, Class and Type.
  const resolved = resolveFavourites(list, [{ 60: { Name: '重庆时时彩' } }], [vr])
  expect(resolved).toMatchObject([
    { Id: 'V_VR_1', Class: 'lottery-vr', Type: 'VR', GameName: 'VR赛车' },
    { Id: '60', Class: 'lottery-ssc', Type: '', Name: '重庆时时彩' },
    { Id: 'gone', Class: 'lottery-vr', Type: 'VR' },
  ])
})
