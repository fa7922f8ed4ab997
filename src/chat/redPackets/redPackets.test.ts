/*
 * Tests red packets from the form that pays for them to the envelope that opens them. The form
 * checks its input, asks for consent, pays through `postJSON` and then announces the packet in the
 * room, and the tests break this chain at each of these points. Restarts of the app are imitated
 * by emptying the maps in memory, so that only the copies on the device remain. `beforeEach`
 * rebuilds the chat, the wallet and the replies for each test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { ActivityType } from '@/core/constants'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { mount, mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog, DialogComponent } from '@/ui/dialogs'
import { ChatConstants } from '../core/constants'
import { member, message, openTestChat, room } from '../core/testing'
import { unannounced } from './announcements'
import RedPacket from './RedPacket.vue'
import RedPacketForm from './RedPacketForm.vue'
import { outcomes, recallOutcomes } from './shares'
import { useRedPacketForm } from './useRedPacketForm'

// With `spy` the module keeps its real code, so `FailedRequest` stays the real class while single
// calls can still be given replies.
vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/timing/wait')
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning')
const confirm = vi.spyOn($dialog, 'confirm')

const router = newRouter('/')

/**
 * Months count from 0, so this is June. Noon lies outside the hours in which no packets can be
 * made.
 */
const NOON = new Date(2024, 5, 12, 12)
/**
 * Written out again rather than imported, so a changed text in the service makes these tests fail.
 */
const DEFAULT_TITLE = '快来抢红包啦！点击打开红包！'
/**
 * A valid form. The tests override single fields of it.
 */
const filled = { totalPrize: '10', redPackCount: '2', drawPassword: 'secret' }
const created = { State: 0, ActivityID: 'H7' }

let chat: ReturnType<typeof openTestChat>
/** What the server lists as open. */
let promotions: object[] | null

beforeEach(() => {
  // Only the date is faked. Timers stay real, or `settle` would never resolve.
  vi.useFakeTimers({ now: NOON, toFake: ['Date'] })
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // The reset also drops replies that an earlier test set, which clearing the calls alone would
  // not be sure to do.
  post.mockReset().mockResolvedValue(created)
  promotions = null
  vi.mocked(postForm)
    .mockReset()
    .mockImplementation(async (path) => {
      // The list of activities is null unless a test fills `promotions`. Other paths get the
      // wallet with 50.5.
      return path === '/api/Activity/ActivityList' ? promotions : { WalletAmount: 50.5 }
    })
  warning.mockResolvedValue({} as never)
  confirm.mockResolvedValue({ state: true } as never)
  const closeUserInfo = openUserInfo({ isWalletKnown: true, walletAmount: 50.5 })
  // Three members, so a packet of four shares is too many.
  const Members = ['anna', 'tom', 'eva'].map((name) => member(name))
  chat = openTestChat(room('group', { Type: ChatConstants.roomType.DESCENDANT_GROUP, Members }))
  // Vitest runs the returned function after each test.
  return () => {
    chat.close()
    closeUserInfo()
    vi.useRealTimers()
  }
})

function openForm(values: object) {
  const sent = vi.fn()
  const page = mountComposable(() => useRedPacketForm(chat.find('group'), sent))
  Object.assign(page.form, values)
  return { page, sent }
}

