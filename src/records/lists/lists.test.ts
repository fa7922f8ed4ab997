/*
 * Runs the record lists without their pages, apart from the bet page, which is mounted whole.
 * `open` builds a list by route name, `choose` sets a filter, and the tests then read the requests
 * that were sent and the rows that were kept. Time is faked, so replies and repeated searches only
 * move on when a test advances the clock. Much of it checks that a list goes by the search that
 * was sent, not by filters changed since.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { CashFlowType, RecordType } from '@/core/constants'
import { usePageHub } from '@/core/hub'
import { FailedRequest, getJSON, postForm, postJSON } from '@/core/server/request'
import { loadBalance } from '@/core/store/loadBalance'
import type { Figure } from '@/lists/figures/figures'
import type { RecordList } from '@/lists/recordList'
import { notSearched, type SentSearch } from '@/lists/search/useReportBase'
import { betSent } from '@/placing/placeBet'
import { mount, mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import BetPageRecord from '../BetPageRecord.vue'
import { listsByRoute } from './listsByRoute'
import { noteFormat } from './useCashFlowRecords'

vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/store/loadBalance')
// Only `usePageHub` is replaced, so that a test can take the handlers a page passes to it and play
// a message from the server.
vi.mock(import('@/core/hub'), async (original) => ({ ...(await original()), usePageHub: vi.fn() }))
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
const searches = () => vi.mocked(postJSON).mock.calls
/**
 * The body of the latest search; each call holds the address, the body and the options.
 */
const sentBody = () => searches()[searches().length - 1]?.[1] as SentSearch['body']

openUserInfo({ userName: 'agentone', isAgent: true })

beforeEach(() => {
  // Default search ranges depend on the current time, so the dates expected below count from this
  // noon.
  vi.useFakeTimers({ now: new Date('2024/03/13 12:00') })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  warning.mockClear()
  vi.mocked(getJSON).mockReset().mockResolvedValue({})
  vi.mocked(postForm).mockReset()
  vi.mocked(postJSON).mockReset().mockResolvedValue({})
  return () => void vi.useRealTimers()
})

/**
 * The list is built inside a mounted component, where its watchers can live. The rows are set only
 * after the first replies have come, so a list that searches on opening gets an empty reply for
 * that. A total of 250 leaves more pages to scroll to.
 */
async function open(name: string, ...rows: object[]) {
  let list = {} as RecordList
  mountComposable(() => {
    list = listsByRoute[name]?.() ?? list
    return {}
  })
  await vi.advanceTimersByTimeAsync(0)
  vi.mocked(postJSON).mockResolvedValue({ data: rows, recordsTotal: 250 })
  return list
}

/** Selects an option in whichever filter offers it. */
function choose(list: RecordList, option: string) {
  // An option that no filter offers changes nothing and raises no error here; the mistake shows
  // only in what is searched later.
  for (const filter of list.filters()) {
    const found = 'options' in filter && filter.options.find(({ text }) => text === option)
    if (found && 'model' in filter) filter.model.value = found.value as string
  }
}

test.each([
  ['BetRecord', '已中奖', '/api/BetRecord/Search', { GameType: 0, State: 3 }],
  ['TeamBetRecord', '全部', '/api/TeamBetRecord/Search', { GameType: 0, State: null }],
  ['ScheduleRecord', '进行中', '/api/ScheduleRecord/Search', { State: 0, LotteryGameId: '' }],
  ['TeamScheduleRecord', '全部', '/api/TeamScheduleRecord/Search', { State: null, LoginId: '' }],
  ['CashFlowRecord', '个人', '/api/CashFlowRecord/Search', { QueryClassification: '', LoginId: '' }],
  ['CashFlowRecord', '团队', '/api/TeamCashFlowRecord/Search', { LoginId: '' }],
  [
    'DepositAndWithdrawRecord',
    '提现',
    '/api/DepositAndWithdrawRecord/Search',
    { SearchDictionary: { 2: [1, 2] } },
  ],
  [
    'DepositAndWithdrawRecord',
    '充值',
    '/api/DepositAndWithdrawRecord/Search',
    { SearchDictionary: { 1: null } },
  ],
])('%s with %s searches %s', async (name, option, url, body) => {
  const list = await open(name)
  choose(list, option)
  // Choosing an option must not search by itself on these pages.
  expect(postJSON).not.toHaveBeenCalled()
  await list.search()
  expect(searches()).toEqual([[url, expect.objectContaining(body), expect.anything()]])
})

