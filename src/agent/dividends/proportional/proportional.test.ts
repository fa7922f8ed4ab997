/*
 * Drives the page for proportional dividends with mocked requests: `load` answers for the periods
 * and `deposit` for the guarantee. `open` mounts the page and returns helpers to tap buttons and
 * to send the deposit form. The tests look at the order of the periods, the texts for each outcome
 * and whether the periods are loaded again.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import ProportionalDividend from './ProportionalDividend.vue'

vi.mock('@/core/server/request', { spy: true })
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const deposit = vi.mocked(postForm)
const load = vi.mocked(postJSON)

openUserInfo({ privileges: { dailyPayPermission: [], haveProportionalDividend: true } })
// Store actions are stubbed, so a deposit that triggers one has no effect outside the page.
vi.spyOn(store, 'dispatch').mockResolvedValue(undefined as never)

const period = (State: number, LockProportional: number) => ({
  ProportionalDividendSummaryStartTime: '2024-06-01',
  ProportionalDividendSummaryEndTime: '2024-06-15 23:59',
  State,
  LockProportional,
})
/**
 * The current period as the server lists it apart from those that already hold a guarantee.
 */
const Summary = [{ StartTime: '2024-06-16', EndTime: '2024-06-30 23:59', State: 0 }]

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  deposit.mockReset()
  load.mockReset().mockResolvedValue({ Enalbed: true, Summary, Text: '第一条<b>\n第二条' })
})

const settle = () => new Promise((resolve) => setTimeout(resolve))

async function open() {
  const router = newRouter('/', '/BankCard', '/ErrorMsg')
  await router.push('/')
  const { element } = mount(ProportionalDividend, {}, router)
  await settle()
  const button = (text: string) =>
    Array.from(element.querySelectorAll('button')).find(({ textContent }) => textContent.trim() === text)
  const tap = async (text: string) => {
    button(text)?.click()
    await settle()
  }
  // Fills the first two inputs with the amount and the password and submits the form. It needs the
  // form to be open, so '[存入保證金]' is tapped first.
  const send = async (amount: string) => {
    const [field, password] = element.querySelectorAll('input')
    for (const [input, text] of [
      [field, amount],
      [password, 'secret'],
    ] as const) {
      if (input) input.value = text
      input?.dispatchEvent(new Event('input'))
    }
    element.querySelector('form')?.requestSubmit()
    await settle()
  }
  return { element, button, tap, send, router }
}

test('periods stand in the order of their state; the open one takes a guarantee', async () => {
  const { element, button } = await open()
  // No record holds a guarantee yet, so the open period is taken from `Summary` and shown with 0.
  expect(element.querySelector('dl')?.textContent).toMatch(/保证金:0.*未结算.*2024\/06\/16 00:00 ~ /)
  expect(button('[存入保證金]')).toBeTruthy()
  expect(element.textContent).toContain('查无资料')
  expect(element.textContent).toContain('第一条<b>\n第二条')

  // A period with state 0 is among the records, so `Summary` adds none. Sorting by state turns 2,
  // 0, 1 into 0, 1, 2 and the guarantees into 100, 200, 300. Without `Enalbed` the button is
  // missing.
  load.mockResolvedValue({ Summary, InDepositRecords: [period(2, 300), period(0, 100), period(1, 200)] })
  const next = await open()
  const guarantees = Array.from(next.element.querySelectorAll('dl .k-figure'), (value) => value.textContent)
  expect(guarantees).toEqual(['100', '200', '300'])
  expect(next.button('[存入保證金]')).toBeUndefined()
})

// '0.0' is zero and gets the same text as an empty field; '10.5' is a valid number but not a whole
// one.
test.each([
  ['', '请输入转帐金额'],
  ['0.0', '请输入转帐金额'],
  ['-5', '请输入有效数字'],
  ['10.5', '金额需为整数'],
])('a guarantee of %j is not sent: %s', async (amount, text) => {
  const { element, tap, send } = await open()
  await tap('[存入保證金]')
  await send(amount)
  expect(element.querySelector('[role=alert]')?.textContent).toBe(text)
  expect(deposit).not.toBeCalled()
})

// Two loads mean that the form was closed and the periods were fetched again, which happens on
// success and when the outcome is unknown. After a refusal the form stays open, and a missing bank
// card leads to its page.
test.each([
  ['taken', { Result: 'SUCCESS', Error: '存入成功' }, '保证金存入成功!', 2, '/'],
  ['refused', { Result: 'LOWER', Error: '金额低于单次保证金下限' }, '金额低于单次保证金下限', 1, '/'],
  [
    'impossible',
    { Error: '尚未绑定银行卡，无法存入保证金' },
    '尚未绑定银行卡，无法存入保证金',
    1,
    '/BankCard',
  ],
  ['not answered', new FailedRequest(0), '结果未知，请先查看帐变记录', 2, '/'],
])('a guarantee is %s', async (_, reply, text, loads, page) => {
  deposit.mockImplementation(async () => {
    if (reply instanceof Error) throw reply
    return reply
  })
  const { element, tap, send, router } = await open()
  await tap('[存入保證金]')
  await send('100.0')
  // The typed '100.0' goes out as the number 100. The slice leaves out the third argument, which
  // holds the request options.
  expect(deposit.mock.lastCall?.slice(0, 2)).toEqual([
    '/api/ProportionalDividend/Create',
    { amount: 100, drawPassword: 'secret' },
  ])
  expect(warning.mock.lastCall?.[0]).toBe(text)
  expect(load).toBeCalledTimes(loads)
  // the periods show whether the money has arrived
  expect(element.querySelector('h1')?.textContent).toBe(loads > 1 ? '周期分红占成' : '存入保证金')
  expect(router.currentRoute.value.path).toBe(page)
})

test('the periods from before a guarantee do not stay when no new ones come', async () => {
  deposit.mockRejectedValue(new FailedRequest(0))
  const { element, tap, send } = await open()
  await tap('[存入保證金]')
  // The deposit and the reload after it both fail, so the page has no valid periods to show until
  // '重新加载' succeeds.
  load.mockRejectedValue(new FailedRequest(0))
  await send('100')
  expect(element.textContent).toContain('加载失败')
  load.mockResolvedValue({ InDepositRecords: [period(0, 100)] })
  await tap('重新加载')
  expect(element.querySelector('dl')?.textContent).toMatch(/保证金:100/)
})

test('a form that is opened again sends nothing before the first answer is there', async () => {
  // This promise never settles, so the first deposit is still pending after the form was closed
  // and opened again.
  deposit.mockReturnValue(new Promise(() => {}))
  const { tap, send, element } = await open()
  await tap('[存入保證金]')
  await send('100')
  element.querySelector<HTMLElement>('#topHeaderBackButton')?.click()
  await settle()
  await tap('[存入保證金]')
  await send('100')
  expect(deposit).toBeCalledTimes(1)
})

test('an agent who may no longer take part is sent to another page', async () => {
  const { router } = await open()
  // A commit without the flag does not send the agent away; only an explicit `false` does.
  store.commit('USER_INFO_PRIVILEGES_BONUS', { dailyPayPermission: [] })
  await settle()
  expect(router.currentRoute.value.path).toBe('/')
  store.commit('USER_INFO_PRIVILEGES_BONUS', { dailyPayPermission: [], haveProportionalDividend: false })
  await settle()
  expect(router.currentRoute.value.path).toBe('/ErrorMsg')
})
