/*
 * Drives the mounted deposit composable against faked server replies: postForm supplies the page
 * data and postJSON receives the request. Each test sets its reply before mounting and waits for
 * the load to show, because the form takes its starting channel from that reply. The mocks are
 * shared by the tests, so each sets the answers it relies on.
 */
import { expect, test, vi } from 'vitest'
import { DepositAmountMode, DepositRequestResult, DepositType } from '@/core/constants'
import { postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { useDeposit } from './useDeposit'

vi.mock('@/core/server/request', { spy: true })
openUserInfo()
vi.spyOn(store, 'dispatch').mockResolvedValue(undefined as never)
vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)

test.each([DepositAmountMode.AutoDecimal, DepositAmountMode.UNITS_DIGIT_NOT_ZERO])(
  'a channel of mode %i gets exactly the amount that the player has confirmed',
  async (GenerateAmountMode) => {
    const channel = { ID: 5, AccountType: DepositType.WEIXIN, IsThirdParty: true, GenerateAmountMode }
    vi.mocked(postForm).mockResolvedValue({ IsDeposit: true, AvailableDepositChannelList: [channel] })
    // The test runs once per mode, so calls from the first run are cleared before the check that
    // nothing was posted.
    const post = vi.mocked(postJSON).mockReset().mockResolvedValue({ State: DepositRequestResult.SUCCESS })
    const page = mountComposable(useDeposit, newRouter('/'))
    await vi.waitFor(() => expect(page.state).toBe('loaded'))

    const ask = vi.spyOn($dialog, 'open').mockResolvedValue('cancel')
    page.form.Amount = '200'
    await page.submit()
    expect(post).not.toBeCalled()

    ask.mockResolvedValue('confirm')
    await page.submit()
    // The suggested amount is written into the form before the question, and the request reads it
    // from there, so the number shown and the number sent must agree.
    const { amount } = ask.mock.lastCall?.[1] ?? {}
    expect(amount).toBeGreaterThan(200)
    expect(post.mock.lastCall?.[1]).toMatchObject({ ID: 5, Amount: amount })
  },
)

test('an amount that one channel refuses is not called wrong at the next one', async () => {
  const channel = { AccountType: DepositType.WEIXIN, IsThirdParty: true, MinDeposit: 100 }
  const AvailableDepositChannelList = [
    { ...channel, ID: 5, MaxDeposit: 5000 },
    { ...channel, ID: 6, MaxDeposit: 20_000 },
  ]
  vi.mocked(postForm).mockResolvedValue({ IsDeposit: true, AvailableDepositChannelList })
  const page = mountComposable(useDeposit, newRouter('/'))
  await vi.waitFor(() => expect(page.state).toBe('loaded'))
  // The form starts on channel 5, the first in the list: 20000 breaks its maximum of 5000 but just
  // fits channel 6.
  page.form.Amount = '20000'
  await page.submit()
  expect(page.formError.Amount).toContain('100~5000')
  page.form.channel = `${DepositType.WEIXIN} true 6`
  await vi.waitFor(() => expect(page.formError).toEqual({}))
  expect(page.form.Amount).toBe('20000')
})

test('an order is loaded anew when the player returns, as its countdown may have stood still', async () => {
  // An order with time left makes the page ask about it; this answer keeps a bank transfer as it
  // is.
  vi.spyOn($dialog, 'open').mockResolvedValue('cancel')
  const load = vi.mocked(postForm)
  const answer = (TimeLeft: number) =>
    load.mockResolvedValue({ IsDeposit: true, DepositResponse: { ID: 1, Amount: 500, TimeLeft } })
  answer(90_000)
  const page = mountComposable(useDeposit, newRouter('/'))
  await vi.waitFor(() => expect(page.order.DepositResponse?.TimeLeft).toBe(90_000))
  answer(30_000)
  // Returning reloads only while a transfer is held and the document is visible.
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(page.order.DepositResponse?.TimeLeft).toBe(30_000))
})
