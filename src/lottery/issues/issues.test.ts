/*
 * Checks how issues are sorted into old, current and coming ones by the server's time, and how a
 * game's info absorbs pushed draws and late replies. Time stands still unless a test advances it,
 * so limits can be met to the millisecond. The issues share one schedule, in which 99 closes at
 * the very moment 100 opens.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { askTime } from '@/core/timing/serverClock'
import { LotteryGameInfo } from '../games/lotteryGameInfo'
import { LotteryIssue, resolveIssueState } from './issues'

const MINUTE = 60_000
const SERVER = Date.UTC(2024, 5, 12)
/** The player's clock is five seconds fast. */
const AHEAD = 5000

beforeEach(async () => {
  // The fake clock has to be in place before the server's time is taken; Vitest runs the returned
  // function after each test.
  vi.useFakeTimers({ now: SERVER + AHEAD })
  await askTime(async () => SERVER, Number)
  return () => void vi.useRealTimers()
})

/** An issue a minute; the one with serial 100 opens now. */
const record = (serial: number, more = {}) => ({
  SerialNumber: String(serial),
  StartTimeStamp: SERVER + (serial - 100) * MINUTE,
  CloseTimeStamp: SERVER + (serial - 99) * MINUTE,
  ...more,
})
const issue = (serial: number) => new LotteryIssue(record(serial))
const serials = (issues: LotteryIssue[]) => issues.map(({ serialNumber }) => Number(serialNumber))

const resolve = (issues: (LotteryIssue | null)[], more = {}) => resolveIssueState({ issues, ...more })

test('the open issue is found by the clock of the server', () => {
  const state = resolve([issue(98), null, issue(99), issue(100), issue(101)])
  expect(state).toMatchObject({
    waitingIssue: false,
    startTimestamp: SERVER,
    endTimestamp: SERVER + MINUTE,
    currentIssue: { serialNumber: '100' },
  })
  expect(serials(state.oldIssues)).toEqual([99, 98])
  expect(serials(state.recentIssues)).toEqual([101])
})

test('a drawn issue is over although its time has not come', () => {
  // Naming 100 as closed outweighs its close time a minute ahead. 101 has not started, so it stays
  // among the coming ones and the countdown runs to its start.
  const state = resolve([issue(99), issue(100), issue(101)], { closeIssue: '100' })
  expect(state).toMatchObject({
    waitingIssue: true,
    currentIssue: null,
    startTimestamp: SERVER + MINUTE,
    endTimestamp: SERVER + MINUTE,
  })
  expect(serials(state.recentIssues)).toEqual([101])

  const drawn = new LotteryIssue(record(100, { WinningNumber: '1,2,3' }))
  expect(resolve([drawn, issue(101)]).currentIssue).toBeNull()
})

test('without an issue to come all are old', () => {
  const issues = Array.from({ length: 25 }, (_, i) => issue(70 + i))
  const state = resolve(issues)
  expect(state).toMatchObject({ waitingIssue: true, endTimestamp: 0, currentIssue: null, recentIssues: [] })
  expect(state.oldIssues).toHaveLength(25)
  // The reversal works on a filtered copy, so the caller's array keeps its order.
  expect(serials(issues)[0]).toBe(70)
  // Once 100 is open the old issues are cut, and a length of 0 falls back to the default of 20.
  expect(resolve([...issues, issue(100)], { issueSetting: { OldIssueLength: 0 } }).oldIssues).toHaveLength(20)
})

const game = () =>
  new LotteryGameInfo({
    DateTimeNow: SERVER,
    LastIssue: record(98, { WinningNumber: '9,9,9' }),
    OldIssues: [record(99), record(98, { WinningNumber: '9,9,9' })],
    CurrentIssue: record(100),
    RecentIssues: [record(101), record(102)],
  })

test('a game moves on as time passes', () => {
  const info = game()
  info.handleIssueChange()
  vi.advanceTimersByTime(20_000)
  // Of the minute, 20,000 have passed; the player's own clock, 5,000 ahead, would leave only
  // 35,000.
  expect(info.countdownLength).toBe(40_000)
  expect(info.countdownTotal).toBe(MINUTE)
  // This is exactly when 100 closes and 101 starts, and both comparisons include that moment.
  vi.advanceTimersByTime(40_000)
  info.handleIssueChange()
  expect(info.currentIssue?.serialNumber).toBe('101')
  expect(serials(info.oldIssues)).toEqual([100, 99, 98])
})

const draw = (serial: number, WinningNumber: string, more = {}) =>
  new LotteryIssue(record(serial, { WinningNumber, ...more }))

test('a drawn number belongs to its issue, and to the last one unless that is newer', () => {
  const info = game()
  info.setWinningNumber(draw(99, '1,2,3', { OriginalWinningNumber: '10,20,30' }))
  expect(info.oldIssues[0]).toMatchObject({ winningNumber: '1,2,3', originalWinningNumber: '10,20,30' })
  expect(info.lastIssue).toMatchObject({ serialNumber: '99', winningNumber: '1,2,3' })
  info.setWinningNumber(draw(98, '4,5,6'))
  expect(info.lastIssue).toMatchObject({ serialNumber: '99' })
  // No listed issue has serial 150, so the draw itself becomes the last issue.
  info.setWinningNumber(draw(150, '7,8,9'))
  expect(info.lastIssue).toMatchObject({ serialNumber: '150', winningNumber: '7,8,9' })
})

test('a game may be told several last draws', () => {
  const last = [record(97, { WinningNumber: '7' }), record(98, { WinningNumber: '8' })]
  const info = new LotteryGameInfo({ DateTimeNow: SERVER, LastIssue: last })
  expect(info.lastDraw.winningNumber).toBe('8')
  // The new draw goes in front and the others keep their order, so the newest must be found by
  // serial, not by place.
  info.setWinningNumber(draw(99, '9'))
  expect(info.lastIssue).toMatchObject([
    { winningNumber: '9' },
    { winningNumber: '7' },
    { winningNumber: '8' },
  ])
})

test('a reply knows nothing of a draw that overtook it, and may come after a newer one', () => {
  const info = game()
  info.setWinningNumber(draw(100, '1,2,3'))
  // Both carry the same server time, so the reply is accepted. It has no number for 100 or later,
  // so the draw is carried over and 100 is closed, which leaves 101 to wait for.
  const renewed = info.renewedBy(game())
  expect(renewed).not.toBe(info)
  expect(renewed).toMatchObject({
    waitingIssue: true,
    currentIssue: null,
    lastIssue: { serialNumber: '100', winningNumber: '1,2,3' },
  })

  // a wrong number that the server has set right
  const corrected = new LotteryGameInfo({
    DateTimeNow: SERVER + 1,
    LastIssue: record(100, { WinningNumber: '3,2,1' }),
  })
  // This reply has its own number for 100, so the pushed one is not copied over it.
  expect(info.renewedBy(corrected).lastDraw.winningNumber).toBe('3,2,1')
  expect(corrected.renewedBy(game())).toBe(corrected)
})
