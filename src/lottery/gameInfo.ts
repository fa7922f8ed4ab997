import { postJSON, type RequestOptions } from '@/core/request'
import type { GameMap } from './catalogue'
import { type GameInfoRecord, type IssueRecord, LotteryGameInfo } from './issues'

/** One drawn issue, pushed to everybody in the group of its game. */
export interface WinningNumberPush extends IssueRecord {
  LotteryID: number
  SequenceNumber?: number
  Date?: string
}

declare module '@/core/hub/adapters' {
  interface HubPushes {
    ReceiveWinningNumber: WinningNumberPush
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
export async function loadLotteryGameInfo(
  onBatch: (batch: GameInfos) => void,
  options: InfoOptions,
  request?: RequestOptions,
) {
  let missing = options.gameIds
  while (missing.length) {
    const wanted = {
      GameIdList: missing,
      State: options.state,
      LastDrawIssue: options.lastDrawIssue,
      Countdown: options.countdown,
      OldIssues: options.oldIssues,
    }
    const reply = await postJSON<GameMap<GameInfoRecord>>('/api/LotteryGame/Info', wanted, request)
    const batch: GameInfos = {}
    for (const [id, record] of Object.entries(reply)) {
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

export function setIssueWinningNumber(
  infos: GameInfos | undefined,
  gameId: number,
  serialNumber: string,
  winningNumber: string,
) {
  const info = infos?.[gameId]
  info?.setWinningNumber(serialNumber, winningNumber)
  return info
}
