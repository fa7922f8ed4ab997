/*
 * Checks the pure fee and time rules with tables of plain numbers and texts, without a server or a
 * mounted page. Every case hands its settings straight to the function under test. Only the notice
 * of late payments reads the real clock, so its hours are chosen to fit at whatever time the tests
 * run.
 */
import { expect, test } from 'vitest'
import { feeOf, usdtSums } from './fees'
import { isWithin, lateHours, type WithdrawChannelSettings, type WithdrawInit } from './withdrawData'

/**
 * Gives a rate of 1 percent unless a case overrides it, so a row lists only what it changes.
 */
const terms = (changes: Partial<WithdrawChannelSettings> = {}) =>
  ({ DrawFeeWhenReachBetRequired: 1, ...changes }) as WithdrawChannelSettings

// 1% of 1296 is 12.96, which rounds to 13.0 before the decimals are cut off; 1294 gives 12.94,
// then 12.9, and so 12.
test.each([
  [1296, {}, true, 13],
  [1294, {}, true, 12],
  [100, { DrawFee: 2 }, true, 2],
  [1296, { FreeFeeTime: 3, UsedFreeFeeTimes: 2 }, true, 0],
  [1296, { FreeFeeTime: 3, UsedFreeFeeTimes: 3 }, true, 13],
  // until the player has bet enough, another rate applies and nothing is free
  [1000, { DrawFeePercentage: 5, FreeFeeTime: 3 }, false, 50],
  [1000, { DrawFeePercentage: 0 }, false, 10],
  [1000, { DrawFeePercentage: 5, DrawFeeWhenReachBetRequired: 0, DrawFee: 2 }, false, 0],
  [Number.NaN, { DrawFee: 2 }, true, 0],
])('%f yuan with the terms %j cost a fee (enough bet: %s)', (amount, changes, hasBet, fee) => {
  expect(feeOf(amount, terms(changes), hasBet)).toBe(fee)
})

// Here the fee comes on top: 712.34 yuan at 1% is 7.1234, lifted to 7.124, and both together leave
// the wallet.
test.each([
  [100, 7.1234, true, { usdtConvert: 712.34, usdtFee: 7.124, usdtResultTotal: 719.464 }],
  [33.3333, 7.2, true, { usdtConvert: 240, usdtFee: 2.4, usdtResultTotal: 242.4 }],
  [100, 7.1234, false, { usdtConvert: 712.34, usdtFee: 0, usdtResultTotal: 712.34 }],
  [100, 0, true, { usdtConvert: 0, usdtFee: 0, usdtResultTotal: 0 }],
])('%f USDT at %f take yuan from the wallet (enough bet: %s)', (amount, ExchangeRate, hasBet, sums) => {
  expect(usdtSums(amount, terms({ ExchangeRate }), hasBet)).toEqual(sums)
})

test.each([
  ['22:00', '06:00', '23:30', true],
  ['22:00', '06:00', '05:00', true],
  ['22:00', '06:00', '12:00', false],
  ['09:00', '18:00', '09:00', true],
  ['09:00', '18:00', '18:00', true],
  ['09:00:00', '18:00:00', '18:01', false],
])('between %s and %s is %s: %s', (Start, End, time, expected) => {
  // A date text with a time but no zone is read as local time, which is also what `isWithin`
  // compares, so the result is the same in any time zone.
  expect(isWithin({ Start, End }, new Date(`2024-06-30T${time}`))).toBe(expected)
})

test.each([
  [
    { TipsTime: { Start: '00:00', End: '23:59' }, TipsDisplayTime: { Start: '22:00', End: '23:00' } },
    '22:00~23:00',
  ],
  [{ TipsTime: null, TipsDisplayTime: null }, undefined],
  [{ TipsTime: { Start: '00:00', End: '23:59' }, TipsDisplayTime: { Start: null, End: null } }, undefined],
])('a notice of late payments with the hours %j names %s', (hours, expected) => {
  const tpp = { Tips: { IsTipsEnabled: true, Tips: '延迟', ...hours } }
  expect(lateHours({ tpp } as WithdrawInit)).toBe(expected)
})
