/*
 * Checks that forwarding sends each bet to all rooms, gives a reason when something went wrong,
 * and on a repeated call sends only what is still lacking. The real `forwarding` and `sendToRooms`
 * run against the mocked hub, whose recorded multicasts show what went out.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { hubManager } from '@/core/hub'
import { postForm } from '@/core/server/request'
import { openUserInfo } from '@/testing/userInfo'
import { message, openTestChat, room, startData } from '../core/testing'
import { forwarding } from './forwardPlans'

// With `spy` the module keeps its real exports, and only `postForm` gets a made-up answer below.
vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/timing/wait')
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
/**
 * The two lengths lie on either side of the limit in `toText`: 200 digits travel in the message,
 * 201 are saved under a key.
 */
const [short, long] = [bet('1'.repeat(200)), bet('1'.repeat(201))]

let chat: ReturnType<typeof openTestChat>
const sent = () => chat.server.addMessageMulticast.mock.calls.map(([message]) => message)

beforeEach(() => {
  save.mockReset().mockResolvedValue({ PlanKey: 'key' })
  const close = openUserInfo({ userName: 'anna' })
  chat = openTestChat(room('tom'), room('eva'))
  // Vitest runs the returned function after each test.
  return () => {
    close()
    chat.close()
  }
})

it('every bet goes to all rooms at once, a long number by its key', async () => {
  expect(await forwarding([short, long])(['tom', 'eva'])).toBeUndefined()
  expect(sent()).toMatchObject([
    { RoomIds: ['tom', 'eva'], Type: 4, NickName: 'anna', Content: JSON.stringify(short) },
    { Content: JSON.stringify({ ...long, betNumber: undefined, cacheKey: 'key' }) },
  ])
})

it('nothing is sent when a number could not be saved', async () => {
  save.mockResolvedValue({})
  // All texts are built before the first is sent, so the failed save holds back the short bet too.
  await expect(forwarding([short, long])(['tom'])).rejects.toThrow()
  expect(sent()).toEqual([])
})

it('tells why the first message did not arrive, and sends it only to the others again', async () => {
  // Progress is kept by position, so two equal bets count as two messages.
  const forward = forwarding([short, short])
  const roomResults = [
    { RoomId: 'tom', Code: 0 },
    { RoomId: 'eva', Code: 2 },
  ]
  chat.server.addMessageMulticast.mockResolvedValueOnce({ roomResults })
  expect(await forward(['tom', 'eva'])).toBe('您已被禁止发言，无法转发!')
  expect(sent()).toHaveLength(2)
  expect(await forward(['tom', 'eva'])).toBeUndefined()
  // The second bet reached both rooms before, so no call is made for it. The match also compares
  // the array's length, which proves that there was just one call.
  expect(sent().slice(2)).toMatchObject([{ RoomIds: ['eva'] }])

  hubManager.isConnected = false
  chat.server.addMessageMulticast.mockRejectedValue(new Error('down'))
  expect(await forwarding([short])(['tom'])).toBe('伺服器错误，请重新进入页面或稍后再试，谢谢 (送出讯息)')
})

it('a bet is not forwarded twice when the reply to the first attempt was lost', async () => {
  // A second save would return another key, so the same `Content` at the end shows that the first
  // was kept.
  save.mockResolvedValueOnce({ PlanKey: 'first' }).mockResolvedValue({ PlanKey: 'another' })
  const Content = JSON.stringify({ ...long, betNumber: undefined, cacheKey: 'first' })
  const own = message('tom', 1, { UserId: '#anna', Type: 4, Content })
  // tom has written since
  const answer = message('tom', 2)
  const getInitialData = async () => startData([room('tom', { LastMessage: answer }), room('eva')])
  Object.assign(chat.server, { getInitialData })
  chat.server.getHistoryMessage.mockResolvedValue({ Code: 0, Messages: [own, answer] })
  chat.server.addMessageMulticast.mockRejectedValueOnce(new Error('the line broke'))

  const forward = forwarding([long])
  expect(await forward(['tom', 'eva'])).toMatch(/^结果未知/)
  // Proof that tom has the bet may come late, so the call is repeated until nothing is lacking.
  await vi.waitFor(async () => expect(await forward(['tom', 'eva'])).toBeUndefined())
  expect(sent().slice(1)).toMatchObject([{ RoomIds: ['eva'], Content }])
})
