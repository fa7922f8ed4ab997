/*
 * Checks when a pushed draw extends, corrects, replaces or leaves the loaded set, and when
 * `undefined` asks for a new load.
 */
import { expect, test } from 'vitest'
import { addIssue, type RoadTrendIssue } from './issueSet'

const issue = (SequenceNumber: number, WinningNumber = '1,1,1', day = '01'): RoadTrendIssue => ({
  SerialNumber: `202603${day}${String(SequenceNumber).padStart(4, '0')}`,
  SequenceNumber,
  WinningNumber,
  Date: `2026-03-${day}`,
})

/**
 * These draws belong to the second set of the day, which runs from 121 to 240; so 120 is in the
 * first and 241 opens the third.
 */
const set = [issue(121), issue(122), issue(123)]

test.each<[string, RoadTrendIssue, RoadTrendIssue[] | undefined]>([
  ['the next draw', issue(124), [...set, issue(124)]],
  ['the first draw of the next set', issue(241), [issue(241)]],
  ['the first draw of the next day', issue(1, '1,1,1', '02'), [issue(1, '1,1,1', '02')]],
  ['a draw again', issue(122), set],
  ['a corrected draw', issue(122, '2,2,2'), [issue(121), issue(122, '2,2,2'), issue(123)]],
  ['an old draw of another set', issue(120), set],
  ['a draw after one that was missed', issue(125), undefined],
  ['a later draw of another day', issue(124, '1,1,1', '02'), undefined],
])('%s', (_, drawn, expected) => {
  expect(addIssue(set, drawn)).toEqual(expected)
})

test('a lottery with one draw a day keeps the newest 120', () => {
  // Each day's draw has sequence number 1, which would otherwise start a new set and drop the
  // earlier days.
  const drawOf = (day: number) => ({ ...issue(1), SerialNumber: String(2026001 + day), Date: `day ${day}` })
  const days = Array.from({ length: 120 }, (_, day) => drawOf(day))
  expect(addIssue(days, drawOf(120))).toEqual([...days.slice(1), drawOf(120)])
})

test('a set that lacks a draw is loaded again', () => {
  // 122 is older than the last draw but of the same set, so it reveals a gap.
  expect(addIssue([issue(121), issue(123)], issue(122))).toBeUndefined()
  expect(addIssue([], issue(122))).toBeUndefined()
})
