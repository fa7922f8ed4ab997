import { markRaw, shallowReactive } from 'vue'
import type { LottoCategory } from '@/core/constants'
import { postForm } from '@/core/server/request'
import { askTime } from '@/core/timing/serverClock'
import { LotteryGameInfo } from '@/lottery/games/lotteryGameInfo'
import type { ServerIssue } from '@/lottery/issues/issues'
import { comboBetAwardTable, comboBetPlayTable } from './comboBetTables'

interface RunRecord {
  LottoCategoryId: LottoCategory
  LotteryGameId: number
  BetTypeCode: number
  /** Keys of the tables of plays and awards. */
  BetTypeLocaleKey: string
  AwardLocaleKey: string
  BetTypeName: string
  Count: number
}

interface ComboBetGameRecord {
  Issue?: ServerIssue | null
  Items?: RunRecord[] | null
  DisableBetTypeCodes?: number[] | null
}

interface ComboBetReply {
  ComboBetGameItems?: Record<string, ComboBetGameRecord | null> | null
  DateTimeNow: number
}

/** What a draw has changed for one game. */
export interface ComboBetPush {
  LotteryID: number
  ComboBetGameItem: ComboBetGameRecord
  DateTimeNow: number
}

declare module '@/core/hub/adapters' {
  interface HubPushes {
    updateComboBetGameItem: ComboBetPush
  }
  interface HubCalls {
    /** Enters the group of the long runs, or leaves it. */
    JoinComboBet(enter: boolean): unknown
  }
}

/** An outcome to bet on: the one that keeps coming up, or its opposite. */
export interface ComboBetNumber {
  /** The number text of the bet. */
  value: string
  text: string
  selected: boolean
  /** Orders the picks by time. */
  selectedOrder: number
}

/** A run: one outcome of a play that a game has drawn `count` times in a row. */
export interface ComboBetItem {
  /** Identifies the run as long as it goes on. */
  key: string
  lottoCategoryId: LottoCategory
  lotteryGameId: number
  betTypeCode: number
  betTypeName: string
  betTypeText: string
  awardName: string
  count: number
  numbers: ComboBetNumber[]
}

export interface ComboBetGameEntry {
  disableBetTypeCodes: number[]
  issueInfo: LotteryGameInfo
  items: ComboBetItem[]
}

export type ComboBetGames = Record<string, ComboBetGameEntry>

/** The runs that can be bet on. Only their picks change, so Vue watches nothing else in these long lists. */
export function buildComboBetItems(records?: RunRecord[] | null, disabledCodes: number[] = []) {
  return (records ?? []).flatMap((record) => {
    const play = comboBetPlayTable.get(record.BetTypeLocaleKey)
    const award = comboBetAwardTable.get(record.AwardLocaleKey)
    if (!play || !award || disabledCodes.includes(record.BetTypeCode)) return []
    const numbers = award.outcomes.map(({ value, text }) =>
      shallowReactive({ value: play.format(value), text, selected: false, selectedOrder: 0 }),
    )
    const item: ComboBetItem = {
      key: [record.LotteryGameId, record.BetTypeCode, numbers[0]?.value, award.name].join(' '),
      lottoCategoryId: record.LottoCategoryId,
      lotteryGameId: record.LotteryGameId,
      betTypeCode: record.BetTypeCode,
      betTypeName: record.BetTypeName,
      betTypeText: play.name,
      awardName: award.name,
      count: record.Count,
      numbers,
    }
    return markRaw(item)
  })
}

/** A game as it stands now; without a current issue when that has closed or not opened yet. */
export function gameEntry(record: ComboBetGameRecord, DateTimeNow: number): ComboBetGameEntry {
  const { Issue, Items, DisableBetTypeCodes } = record
  const disableBetTypeCodes = DisableBetTypeCodes ?? []
  const issueInfo = new LotteryGameInfo({ CurrentIssue: Issue, DateTimeNow })
  issueInfo.handleIssueChange()
  return {
    disableBetTypeCodes,
    issueInfo,
    items: buildComboBetItems(Items, disableBetTypeCodes),
  }
}

/** The parts of a game that can change, as one text to compare. */
const stateOf = ({ issueInfo, items, disableBetTypeCodes }: ComboBetGameEntry) =>
  JSON.stringify([
    issueInfo.issues[0]?.serialNumber,
    disableBetTypeCodes,
    items.map(({ key, count }) => [key, count]),
  ])

/** Whether an entry changes what is known of a game. Older ones may arrive late. */
export function isNews(entry: ComboBetGameEntry, known?: ComboBetGameEntry) {
  if (!known) return true
  const isOlder = entry.issueInfo.serverTimestamp < known.issueInfo.serverTimestamp
  return !isOlder && stateOf(entry) !== stateOf(known)
}

/** The runs of all games. */
export async function loadComboBet(): Promise<ComboBetGames> {
  const reply = await askTime(
    () => postForm<ComboBetReply>('/api/ComboBet/Get'),
    ({ DateTimeNow }) => DateTimeNow,
  )
  const games = Object.entries(reply.ComboBetGameItems ?? {}).flatMap(([id, record]) =>
    record ? [[id, gameEntry(record, reply.DateTimeNow)]] : [],
  )
  return Object.fromEntries(games)
}
