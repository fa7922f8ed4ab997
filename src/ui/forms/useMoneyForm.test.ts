/*
 * Drives a money form from the tap to the message, with mocks for the server, the dialog and the
 * balance request. The player starts with 1000 and the usual payment is 100, so the balance that
 * `dispatch` gives decides whether a reply is believed. The tests share these mocks, and answers
 * queued with `Once` are used up in the order of the calls, which makes that order part of each
 * test. What is stored under `UNANSWERED` links one page to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, type Reactive, reactive } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { FailedRequest } from '@/core/server/request'
import { store } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { mount } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '../dialogs'
import { tellUnanswered } from './unanswered'
import { useMoneyForm } from './useMoneyForm'

openUserInfo({ walletAmount: 1000 })
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const dispatch = vi.spyOn(store, 'dispatch').mockResolvedValue(undefined as never)
const send = vi.fn()
const done = vi.fn()
const reload = vi.fn()

beforeEach(() => {
  // Forgets the calls but not what the mocks answer, so `send` and `done` are also reset below.
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  send.mockReset().mockResolvedValue({ Success: true })
  done.mockReset()
  // `tellRefusal` searches the whole document for a bad field, and would find one that an earlier
  // test left behind.
  document.body.innerHTML = ''
})

const useIt = (terms: { gives?: boolean; takes?: () => number; isOpen?: () => boolean } = {}) =>
  useMoneyForm({
    name: 'withdrawal',
    start: () => ({ Amount: '', Password: '' }),
    check: ({ Amount }): Record<string, string> => (Amount ? {} : { Amount: '请输入金额' }),
    send,
    // Only undefined means success. A refusal without a reason gives an empty text, which
    // `isReadable` rejects, so that `failText` is told instead.
    refusal: ({ Success, Reason }: { Success: boolean; Reason?: string }) =>
      Success ? undefined : (Reason ?? ''),
    done,
    reload,
    takes: ({ Amount }) => Amount,
    about: () => '张三',
    failText: '提交失败',
    ...terms,
  })

/** A page with the field `Amount`. */
function open(terms?: Parameters<typeof useIt>[0]) {
  let page!: Reactive<ReturnType<typeof useIt>>
  const setup = () => {
    // `reactive` unwraps the refs, so tests read `page.isLocked` as a plain boolean.
    page = reactive(useIt(terms))
    return () => h('div', { class: ['k-field', { 'is-bad': page.formError.Amount }] })
  }
  const { unmount } = mount({ setup })
  Object.assign(page.form, { Amount: '100', Password: 'secret' })
  return Object.assign(page, { leave: unmount })
}

test('repeated taps send the money only once', async () => {
  const page = open()
  let isLoaded = () => {}
  // Keeps `done` pending, so that taps can also be tried after the server has accepted the form.
  done.mockReturnValue(
    new Promise<void>((resolve) => {
      isLoaded = resolve
    }),
  )
  const sending = page.submit()
  page.submit()
  await vi.waitFor(() => expect(done).toBeCalled())
  expect(page.form).toEqual({ Amount: '', Password: '' })
  // The form is empty but still locked, so this tap neither sends nor complains about the missing
  // amount.
  page.submit()
  isLoaded()
  await sending
  expect(send).toBeCalledTimes(1)
  // The mock holds on to the object it was given. The values are still there because a copy was
  // sent, while the form itself has been emptied.
  expect(send).toBeCalledWith({ Amount: '100', Password: 'secret' })
  expect(dispatch).toBeCalledWith('USER_INFO_WALLET_AMOUNT')
  expect(page.isLocked).toBe(false)
})

