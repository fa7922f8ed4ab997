/*
 * Checks that `readNumber` recounts a bet from its number text. The first suite makes selections
 * on the plays of each family, turns them into tickets and expects the same count when each ticket
 * is read back. The second feeds in handwritten texts, including ones that must be refused.
 */
import { describe, expect, it } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { loadPlaySet } from '../loadPlaySet'
import { openPlay, playFamilies, tap, testStake, type } from '../testing'
import type { Play } from './play'
import { menuLeaves } from './playMenu'
import type { PlaySet, PlaySetClass } from './playSet'
import { readNumber } from './readNumber'

async function load(family: (typeof playFamilies)[number]) {
  return (await loadPlaySet('official', LottoCategory[family], {})) as PlaySet
}

/**
 * A refused text gives undefined, counted here as 0 bets.
 */
const countNumber = (...text: Parameters<typeof readNumber>) => readNumber(...text)?.count ?? 0

/** The plays of the menu, and others that have a code of their own. */
function leavesOf({ menu, plays, betTypeDatas }: PlaySet) {
  const leaves = menuLeaves(menu)
  const others = Object.keys(plays).filter((key) => !leaves.some((leaf) => leaf.betTypeId === key))
  return [...leaves, ...others.filter((key) => betTypeDatas[key])]
}

/**
 * With `nStar` 3 the entries are 123, 234, 345, 456 and, with a repeated digit, 112, 223, 334,
 * 445. If they make no bet, the runs are typed again as two-digit numbers, such as "01 02 03".
 */
function typeEntries(play: Play) {
  const runs = [1, 2, 3, 4].map((first) => Array.from({ length: play.nStar }, (_, i) => first + i))
  const pairs = runs.map((run) => [run[0], ...run.slice(0, -1)])
  type(play, [...runs, ...pairs].map((digits) => digits.join('')).join(','))
  return play.count ? play : type(play, runs.map((run) => run.map((n) => `0${n}`).join(' ')).join(','))
}

function selectEvery(step: number, play: Play) {
  play.numbers.forEach((row, r) => {
    row.forEach((cell, i) => {
      // Adding the row index shifts the pattern: at step 2 the first row picks cells 0, 2, 4 and
      // the second 1, 3, 5, so rows that exclude each other can both keep picks.
      if ((i + r) % step === 0) play.selectNumberRule(cell, row)
    })
  })
  return tap(play)
}

describe('the bets of a finished number text', () => {
  it.each(playFamilies)('are those of its ticket for every %s play', async (family) => {
    const set = await load(family)
    for (const leaf of leavesOf(set)) {
      const tickets = [1, 2, 3, 5].flatMap((step) => {
        const play = openPlay(set.constructor as PlaySetClass, leaf)
        return (play.textNumber ? typeEntries(play) : selectEvery(step, play)).createTickets(testStake)
      })
      const counts = tickets.map((ticket) =>
        countNumber(set, Number(ticket.betTypeCode), ticket.number, ticket.position),
      )
      expect(counts, JSON.stringify(leaf)).toEqual(tickets.map((ticket) => ticket.count))
      // Without this, a play that made no tickets would pass by comparing two empty lists.
      expect(counts, JSON.stringify(leaf)).not.toEqual([])
    }
  })

  // "12,3,789" is 2 x 1 x 3 = 6 bets. In "21" the scan has passed cell 1 by the time 2 is taken,
  // so the rebuilt text differs and is refused.
  it.each([
    ['a board', 5, '12,3,789', '', 6],
    ['digits out of order', 5, '21,3,789', '', 0],
    ['a row too few', 5, '12,3', '', 0],
    ['two 包胆', 80, '37', '', 0],
    ['typed entries', 6, '123,456', '', 2],
    ['an entry typed twice', 6, '123,123', '', 2],
    ['entries between other separators', 6, '123 456', '', 0],
    ['a wrong entry', 6, '123,45', '', 0],
    ['chosen positions', 20, '12,34', '1,3,5', 6],
    ['positions that repeat', 20, '12,34', '1,1,3', 0],
    ['too few positions', 20, '12,34', '1', 0],
    ['nothing', 6, '', '', 0],
    ['an unknown code', 9999, '1', '', 0],
  ])('of %s', async (_name, code, number, position, count) => {
    expect(countNumber(await load('ShiShiCai'), code, number, position)).toBe(count)
  })
})