test('in the bet page every tap on a filter searches, in place of a search for another one', async () => {
  // The first search never ends, so the taps below have to replace it instead of waiting for it.
  vi.mocked(postJSON).mockReturnValueOnce(new Promise(() => {}))
  const { element, unmount } = mount(BetPageRecord)
  const won = element.querySelectorAll('button')[2]
  for (const states of [
    [null, 3],
    [null, 3, 3],
  ]) {
    // Vue ignores clicks in the millisecond in which the listener was added
    await vi.advanceTimersByTimeAsync(1)
    won?.click()
    await vi.advanceTimersByTimeAsync(0)
    // The search on opening has no state, the tap adds 3, and a second tap on the same chip
    // searches once more.
    expect(searches().map(([, body]) => (body as SentSearch['body']).State)).toEqual(states)
  }
  unmount()
})

test('after a draw the bet page asks for the results until they come', async () => {
  const bet = { ID: 1, State: 'BET', StateStr: '未开奖', IssueSerialNumber: '1', Cost: 2, Prize: 0 }
  vi.mocked(postJSON).mockResolvedValue({ data: [bet] })
  const { element, unmount } = mount(BetPageRecord)
  await vi.advanceTimersByTimeAsync(0)
  vi.mocked(postJSON).mockRejectedValueOnce(new FailedRequest(502))
  // Plays the draw message through the handler that the mounted page registered last.
  vi.mocked(usePageHub).mock.lastCall?.[0].on?.ReceiveWinningNumber?.({} as never)
  await vi.advanceTimersByTimeAsync(1000)
  expect(element.querySelector('.lines')?.textContent).toContain('未开奖')

  vi.mocked(postJSON).mockResolvedValue({ data: [{ ...bet, State: 'WIN', StateStr: '已中奖' }] })
  await vi.advanceTimersByTimeAsync(10_000)
  expect(element.querySelector('.lines')?.textContent).toContain('已中奖')
  expect(warning).not.toHaveBeenCalled()
  unmount()
  await vi.advanceTimersByTimeAsync(60_000)
  // One search on opening, one that failed with 502 and one that brought the result. Neither the
  // result nor the unmounted page leads to another, and the failure raised no warning.
  expect(searches()).toHaveLength(3)
})

test.each(['BetRecord', 'CashFlowRecord'])('%s shows a bet that was made meanwhile', async (name) => {
  const list = await open(name, { ID: 1 })
  // The wait between the two changes matters: Vue batches watchers, so setting `true` and `false`
  // in one tick would look like no change and nothing would be renewed.
  const bet = async () => {
    betSent.value = true
    await vi.advanceTimersByTimeAsync(0)
    vi.mocked(postJSON).mockResolvedValue({ data: [{ ID: 2 }, { ID: 1 }] })
    betSent.value = false
    await vi.advanceTimersByTimeAsync(0)
  }
  await bet()
  // Before the first search there is nothing to renew, so the list still asks for one.
  expect(list.errMsg.value).toBe(notSearched)
  // The search is answered without the new bet, so ID 2 can only come from the renewal that
  // follows.
  vi.mocked(postJSON).mockResolvedValue({ data: [{ ID: 1 }] })
  await list.search()
  await bet()
  expect(list.records.value).toMatchObject([{ ID: 2 }, { ID: 1 }])
})

