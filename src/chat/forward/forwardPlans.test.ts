import { beforeEach, expect, it, vi } from 'vitest'
import { postForm } from '@/core/server/request'
import { openUserInfo } from '@/testing/userInfo'
import { openTestChat, room } from '../core/testing'
import { forwardPlans } from './forwardPlans'

vi.mock('@/core/server/request', { spy: true })
const save = vi.mocked(postForm)

const bet = (betNumber: string) => ({
  gameName: '时时彩',
  lotteryGameID: 60,
  betTypeName: '前三',
  betTypeCode: 5,
  multiple: 1,
  count: 1,
  betNumber,
})
const [short, long] = [bet('1'.repeat(200)), bet('1'.repeat(201))]

let chat: ReturnType<typeof openTestChat>
const sent = () => chat.server.addMessageMulticast.mock.calls.map(([message]) => message)

beforeEach(() => {
  save.mockReset().mockResolvedValue({ PlanKey: 'key' })
  const close = openUserInfo({ userName: 'anna' })
  chat = openTestChat(room('tom'), room('eva'))
  return () => {
    close()
    chat.close()
  }
})

it('every bet goes to all rooms at once, a long number by its key', async () => {
  expect(await forwardPlans([short, long], ['tom', 'eva'])).toBeUndefined()
  expect(sent()).toMatchObject([
    { RoomIds: ['tom', 'eva'], Type: 4, NickName: 'anna', Content: JSON.stringify(short) },
    { Content: JSON.stringify({ ...long, betNumber: undefined, cacheKey: 'key' }) },
  ])
})

it('nothing is sent when a number could not be saved', async () => {
  save.mockResolvedValue({})
  await expect(forwardPlans([short, long], ['tom'])).rejects.toThrow()
  expect(sent()).toEqual([])
})

it('tells why the first message did not arrive, and sends it only to the others again', async () => {
  const reached = [new Set<string>(), new Set<string>()]
  const roomResults = [
    { RoomId: 'tom', Code: 0 },
    { RoomId: 'eva', Code: 2 },
  ]
  chat.server.addMessageMulticast.mockResolvedValueOnce({ roomResults })
  expect(await forwardPlans([short, short], ['tom', 'eva'], reached)).toBe('您已被禁止发言，无法转发!')
  expect(sent()).toHaveLength(2)
  expect(await forwardPlans([short, short], ['tom', 'eva'], reached)).toBeUndefined()
  expect(sent().slice(2)).toMatchObject([{ RoomIds: ['eva'] }])

  chat.server.addMessageMulticast.mockRejectedValue(new Error('down'))
  expect(await forwardPlans([short], ['tom'])).toBe('伺服器错误，请重新进入页面或稍后再试，谢谢 (送出讯息)')
})