test('nothing is paid once the player has cancelled while the balance was asked for', async () => {
  let isOpen = true
  const page = open({ isOpen: () => isOpen })
  let showBalance = (_: never) => {}
  dispatch.mockReturnValueOnce(
    new Promise((resolve) => {
      showBalance = resolve
    }),
  )
  // This payment succeeds and leaves its balance request pending; the next one waits for that
  // balance before it sends.
  await page.submit()
  page.form.Amount = '100'
  const paying = page.submit()
  isOpen = false
  showBalance(900 as never)
  await paying
  // The one call is that of the first payment.
  expect(send).toBeCalledTimes(1)
  expect(warning).toHaveBeenLastCalledWith('提交失败')
  expect(remembered()).toEqual([])
})

test.each([
  ['no answer', new FailedRequest(0)],
  ['a failing server', new FailedRequest(500)],
  ['no content', null],
  ['an answer that holds nothing', {}],
])('after %s the outcome is unknown, and the form is emptied', async (_, answer) => {
  const page = open()
  // Failures reject and the other answers resolve. `useForm` turns a reply that holds nothing into
  // `FailedRequest(0)`, so these rows end alike.
  if (answer instanceof Error) send.mockRejectedValue(answer)
  else send.mockResolvedValue(answer)
  await page.submit()
  expect(warning).toBeCalledWith('结果未知，请先查看帐变记录', { autoHideLength: -1 })
  expect(page.form.Amount).toBe('')
  expect(reload).toBeCalled()
  expect(dispatch).toBeCalledWith('USER_INFO_WALLET_AMOUNT')
})

const remembered = () => AppStorage.local.get('UNANSWERED')
const refused = (errors: object) => new FailedRequest(400, JSON.stringify({ errors }))

test.each([
  ['a refusal with a reason', { Success: false, Reason: '余额<不足' }, '余额&lt;不足', {}],
  ['a refusal without one', { Success: false }, '提交失败', {}],
  ['a refusal with a record as its reason', { Success: false, Reason: { Code: 7 } }, '提交失败', {}],
  ['a refused field', refused({ Amount: ['金额太小'] }), undefined, { Amount: '金额太小' }],
  ['one that the form has not', refused({ Bank: ['银行维护中'] }), '银行维护中', { Bank: '银行维护中' }],
  ['a refusal without a body', new FailedRequest(404), '提交失败', {}],
])('after %s the form shows the reason and keeps its input', async (_, answer, told, errors) => {
  const page = open()
  if (answer instanceof Error) send.mockRejectedValue(answer)
  else send.mockResolvedValue(answer)
  await page.submit()
  // Undefined means that no dialog was opened: the message for `Amount` stands at its field.
  // `Bank` has no field here, so its message needs the dialog.
  expect(warning.mock.lastCall?.[0]).toBe(told)
  expect(page.formError).toEqual(errors)
  expect(page.form.Amount).toBe('100')
  expect(done).not.toBeCalled()
  expect(remembered()).toEqual([])

  // what was wrong before says nothing of the next attempt
  page.form.Amount = ''
  await page.submit()
  expect(page.formError).toEqual({ Amount: '请输入金额' })
  expect(send).toBeCalledTimes(1)
})

test.each([
  [
    'is refused although money has gone',
    { Success: false, Reason: '余额不足' },
    900,
    '结果未知，请先查看帐变记录',
  ],
  [
    'is refused although money has gone, and a little has come',
    { Success: false, Reason: '余额不足' },
    900.5,
    '结果未知，请先查看帐变记录',
  ],
  // a bet perhaps cost as much
  ['is refused', { Success: false, Reason: '余额不足' }, 800, '余额不足'],
  ['is taken twice', { Success: true }, 800, '扣款多于提交的金额，原因未知，请先查看帐变记录'],
  ['is taken once', { Success: true }, 900, undefined],
])('a payment that %s is compared with the balance', async (_, answer, balance, told) => {
  // Gives the balance after the reply. From 1000, 900 means that exactly the price of 100 has
  // gone, and 900.5 that 0.5 came in besides. At 800 twice the price is missing: a refusal is
  // believed, but a success is reported as charged too much.
  dispatch.mockResolvedValueOnce(balance as never)
  send.mockResolvedValue(answer)
  await open().submit()
  expect(warning.mock.lastCall?.[0]).toBe(told)
})

