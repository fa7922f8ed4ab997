/*
 * Runs the whole composable against a mocked server: `open` mounts it with one bank card, waits
 * for the load and chooses that card. Each test then types an amount and looks at the cost, or
 * submits and looks at the errors. The initial data comes through `postForm` and the request goes
 * out through `postJSON`, so an untouched `postJSON` proves that nothing was sent.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { useWithdrawal } from './useWithdrawal'

vi.mock('@/core/server/request', { spy: true })
openUserInfo()
const post = vi.mocked(postJSON)
vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
vi.spyOn(store, 'dispatch').mockResolvedValue(undefined as never)

beforeEach(() => {
  // Forgets the calls of earlier tests, on which the checks that nothing was posted depend.
  post.mockReset().mockResolvedValue({ Code: 0 })
})

/** The page of a player with one bank card, who has to bet 200 yuan. */
async function open(AccBetAmount = 200, isFundsFreeze = false) {
  vi.mocked(postForm).mockResolvedValue({
    isFundsFreeze,
    wallet: { DrawLimit: 200, AccBetAmount, Amount: 1000 },
    tpp: { DrawFeeWhenReachBetRequired: 1, DrawFeePercentage: 5 },
    bankCardList: [{ BankCardID: 7, BankName: '工商银行', AccountNumber: '**** 5702' }],
  })
  const page = mountComposable(useWithdrawal, newRouter('/'))
  await vi.waitFor(() => expect(page.state).toBe('loaded'))
  // Accounts are found by strict comparison with the card's number 7. Without a match there is no
  // channel, and the fee would be 0.
  page.form.Method = 7
  return page
}

// Below the limit 5% of 500 is 25; from exactly 200 on, the normal 1% applies and gives 5.
test.each([
  [199.99, false, 25],
  [200, true, 5],
  [300, true, 5],
])('%d of 200 yuan is bet enough: %s, and 500 yuan then cost a fee of %d', async (bet, isEnough, fee) => {
  const page = await open(bet)
  page.form.Amount = '500'
  expect([page.isReachBet, page.cost.fee, page.cost.paid]).toEqual([isEnough, fee, 500 - fee])
})

test.each(['0x100', '1e2', '-100', '1。5'])('%s is no amount, and takes nothing', async (amount) => {
  const page = await open()
  page.form.Amount = amount
  expect(page.cost.taken).toBe(0)
  await page.submit()
  expect(page.formError).toEqual({ Amount: '请输入有效数字' })
  expect(post).not.toBeCalled()
})

test('nothing is sent for a player whose funds are frozen', async () => {
  const page = await open(200, true)
  page.form.Amount = '500'
  await page.submit()
  expect(page.formError._summary).toContain('无法提款')
  expect(post).not.toBeCalled()
})
