/*
 * Checks the money rules of the plays in three stages: the prize of a single award, the range that
 * a selection can win and earn, and the cap on rare wins. Most cases call the rules with hand-made
 * awards or cells. The 全顺 and 龙虎和 cases open real plays and tap cells, so they also depend on the
 * definitions of those plays.
 */
import { describe, expect, it } from 'vitest'
import { Kuai3 } from '../official/kuai3'
import { ShiShiCai } from '../official/shiShiCai'
import { openPlay, tap, testStake } from '../testing'
import type { Play } from './play'
import {
  calculateAwardPrize,
  dantiaoCap,
  earnRange,
  longHuHeCap,
  mergeAwards,
  prizeRangeDistinctPositions,
  prizeTimes,
} from './prize'
import type { NumberCell } from './types'

describe('the prize of an award', () => {
  const thousandth = { probNume: 1, probDeno: 1000, fixedPrize: 0, prizeDiscount: 0 }

  // With floor odds of 1960 the base is 1960 / 20 = 98 percent, so the first case gives 0.98 x
  // 1000 x 2 = 1960. In the second, 98 + 2.5 - 0.5 = 100 percent gives 2000. A fixed prize ignores
  // both chance and odds: 1.5 x 2 = 3.
  it.each([
    ['a chance of 1 in 1000', {}, 1960, 0, 1960],
    ['a return point and a discount', { prizeDiscount: 0.5 }, 1960, 2.5, 2000],
    ['a fixed prize', { fixedPrize: 1.5 }, 1960, 0, 3],
    ['no chance', { probNume: 0 }, 1960, 0, 0],
    ['an endless fraction, cut', { probNume: 3 }, 1960, 0, 653.333],
    ['a binary fraction below the true value', { probDeno: 143 }, 1800, 0, 257.4],
  ])('follows from %s', (_name, award, floorOdds, userReturnPoint, prize) => {
    expect(calculateAwardPrize({ ...thousandth, ...award }, { floorOdds, userReturnPoint, unit: 2 })).toBe(
      prize,
    )
  })

  it('has no discount when the server names none', () => {
    // The zeros matter because subtracting an undefined discount would turn the percentage into
    // NaN.
    const data = { code: 1, position: '', nStar: 1, awards: { a: { code: 7, probNume: 1, probDeno: 2 } } }
    const { a } = mergeAwards(data, { Name: '', Awards: { 7: { Name: 'A' } } })
    expect(a).toMatchObject({ prizeDiscount: 0, fixedPrize: 0 })
  })
})

describe('what a selection wins and earns', () => {
  it('is one value or a range, less the stake', () => {
    expect(prizeTimes([19.6, 1960], 2)).toEqual([39.2, 3920])
    expect(prizeTimes([1960, 1960], 2)).toEqual([3920])
    // The stake is 2 x 2 x 3 = 12, taken from both ends of the range. A prize below the stake
    // leaves a negative profit, as in the next line.
    expect(earnRange([39.2, 3920], 3, { unit: 2, multiple: 2 })).toEqual([27.2, 3908])
    expect(earnRange([1.5], 1, { unit: 2, multiple: 1 })).toEqual([-0.5])
  })

  // A number can be drawn only once, so rows compete for it. In the last case the fourth row gets
  // 2 only after the third moves to 4 and the first to 5, and the fifth row then takes 7. Taking
  // the first free number without moving earlier rows would count fewer.
  it.each([
    [['1', '1', '12'], 2],
    [['12', '3', ''], 2],
    [['123'], 1],
    [['45', '23', '24', '23', '57'], 5],
  ])('counts the rows of %j that can win together', (rows, wins) => {
    const selectedNumbers = rows.map((row) => [...row].map((value) => ({ value }) as NumberCell))
    expect(prizeRangeDistinctPositions({ selectedNumbers, lowPrize: 10, topPrize: 10 } as Play)).toEqual([
      10,
      10 * wins,
    ])
  })

  it('adds the general cell to a special one beside it', () => {
    const cells = openPlay(Kuai3, 'Straight').numbers[0] ?? []
    const [general = 0, special = 0] = cells.map((cell) => cell.award?.prize)
    const winOf = (values: string) => tap(openPlay(Kuai3, 'Straight'), values).singlePrize
    expect(winOf('全顺')).toEqual([general])
    expect(winOf('123 234')).toEqual([special])
    // The low end is the general prize alone, and the top is the special prize with the general
    // one added.
    expect(winOf('全顺 123')).toEqual([general, special + general])
  })
})

describe('a capped win', () => {
  const award = {
    code: 1,
    name: '',
    probNume: 1,
    probDeno: 1000,
    fixedPrize: 0,
    prizeDiscount: 0,
    prize: 900,
  }
  const setting = { unit: 2, multiple: 1, danTiaoProbability: 1, maxPrizePerDanTiao: 500 }

  // The chance may be at most 1 percent, so 10 bets of 1 in 1000 still count as rare and 11 don't.
  // The profit of 10 bets is 900 - 10 x 2 = 880, and the cap applies only when the profit exceeds
  // the limit, not when it equals it.
  it.each([
    [1, 500, 500],
    [10, 500, 500],
    [11, 500, undefined],
    [10, 880, undefined],
    [10, 879.999, 879.999],
  ])('of %i bets at a limit of %d: %s', (bets, maxPrizePerDanTiao, expected) => {
    expect(dantiaoCap(award, bets, bets, { ...setting, maxPrizePerDanTiao })).toBe(expected)
  })

  it('takes chances as whole numbers', () => {
    // 0.07 x 3 is more than 0.21 in binary fractions
    const likely = { ...award, probNume: 7, probDeno: 100 }
    // Both sides of the comparison come to 2,100,000, and an equal chance still counts as rare.
    expect(dantiaoCap(likely, 3, 3, { ...setting, danTiaoProbability: 21 })).toBe(500)
  })

  it('has a limit of its own for the 和 of 龙虎和', () => {
    const play = (cells: string) => tap(openPlay(ShiShiCai, 'LongHuHeFor5Star'), cells)
    const hundred = { ...setting, ...testStake, multiple: 100, maxPrizePerLongHuDanTiao: 1000 }
    expect(longHuHeCap(play('龙'), hundred)).toBeUndefined()
    expect(longHuHeCap(play('和'), { ...hundred, maxPrizePerLongHuDanTiao: 0 })).toBeUndefined()
    // The same bet is capped at 1000 but not at 1760, as its profit lies above the first limit and
    // not above the second.
    expect(longHuHeCap(play('和'), { ...hundred, maxPrizePerLongHuDanTiao: 1760 })).toBeUndefined()
    expect(longHuHeCap(play('和'), hundred)).toBe(1000)
  })
})