test('a search for team bets names nobody until a name was typed', async () => {
  const list = await open('TeamBetRecord')
  await list.search()
  // The key has to be missing altogether, not sent empty.
  expect(sentBody()).not.toHaveProperty('LoginId')
})

test('the actions of a record depend on the search that found it', async () => {
  const row = { HasDetail: true, RecordType: RecordType.BETRECORD, SourceSerialNumber: 'T1' }
  const list = await open('CashFlowRecord', row)
  vi.mocked(postForm).mockResolvedValue({ ID: 1 })
  await list.search()
  // Chosen after the search, so the record still counts as one of the team and can be neither
  // cancelled nor bet again.
  choose(list, '个人')
  await list.open?.(row)
  expect(postForm).toHaveBeenLastCalledWith('/api/BetRecord/Detail/SN/T1')
  expect(list.detail?.value).toMatchObject({ prop_cancelable: false, prop_againable: false })

  await list.search()
  // A new search closes the open detail. The records are now the player's own, and choosing the
  // team again without searching doesn't take the buttons away.
  expect(list.detail?.value).toBeUndefined()
  choose(list, '团队')
  await list.open?.(row)
  expect(list.detail?.value).toMatchObject({ prop_cancelable: true, prop_againable: true })
})

test.each([
  [{ Type: CashFlowType.BET, Note: 'x', TypeStr: '投注' }, ''],
  [{ Type: CashFlowType.PRIZE, Note: null, TypeStr: '奖金' }, ''],
  [{ Type: CashFlowType.DEPOSIT, Note: '', TypeStr: '充值' }, '充值'],
  [{ Type: CashFlowType.DEPOSIT, Note: '首次', TypeStr: '充值' }, '首次'],
])('the note of %j is %j', (row, note) => expect(noteFormat(row)).toBe(note))

test('a payment to many members at once comes whole, a bet that was pushed onto the next page comes once', async () => {
  const bonus = {
    CreateTime: '2024-03-13',
    Type: CashFlowType.ACTIVITYBONUS,
    Amount: 8,
    Balance: 8,
    SourceSerialNumber: '',
  }
  const bet = { ...bonus, Type: CashFlowType.BET, SourceSerialNumber: 'T1' }
  const list = await open('CashFlowRecord', bonus, bet)
  await list.search()
  vi.mocked(postJSON).mockResolvedValue({ data: [{ ...bet }, { ...bonus }, { ...bonus }] })
  await list.scrollSearch({ target: document.createElement('div') } as never)
  // The bet has a serial number, so its second copy is dropped. The bonuses have none and can't be
  // told apart, so both are kept although they look the same as the first.
  expect(list.records.value.map((row) => (row as typeof bet).SourceSerialNumber)).toEqual(['', 'T1', '', ''])
})

test('a payment that a newer one has pushed onto the next page comes once, and equal ones all come', async () => {
  const payments = (...amounts: number[]) =>
    amounts.map((Amount) => ({ Type: CashFlowType.DEPOSIT, Amount, SourceSerialNumber: '' }))
  const list = await open('CashFlowRecord')
  vi.mocked(postJSON).mockResolvedValueOnce({ data: payments(5, 8, 8), recordsTotal: 6 })
  await list.search()
  // 2 is new
  const afterwards = payments(2, 5, 8, 8, 8, 3, 1)
  // The total grew from 6 to 7, so one row has moved on from the first page. The second page
  // brings 8, 8, 3, 1: its first 8 is already shown and is dropped, while the second 8 is a
  // payment of its own.
  vi.mocked(postJSON).mockResolvedValueOnce({ data: afterwards.slice(3), recordsTotal: afterwards.length })
  await list.scrollSearch({ target: document.createElement('div') } as never)
  expect(list.records.value).toEqual(payments(5, 8, 8, 8, 3, 1))
})

const figuresOf = (list: RecordList, row: object) =>
  (list.row.props(row) as { figures: readonly Figure[] }).figures