test.each([
  ['accepted', { Success: true }, undefined],
  ['refused', { Success: false, Reason: '余额不足' }, '余额不足'],
])('a payment that is %s right after another one is not taken for both', async (_, answer, told) => {
  const { userinfo } = store.state
  for (const balance of [900, answer.Success ? 800 : 900]) {
    dispatch.mockImplementationOnce(async () => {
      await wait(10)
      userinfo.walletAmount = balance
      return balance as never
    })
  }
  const page = open()
  await page.submit()
  page.form.Amount = '100'
  send.mockResolvedValue(answer)
  // Tapped while the first balance is still pending. Measured from the old 1000, a balance of 800
  // would look like a double charge, and 900 like a charge in spite of the refusal. Measured from
  // 900, the differences are 100 and 0, as they should be.
  await page.submit()
  // Lets the second balance arrive, which takes 10 ms, before the wallet is put back to 1000 for
  // the tests that follow.
  await wait(20)
  userinfo.walletAmount = 1000
  expect(warning.mock.lastCall?.[0]).toBe(told)
})

test.each([
  ['its amount', { takes: () => -100 }, 1100, true],
  ['another amount', { takes: () => -100 }, 1012, false],
  ['any amount, as a prize may be', { takes: () => 0, gives: true }, 1012, true],
  ['less money, which it can not have taken', { takes: () => 0, gives: true }, 900, false],
  ['a prize below its price', { takes: () => 100, gives: true }, 912, true],
  ['nothing', { takes: () => 100, gives: true }, 1000, false],
])(
  'a form that brings money and is refused doubts that after %s has come: %s',
  async (_, terms, balance, isDoubted) => {
    // what comes is compared with a fresh balance
    if ('gives' in terms) dispatch.mockResolvedValueOnce(1000 as never)
    // The balance after the refusal. When `takes` is -100, 1100 is just the expected gain and 1012
    // is not. With `gives`, a price of 100 and a prize of 12 leave 1000 - 100 + 12 = 912, which is
    // doubted although the balance fell.
    dispatch.mockResolvedValueOnce(balance as never)
    send.mockResolvedValue({ Success: false, Reason: '系统繁忙' })
    await open(terms).submit()
    expect(warning.mock.lastCall?.[0]).toBe(isDoubted ? '结果未知，请先查看帐变记录' : '系统繁忙')
  },
)

test('a refused payment keeps the form locked until it is known whether it was charged', async () => {
  let load = (_: never) => {}
  dispatch.mockReturnValueOnce(
    new Promise((resolve) => {
      load = resolve
    }),
  )
  send.mockResolvedValue({ Success: false, Reason: '请勿重复提交' })
  const page = open()
  const sending = page.submit()
  await vi.waitFor(() => expect(warning).toBeCalledWith('请勿重复提交'))
  // The reason is already shown and the form has kept its input, so only the lock stops this tap
  // while the balance is pending.
  await page.submit()
  expect(send).toBeCalledTimes(1)
  // 100 less than before is the price, so a second message casts doubt on the refusal just told.
  load(900 as never)
  await sending
  expect(warning.mock.lastCall?.[0]).toBe('结果未知，请先查看帐变记录')
  expect(page.isLocked).toBe(false)
})

test('a refusal is not doubted when other money moves while the player reads it', async () => {
  dispatch.mockResolvedValueOnce(1000 as never).mockResolvedValueOnce(900 as never)
  send.mockResolvedValue({ Success: false, Reason: '余额不足' })
  // The delay lets the form ask first and get 1000; the request made during reading then gets 900.
  // If the form asked only after the message was closed, the two would swap and it would doubt the
  // refusal.
  warning.mockImplementationOnce(async () => {
    await new Promise((resolve) => setTimeout(resolve))
    return store.dispatch('USER_INFO_WALLET_AMOUNT') as never
  })
  await open().submit()
  expect(warning.mock.calls).toEqual([['余额不足']])
})

