/*
 * Checks the arithmetic of a chase: which issues are listed, which multiples each kind of plan
 * gives them, and what a win then earns. All cases share twelve rows, 1001 to 1012, and a bet that
 * costs 2 and wins at least 18.
 */
import { describe, expect, it } from 'vitest'
import { LotteryIssue } from '@/lottery/issues/issues'
import { buildScheduleIssues, generateSchedule, type PlanConfig, type PlanKind, profitOf } from './plan'

const config: PlanConfig = {
  startIssue: '',
  length: 10,
  multiple: 1,
  interval: 1,
  doubleMultiple: 2,
  lowestPercent: 100,
}
/**
 * The ranges overlap on purpose: 1001 and 1011 occur twice but are listed once, and the limit of
 * 12 cuts the last range after 1012.
 */
const rows = buildScheduleIssues({
  currentIssue: new LotteryIssue({ SerialNumber: '1001' }),
  scheduleIssues: ['1001-1010', '1011', '1011-1020'],
  numberOfSchedulableIssue: 12,
})
const bet = { cost: 2, leastPrize: 18, multiple: 1 }

it('covers the open issue and those after it once each, as many as the game allows', () => {
  expect(rows.map(({ serialNumber }) => Number(serialNumber))).toEqual(
    Array.from({ length: 12 }, (_, i) => 1001 + i),
  )
})

describe('a plan', () => {
  // Undefined means that no plan is possible, an empty list that no row was checked.
  const multiplesOf = (kind: PlanKind, more: Partial<PlanConfig> = {}, its = bet) =>
    generateSchedule(kind, rows, { ...config, ...more }, its)
      ?.filter(({ checked }) => checked)
      .map(({ multiple }) => multiple)

  // In the first profit case, each multiple is twice the money spent, divided by 18 - 2 × 2 = 14
  // and rounded up. After four issues 8 is spent, and 16 / 14 gives 2. A prize of 3.9 is below 4,
  // so no multiple can reach the rate. Doubling by 10 reaches 100,000,000 in the ninth issue,
  // which is no longer below the limit.
  it.each([
    ['same', { multiple: 3, length: 4 }, bet, [3, 3, 3, 3]],
    ['same', { startIssue: '1011' }, bet, [1, 1]],
    ['double', { interval: 2, length: 6 }, bet, [1, 1, 2, 2, 4, 4]],
    ['double', { doubleMultiple: 10, length: 9 }, bet, undefined],
    ['profit', {}, bet, [1, 1, 1, 1, 2, 2, 3, 4, 5, 6]],
    ['profit', {}, { ...bet, leastPrize: 19.5 }, [1, 1, 1, 1, 2, 2, 3, 3, 4, 5]],
    ['profit', {}, { ...bet, leastPrize: 9.75, multiple: 2 }, [1, 1, 1, 1, 2, 2, 3, 3, 4, 5]],
    ['profit', {}, { ...bet, leastPrize: 3.9 }, undefined],
    // the last one is exactly 90, which binary fractions round up to 91
    ['profit', { lowestPercent: 50, length: 4 }, { ...bet, leastPrize: 3.8 }, [1, 4, 19, 90]],
    ['same', { startIssue: '1000' }, bet, []],
  ] as const)('%s with %o for %o', (kind, more, its, multiples) => {
    expect(multiplesOf(kind, more, its)).toEqual(multiples)
  })
})

it('earns on all that was spent, at the multiple of the ticket itself', () => {
  const twice = { ...bet, cost: 4, multiple: 2 }
  const filled = generateSchedule('same', rows, { ...config, length: 3 }, twice) ?? []
  // The second issue wins 18 × 2 = 36 after 2 × 4 = 8 was spent, leaving 28, or 350%.
  expect(profitOf(filled, 1, twice)).toEqual({ profit: 28, profitPercent: 350 })
  expect(profitOf(filled, 3, twice)).toBeUndefined()
})
