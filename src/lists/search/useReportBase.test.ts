/*
 * Runs a paged list against a mocked postJSON and checks which requests go out and which rows
 * remain. Unless a test queues its own replies or calls serve, each request gets rows 1 to 100 of
 * 250. Several tests hold a reply back to see what waits for it, so the order in which replies are
 * queued, requests started and answers released matters.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { AppStorage } from '@/core/device/storage'
import { FailedRequest, getJSON, postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { $dialog } from '@/ui/dialogs'
import { type ListSpec, type SentSearch, useReportBase } from './useReportBase'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)

interface Bet {
  ID: number
  note?: string
}

const bets = (from: number, count: number) => Array.from({ length: count }, (_, i): Bet => ({ ID: from + i }))
const page = (from: number, count: number) => ({ data: bets(from, count), recordsTotal: 250 })
/**
 * Only the latest request is kept here, so read it before the next one goes out.
 */
const sentBody = () => post.mock.lastCall?.[1] as SentSearch['body']

/** Answers as a server that has these rows and sends some of them at a time. */
function serve(rows: Bet[], most = 100) {
  // The total counts all rows even when a reply is cut short: with most at 90, a request for 100
  // gets 90.
  post.mockImplementation(async (_, body) => {
    const { Start, Length } = body as SentSearch['body']
    return { data: rows.slice(Start, Start + Math.min(Length, most)), recordsTotal: rows.length }
  })
}

/** The scroll event of a list at its end. */
const atEnd = { target: document.createElement('div') }

function open(spec: Partial<ListSpec<Bet, { State: number | null }>> = {}) {
  return mountComposable(() =>
    useReportBase<Bet, { State: number | null }>({
      ajaxUrl: () => '/api/BetRecord/Search',
      form: { State: null },
      ...spec,
    }),
  )
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024/03/10 12:00') })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // The reset also drops replies that an earlier test queued but never used; the next test would
  // receive them otherwise.
  post.mockReset().mockResolvedValue(page(1, 100))
  warning.mockClear()
  return () => void vi.useRealTimers()
})

test('further pages go on with the search as it was started, without the rows that come twice', async () => {
  const list = open({ rowKey: 'ID' })
  await list.search()
  expect(post).toHaveBeenLastCalledWith(
    '/api/BetRecord/Search',
    {
      Start: 0,
      Length: 100,
      WithHour: false,
      State: null,
      StartTime: '2024/03/10 07:00',
      EndTime: '2024/03/10 07:00',
    },
    { ownFailure: true },
  )

  // The changed filter must not reach the next page, or its rows would belong to another search
  // than those above them.
  list.form.State = 3
  // two new bets have moved two known ones onto this page
  post.mockResolvedValueOnce(page(99, 100))
  await list.scrollSearch(atEnd)
  expect(sentBody()).toMatchObject({ Start: 100, State: null })
  // Bets 99 and 100 are in both replies, so two pages of 100 make 198 rows.
  expect(list.records).toEqual(bets(1, 198))
  expect(list.recordsTotal).toBe(250)

  post.mockResolvedValueOnce({ data: null })
  // A reply without rows ends the list, so the second scroll sends nothing and the count stays at
  // three.
  await list.scrollSearch(atEnd)
  await list.scrollSearch(atEnd)
  expect(post).toHaveBeenCalledTimes(3)
  expect(list.records).toHaveLength(198)
})

test('the rows that are shown are loaded once more, and stay when that fails', async () => {
  const list = open({ rowKey: 'ID' })
  await list.search()
  post.mockResolvedValueOnce(page(101, 100))
  await list.scrollSearch(atEnd)

  post.mockRejectedValueOnce(new FailedRequest(500))
  expect(await list.refresh()).toBe(false)
  expect(list.records).toEqual(bets(1, 200))
  expect(warning).not.toHaveBeenCalled()

  const settled = bets(0, 230).map((bet) => ({ ...bet, note: 'won' }))
  serve(settled)
  expect(await list.refresh()).toBe(true)
  // The refresh covers as many rows as were shown, 200. The new bet 0 comes first, so bet 200
  // drops out.
  expect(list.records).toEqual(settled.slice(0, 200))
  expect(list.recordsTotal).toBe(230)
})

test('a server that sends fewer rows than asked for hides none, also after a change', async () => {
  serve(bets(0, 210), 90)
  const list = open({ rowKey: 'ID' })
  await list.search()
  // the end is known without asking for it
  for (let i = 0; i < 5; i++) await list.scrollSearch(atEnd)
  // 210 rows at 90 a time take three requests: 90, 90 and 30.
  expect(post).toHaveBeenCalledTimes(3)
  expect(list.records).toEqual(bets(0, 210))

  serve(bets(-1, 211), 90)
  await list.update()
  expect(list.records).toEqual(bets(-1, 211))
})

