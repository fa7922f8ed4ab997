import { isBefore } from '@/lottery/issues/issues'

/** A draw as the roads read it, loaded or pushed. */
export interface RoadTrendIssue {
  SerialNumber: string
  WinningNumber: string
  SequenceNumber?: number | string
  Date?: string
}

/**
 * The draws of a day are counted from 1; the roads show one block of so many at a time, or the newest of a lottery
 * that draws once a day.
 */
export const setQuantity = 120

const sequence = (issue: RoadTrendIssue) => Number(issue.SequenceNumber)
const setOf = (issue: RoadTrendIssue) => `${issue.Date} ${Math.ceil(sequence(issue) / setQuantity)}`

/**
 * The set with one more draw, or with a corrected one. Nothing when the set has to be loaded again: a single
 * missing draw would shift all derived roads.
 */
export function addIssue(issues: RoadTrendIssue[], issue: RoadTrendIssue): RoadTrendIssue[] | undefined {
  const { SerialNumber, WinningNumber } = issue
  const known = issues.find((other) => other.SerialNumber === SerialNumber)
  if (known?.WinningNumber === WinningNumber) return issues
  if (known) return issues.map((other) => (other === known ? issue : other))

  const last = issues[issues.length - 1]
  if (last && isBefore(SerialNumber, last.SerialNumber)) {
    return setOf(issue) === setOf(last) ? undefined : issues
  }
  const isDaily = last && sequence(last) === 1 && sequence(issue) === 1
  if (isDaily) return [...issues, issue].slice(-setQuantity)
  if (sequence(issue) % setQuantity === 1) return [issue]
  const follows = last && setOf(issue) === setOf(last) && sequence(issue) === sequence(last) + 1
  return follows ? [...issues, issue] : undefined
}
