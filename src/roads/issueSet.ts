import { isBefore } from '@/lottery/issues/issues'

/** A draw as the roads read it, loaded or pushed. */
export interface RoadTrendIssue {
  SerialNumber: string
  WinningNumber: string
  SequenceNumber?: number | string
  Date?: string
}

/** The roads show the draws of a day in sets of this size, or the newest draws of a lottery that draws once a day. */
export const setQuantity = 120

const sequence = (issue: RoadTrendIssue) => Number(issue.SequenceNumber)
const setOf = (issue: RoadTrendIssue) => `${issue.Date} ${Math.ceil(sequence(issue) / setQuantity)}`

/**
 * Adds a draw to the set, or corrects one. Returns nothing if the set has to be loaded again, as a single missing draw
 * would shift all derived roads.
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