test('nothing is sent again until the current data has loaded', async () => {
  const page = open()
  send.mockRejectedValueOnce(new FailedRequest(0))
  // Two reloads fail, and the third gives undefined, which counts as loaded because only false or
  // an error doesn't. The tap that causes the third reload still sends nothing itself.
  reload.mockResolvedValueOnce(false).mockResolvedValueOnce(false)
  await page.submit()
  for (const loads of [2, 3]) {
    page.form.Amount = '100'
    await page.submit()
    expect(reload).toBeCalledTimes(loads)
    expect(warning.mock.lastCall?.[0]).toBe('上次操作结果未知，本次未提交，请先查看帐变记录')
  }
  expect(send).toBeCalledTimes(1)
  // The amount is still there, since a tap that only reloads doesn't empty the form.
  await page.submit()
  expect(send).toBeCalledTimes(2)
})

test('a reloaded page knows that money is on its way', async () => {
  // The id isn't among those that this document has sent, so the entry counts as one from before a
  // reload.
  AppStorage.local.set('UNANSWERED', [{ id: 1, sentAt: Date.now(), form: 'withdrawal', text: '结果未知' }])
  tellUnanswered()
  expect(warning).toBeCalledWith('结果未知', { autoHideLength: -1 })
  const page = open()
  await page.submit()
  expect(warning).toHaveBeenLastCalledWith('上一笔申请仍在处理中，请稍候')
  expect(send).not.toBeCalled()
  // Without fake timers this changes only the date, so promises and real timers go on. At 61
  // seconds the entry is no longer recent.
  vi.setSystemTime(Date.now() + 61_000)
  await page.submit()
  expect(send).toBeCalled()
  vi.useRealTimers()
})

test('money that is still on its way is remembered after another payment is answered', async () => {
  let answer = (_: object) => {}
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve
    }),
  )
  const slow = open().submit()
  // Answered at once by the default mock. Both entries name the same form, but each is removed by
  // its id, so the slow one stays.
  await open().submit()
  expect(remembered()).toMatchObject([{ text: '结果未知，请先查看帐变记录', subject: '张三' }])
  answer({ Success: true })
  await slow
  expect(remembered()).toEqual([])
})

test.each([
  ['no answer', new FailedRequest(0)],
  ['an answer that holds nothing', {}],
])('after %s money is remembered until the player has read that nobody knows', async (_, answer) => {
  let read = (_: never) => {}
  warning.mockReturnValueOnce(
    new Promise((resolve) => {
      read = resolve
    }),
  )
  if (answer instanceof Error) send.mockRejectedValue(answer)
  else send.mockResolvedValue(answer)
  // Ends while the message is still open, because `tellUnknown` doesn't wait for it to be read.
  // Only closing it removes the stored entry.
  await open().submit()
  expect(remembered()).toHaveLength(1)
  read({} as never)
  await vi.waitFor(() => expect(remembered()).toEqual([]))
})

test.each([
  ['a reason', refused({ Amount: ['余额不足'] }), '张三:余额不足'],
  ['no reason', new FailedRequest(404), '张三:提交失败'],
])(
  'a refusal with %s is told after the player has left the page, and blocks new payments until then',
  async (_, failure, told) => {
    const left = open()
    let refuse = (_: unknown) => {}
    send.mockReturnValueOnce(
      new Promise((_, reject) => {
        refuse = reject
      }),
    )
    const sending = left.submit()
    // Leaving doesn't cancel the request, so its answer still has to be told.
    left.leave()

    const page = open()
    await page.submit()
    expect(warning).toHaveBeenLastCalledWith('上一笔申请仍在处理中，请稍候')
    expect(send).toBeCalledTimes(1)

    refuse(failure)
    await sending
    // The field is gone with its page, so even a message for `Amount` goes to the dialog, with the
    // subject in front.
    expect(warning).toHaveBeenLastCalledWith(told)
    await page.submit()
    expect(send).toBeCalledTimes(2)
  },
)
