import { CHINA, type Clock, DAY } from './clock'
import { drawIssue } from './drawnNumbers'
import { type Lottery, lotteries } from './lotteries'

/** The issues of instant draws last a day, as the client only bets on open issues. */
const salesPeriod = ({ period }: Lottery) => (period ? period * 1000 : DAY)

/** An issue as the server sends it; without numbers until it is drawn. */
export interface Issue {
  SerialNumber: string
  StartTimeStamp: number
  CloseTimeStamp: number
  /** The issue's place in its draw day, from 1. */
  SequenceNumber: number
  Date: string
  WinningNumber?: string
  OriginalWinningNumber?: string
}

/** The issues of every lottery on the platform's clock. */
export class Draws {
  private readonly settled = new Map<string, string>()
  private instantDraws = 0

  constructor(private readonly clock: Clock) {}

  /** Calls back after each draw. When the clock was moved past several draws of a game, the last one counts. */
  onDrawn(listener: (game: Lottery, issue: Issue) => void) {
    this.clock.onPassed((from, to) => {
      for (const game of lotteries.values()) {
        if (!game.period) continue
        const index = this.lastDrawn(game, to)
        if (index > this.lastDrawn(game, from)) listener(game, this.issue(game, index))
      }
    })
  }

  /** The open issue, or nothing between the close of one issue and the start of the next. */
  current(game: Lottery) {
    const issue = this.at(game, this.clock.now())
    return issue.CloseTimeStamp > this.clock.now() ? issue : undefined
  }

  /** The issue of a moment. */
  at(game: Lottery, time: number) {
    return this.issue(game, this.indexAt(game, time))
  }

  /** Issues to come, the next one first. */
  coming(game: Lottery, count: number) {
    const next = this.indexAt(game, this.clock.now()) + 1
    return Array.from({ length: count }, (_, i) => this.issue(game, next + i))
  }

  /** Issues closed for betting, the newest first; the newest may still wait for its draw. */
  closed(game: Lottery, count: number) {
    const last = this.indexAt(game, this.clock.now()) - (this.current(game) ? 1 : 0)
    return Array.from({ length: count }, (_, i) => this.issue(game, last - i))
  }

  last(game: Lottery) {
    return this.issue(game, this.lastDrawn(game, this.clock.now()))
  }

  /** The issue with a serial number, if the game has one. */
  find(game: Lottery, serialNumber: string) {
    const [, year, month, day, sequence] = /^(\d{4})(\d\d)(\d\d)(\d+)$/.exec(serialNumber) ?? []
    const start = Date.UTC(Number(year), Number(month) - 1, Number(day))
    if (Number.isNaN(start)) return undefined
    const issue = this.issue(game, start / salesPeriod(game) + Number(sequence) - 1)
    return issue.SerialNumber === serialNumber ? issue : undefined
  }

  /** The first issue that isn't drawn yet. */
  next(game: Lottery) {
    return this.issue(game, this.lastDrawn(game, this.clock.now()) + 1)
  }

  /** Draws for one order of an instant game, under a serial of its own. */
  instant(game: Lottery): Issue {
    const issue = this.next(game)
    const SerialNumber = issue.SerialNumber + `${++this.instantDraws}`.padStart(5, '0')
    const result = this.result(game, this.settled.has(`${game.id} next`) ? 'next' : SerialNumber)
    this.settled.delete(`${game.id} next`)
    return { ...issue, SerialNumber, ...result }
  }

  /** Settles what the issue on sale will draw, or the next order of an instant game. */
  choose(game: Lottery, winningNumber: string) {
    this.settled.set(`${game.id} ${game.period ? this.next(game).SerialNumber : 'next'}`, winningNumber)
  }

  nextDrawTime(game: Lottery) {
    return this.drawTime(game, this.lastDrawn(game, this.clock.now()) + 1)
  }

  private issue(game: Lottery, index: number): Issue {
    const period = salesPeriod(game)
    const start = index * period
    const sequence = (start % DAY) / period + 1
    const date = new Date(start).toISOString().slice(0, 10)
    const SerialNumber = date.replace(/-/g, '') + `${sequence}`.padStart(period < 90_000 ? 4 : 3, '0')
    return {
      SerialNumber,
      StartTimeStamp: start - CHINA,
      CloseTimeStamp: start - CHINA + period - pause(game),
      SequenceNumber: sequence,
      Date: date,
      ...(this.drawTime(game, index) <= this.clock.now() && this.result(game, SerialNumber)),
    }
  }

  private result(game: Lottery, serialNumber: string) {
    const settled = this.settled.get(`${game.id} ${serialNumber}`)
    return settled
      ? { WinningNumber: settled, OriginalWinningNumber: settled }
      : drawIssue(game, serialNumber)
  }

  /** Issues are counted from 1970 in China's time. */
  private indexAt(game: Lottery, time: number) {
    return Math.floor((time + CHINA) / salesPeriod(game))
  }

  private drawTime(game: Lottery, index: number) {
    return (index + 1) * salesPeriod(game) - CHINA - pause(game) / 2
  }

  private lastDrawn(game: Lottery, time: number) {
    const index = this.indexAt(game, time)
    return this.drawTime(game, index) <= time ? index : index - 1
  }
}

/** Betting pauses before the next issue opens, and the draw falls in the middle of the pause. */
const pause = ({ period }: Lottery) => Math.min(period / 6, 30) * 1000
