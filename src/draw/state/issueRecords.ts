import { DateHelper } from '@/core/values/dates'
import type { DrawnIssue } from '@/lottery/draws/families'
import type { IssueFigures } from '@/plays/model/hotMiss'

/**
 * The misses after one issue, by kind of outcome: above 0 the issues since the outcome last came; 0 when it came
 * in this one, -1 when it came twice in it, and so on.
 */
export type MissJson = IssueFigures

/** A drawn issue as the server sends it. */
export interface DrawRecord {
  SerialNumber?: string
  DrawTime?: string
  /** The drawn numbers joined by commas; null until drawn. */
  WinningNumber: string | null
  /** Null while the server has not counted the issue. */
  MissJson: string | null
}

/** An issue as the screens read it. */
export interface IssueRecord extends DrawnIssue {
  MissJson?: MissJson
  /** What it was read from. */
  source: DrawRecord
}

/** Nothing for misses that can't be counted: one broken record must not take the others off the screen. */
function readMisses(text: string): MissJson | undefined {
  try {
    const misses: unknown = JSON.parse(text)
    const lists = Object.values(misses as object)
    return lists.every(Array.isArray) ? (misses as MissJson) : undefined
  } catch {
    return undefined
  }
}

function readRecord(source: DrawRecord): IssueRecord {
  const { SerialNumber = '', DrawTime = '', WinningNumber, MissJson } = source
  return {
    SerialNumber,
    DrawTime: DrawTime && DateHelper.formatTime(DrawTime),
    WinningNumber: WinningNumber ? WinningNumber.split(',') : '',
    IsNotOpen: !WinningNumber,
    MissJson: WinningNumber && MissJson ? readMisses(MissJson) : undefined,
    source,
  }
}

function isSame(one: DrawRecord, other: DrawRecord) {
  return (
    one.WinningNumber === other.WinningNumber &&
    one.MissJson === other.MissJson &&
    one.DrawTime === other.DrawTime
  )
}

/** Reads the server's records, oldest first. One that has not changed stays the same object, and so does its row. */
export function readRecords(records: readonly DrawRecord[], known: readonly IssueRecord[] = []) {
  const bySerial = new Map(known.map((record) => [record.SerialNumber, record]))
  return records.map((source) => {
    const before = bySerial.get(source.SerialNumber ?? '')
    return before && isSame(before.source, source) ? before : readRecord(source)
  })
}
