import { beforeEach, expect, test, vi } from 'vitest'
import { DepositExaminationValidationResult, ThirdPartySendMethod } from '@/core/constants'
import { FailedRequest, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { $dialog } from '@/ui/dialogs'
import { releasePage } from '@/ui/loading'
import type { DepositInitReply, DepositTransferInfo } from './depositData'
import { usePendingOrder } from './usePendingOrder'

vi.mock('@/core/server/request', { spy: true })

const post = vi.mocked(postJSON)
const open = vi.spyOn($dialog, 'open')
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const load = vi.fn()

const transfer = (ID: number, TimeLeft = 1000) => ({ ID, TimeLeft }) as DepositTransferInfo
const payment = (ID: number) => ({
  ID,
  PostInfo: { Method: ThirdPartySendMethod.SHOW_BANK_PAGE, BankCardInfo: 'BankName=农业银行' },
})
const found = (reply: Partial<DepositInitReply>) => reply as DepositInitReply

async function openPage() {
  const router = newRouter('/')
  await router.push('/')
  return mountComposable(() => usePendingOrder(async (work) => void (await work()), load), router)
}

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  post.mockResolvedValue({ state: DepositExaminationValidationResult.SUCCESS })
})

test('the page asks once about a transfer that can still be made', async () => {
  open.mockResolvedValue('cancel')
  const page = await openPage()
  page.find(found({ DepositResponse: transfer(1) }))
  page.find(found({ DepositResponse: transfer(1) }))
  expect(open).toBeCalledTimes(1)
  const later = await openPage()
  later.find(found({ DepositResponse: transfer(1, 0) }))
  expect(open).toBeCalledTimes(1)
})

test.each([
  ['confirm', 1, undefined],
  ['cancel', 0, { BankName: '农业银行' }],
  // the player has left, or the order is gone
  ['close', 0, undefined],
] as const)('the answer %s to the question about a payment', async (answer, cancelled, card) => {
  open.mockResolvedValue(answer)
  const page = await openPage()
  page.find(found({ ThirdPartyPaymentDepositResponse: payment(7), ThirdPartyPaymentPendingCheck: true }))
  await vi.waitFor(() => expect(open).toBeCalled())
  await new Promise((resolve) => setTimeout(resolve))
  expect(post).toBeCalledTimes(cancelled)
  expect(page.ThirdPartyBankCardInfo).toEqual(card)
})

test('who has left the page is not led to the payment', async () => {
  const page = await openPage()
  releasePage()
  page.begin({ ThirdPartyDepositResponse: payment(7) })
  expect(page.ThirdPartyBankCardInfo).toBeUndefined()
})

test('only the newest order is cancelled', async () => {
  open.mockResolvedValue('confirm')
  const page = await openPage()
  page.begin({ ThirdPartyDepositResponse: payment(7) })
  page.begin({ DepositResponse: transfer(8) })
  await page.CancelDepositDialog()
  await vi.waitFor(() => expect(load).toBeCalled())
  expect(post.mock.calls.map(([path, body]) => [path, body])).toEqual([
    ['/api/DepositRequest/Cancel', { id: 8 }],
  ])
})

test.each([
  [0, '撤单结果未知，请以页面显示为准', 1],
  [404, '撤销失败,请联络服务人员。', 0],
])('a cancellation that ends with status %i', async (status, text, loads) => {
  open.mockResolvedValue('confirm')
  post.mockRejectedValue(new FailedRequest(status))
  const page = await openPage()
  page.begin({ DepositResponse: transfer(8) })
  await page.CancelDepositDialog()
  await vi.waitFor(() => expect(warning).toBeCalledWith(text))
  await new Promise((resolve) => setTimeout(resolve))
  expect(load).toBeCalledTimes(loads)
})