/**
 * A real timer fires only after the promise callbacks that are already waiting, so replies of the
 * mocks have been handled by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))
const said = () => chat.server.addMessage.mock.calls.map(([message]) => message)

// "1e1" and "0x2" would be numbers to JavaScript but are refused as input. 0.0005 has a fourth
// decimal, and 50.501 is just above the wallet's 50.5.
it.each([
  [{ totalPrize: '1o' }, { totalPrize: '请输入有效数字!' }],
  [{ totalPrize: '1e1' }, { totalPrize: '请输入0以上最多至小数第3位!' }],
  [{ totalPrize: '0.0005' }, { totalPrize: '请输入0以上最多至小数第3位!' }],
  [{ totalPrize: '0' }, { totalPrize: '请输入0以上最多至小数第3位!' }],
  [{ totalPrize: '50.501' }, { totalPrize: '钱包余额不足' }],
  [{ redPackCount: '4' }, { redPackCount: '红包数不能超过总人数' }],
  [{ redPackCount: '' }, { redPackCount: '红包至少需设置2个' }],
  [{ redPackCount: '2.5' }, { redPackCount: '请输入有效数字!' }],
  [{ redPackCount: '0x2' }, { redPackCount: '请输入有效数字!' }],
  [{ title: '恭喜发财大吉利' }, { title: '红包内的附言长度超过限制!' }],
  [{ drawPassword: '' }, { drawPassword: '资金密码必须输入!' }],
])('a packet with %o is not sent', async (changes, errors) => {
  const { page } = openForm({ ...filled, ...changes })
  await page.submit()
  // The comparison is exact, so the valid fields must have no error.
  expect(page.formError).toEqual(errors)
  expect(confirm).not.toBeCalled()
})

it('each share is worth a thousandth at least', async () => {
  // 0.002 over 3 shares is less than 0.001 each, while 0.003 gives exactly 0.001 and passes.
  const { page } = openForm({ ...filled, totalPrize: '0.002', redPackCount: '3' })
  await page.submit()
  expect(warning).toBeCalledWith('单个红包不得小于0.001元')
  page.form.totalPrize = '0.003'
  await page.submit()
  expect(post).toBeCalledTimes(1)
})

it('a packet is asked for, paid and announced, and leaves nothing in the form', async () => {
  const { page, sent } = openForm({ ...filled, totalPrize: '50.5', isAverage: true })
  // The second call comes while the first is under way and gets the warning. The amount is the
  // whole wallet, which is still allowed.
  await Promise.all([page.submit(), page.submit()])
  expect(warning).toBeCalledWith('新增太频繁,请稍后重试!')
  expect(post).toBeCalledTimes(1)
  const question = '建立【普通红包】<br>是否提款50.5元?<br>彩票中心尚有50.5元'
  expect(confirm).toBeCalledWith(question, { confirmStr: '同意提款' })
  const [path, body] = post.mock.lastCall as [string, Record<string, string>]
  expect(path).toBe('/api/AgentActivity/Edit')
  const texts = { Title: DEFAULT_TITLE, Description: DEFAULT_TITLE, DetailDescription: DEFAULT_TITLE }
  // The empty title was replaced by the default. The password goes into `AgentActivity`, while the
  // field of the same name outside it stays empty.
  expect(body).toMatchObject({ ...texts, AgentActivity: { DrawPassword: 'secret' }, DrawPassword: '' })
  // The settings travel as a JSON text inside the body, with the typed amounts turned into
  // numbers.
  expect(JSON.parse(body.Extra ?? '')).toMatchObject({ TotalPrize: 50.5, IsAverage: true, RedPackCount: 2 })
  // The content is compared as text, so the order of the two keys matters.
  const content = JSON.stringify({ activityID: 'H7', title: DEFAULT_TITLE })
  expect(said()).toMatchObject([{ RoomId: 'group', Content: content }])
  expect(warning).toHaveBeenLastCalledWith('红包建立成功')
  expect(sent).toBeCalled()
  expect(page.form).toMatchObject({ totalPrize: '', drawPassword: '', isAverage: false })
})

it('a packet that is paid but not announced can be announced again, also after a restart of the app', async () => {
  // The payment succeeds and only the message fails, so the packet stays in `unannounced` and in
  // its copy on the device.
  chat.server.addMessage.mockRejectedValueOnce(new Error('broken'))
  const { page, sent } = openForm({ ...filled, title: '晚场加油' })
  await page.submit()
  expect(warning).toHaveBeenLastCalledWith('红包已付款，但未能发送到群组，请重新发送')
  expect(sent).not.toBeCalled()

  // Empties the memory as a restart would. The next form has to recall the packet from the device.
  unannounced.clear()
  const later = openForm({})
  expect(later.page.waiting).toEqual({ activityID: 'H7', title: '晚场加油' })
  vi.setSystemTime(NOON.getTime() + 1000)
  await later.page.announce()
  // One failed message and one repeated, but a single payment.
  expect(said()).toHaveLength(2)
  expect(post).toBeCalledTimes(1)
  expect([later.sent.mock.calls.length, later.page.waiting]).toEqual([1, undefined])
})

// In the first case the history has the message when the send fails, so the submit itself
// succeeds. In the second it shows up only after the restart, and `announcePacket` looks for it
// before sending, because the recalled packet counts as tried.
it.each([
  ['while the app is open', false],
  ['before the app was closed', true],
])(
  'a packet whose message has arrived counts as announced though its answer was lost %s',
  async (_, isLater) => {
    const { addMessage, getHistoryMessage } = chat.server
    // Must match the text that `announce` builds, character for character.
    const Content = JSON.stringify({ activityID: 'H7', title: DEFAULT_TITLE })
    const Messages = [message('group', 1, { UserId: '#anna', Type: 5, Content })]
    addMessage.mockRejectedValueOnce(new Error('the line broke'))
    if (!isLater) getHistoryMessage.mockResolvedValue({ Code: 0, Messages })
    const { page, sent } = openForm(filled)
    await page.submit()
    if (isLater) {
      unannounced.clear()
      getHistoryMessage.mockResolvedValue({ Code: 0, Messages })
      await openForm({}).page.announce()
    }
    expect(warning).toHaveBeenLastCalledWith('红包建立成功')
    // `sent` belongs to the first form. After the restart a different form reports the success.
    expect(sent).toBeCalledTimes(isLater ? 0 : 1)
    expect(unannounced.size).toBe(0)
    // The message that arrived is not followed by a second one.
    expect(addMessage).toBeCalledTimes(1)
  },
)

// A known code gives its own text and a refusal without a code the general one. A reply without a
// state proves neither success nor failure.
it.each([
  [{ State: 1, Code: 'NOT_ENOUGH_MONEY' }, '资金不足'],
  [{ State: 1, Code: 'WRONG_DRAWPASSWORD' }, '资金密码错误'],
  [{ State: 1 }, '设定失败'],
  // the money may be gone
  [{}, '结果未知，请先查看帐变记录'],
])('after the reply %o no message goes out', async (reply, text) => {
  post.mockResolvedValue(reply)
  const { page } = openForm(filled)
  await page.submit()
  expect(warning.mock.lastCall?.[0]).toBe(text)
  expect(said()).toEqual([])
})

// The server's `DrawPassword` has to end up at the form's `drawPassword`.
it('a refused fund password is told beside its field, and the rest stays', async () => {
  post.mockResolvedValue({ State: 1, ModelStateErrors: { DrawPassword: ['资金密码错误'] } })
  const { page } = openForm(filled)
  await page.submit()
  expect(page.formError).toEqual({ drawPassword: '资金密码错误' })
  expect(page.form.totalPrize).toBe('10')
})

// Seven o'clock itself is already open. The last row is the player who may go on, so he sees no
// warning.
it.each([
  ['before seven', { bankCardCount: 1 }, 6, '每日00:00~07:00，为红包功能定期维护时间，不开放红包创建'],
  ['without a bank card', { bankCardCount: 0 }, 7, '请先绑定银行卡才能进行发红包功能，谢谢！'],
  ['before he has bet enough', { bankCardCount: 1, isDrawLimit: true }, 7, '未达码量，禁止发红包'],
  ['while the server fails', new FailedRequest(500), 7, '提交失败请重新尝试'],
  ['otherwise', { bankCardCount: 1, isDrawLimit: false }, 7, undefined],
])('a player %s gets this answer', async (_, reply, hour, text) => {
  vi.setSystemTime(new Date(2024, 5, 12, hour))
  if (reply instanceof Error) vi.mocked(postForm).mockRejectedValue(reply)
  else vi.mocked(postForm).mockResolvedValue(reply)
  const onClose = vi.fn()
  const { unmount } = mount(RedPacketForm, { room: chat.find('group'), onClose }, router)
  await settle()
  expect(warning.mock.lastCall?.[0]).toBe(text)
  // Each refusal closes the form exactly once.
  expect(onClose).toBeCalledTimes(text ? 1 : 0)
  unmount()
})

/**
 * The id differs from that of the packet, which shows that the records open with the one from the
 * reply.
 */
