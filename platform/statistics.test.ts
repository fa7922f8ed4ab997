// @vitest-environment node
import { expect, it } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { issueStatistics } from './statistics'
import { servePlatform, signInTo } from './testing'

it('counts how long each number has stayed away, how often it came and for how many draws in a row', () => {
  const { misses, hot, combos } = issueStatistics(LottoCategory.ShiShiCai, [
    '1,1,2,3,4',
    '1,5,5,5,9',
    '1,0,0,0,0',
  ]) ?? { misses: [] }
  // Position holds ten figures for each ball, so the first five are the numbers 0 to 4 at the
  // first ball.
  const firstBall = misses.map(({ Position }) => Position?.slice(0, 5))
  expect(firstBall).toEqual([
    [1, 0, 1, 1, 1],
    [2, 0, 2, 2, 2],
    [3, 0, 3, 3, 3],
  ])
  // 1 came twice in the first draw, 5 three times in the second
  expect(misses[0]?.Distribution?.slice(0, 3)).toEqual([1, -1, 0])
  // Three 5s in one draw count 1 - 3 = -2.
  expect(misses[1]?.Distribution?.[5]).toBe(-2)
  // A miss after that starts from zero, not from -2: max(-2, 0) + 1 = 1.
  expect(misses[2]?.Distribution?.[5]).toBe(1)
  expect(hot?.Position?.[1]).toBe(3)
  // small and odd at the first ball
  expect(combos?.OddEven?.slice(0, 4)).toEqual([0, 3, 3, 0])
})

it('has no figures for a lottery that nobody analyses', () => {
  expect(issueStatistics(LottoCategory.QiXingCai, ['1,2,3,4'])).toBeUndefined()
})

/**
 * Called at the top level because it registers the hooks that start and stop the server.
 */
const platform = servePlatform()

it('follows the draws of a game', async () => {
  const send = await signInTo(platform, 'playerone')
  // Index 7 is the number 7 at the first ball, the only ball that these draws vary.
  const missesOfSeven = async () => (await send('/api/IssueStatistic/IssueInfo/168', {})).Misses.Position[7]
  await platform.control.draw(168, '7,0,0,0,0')
  expect(await missesOfSeven()).toBe(0)
  await platform.control.draw(168, '1,0,0,0,0')
  expect(await missesOfSeven()).toBe(1)
})
