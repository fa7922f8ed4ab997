import { postJSON } from '@/core/server/request'
import { askTime, serverNow } from '@/core/timing/serverClock'
import {
  type IssueState,
  isBefore,
  LotteryIssue,
  resolveIssueState,
  type ServerIssue,
  toIssues,
} from '../issues/issues'
import type { GameMap } from './catalogue'

/** One game's issues as the server sends them. */
interface GameInfoRecord {
  CategoryId?: number
  IsMaintain?: boolean
  IsOfficialOffline?: boolean
  IsMiaoMiao?: boolean
  DailyIssueCount?: number
  LastIssue?: ServerIssue | ServerIssue[] | null
  CurrentIssue?: ServerIssue | null
  RecentIssues?: ServerIssue[] | null
  OldIssues?: ServerIssue[] | null
  DateTimeNow: number
}

/** One game's issues and its countdown. */
export class LotteryGameInfo implements IssueState {
  categoryId: number
  isMaintain: boolean
  isOfficialOffline: boolean
  isMiaoMiao: boolean
  dailyIssueCount: number
  /** The last one drawn, or the last ones where the server was asked for several. */
  lastIssue: LotteryIssue | LotteryIssue[]
  currentIssue: LotteryIssue | null
  recentIssues: LotteryIssue[]
  oldIssues: LotteryIssue[]
  serverTimestamp: number
  startTimestamp = 0
  endTimestamp = 0
  waitingIssue: boolean

  constructor(record: GameInfoRecord) {
    this.categoryId = record.CategoryId ?? 0
    this.isMaintain = record.IsMaintain ?? false
    this.isOfficialOffline = record.IsOfficialOffline ?? false
    this.isMiaoMiao = record.IsMiaoMiao ?? false
    this.dailyIssueCount = record.DailyIssueCount ?? 0
    this.lastIssue = Array.isArray(record.LastIssue)
      ? toIssues(record.LastIssue)
      : new LotteryIssue(record.LastIssue)
    this.currentIssue = record.CurrentIssue ? new LotteryIssue(record.CurrentIssue) : null
    this.recentIssues = toIssues(record.RecentIssues)
    this.oldIssues = toIssues(record.OldIssues)
    this.serverTimestamp = record.DateTimeNow
    this.waitingIssue = !record.CurrentIssue
  }

  /** Milliseconds left at this moment, so that a card drawn later still starts right. */
  get countdownLength() {
    return Math.max(0, this.endTimestamp - serverNow())
  }

  get countdownTotal() {
    return Math.max(0, this.endTimestamp - this.startTimestamp)
  }

  /** Every issue of the game, oldest first. */
  get issues() {
    const current = this.currentIssue ? [this.currentIssue] : []
    return [...[...this.oldIssues].reverse(), ...current, ...this.recentIssues]
  }

  /** The newest of the last drawn issues; without a serial when there is none. */
  get lastDraw() {
    return [this.lastIssue]
      .flat()
      .reduce(
        (last, issue) => (isBefore(issue.serialNumber, last.serialNumber) ? last : issue),
        new LotteryIssue(),
      )
  }

  /** Moves the game on when an issue closes or opens. */
  handleIssueChange({ closeIssue }: { closeIssue?: string } = {}) {
    Object.assign(this, resolveIssueState({ closeIssue, issues: this.issues }))
  }

  /** Takes over a drawn number; the last issue stays when it is newer. */
  setWinningNumber(draw: LotteryIssue) {
    const { serialNumber, winningNumber, originalWinningNumber } = draw
    const issue = this.issues.find((known) => known.serialNumber === serialNumber) ?? draw
    issue.winningNumber = winningNumber
    issue.originalWinningNumber = originalWinningNumber || issue.originalWinningNumber
    if (isBefore(serialNumber, this.lastDraw.serialNumber)) return
    if (!Array.isArray(this.lastIssue)) this.lastIssue = issue
    else this.lastIssue = [issue, ...this.lastIssue.filter((last) => last.serialNumber !== serialNumber)]
  }

  /** Returns the newer of what is known and a reply that has come, with the draw that was pushed in the meantime. */
  renewedBy(reply: LotteryGameInfo): LotteryGameInfo {
    if (reply.serverTimestamp < this.serverTimestamp) return this
    const draw = this.lastDraw
    const { serialNumber } = draw
    const knowsDraw = [...reply.issues, reply.lastDraw].some(
      (issue) => issue.winningNumber && !isBefore(issue.serialNumber, serialNumber),
    )
    if (serialNumber && !knowsDraw) {
      reply.setWinningNumber(draw)
      reply.handleIssueChange({ closeIssue: serialNumber })
    }
    return reply
  }
}

/** One drawn issue, pushed to everybody in the group of its game. */
export interface WinningNumberPush extends ServerIssue {
  LotteryID: number
  SequenceNumber?: number
  Date?: string
}

declare module '@/core/hub/adapters' {
  interface HubPushes {
    ReceiveWinningNumber: WinningNumberPush
  }
  interface HubCalls {
    /** Enters the group of one game and leaves that of another; 0 for none. */
    Join(enter: number, leave: number): unknown
    MultiJoin(enter: number[] | null, leave: number[] | null): unknown
  }
}

interface InfoOptions {
  gameIds: number[]
  state?: boolean
  lastDrawIssue?: boolean
  /** Works out the current issue and its countdown. */
  countdown?: boolean
  oldIssues?: number
}

export type GameInfos = GameMap<LotteryGameInfo>

/** Loads the issues of many games; the server answers as many at a time as it likes. */
export async function loadLotteryGameInfo(onBatch: (batch: GameInfos) => void, options: InfoOptions) {
  let missing = options.gameIds
  while (missing.length) {
    let wanted = missing
    const ask = () =>
      postJSON<GameMap<GameInfoRecord | null>>('/api/LotteryGame/Info', {
        GameIdList: wanted,
        State: options.state,
        LastDrawIssue: options.lastDrawIssue,
        Countdown: options.countdown,
        OldIssues: options.oldIssues,
      })
    const reply = await askTime(ask, (games) => Object.values(games).find((game) => game)?.DateTimeNow)
    // if the time has to be asked for again, one game is enough, and tells it sooner
    wanted = missing.filter((id) => reply[id]).slice(0, 1)
    const batch: GameInfos = {}
    for (const [id, record] of Object.entries(reply)) {
      if (!record) continue
      const info = new LotteryGameInfo(record)
      if (options.countdown) info.handleIssueChange()
      batch[id] = info
    }
    onBatch(batch)
    const left = missing.filter((id) => !(id in reply))
    if (left.length === missing.length) return
    missing = left
  }
}

/** Moves a game on past an issue that has closed. */
export function refreshGameIssue(infos: GameInfos | undefined, gameId: number, closeIssue?: string) {
  const info = infos?.[gameId]
  info?.handleIssueChange({ closeIssue })
  return info
}

/** Gives a game's issue its drawn number; nothing when the game is not known yet. */
export function setIssueWinningNumber(
  infos: GameInfos | undefined,
  gameId: number,
  serialNumber: string,
  winningNumber: string,
  originalWinningNumber?: string,
) {
  const info = infos?.[gameId]
  info?.setWinningNumber(
    new LotteryIssue({
      SerialNumber: serialNumber,
      WinningNumber: winningNumber,
      OriginalWinningNumber: originalWinningNumber,
    }),
  )
  return info
}