const share = (State: string) => ({ RewardModel: { State, ActivityID: 'of the reply' } })

// `text` is the warning, or undefined where the record opens instead. `mark` is what the envelope
// still says after a restart, or undefined where the outcome is not final.
it.each([
  ['SUCCESS', share('SUCCESS'), undefined, '已领取红包'],
  ['PRIZE_RECEIVED', share('PRIZE_RECEIVED'), undefined, '已领取红包'],
  ['EXCEED_ACTIVITY_QUOTA', share('EXCEED_ACTIVITY_QUOTA'), '红包被抢完了!!', '红包被抢完了!!'],
  ['nothing', null, '此红包已过期，无法领取。', '此红包已过期，无法领取。'],
  // these may change, so another tap makes sense
  ['ACTIVITY_LOCK', share('ACTIVITY_LOCK'), '活动lock', undefined],
  ['a new state', share('SOMETHING_NEW'), '领取失败', undefined],
  ['no reward', {}, '结果未知，请先查看帐变记录', undefined],
])('an envelope that is answered with %s remembers what it means', async (name, reply, text, mark) => {
  post.mockResolvedValue(reply)
  // The dialog has to be mounted for `$dialog.get` to find it below.
  const record = mount(DialogComponent, { name: 'redPackRecivedRecord' })
  const packet = { activityID: 7, title: '晚场加油' }
  const props = { packet, messageId: name, groupRoomId: 'group' }
  const { element, unmount } = mount(RedPacket, props)
  const envelope = element.querySelector('button')
  envelope?.click()
  // The second tap comes before the answer to the first. It is refused and causes no second
  // request.
  envelope?.click()
  expect(warning).toBeCalledWith('重复提交，请稍后重试')
  // Forgets the warning about the double tap, so the last call below can only come from the
  // answer.
  warning.mockClear()
  await settle()
  const body = { ActivityID: 7, ExtraParams: '{"ChatGroupRoomId":"group"}' }
  expect(post.mock.calls).toEqual([['/api/Activity/GetReward', body, { mustFinish: true }]])
  expect(warning.mock.lastCall?.[0]).toBe(text)
  const dialog = $dialog.get('redPackRecivedRecord')
  // A warning and the open record exclude each other: with a text the dialog must be closed.
  expect(dialog?.isOpen && dialog.data).toEqual(text ? false : { activityID: 'of the reply' })
  unmount()
  record.unmount()
  // as the room shows it after a restart of the app
  outcomes.clear()
  // Only what was kept on the device comes back, so the mark below proves that the outcome was
  // saved.
  recallOutcomes()
  const again = mount(RedPacket, props)
  expect(again.element.querySelector('small')?.textContent).toBe(mark)
  again.unmount()
})

