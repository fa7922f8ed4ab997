import { doubtTime, serverNow } from '@/core/timing/serverClock'

/** A draw issue as the server sends it; its times are in milliseconds of the server's clock. */
export interface ServerIssue {
  SerialNumber: string
  WinningNumber?: string | null
  OriginalWinningNumber?: string | null
  StartTimeStamp?: number
  CloseTimeStamp?: number
}

export class LotteryIssue {
  serialNumber: string
  /** The drawn numbers joined by commas; empty until drawn. */
  winningNumber: string
  originalWinningNumber: string
  startTimeStamp: number
  closeTimeStamp: number

  constructor(record?: ServerIssue | null) {
    this.serialNumber = record?.SerialNumber ?? ''
    this.winningNumber = record?.WinningNumber ?? ''
    this.originalWinningNumber = record?.OriginalWinningNumber ?? ''
    this.startTimeStamp = record?.StartTimeStamp ?? 0
    this.closeTimeStamp = record?.CloseTimeStamp ?? 0
  }
}

export const toIssues = (records?: ServerIssue[] | null) =>
  (records ?? []).map((record) => new LotteryIssue(record))

/** A game with fewer coming issues than this needs new ones. */
export const FEW_ISSUES = 3

/** Compares issues by their serials; false if one has no leading digits. */
export function isBefore(serial: string, other: string) {
  return parseInt(serial, 10) < parseInt(other, 10)
}

export interface IssueSetting {
  OldIssueLength?: number
}

export interface IssueState {
  /** No issue is open: the next one is still to come, or there is none. */
  waitingIssue: boolean
  /** The span of the countdown, on the server's clock; 0 when there is nothing to count down to. */
  startTimestamp: number
  endTimestamp: number
  currentIssue: LotteryIssue | null
  recentIssues: LotteryIssue[]
  oldIssues: LotteryIssue[]
}

interface IssueInput {
  /** The serial of an issue that is closed whatever its time says. */
  closeIssue?: string
  /** Oldest first. */
  issues: (LotteryIssue | null | undefined)[]
  issueSetting?: IssueSetting
}

const OLD_ISSUE_LENGTH = 20

/** Finds the issue that is open for bets, or the one to wait for, by the server's clock. */
export function resolveIssueState(input: IssueInput): IssueState {
  const { closeIssue = '', issueSetting } = input
  const now = serverNow()
  const issues = input.issues.filter((issue): issue is LotteryIssue => !!issue)

  const isClosed = ({ serialNumber, winningNumber, closeTimeStamp }: LotteryIssue) =>
    winningNumber ||
    serialNumber === closeIssue ||
    isBefore(serialNumber, closeIssue) ||
    closeTimeStamp <= now
  // an issue is drawn only once it has closed
  if (issues.some((issue) => issue.serialNumber === closeIssue && issue.closeTimeStamp > now)) doubtTime()
  const next = issues.findIndex((issue) => !isClosed(issue))
  const issue = issues[next]
  if (!issue) {
    return {
      waitingIssue: true,
      startTimestamp: 0,
      endTimestamp: 0,
      currentIssue: null,
      recentIssues: [],
      oldIssues: issues.reverse(),
    }
  }

  const isOpen = issue.startTimeStamp <= now
  return {
    waitingIssue: !isOpen,
    startTimestamp: issue.startTimeStamp,
    endTimestamp: isOpen ? issue.closeTimeStamp : issue.startTimeStamp,
    currentIssue: isOpen ? issue : null,
    recentIssues: issues.slice(isOpen ? next + 1 : next),
    oldIssues: issues
      .slice(0, next)
      .reverse()
      .slice(0, issueSetting?.OldIssueLength || OLD_ISSUE_LENGTH),
  }
}