/** Holds back the next reply. */
function delayed(reply: object) {
  let send = () => {}
  post.mockReturnValueOnce(
    new Promise((resolve) => {
      send = () => resolve(reply)
    }),
  )
  // The promise runs its function at once, so send is already the real one here. The reply stays
  // pending until the test calls this.
  return () => send()
}

const rowsWith = (note: string, from: number) => ({
  data: bets(from, 100).map((bet) => ({ ...bet, note })),
  recordsTotal: 250,
})

test('a next page waits for a refresh, and a refresh for a next page', async () => {
  const list = open({ rowKey: 'ID' })
  await list.search()
  let answer = delayed(rowsWith('won', 1))
  const refreshed = list.refresh()
  const more = list.scrollSearch(atEnd)
  // Gives waiting work a chance to run, so that a page sent too early would be counted below.
  await vi.advanceTimersByTimeAsync(0)
  expect(post).toHaveBeenCalledTimes(2)
  // Queued before the refresh is answered, because the waiting page is requested as soon as that
  // ends.
  post.mockResolvedValueOnce(rowsWith('won', 101))
  answer()
  expect(await refreshed).toBe(true)
  await more
  expect(list.records).toEqual([...rowsWith('won', 1).data, ...rowsWith('won', 101).data])

  answer = delayed(page(201, 50))
  list.scrollSearch(atEnd)
  // one refresh is enough for all that is asked before it begins
  const both = Promise.all([list.refresh(), list.refresh()])
  const paid = bets(1, 250).map((bet) => ({ ...bet, note: 'paid' }))
  serve(paid)
  answer()
  expect(await both).toEqual([true, true])
  expect(list.records).toEqual(paid)
  // One search, one refresh, two next pages, and three requests to refresh 250 rows at 100 a time.
  // A second refresh would add three more.
  expect(post).toHaveBeenCalledTimes(7)
})

test('a new search replaces the loads of the one before, and a change is not undone by an older reply', async () => {
  const list = open({ rowKey: 'ID' })
  await list.search()
  // The returned function is not kept, so this reply never comes. The new search must get by
  // without it.
  delayed({})
  list.refresh()
  list.scrollSearch(atEnd)
  await vi.advanceTimersByTimeAsync(0)
  list.form.State = 3
  await list.search()
  expect([list.records.length, list.searchLocked]).toEqual([100, false])

  const answer = delayed(page(1, 100))
  const refreshed = list.refresh()
  // The reply on its way was made before this change and has bet 1 without the note, so the
  // patched row has to win.
  list.patch(1, { note: 'cancelled' })
  answer()
  await refreshed
  expect(list.records[0]).toEqual({ ID: 1, note: 'cancelled' })
  // Two searches and two refreshes: the scroll that waited for the first refresh was given up with
  // the old search.
  expect(post).toHaveBeenCalledTimes(4)
})

test('a page that failed is asked for again, none is left out, and only the first failure is in the way', async () => {
  const list = open()
  await list.search()
  post.mockRejectedValueOnce(new FailedRequest(500)).mockRejectedValueOnce(new FailedRequest(0))
  await list.scrollSearch(atEnd)
  expect(warning).toHaveBeenLastCalledWith('发生错误', {}, 500)
  await list.scrollSearch(atEnd)
  expect(warning).toHaveBeenCalledTimes(1)
  expect(list.records).toHaveLength(100)
  expect(list.errMsg).toBe('发生错误')

  await list.scrollSearch(atEnd)
  // The failed page did not move the start, so the third attempt asks for the same rows as the
  // first two.
  expect(sentBody().Start).toBe(100)
  expect(list.errMsg).toBe('')
})

test('one request at a time', async () => {
  const list = open()
  const first = list.search()
  await list.search()
  await first
  const more = list.scrollSearch(atEnd)
  await list.scrollSearch(atEnd)
  // With the filters unchanged, a search during a page load sends nothing either, which leaves one
  // search and one page.
  await list.search()
  await more
  expect(post).toHaveBeenCalledTimes(2)
})

const refused = (errors: object) => new FailedRequest(400, JSON.stringify({ errors }))