// 12 is listed with another type and is stopped before any request. 13 is listed as a red packet
// and "H7" is not listed at all, so both are asked for.
it('only an envelope that the server lists as another promotion takes nothing', async () => {
  post.mockResolvedValue(share('SUCCESS'))
  const listed = (ID: number, Type: number) => ({ Activity: { ID, Type } })
  promotions = [
    listed(12, ActivityType.DailySigninRedPackActivity),
    listed(13, ActivityType.TeamRedPackRainActivity),
  ]
  async function open(activityID: number | string) {
    const props = {
      packet: { activityID, title: '好运' },
      messageId: `of ${activityID}`,
      groupRoomId: 'group',
    }
    const { element, unmount } = mount(RedPacket, props)
    element.querySelector('button')?.click()
    await settle()
    unmount()
  }
  await open(12)
  // The leading zero must not hide that this is the listed 12.
  await open('012')
  expect(warning.mock.calls).toEqual([['此红包已过期，无法领取。'], ['此红包已过期，无法领取。']])
  expect(post).not.toBeCalled()
  await open(13)
  await open('H7')
  expect(post).toBeCalledTimes(2)

  // Without the list it is unknown what 14 is, so nothing is requested and the player is told to
  // try again.
  vi.mocked(postForm).mockRejectedValue(new FailedRequest(500))
  await open(14)
  expect(post).toBeCalledTimes(2)
  expect(warning).toHaveBeenLastCalledWith('提交失败请重新尝试')
})
