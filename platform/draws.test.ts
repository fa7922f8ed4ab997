// @vitest-environment node
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { LotteryWinNumLength } from '@/core/constants'
import { Clock } from './clock'
import { Draws, type Issue } from './draws'
import { lotteries } from './lotteries'

/**
 * Games without a period are left out, because the test measures the distance between issues by
 * it.
 */
const withIssues = [...lotteries.values()].filter(({ period }) => period)
const half30 = lotteries.get(169)
if (!half30) throw new Error('no 30 second game')

let clock: Clock
let draws: Draws
beforeEach(() => {
  // Each test gets its own clock, and so its own time and listeners. Its timer has to be stopped
  // afterwards.
  clock = new Clock()
  draws = new Draws(clock)
})
afterEach(() => clock.stop())

describe('the issues of a game', () => {
  it.each(withIssues.map((game) => [game.name, game] as const))('follow one another: %s', (_, game) => {
    // Ten minutes before and after midnight in China, where the serials start again.
    for (const time of ['2026-03-01T15:50:00Z', '2026-03-01T16:00:00Z', '2026-03-01T16:10:00Z']) {
      clock.set(Date.parse(time))
      // `closed` gives the latest issue first, so it is reversed to make one chain from oldest to
      // newest. `current` may be undefined, which the filter below removes.
      const chain = [...draws.closed(game, 5).reverse(), draws.current(game), ...draws.coming(game, 5)]
      const issues = chain.filter((issue): issue is Issue => !!issue)
      issues.slice(1).forEach((issue, i) => {
        // The loop starts at the second issue, so index `i` of the full list is the one before it.
        const before = issues[i] as Issue
        expect(issue.StartTimeStamp - before.StartTimeStamp).toBe(game.period * 1000)
        expect(before.CloseTimeStamp).toBeLessThan(issue.StartTimeStamp)
        expect(Number(issue.SerialNumber)).toBeGreaterThan(Number(before.SerialNumber))
      })
      expect(draws.last(game).WinningNumber?.split(',')).toHaveLength(LotteryWinNumLength[game.category] ?? 0)
      expect(draws.coming(game, 1)[0]?.WinningNumber).toBeUndefined()
    }
  })
})

it('announces each draw once, when the clock passes it', () => {
  clock.set(Date.parse('2026-03-01T12:00:01Z'))
  const drawn: Issue[] = []
  draws.onDrawn((game, issue) => game === half30 && drawn.push(issue))

  const open = draws.current(half30)
  const time = draws.nextDrawTime(half30)
  draws.choose(half30, '3,4,5,7,9')
  // One second before the draw the issue is closed for bets but not yet drawn, so there is neither
  // a current issue nor an announcement.
  clock.set(time - 1000)
  expect(drawn).toEqual([])
  expect(draws.current(half30)).toBeUndefined()

  clock.set(time)
  // This second passes no further draw, so an issue announced twice would show up in the count.
  clock.move(1000)
  expect(drawn).toHaveLength(1)
  expect(drawn[0]).toMatchObject({ SerialNumber: open?.SerialNumber, WinningNumber: '3,4,5,7,9' })

  // Goes from one second after the first draw to one second after the next, which is exactly one
  // more draw.
  clock.move(30_000)
  expect(drawn).toHaveLength(2)
  expect(draws.last(half30)).toEqual(drawn[1])
})