// The last column counts the warnings: only a failure of the server opens one. A refused name
// leaves the list's message empty, as userNameFilter shows that error at its field.
test.each([
  ['no rows', { recordsTotal: 0 }, '查无资料', 0],
  ['no body', null, '查无资料', 0],
  ['a failure', new FailedRequest(502), '发生错误', 1],
  ['a missing input', refused({ MissInput: ['x'] }), '请输入用户名', 0],
  ['a refused range', refused({ StartTime: ['日期超出范围'] }), '日期超出范围', 0],
  ['a refused name', refused({ LoginId: ['查无此用户'] }), '', 0],
])('the list after %s', async (_, answer, message, warnings) => {
  const list = open({ missInput: '请输入用户名' })
  if (answer instanceof Error) post.mockRejectedValueOnce(answer)
  else post.mockResolvedValueOnce(answer)
  await list.search()
  expect(list.errMsg).toBe(message)
  expect(warning).toHaveBeenCalledTimes(warnings)
  expect(list.searchLocked).toBe(false)

  // an empty list has no next page
  await list.scrollSearch(atEnd)
  expect(post).toHaveBeenCalledTimes(1)
})

test('rows are outdated while the filters say something else, and another search takes the place of the first', async () => {
  const list = open()
  await list.search()
  expect(list.isOutdated).toBe(false)
  list.form.State = 3
  expect(list.isOutdated).toBe(true)
  list.form.State = null
  expect(list.isOutdated).toBe(false)
  // a name that was typed and deleted again
  Object.assign(list.form, { LoginId: '' })
  expect(list.isOutdated).toBe(false)

  post.mockReturnValueOnce(new Promise(() => {}))
  list.search()
  await vi.advanceTimersByTimeAsync(0)
  // The first search never ends. A repeat with the same filters would be dropped, but a different
  // one has to go out at once.
  list.form.State = 3
  post.mockResolvedValueOnce(page(7, 1))
  await list.search()
  expect(sentBody().State).toBe(3)
  expect(list.records).toEqual(bets(7, 1))
  expect([list.isOutdated, list.searchLocked]).toEqual([false, false])
})

test('a list that stood open overnight searches the new day', async () => {
  const list = open()
  // This is the minute at which the next business day begins, so the range set up on opening is a
  // day old.
  vi.setSystemTime(new Date('2024/03/11 07:00'))
  await list.search()
  expect(sentBody().StartTime).toBe('2024/03/11 07:00')
})

test('a search waits for the hour at which days begin, and the next one asks again when it did not come', async () => {
  const { session, keys } = AppStorage
  // Without the stored hour the search has to ask for it. That request fails here, and the search
  // goes on with 07:00.
  session.remove(keys.FINANCIAL_DAY_DELIMITATION)
  vi.setSystemTime(new Date('2024/03/11 09:00'))
  vi.mocked(getJSON).mockRejectedValue(new FailedRequest(500))
  const list = open()
  await list.search()
  expect(sentBody().StartTime).toBe('2024/03/11 07:00')

  let answer = (_hour: number) => {}
  vi.mocked(getJSON).mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve
    }),
  )
  const next = list.search()
  list.search()
  await vi.advanceTimersByTimeAsync(0)
  expect(post).toHaveBeenCalledTimes(1)
  answer(10)
  await next
  await vi.advanceTimersByTimeAsync(0)
  // Days now begin at 10:00, so at 09:00 on the 11th the business day is still the 10th.
  expect(sentBody().StartTime).toBe('2024/03/10 10:00')
  expect(post).toHaveBeenCalledTimes(2)

  // an hour that arrives after the search does not hide its rows
  session.set(keys.FINANCIAL_DAY_DELIMITATION, 7)
  // Changing the filter and restoring it has the comparison made again, now with another hour
  // stored than the one searched with.
  list.form.State = 3
  list.form.State = null
  expect(list.isOutdated).toBe(false)
})

test('a list without a range sends none', async () => {
  const list = open({ ajaxData: () => ({ SearchStr: 'anna' }) })
  await list.search()
  // The given ajaxData takes the place of the form and the range; only the paging is added.
  expect(sentBody()).toEqual({ Start: 0, Length: 100, SearchStr: 'anna' })
})

test('the next page follows on when a record has been removed', async () => {
  const list = open({ rowKey: 'ID' })
  await list.search()
  list.remove(7)
  // This row is not in the list, so neither the rows nor the total change.
  list.remove(1000)
  expect([list.records.length, list.recordsTotal]).toEqual([99, 249])
  post.mockResolvedValueOnce(page(101, 100))
  await list.scrollSearch(atEnd)
  // The server has one row less before the next page too: bet 101 is now at position 99, and
  // starting at 100 would skip it.
  expect(sentBody().Start).toBe(99)

  await list.scrollSearch(atEnd)
  expect(sentBody().Start).toBe(199)
})
