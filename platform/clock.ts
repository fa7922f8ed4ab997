export const HOUR = 3_600_000
export const DAY = 24 * HOUR
/** China's offset from UTC. The platform counts its days in China's time, whatever the time zone of the machine. */
export const CHINA = 8 * HOUR

/** Business days begin at seven in China. */
const DAY_START = 7 * HOUR - CHINA

/** When the business day of a moment began. */
export const businessDay = (time: number) => time - ((((time - DAY_START) % DAY) + DAY) % DAY)

/** When the week of a moment began, on a Monday. */
export function businessWeek(time: number) {
  const day = businessDay(time)
  const daysSinceMonday = (new Date(day + CHINA).getUTCDay() + 6) % 7
  return day - daysSinceMonday * DAY
}

/** The half of a month to which a moment belongs: up to its fifteenth day, or from there on. */
export function halfMonth(time: number) {
  const day = new Date(time + CHINA)
  const startOf = (month: number, date: number) => Date.UTC(day.getUTCFullYear(), month, date) - CHINA
  const month = day.getUTCMonth()
  return day.getUTCDate() < 16
    ? { start: startOf(month, 1), end: startOf(month, 16) }
    : { start: startOf(month, 16), end: startOf(month + 1, 1) }
}

type Listener = (from: number, to: number) => void

/**
 * The one source of time of the stand-in. It runs with the real time from wherever it was set,
 * and tells its listeners which stretch of time has passed.
 */
export class Clock {
  private offset = 0
  private last = Date.now()
  private readonly listeners: Listener[] = []
  private appointments: { time: number; work: () => void }[] = []
  private readonly timer = setInterval(() => this.tick(), 200).unref()

  now() {
    return Date.now() + this.offset
  }

  set(time: number) {
    this.offset = time - Date.now()
    this.tick()
  }

  move(milliseconds: number) {
    this.set(this.now() + milliseconds)
  }

  onPassed(listener: Listener) {
    this.listeners.push(listener)
  }

  /** Runs something once, after so much time has passed. */
  later(milliseconds: number, work: () => void) {
    this.appointments.push({ time: this.now() + milliseconds, work })
  }

  stop() {
    clearInterval(this.timer)
  }

  private tick() {
    const from = this.last
    const to = this.now()
    this.last = to
    if (to <= from) return
    const due = this.appointments.filter(({ time }) => time <= to)
    this.appointments = this.appointments.filter(({ time }) => time > to)
    for (const run of [...this.listeners, ...due.map(({ work }) => work)]) {
      try {
        run(from, to)
      } catch (error) {
        // an error that leaves a timer would end the whole server
        console.error('[platform]', error)
      }
    }
  }
}
