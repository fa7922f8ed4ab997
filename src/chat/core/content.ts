import { apiUrl } from '@/core/server/line'
import { ChatConfig } from './ChatConfig'
import { ChatConstants } from './constants'
import { linkify, type TextPart } from './links'
import type { RoomMessage } from './records'

/** A bet from somebody's cart. Its names and figures come from the sender and may be wrong. */
export interface ForwardBetContent {
  gameName: string
  lotteryGameID: number
  userName?: string
  betTypeName: string
  betTypeCode: number
  multiple: number
  count: number
  /** Long numbers are stored on the server under `cacheKey` instead. */
  betNumber?: string
  position?: string
  returnRate?: number
  cacheKey?: string
}

/** A plan of the plan room. */
export interface ForwardPlanContent extends ForwardBetContent {
  planID: number
  planName: string
  /** Newest first; each run as "start-end-issues-last-state". */
  history: string[]
}

/** A bet or plan that players can follow from the chat. */
export type SharedContent = ForwardBetContent | ForwardPlanContent

export interface RedPackActivityContent {
  /** In the form that the server returned. */
  activityID: number | string
  title: string
}

export type Content =
  | { kind: 'text'; parts: TextPart[] }
  | { kind: 'image'; url: string; preview: string }
  | { kind: 'emotion'; n: number }
  | { kind: 'bet'; bet: ForwardBetContent }
  | { kind: 'plan'; plan: ForwardPlanContent }
  | { kind: 'redPacket'; packet: RedPackActivityContent }
  | { kind: 'unreadable' }

function text(value: unknown) {
  if (typeof value !== 'string') throw new TypeError('no text')
  return value
}

/** Other clients write some numbers as texts. */
function number(value: unknown) {
  const number = typeof value === 'string' && value ? Number(value) : value
  if (!Number.isFinite(number)) throw new TypeError('no number')
  return number as number
}

function whole(value: unknown) {
  const count = number(value)
  if (!Number.isSafeInteger(count) || count < 0) throw new TypeError('no whole number')
  return count
}

const ifGiven = <T>(value: unknown, read: (value: unknown) => T) => (value == null ? undefined : read(value))

function readBet(given: Record<string, unknown>): ForwardBetContent {
  return {
    gameName: text(given.gameName),
    lotteryGameID: whole(given.lotteryGameID),
    userName: ifGiven(given.userName, text),
    betTypeName: text(given.betTypeName),
    betTypeCode: whole(given.betTypeCode),
    multiple: whole(given.multiple),
    count: whole(given.count),
    betNumber: ifGiven(given.betNumber, text),
    position: ifGiven(given.position, text),
    returnRate: ifGiven(given.returnRate, number),
    cacheKey: ifGiven(given.cacheKey, text),
  }
}

function readPlan(given: Record<string, unknown>): ForwardPlanContent {
  return {
    ...readBet(given),
    planID: whole(given.planID),
    planName: text(given.planName),
    history: Array.from(given.history as unknown[], text),
  }
}

function readRedPacket({ activityID, title }: Record<string, unknown>): RedPackActivityContent {
  return { activityID: typeof activityID === 'number' ? activityID : text(activityID), title: text(title) }
}

/** The preview of a picture has a "d" before the file extension. */
function getPreviewImageUrl(path: string) {
  const point = path.lastIndexOf('.')
  return point < 0 ? `${path}d` : `${path.slice(0, point)}d${path.slice(point)}`
}

/** Rejects pictures from other servers, which would learn the player's address. */
function readImage(path: string) {
  const line = new URL(apiUrl('/'), window.location.href)
  const { origin, pathname, search } = new URL(path, line)
  if (origin !== line.origin) throw new TypeError('a picture from elsewhere')
  return { url: origin + pathname + search, preview: origin + getPreviewImageUrl(pathname) + search }
}

function readEmotion(name: string) {
  const { EMOTION_NAME_PREFIX, EMOTIONS } = ChatConfig
  const n = name.startsWith(EMOTION_NAME_PREFIX) ? whole(name.slice(EMOTION_NAME_PREFIX.length)) : 0
  if (n < 1 || n > EMOTIONS) throw new TypeError('no emotion')
  return n
}

function read(type: number, content: string): Content {
  const { messageType } = ChatConstants
  switch (type) {
    case messageType.IMAGE:
      return { kind: 'image', ...readImage(content) }
    case messageType.EMOTION:
      return { kind: 'emotion', n: readEmotion(content) }
    case messageType.BET:
      return { kind: 'bet', bet: readBet(JSON.parse(content)) }
    case messageType.BET_PLAN:
      return { kind: 'plan', plan: readPlan(JSON.parse(content)) }
    case messageType.RED_PACK_ACTIVITY:
      return { kind: 'redPacket', packet: readRedPacket(JSON.parse(content)) }
    default:
      return { kind: 'text', parts: linkify(text(content)) }
  }
}

/** Validates everything that other people send. Invalid messages become "unreadable". */
export function readContent({ type, content }: Pick<RoomMessage, 'type' | 'content'>): Content {
  try {
    return read(type, content)
  } catch {
    return { kind: 'unreadable' }
  }
}
