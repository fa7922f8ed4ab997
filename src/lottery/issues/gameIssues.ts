import { holdsNothing } from '@/core/server/holdsNothing'
import { postJSON } from '@/core/server/request'
import { askTime } from '@/core/timing/serverClock'
import { type IssueSetting, LotteryIssue, resolveIssueState, type ServerIssue, toIssues } from './issues'

/** The issues of one game as the server sends them. */
export interface BetIssueInfo {
  /** Newest first. */
  OldIssues?: ServerIssue[] | null
  CurrentIssue?: ServerIssue | null
  /** The coming ones, oldest first. */
  RecentIssues?: ServerIssue[] | null
  /** Serials, or first and last serial of a range joined by a hyphen. */
  ScheduleIssues?: string[] | null
  DateTimeNow: number
}

export function loadIssueInfo(gameId: number, setting: IssueSetting = {}) {
  const limits = { timeout: 20_000 }
  return askTime(
    () => postJSON<BetIssueInfo>(`/api/Bet/IssueInfo/${gameId}`, setting, limits),
    (info) => info?.DateTimeNow,
  )
}

/** The issues of the open game, as the store holds them for the bet page and for the draw history. */
export const noIssues = () => ({
  /** The game that they belong to, which `gameId` of the store may already have left. */
  issuesOf: 0,
  oldIssues: [] as LotteryIssue[],
  currentIssue: null as LotteryIssue | null,
  recentIssues: [] as LotteryIssue[],
  scheduleIssues: [] as string[],
  countdown: { endTimestamp: 0, waitingIssue: false },
  issueSetting: { OldIssueLength: 20 } as IssueSetting,
})

type GameIssues = ReturnType<typeof noIssues>
const allOf = ({ oldIssues, currentIssue, recentIssues }: GameIssues) =>
  [...oldIssues, currentIssue, ...recentIssues].filter((issue) => !!issue)

/** Takes over a reply. It may be older than a draw that was pushed meanwhile, so it takes no known number away. */
export function takeIssueInfo(state: GameIssues & { gameId: number }, info: BetIssueInfo) {
  const known = state.issuesOf === state.gameId ? allOf(state) : []
  if (known.length && holdsNothing(info)) return
  state.issuesOf = state.gameId
  state.oldIssues = toIssues(info.OldIssues)
  state.currentIssue = info.CurrentIssue ? new LotteryIssue(info.CurrentIssue) : null
  state.recentIssues = toIssues(info.RecentIssues)
  state.scheduleIssues = info.ScheduleIssues ?? []
  for (const { serialNumber, winningNumber } of allOf(state)) {
    const before = known.find((issue) => issue.serialNumber === serialNumber)
    if (!winningNumber && before?.winningNumber) takeDraw(state, before)
  }
}

/** Moves the game on to the issue that is open now; `closeIssue` is over whatever its time says. */
export function updateIssueInterval(state: GameIssues, closeIssue?: string) {
  const { countdown, issueSetting } = state
  const issues = [...[...state.oldIssues].reverse(), state.currentIssue, ...state.recentIssues]
  const resolved = resolveIssueState({ closeIssue, issues, issueSetting })
  state.oldIssues = resolved.oldIssues
  state.currentIssue = resolved.currentIssue
  state.recentIssues = resolved.recentIssues
  countdown.waitingIssue = resolved.waitingIssue
  countdown.endTimestamp = resolved.endTimestamp
}

/** Gives a known issue its drawn number. */
export function takeDraw(state: GameIssues, draw: LotteryIssue) {
  const known = allOf(state).find(({ serialNumber }) => serialNumber === draw.serialNumber)
  if (!known) return
  known.winningNumber = draw.winningNumber
  known.originalWinningNumber = draw.originalWinningNumber
  // a push may come without its times
  known.startTimeStamp = draw.startTimeStamp || known.startTimeStamp
  known.closeTimeStamp = draw.closeTimeStamp || known.closeTimeStamp
}