test('cards stay those of the search that was sent, and only its first page closes the search', async () => {
  const rows = Array.from({ length: 100 }, () => ({ DepositTypeStr: '在线支付', TPPUrl: 'https://pay.test' }))
  const list = await open('DepositAndWithdrawRecord', ...rows)
  await list.search()
  expect(list.showSearchBox).toMatchObject({ value: false })
  // The filter now says withdrawals, but the rows still come from the search for deposits and keep
  // its labels.
  choose(list, '提现')
  expect(figuresOf(list, { DepositTypeStr: '在线支付', TPPUrl: 'https://pay.test' })).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ label: '充值方式：', value: '网银在线' }),
      { label: '操作：', value: '上传', href: 'https://pay.test' },
    ]),
  )

  // Opened again by hand; loading a further page must leave it open.
  if (list.showSearchBox) list.showSearchBox.value = true
  await list.scrollSearch({ target: document.createElement('div') } as never)
  expect(list.showSearchBox).toMatchObject({ value: true })
  await list.search()
  // Only with this new search do the cards change to those of withdrawals.
  expect(figuresOf(list, {})[0]?.label).toBe('申请金额：')
})

const week = { StartDate: '2024-03-04T00:00:00', EndDate: '2024-03-10T00:00:00' }
const bonus = { ...week, BonusWalletSummaryID: 5, State: 'NOTPAID', Bonus: 9, WalletCheckAmount: 300 }

test('benefits are searched at once over three months, then by period', async () => {
  vi.mocked(getJSON).mockResolvedValue([week])
  const list = await open('BonusWallet')
  // Sent on opening, without a tap: three months back from the faked date, starting at 07:00.
  expect(sentBody()).toMatchObject({ StartTime: '2023/12/13 07:00', OrderColumn: 'DateTime' })
  choose(list, '2024/03/04~2024/03/10')
  await list.search()
  expect(sentBody()).toMatchObject({ StartTime: '2024/03/04 00:00', EndTime: '2024/03/10 00:00' })
})

test('an object in place of the periods offers none', async () => {
  vi.mocked(getJSON).mockResolvedValue({})
  const list = await open('BonusWallet')
  expect(list.filters()[0]).toMatchObject({ options: [{ text: '全部' }] })
})

// The wallet holds 400,000 in every case, which covers 300 but not 500, so the balance is scaled
// down before it is compared. In a period that ends on the faked day, 500 is no obstacle. An
// `undefined` answer marks the case in which nothing may be sent.
test.each([
  ['taken', bonus, { result: 'SUCCESS' }, '提交成功'],
  ['repeated', bonus, { result: 'REPEAT' }, '重复提交'],
  ['failed', bonus, new FailedRequest(404), '提交失败'],
  ['too poor for', { ...bonus, WalletCheckAmount: 500 }, undefined, '钱包馀额不足'],
  [
    'of a running period',
    { ...bonus, WalletCheckAmount: 500, EndDate: '2024-03-13' },
    { result: 'SUCCESS' },
    '提交成功',
  ],
])('a review that is %s', async (_, row, answer, message) => {
  vi.mocked(loadBalance).mockResolvedValue(400_000)
  const list = await open('BonusWallet', row)
  if (answer instanceof Error) vi.mocked(postForm).mockRejectedValue(answer)
  else vi.mocked(postForm).mockResolvedValue(answer)
  // Opening the list has already searched, so only the searches from here on are counted.
  const before = searches().length
  const review = figuresOf(list, row).find(({ value }) => value === '审核')
  review?.tap?.()
  await vi.advanceTimersByTimeAsync(0)
  expect(warning).toHaveBeenLastCalledWith(message)
  expect(postForm).toHaveBeenCalledTimes(answer ? 1 : 0)
  // The list is searched again after each request, also after a repeated or failed one; without a
  // request it stays as it is.
  expect(searches()).toHaveLength(before + (answer ? 1 : 0))
})
