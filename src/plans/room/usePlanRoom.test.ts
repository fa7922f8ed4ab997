/*
 * Mounts the plan room's composable and lets each test decide what the server answers, and when.
 * The tests cover replies that arrive in the wrong order, a plan that ends while it is being
 * followed, and a list of followed plans that fails to load before it is saved.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { postForm, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { providePlanRoom } from './usePlanRoom'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const getCollection = vi.mocked(postForm)

const summary = (PlanName: string) => ({ PlanName, Order: 2, UserID: PlanName })
const record = (PlanName: string) => ({ PlanName, PlanID: 1, Number: '1', History: [] })

let room: ReturnType<typeof mountComposable<ReturnType<typeof providePlanRoom>>>

beforeEach(() => {
  vi.clearAllMocks()
  // Nothing that one test has stored may reach the next.
  localStorage.clear()
  const close = openUserInfo({ userName: 'anna' })
  room = mountComposable(providePlanRoom)
  return close
})

it('of two plans that are tapped the last one shows', async () => {
  const answers: (() => void)[] = []
  // Each reply waits until its function in `answers` is called. The plan name is the last nine
  // characters of the path.
  post.mockImplementation(
    (path) => new Promise((resolve) => answers.push(() => resolve(record(path.slice(-9))))),
  )
  const taps = ['ZQ0000001', 'ZQ0000002'].map((name) => room.setBetPlanDetail(summary(name)))
  // Answered in reverse, the first tap gets its reply last, and that late reply must not replace
  // the second plan.
  for (const answer of answers.reverse()) answer()
  await Promise.all(taps)
  expect(room.betPlanDetail?.planName).toBe('ZQ0000002')

  // Still two requests after this: the reply that came too late to show was kept, and serves this
  // tap.
  await room.setBetPlanDetail(summary('ZQ0000001'))
  expect(room.betPlanDetail?.planName).toBe('ZQ0000001')
  expect(post).toBeCalledTimes(2)
})

it('a plan that has ended is no longer offered to who has just been refused', async () => {
  post.mockResolvedValueOnce(record('ZQ0000001'))
  await room.setBetPlanDetail(summary('ZQ0000001'))
  // Any object will do, as only its presence is checked. A reload that finds the plan running must
  // leave it alone.
  room.followed = {} as never
  post.mockResolvedValueOnce(record('ZQ0000001'))
  await room.reloadBetPlanDetail()
  expect([room.hasRunningBetPlan, !!room.followed]).toEqual([true, true])
  post.mockResolvedValueOnce({ ...record('ZQ0000001'), PlanID: 0, History: null })
  await room.reloadBetPlanDetail()
  expect([room.hasRunningBetPlan, !!room.followed]).toEqual([false, false])
})

it('the followed plans are saved only once they are known', async () => {
  // A save gets its own body back as the stored list; other paths give the plan.
  post.mockImplementation(async (path, body) =>
    path.includes('Collection') ? { Type: 'BET_PLAN', Data: JSON.stringify(body) } : record('ZQ0000002'),
  )
  const saved = () => post.mock.calls.filter(([path]) => path.includes('Collection')).map(([, body]) => body)
  await room.setBetPlanDetail(summary('ZQ0000002'))

  // With the stored list unknown, a save could hold only the new plan and would lose the others,
  // so the failure must come before any save.
  getCollection.mockRejectedValueOnce(new Error('no line'))
  await expect(room.betPlanCollection()).rejects.toThrow()
  expect(saved()).toEqual([])
  expect(room.isBetPlanCollected).toBe(false)

  getCollection.mockResolvedValue([{ Type: 'BET_PLAN', Data: '["ZQ0000001"]' }])
  await room.betPlanCollection()
  // The plan from the server stays in front, and the new one is added behind it.
  expect(saved()).toEqual([{ DataList: ['ZQ0000001', 'ZQ0000002'], Type: 7 }])
  expect(room.isBetPlanCollected).toBe(true)
})
