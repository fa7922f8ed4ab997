/*
 * Exercises the pending order on its own, with load replaced by a mock and the dialogs answered by
 * the test. Orders enter through begin, as if just made, or through find, as if met on loading;
 * the answer then leads to a cancel request, to bank card details or to nothing. The balance
 * starts out known, because the end of a transfer is judged by how far it rose.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getCurrentScope } from 'vue'
import { DepositExaminationValidationResult, ThirdPartySendMethod } from '@/core/constants'
import { FailedRequest, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import type { DepositInitReply, DepositTransferInfo } from './depositData'
import { usePendingOrder } from './usePendingOrder'

vi.mock('@/core/server/request', { spy: true })
openUserInfo({ isWalletKnown: true })

const post = vi.mocked(postJSON)
const open = vi.spyOn($dialog, 'open')
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const load = vi.fn()

const transfer = (ID: number, TimeLeft = 1000) => ({ ID, TimeLeft, Amount: 500 }) as DepositTransferInfo
/**
 * With this method and card text, paying fills ThirdPartyBankCardInfo instead of opening a page,
 * so the tests can read the result.
 */
const payment = (ID: number) => ({
  ID,
  PostInfo: { Method: ThirdPartySendMethod.SHOW_BANK_PAGE, BankCardInfo: 'BankName=农业银行' },
})
const found = (reply: Partial<DepositInitReply>) => reply as DepositInitReply

async function openPage() {
  const router = newRouter('/')
  await router.push('/')
  const use = () => {
    // Taken during setup, while the component's scope is current; stopping it stands for leaving
    // the page.
    const scope = getCurrentScope()
    return { ...usePendingOrder(load), leave: () => scope?.stop() }
  }
  return mountComposable(use, router)
}

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Clearing drops recorded calls but not answers, so success is set again here after a test that
  // made the request fail.
  post.mockResolvedValue({ state: DepositExaminationValidationResult.SUCCESS })
})

test('the page asks once about a transfer that can still be made', async () => {
  open.mockResolvedValue('cancel')
  const page = await openPage()
  page.find(found({ DepositResponse: transfer(1) }))
  page.find(found({ DepositResponse: transfer(1) }))
  expect(open).toBeCalledTimes(1)
  const later = await openPage()
  // A fresh page would ask again, so it is the zero TimeLeft that keeps it silent.
  later.find(found({ DepositResponse: transfer(1, 0) }))
  expect(open).toBeCalledTimes(1)
})

test.each([
  ['confirm', 1, undefined],
  ['cancel', 0, { BankName: '农业银行' }],
  // without a page or an order there is nothing to pay
  ['close', 0, undefined],
] as const)('the answer %s to the question about a payment', async (answer, cancelled, card) => {
  open.mockResolvedValue(answer)
  const page = await openPage()
  page.find(found({ ThirdPartyPaymentDepositResponse: payment(7), ThirdPartyPaymentPendingCheck: true }))
  await vi.waitFor(() => expect(open).toBeCalled())
  // Lets the steps after the answer finish, so that a missing request or card is a result and not
  // just early.
  await new Promise((resolve) => setTimeout(resolve))
  expect(post).toBeCalledTimes(cancelled)
  expect(page.ThirdPartyBankCardInfo).toEqual(card)
})

test('a payment is not opened after the player has left the page', async () => {
  const page = await openPage()
  page.leave()
  page.begin({ ThirdPartyDepositResponse: payment(7) })
  expect(page.ThirdPartyBankCardInfo).toBeUndefined()
})

test('only the newest order is cancelled', async () => {
  open.mockResolvedValue('confirm')
  const page = await openPage()
  page.begin({ ThirdPartyDepositResponse: payment(7) })
  // Replacing order 7 also changes the cancel path, which depends on whether a payment is held.
  page.begin({ DepositResponse: transfer(8) })
  await page.CancelDepositDialog()
  await vi.waitFor(() => expect(load).toBeCalled())
  expect(post.mock.calls.map(([path, body]) => [path, body])).toEqual([
    ['/api/DepositRequest/Cancel', { id: 8 }],
  ])
})

// Status 0 leaves the outcome open, so the page loads again to find out; 404 is a plain failure
// and loads nothing.
test.each([
  [0, '结果未知，请先查看充值单是否已撤销', 1],
  [404, '撤销失败,请联络服务人员。', 0],
])('a cancellation that ends with status %i', async (status, text, loads) => {
  open.mockResolvedValue('confirm')
  post.mockRejectedValue(new FailedRequest(status))
  const page = await openPage()
  page.begin({ DepositResponse: transfer(8) })
  await page.CancelDepositDialog()
  await vi.waitFor(() => expect(warning.mock.lastCall?.[0]).toBe(text))
  await new Promise((resolve) => setTimeout(resolve))
  expect(load).toBeCalledTimes(loads)
})

test('an order can be taken back again while the player has not read that the first answer was lost', async () => {
  open.mockResolvedValue('confirm')
  // A promise that never settles stands for a notice nobody has closed; the second cancellation
  // must not wait for it.
  warning.mockReturnValueOnce(new Promise(() => {}))
  post.mockRejectedValueOnce(new FailedRequest(0))
  const page = await openPage()
  page.begin({ ThirdPartyDepositResponse: payment(7) })
  await page.CancelDepositDialog()
  await vi.waitFor(() => expect(load).toBeCalled())
  await new Promise((resolve) => setTimeout(resolve))
  await page.CancelDepositDialog()
  await vi.waitFor(() => expect(post).toBeCalledTimes(2))
})

// With an Amount of 500 the rise may differ by a tenth, 50: 492.5 is off by 7.5 and counts as
// paid, 80 is off by 420 and does not.
test.each([
  ['has been paid', 492.5, '您的充值单已处理完毕，当前余额¥1492.5'],
  // a prize arrived while the order was refused
  ['is gone without its money', 80, '您的充值单已结束，结果请查看充提纪录，当前余额¥1080'],
])('an order that %s', async (_, rise, text) => {
  const hold = (walletAmount: number) => store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount })
  hold(1000)
  const page = await openPage()
  page.begin({ DepositResponse: transfer(8) })
  // The balance must change after begin, which records 1000 to compare with.
  hold(1000 + rise)
  page.find(found({}))
  await vi.waitFor(() => expect(warning.mock.lastCall?.[0]).toBe(text))
})

test('a player who waits for a late transfer is asked only once whether to start again', async () => {
  const confirm = vi.spyOn($dialog, 'confirm').mockResolvedValue({ state: false } as never)
  for (const page of [await openPage(), await openPage()]) {
    // Ids already asked about are kept for the whole module, across pages and tests, so order 9
    // must not time out in another test.
    page.find(found({ DepositResponse: transfer(9, 0) }))
    await page.DepositTimeOut()
    await page.DepositTimeOut()
  }
  expect(confirm).toBeCalledTimes(1)
  expect(post).not.toBeCalled()
})
