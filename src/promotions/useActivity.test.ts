/*
 * Mounts useActivity on a mocked postJSON and follows a reward from loading the page through
 * submitting to the state of its button, including refusals, a lost answer and incomplete details.
 * The dialog and the store are spied on, so that messages and wallet updates can be checked. The
 * last table calls rewardBtnState directly, without a page.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ActivityType } from '@/core/constants'
import { FailedRequest, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { rewardBtnState, useActivity } from './useActivity'

vi.mock('@/core/server/request', { spy: true })
openUserInfo()
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning')
const dispatch = vi.spyOn(store, 'dispatch')

beforeEach(() => {
  // The spies live as long as the file, so the calls of earlier tests have to be cleared before
  // they are counted again.
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Resolves at once, as nobody is there to close the dialog and code that waits for it would
  // hang.
  warning.mockResolvedValue({} as never)
  dispatch.mockResolvedValue(undefined as never)
})

const activity = { ID: 7, Repeatable: 0 }

async function open(detail: object) {
  // Drops the answers that an earlier test has set. The one queued here is used up by loading the
  // page, so a test that submits must set the next answer itself.
  post.mockReset().mockResolvedValueOnce(detail)
  const router = newRouter('/', '/Activity', '/BankCard', '/Login')
  await router.push('/')
  const page = mountComposable(
    () => useActivity({ type: ActivityType.FirstDepositByCategoryActivity }, { ALLOW: '领取' }),
    router,
  )
  // Waits for the end of loading, whether it succeeds or fails.
  await vi.waitFor(() => expect(page.state).not.toBe('loading'))
  return { page, router }
}

const ready = () => ({ Activity: activity, Result: { State: 'SUCCESS', ConditionID: 3 } })

test('a reward is taken once, and its money is in the wallet', async () => {
  const { page } = await open(ready())
  expect(page.rewardBtn.text).toBe('领取')

  post.mockResolvedValue({ Result: { State: 'SUCCESS' } })
  // Two submits without waiting in between: one request may go out, and the other only gets the
  // warning about a repeated submission.
  await Promise.all([page.rewardSubmit(), page.rewardSubmit()])
  // The first call loaded the page, so it is skipped; comparing the whole rest shows that there
  // was no second request.
  expect(post.mock.calls.slice(1)).toEqual([
    ['/api/Activity/GetReward', { ActivityID: 7, ExtraParams: '{}' }, { mustFinish: true }],
  ])
  expect(warning).toBeCalledWith('重复提交，请稍后重试')
  expect(dispatch).toBeCalledWith('USER_INFO_WALLET_AMOUNT')
  expect(warning).toHaveBeenLastCalledWith('领取成功')
  expect(page.rewardBtn).toEqual({ state: 'RECEIVED', text: '已领取' })
})

// A state without a text of its own falls back to '领取失败', and only the missing bank account also
// leads to another page.
test.each([
  ['ACTIVITY_LOCK', '活动lock', '/'],
  ['SOMETHING_NEW', '领取失败', '/'],
  ['INVALID_BANK_ACCOUNT', '尚未绑定银行卡卡号', '/BankCard'],
])('a reward refused for %s can still be taken', async (State, text, path) => {
  const { page, router } = await open(ready())
  post.mockResolvedValue({ Result: { State } })
  await page.rewardSubmit()
  expect(warning).toHaveBeenLastCalledWith(text)
  expect(page.rewardBtn.state).toBe('ALLOW')
  expect(router.currentRoute.value.path).toBe(path)
})

test('a reward without an answer may have been paid: the page is loaded again, and stays when that fails', async () => {
  const { page } = await open(ready())
  // Every later request fails, the reload included, so the state ends as failed while the activity
  // from the first load has to remain.
  post.mockRejectedValue(new FailedRequest(0))
  await page.rewardSubmit()
  expect(warning).toHaveBeenLastCalledWith('结果未知，请先查看帐变记录', expect.anything())
  await vi.waitFor(() => expect(page.state).toBe('failed'))
  expect(page.activity?.Activity.ID).toBe(7)
})

test('an activity that is gone leads back to the others', async () => {
  const { page, router } = await open({})
  await vi.waitFor(() => expect(router.currentRoute.value.path).toBe('/Activity'))
  expect(warning).toBeCalledWith('参数错误')
  expect(page.activity).toBeUndefined()
})

test('an activity of which the server knows nothing for the player shows all the same', async () => {
  const { page } = await open({ Activity: activity, Progress: null, Result: null })
  // Null parts and missing conditions have to arrive as empty objects and an empty list.
  expect(page.activity).toMatchObject({ Activity: { ActivityConditions: [] }, Progress: {}, Result: {} })
})

// A ConditionID of 0 differs from a missing one: with SUCCESS the first gives NOT_ALLOW, the
// second ALLOW. With RECEIVED_BY_OTHER_PLAYERS and a ConditionID of 7, the
// ActivityQuotaPlayerPerDay decides: 0 leaves the button at ALLOW, 1 makes it RECEIVED.
test.each([
  ['SUCCESS', { ConditionID: 0 }, 'NOT_ALLOW'],
  ['SUCCESS', {}, 'ALLOW'],
  ['UNLOGIN', { ConditionID: 0 }, 'ALLOW'],
  ['EXCEED_PLAYER_QUOTA', { ConditionID: 7 }, 'RECEIVED'],
  ['EXCEED_ACTIVITY_QUOTA', { ConditionID: 7 }, 'NOT_ALLOW'],
  ['ALL_RECEIVED', { ConditionID: 0 }, 'ALL_RECEIVED'],
  ['RECEIVED_BY_OTHER_PLAYERS', { ConditionID: 7, ActivityQuotaPlayerPerDay: 0 }, 'ALLOW'],
  ['RECEIVED_BY_OTHER_PLAYERS', { ConditionID: 7, ActivityQuotaPlayerPerDay: 1 }, 'RECEIVED'],
  ['RECEIVED_BY_OTHER_PLAYERS', { ConditionID: 0, ActivityQuotaPlayerPerDay: 0 }, 'NOT_ALLOW'],
])('in the state %s with %j the button says %s', (State, result, button) => {
  expect(rewardBtnState({ Activity: activity, Result: { State, ...result } } as never)).toBe(button)
})
