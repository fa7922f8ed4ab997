import { series } from '@/core/values/lists'
import { fixFloatingNumber, fromMilli, liftUp, toMilli } from '@/core/values/money'
import type { Multiple } from '@/ui/forms/multiple'
import type { BetState } from '../game/betModule'

/** One issue that a chase may cover. */
export interface ScheduleIssue {
  checked: boolean
  serialNumber: string
  multiple: Multiple
  /** It has closed since the chase was opened, and takes no more bets. */
  isOver?: boolean
}

/** What a chase repeats in every issue. */
export interface ChasedBet {
  /** At multiple 1, in yuan. */
  cost: number
  /** What a single ticket wins at most; 0 when there are several. */
  topPrize: number
  /** The ticket's own multiple. */
  multiple: number
}

type Issues = Pick<BetState, 'currentIssue' | 'scheduleIssues' | 'numberOfSchedulableIssue'>

/** The open issue and those after it, as many as the game allows, each once. */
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
  /** The first issue of the plan; the open one if it is empty. */
  startIssue: string
  /** Issues to fill. */
  length: number
  multiple: number
  /** Issues at one multiple before it grows. */
  interval: number
  doubleMultiple: number
  /** The least profit, in percent. */
  lowestPercent: number
}

/** The multiples of a plan, issue by issue; nothing when it can't be made. */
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

  /** A win in any issue earns the rate on all that was spent up to then. */
  profit(config, { cost, topPrize, multiple }) {
    const perIssue = toMilli(cost)
    const rate = config.lowestPercent / 100
    const margin = toMilli(topPrize) * multiple - perIssue * (1 + rate)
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

/** Fresh rows with the multiples of a plan from its first issue on; nothing when it can't be made. */
export function generateSchedule(kind: PlanKind, rows: ScheduleIssue[], config: PlanConfig, bet: ChasedBet) {
  const start = config.startIssue
    ? rows.findIndex(({ serialNumber }) => serialNumber === config.startIssue)
    : 0
  // the issue may have passed meanwhile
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

/** The issues that take part in the chase. */
export function chosenIssues(issues: readonly ScheduleIssue[]) {
  return issues.flatMap(({ checked, serialNumber, multiple }) =>
    checked && multiple ? { serialNumber, multiple } : [],
  )
}

/** What they cost together, in yuan. */
export function investment(cost: number, issues: readonly ScheduleIssue[]) {
  return fromMilli(chosenIssues(issues).reduce((sum, { multiple }) => sum + toMilli(cost) * multiple, 0))
}

/** For wide screens: what a win in an issue earns on all that was spent by then, in yuan and in percent. */
export function profitOf(rows: readonly ScheduleIssue[], index: number, bet: ChasedBet) {
  const { checked, multiple: own } = rows[index] ?? {}
  if (!checked || !own || !bet.topPrize) return undefined
  const spent = investment(bet.cost, rows.slice(0, index + 1))
  const profit = fromMilli(toMilli(bet.topPrize) * bet.multiple * own - toMilli(spent))
  return { profit, profitPercent: fixFloatingNumber((profit / spent) * 100) }
}
