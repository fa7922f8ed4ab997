import { series } from '@/core/values/lists'
import { fixFloatingNumber, fromMilli, liftUp, toMilli } from '@/core/values/money'
import type { Multiple } from '@/ui/forms/multiple'
import type { BetState } from '../game/betModule'

/** An issue that a chase can include. */
export interface ScheduleIssue {
  checked: boolean
  serialNumber: string
  multiple: Multiple
  /** Set once the issue has closed while the chase is open. */
  isOver?: boolean
}

/** The bet that a chase repeats in every issue. */
export interface ChasedBet {
  /** The cost of one issue at multiple 1, in yuan. */
  cost: number
  /** The least that a win of a single ticket brings, or 0 if there are several tickets. */
  leastPrize: number
  /** The ticket's own multiple. */
  multiple: number
}

type Issues = Pick<BetState, 'currentIssue' | 'scheduleIssues' | 'numberOfSchedulableIssue'>

/** Lists the current issue and those after it, as many as the game allows. */
export function buildScheduleIssues({ currentIssue, scheduleIssues, numberOfSchedulableIssue }: Issues) {
  if (!currentIssue) return []
  const serials = [parseInt(currentIssue.serialNumber, 10)]
  for (const range of scheduleIssues) {
    const ends = range.split('-').map((serial) => parseInt(serial, 10))
    const last = ends[ends.length - 1] ?? 0
    let next = Math.max(ends[0] ?? 0, (serials[serials.length - 1] ?? 0) + 1)
    while (next <= last && serials.length < numberOfSchedulableIssue) serials.push(next++)
  }
  return serials.map(
    (serial): ScheduleIssue => ({
      checked: false,
      serialNumber: String(serial),
      multiple: '',
    }),
  )
}

const LIMIT = 100_000_000

export interface PlanConfig {
  /** The first issue of the plan, or empty for the current one. */
  startIssue: string
  /** The number of issues. */
  length: number
  multiple: number
  /** After how many issues the multiple grows. */
  interval: number
  doubleMultiple: number
  /** The minimum profit, in percent. */
  lowestPercent: number
}

/** Calculates the multiple of each issue. Undefined if no such plan is possible. */
type Plan = (config: PlanConfig, bet: ChasedBet) => number[] | undefined

const withinLimit = (multiples: number[]) =>
  multiples.every((multiple) => multiple < LIMIT) ? multiples : undefined

export const plans = {
  same: (config) => withinLimit(series(config.length).map(() => config.multiple)),

  double: (config) =>
    withinLimit(
      series(config.length).map(
        (i) => config.multiple * config.doubleMultiple ** Math.floor(i / config.interval),
      ),
    ),

  /** Chooses multiples with which a win in any issue earns the rate on everything spent until then. */
  profit(config, { cost, leastPrize, multiple }) {
    const perIssue = toMilli(cost)
    const rate = config.lowestPercent / 100
    const margin = toMilli(leastPrize) * multiple - perIssue * (1 + rate)
    if (margin <= 0) return undefined
    let spent = 0
    const multiples = series(config.length).map(() => {
      const needed = Math.max(liftUp((spent * (1 + rate)) / margin, 0), config.multiple)
      spent += perIssue * needed
      return needed
    })
    return withinLimit(multiples)
  },
} satisfies Record<string, Plan>

export type PlanKind = keyof typeof plans

/** Fills a plan's multiples into fresh rows. Undefined if no such plan is possible. */
export function generateSchedule(kind: PlanKind, rows: ScheduleIssue[], config: PlanConfig, bet: ChasedBet) {
  const start = config.startIssue
    ? rows.findIndex(({ serialNumber }) => serialNumber === config.startIssue)
    : 0
  // the issue may have closed meanwhile
  if (start < 0) return rows
  const length = Math.min(config.length, rows.length - start)
  const multiples = plans[kind]({ ...config, length }, bet)
  return (
    multiples &&
    rows.map((row, i) => {
      const multiple = multiples[i - start]
      return multiple ? { ...row, checked: true, multiple } : row
    })
  )
}

/** The issues that are included in the chase. */
export function chosenIssues(issues: readonly ScheduleIssue[]) {
  return issues.flatMap(({ checked, serialNumber, multiple }) =>
    checked && multiple ? { serialNumber, multiple } : [],
  )
}

/** The cost of the included issues, in yuan. */
export function investment(cost: number, issues: readonly ScheduleIssue[]) {
  return fromMilli(chosenIssues(issues).reduce((sum, { multiple }) => sum + toMilli(cost) * multiple, 0))
}

/** For wide screens: the profit of a win in an issue over everything spent until then, in yuan and in percent. */
export function profitOf(rows: readonly ScheduleIssue[], index: number, bet: ChasedBet) {
  const { checked, multiple: own } = rows[index] ?? {}
  if (!checked || !own || !bet.leastPrize) return undefined
  const spent = investment(bet.cost, rows.slice(0, index + 1))
  const profit = fromMilli(toMilli(bet.leastPrize) * bet.multiple * own - toMilli(spent))
  return { profit, profitPercent: fixFloatingNumber((profit / spent) * 100) }
}
