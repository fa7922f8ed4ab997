/*
 * Mounts the detail panels of a bet and of a chase in a real router, taps their first button and
 * checks what the player is told, what is sent and how the record changes. Requests are scripted
 * per test through spies, and dialogs answer at once. `open` mounts a panel and hands back the
 * reactive record that the panel works on, so a test sees changes made in place. `tap` relies on
 * the `warning` spy being clear, so tests clear it between two taps.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type Component, h, nextTick, reactive } from 'vue'
import { createMemoryHistory, createRouter, RouterView } from 'vue-router'
import { LottoCategory, ScheduleBetState } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { useStoreModule } from '@/core/store'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import { mount, mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { closeCoversFirst } from '@/ui/frame/useBack'
import BetRecordDetailComponent from './BetRecordDetailComponent.vue'
import ScheduleRecordDetailComponent from './ScheduleRecordDetailComponent.vue'

// With `spy`, the module keeps its real code, so `FailedRequest` stays a working class while
// `postForm` and `postJSON` can be scripted.
vi.mock('@/core/server/request', { spy: true })
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const confirm = vi.spyOn($dialog, 'confirm')

const PREDICT = 5
const MMC = 170
const games = {
  1: { Code: 'XJSSC', LotteryCategoryID: LottoCategory.ShiShiCai },
  [PREDICT]: { Code: 'PREDICT', LotteryCategoryID: LottoCategory.Predict },
  [MMC]: { Code: 'MMC', LotteryCategoryID: LottoCategory.MiaoMiaoCai },
}

openUserInfo({ userName: 'anna' })
mountComposable(() => {
  const module = lottoinfoModule()
  Object.assign(module.state, { data: games })
  useStoreModule('lottoinfo', module)
  return {}
})
AppStorage.temp.set(AppStorage.keys.LOTTERY_GAME_DATA, games)

/**
 * Does nothing until `open` replaces it. The cleanup below reads it only after the test, so it
 * unmounts the panel that was opened last.
 */
let close = () => {}

beforeEach(() => {
  vi.mocked(postForm).mockReset()
  vi.mocked(postJSON).mockReset()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  warning.mockClear()
  confirm.mockResolvedValue({ state: true } as never)
  return () => close()
})

/**
 * Two pushes give the history a step to go back to. Both paths match one route, so the page
 * component stays mounted between them. The record is wrapped, not copied: what the panel changes
 * also reaches the object that was passed in, which is why tests that cancel pass a copy of `bet`.
 */
async function open(panel: Component, record: object, allowed = true) {
  const props = { prop_record: reactive(record), prop_cancelable: allowed, prop_againable: allowed }
  const canceled = vi.fn()
  const closed = vi.fn()
  const page = { render: () => h(panel, { ...props, onCanceled: canceled, onClose: closed }) }
  const routes = [{ path: '/Bet/:id', component: page }]
  const router = createRouter({ history: createMemoryHistory(), routes })
  closeCoversFirst(router)
  await router.push('/Bet/1')
  await router.push('/Bet/2')
  close = mount({ render: () => h(RouterView) }, {}, router).unmount
  return { record: props.prop_record, canceled, closed, router }
}

const buttons = () =>
  Array.from(document.querySelectorAll<HTMLElement>('.panel main button'), ({ textContent }) =>
    textContent?.trim(),
  )

/**
 * Waits for the first warning since the spy was cleared, then one tick more for the buttons to be
 * drawn again. An older call left in the spy would end the wait too early.
 */
async function tap() {
  document.querySelector<HTMLElement>('.panel main button')?.click()
  await vi.waitFor(() => expect(warning).toHaveBeenCalled())
  await nextTick()
}

const bet = { ID: 7, LotteryGameId: 1, LoginId: 'anna', State: 'BET', StateStr: '未开奖', Number: '1,2,3' }

test.each([
  ['a waiting bet', {}, ['点击撤单']],
  ['a waiting prediction', { LotteryGameId: PREDICT }, []],
  ['a bet that lost', { State: 'NOPRIZE' }, ['再来一注']],
  ['a bet that won', { State: 'WIN' }, ['再来一注']],
  ["another player's", { State: 'WIN', LoginId: 'bert' }, []],
  ['an instant draw', { State: 'WIN', LotteryGameId: MMC }, []],
  ['a cancelled bet', { State: 'CANCEL' }, []],
])('%s offers %j', async (_, changes, offered) => {
  await open(BetRecordDetailComponent, { ...bet, ...changes })
  expect(buttons()).toEqual(offered)
  // `buttons` looks through the whole document, so the first panel must be gone before the second
  // one is counted.
  close()
  await open(BetRecordDetailComponent, { ...bet, ...changes }, false)
  expect(buttons()).toEqual([])
})

