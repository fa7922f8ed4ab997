import { decompress } from 'lzma'
import { toMilli } from '@/core/values/money'
import { crc16 } from '@/plays/model/crc16'
import type { BetTypeInfos } from '@/plays/model/types'
import type { Lottery } from '../lotteries'
import { Refusal } from '../refusal'
import { readSelection } from './playSets'

/** The body of every request that places bets. */
export interface Order {
  LotteryGameID: number
  SerialNumber?: string
  Guid: string
  BetGuid?: string | null
  Bets: OrderLine[]
  /** The bet that is followed. */
  LionKingBetID?: number
  StopIfWin?: boolean
  Schedules?: { SerialNumber: string; Multiple: number }[]
}

export interface OrderLine {
  BetTypeCode: number
  Number: string
  IsCompressed?: boolean
  CompressedNumberCrc?: string | null
  Position?: string
  Unit: number
  Multiple: number
  ReturnRate?: number
}

/** A line of an order that can be bet. */
export interface Line {
  code: number
  /** The play's name. */
  name: string
  number: string
  position: string
  count: number
  /** In yuan. */
  unit: number
  multiple: number
  returnRate: number
}

const UNITS = [2, 1, 0.2, 0.1, 0.02, 0.01, 0.002, 0.001]
const HIGHEST_MULTIPLE = 999_999_999

export const isMultiple = (value: unknown) =>
  Number.isInteger(value) && Number(value) >= 1 && Number(value) <= HIGHEST_MULTIPLE

/** In thousandths of a yuan. */
export const costOf = ({ unit, multiple, count }: Line) => toMilli(unit) * multiple * count

/** Checks a line and counts its bets again, as the client's count must not decide what a player pays. */
export function readLine({ category }: Lottery, infos: BetTypeInfos, line: OrderLine): Line {
  const { BetTypeCode: code, Position: position = '', Unit: unit, Multiple: multiple } = line
  const info = infos[code]
  if (!info?.State) throw new Refusal(`${info?.Name ?? '玩法'}暂停投注`)
  if (!UNITS.includes(unit) || !isMultiple(multiple)) throw new Refusal('投注金额错误')
  const number = line.IsCompressed ? decompressed(line) : line.Number
  const count = readSelection(category, { code, number, position }, info)?.count
  if (!count) throw new Refusal(`${info.Name}投注号码错误`)
  return { code, name: info.Name, number, position, count, unit, multiple, returnRate: line.ReturnRate ?? 0 }
}

function decompressed({ Number: compressed, CompressedNumberCrc }: OrderLine) {
  const text = readCompressed(compressed)
  if (typeof text !== 'string' || crc16(text).toString(16) !== CompressedNumberCrc) {
    throw new Refusal('投注号码传输错误')
  }
  return text
}

function readCompressed(text: string) {
  try {
    return decompress(Buffer.from(text, 'base64'))
  } catch {
    return undefined
  }
}