test('a bet that was taken back shows its new state; a refusal leaves it', async () => {
  vi.mocked(postForm).mockResolvedValueOnce({ Code: 2, CodeStr: '<已跟单>' })
  const { record, canceled } = await open(BetRecordDetailComponent, { ...bet })
  await tap()
  // The server's text is escaped before it reaches the dialog: `<` becomes `&lt;`, while `>`
  // stays.
  expect(warning).toHaveBeenLastCalledWith('&lt;已跟单>')
  expect(record).toMatchObject({ State: 'BET' })

  // A request that fails gets the general text and passes its status on, unlike a refusal, which
  // brings its own text.
  vi.mocked(postForm).mockRejectedValueOnce(new FailedRequest(404))
  warning.mockClear()
  await tap()
  expect(warning).toHaveBeenLastCalledWith('撤单失败', {}, 404)

  vi.mocked(postForm).mockResolvedValueOnce({ Code: 0, State: 'CANCEL', StateStr: '撤单' })
  warning.mockClear()
  await tap()
  expect(postForm).toHaveBeenCalledWith('/api/Bet/Cancel/7', {}, expect.anything())
  expect(warning).toHaveBeenLastCalledWith('撤单完成')
  expect(canceled).toHaveBeenCalledWith(record)
  expect(buttons()).toEqual([])
})

test("the phone's back button closes a record, also over a page that stays for the step before", async () => {
  const { closed, router } = await open(BetRecordDetailComponent, bet)
  // Going back would lead to `/Bet/1`. The panel takes the step instead, so the path has to stay
  // `/Bet/2`.
  router.back()
  await vi.waitFor(() => expect(closed).toHaveBeenCalled())
  expect(router.currentRoute.value.path).toBe('/Bet/2')
})

test('of a long number text only the beginning is laid out', async () => {
  const numbers = '12345,'.repeat(100_000)
  await open(BetRecordDetailComponent, { ...bet, Number: numbers })
  const shown = document.querySelector('textarea')?.value ?? ''
  expect(shown.length).toBeLessThan(10_000)
  // Zero-width spaces are taken out first, since the panel may add them to the text; without them
  // it must be an exact beginning of the 600,000 characters.
  expect(numbers.startsWith(shown.replace(/\u200b/g, ''))).toBe(true)
})

test('a chase is stopped with all its waiting issues; what the reply leaves out stays', async () => {
  const { WAITING, BET, CANCEL } = ScheduleBetState
  const issue = (ID: number, State: number) => ({ ID, State, StateStr: '' })
  const chase = {
    ID: 1,
    State: 0,
    StateStr: '进行中',
    ScheduleBets: [issue(1, BET), issue(2, WAITING), issue(3, WAITING)],
  }
  // An empty reply counts as a failure, and the list is not told of any change.
  vi.mocked(postJSON).mockResolvedValueOnce(null)
  const { record, canceled } = await open(ScheduleRecordDetailComponent, chase)
  await tap()
  expect(warning).toHaveBeenLastCalledWith('追号终止失败')
  expect(canceled).not.toHaveBeenCalled()

  vi.mocked(postJSON).mockResolvedValueOnce({
    State: 1,
    StateStr: '追号完成',
    NumberOfCancelledIssue: 2,
    CancelledAmount: 4,
    ScheduleBets: [issue(2, CANCEL), issue(9, CANCEL)],
  })
  warning.mockClear()
  await tap()
  expect(postJSON).toHaveBeenLastCalledWith('/api/Schedule/Cancel', [2, 3], expect.anything())
  expect(record).toMatchObject({ StateStr: '追号完成', CancelledAmount: 4 })
  // The request names issues 2 and 3, but the reply holds 2 and 9. Issues are matched by ID: 2
  // takes its new state, 3 stays waiting because the reply leaves it out, and the unknown 9 is not
  // added.
  expect((record as typeof chase).ScheduleBets.map(({ State }) => State)).toEqual([BET, CANCEL, WAITING])
  expect(canceled).toHaveBeenCalledWith(record)
})
