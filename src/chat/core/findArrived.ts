import dayjs from 'dayjs'
import { hubManager } from '@/core/hub'
import { store } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { ChatConstants } from './constants'
import type { HubMessage } from './payloads'

/** Milliseconds before the server is asked again. They double each time. */
const RETRY = 2000

export interface SentMessage {
  /** One of `messageType`. */
  Type: number
  Content: string
}

/** Whether each room has received a message; undefined or missing where nobody knows. */
export type Arrivals = ReadonlyMap<string, boolean | undefined>

/** Resolves to undefined if the server refuses to show the history, as some do to visitors. */
async function historyOf(RoomId: string) {
  const { code } = ChatConstants
  const { Code, Messages } = await hubManager.chatServer.getHistoryMessage({ RoomId })
  if (Code === code.SYSTEM_FAILED) throw new Error('the server does not tell what was said')
  return Code === code.SUCCESS ? (Messages ?? []) : undefined
}

/** The last message of each room, in a list that is empty if there is none. */
async function lastMessages() {
  const { Rooms } = await hubManager.chatServer.getInitialData()
  return new Map(Rooms.map(({ RoomId, LastMessage }) => [RoomId, LastMessage ? [LastMessage] : []]))
}

/** Asks the server which rooms have received a message of the player since a time. Retries until it gets an answer. */
export async function findArrived(
  roomIds: readonly string[],
  { Type, Content }: SentMessage,
  since = 0,
): Promise<Arrivals> {
  const userId = store.state.chat?.userId
  const isNew = ({ Timestamp }: HubMessage) => dayjs(Timestamp).valueOf() > since
  const isIt = (message: HubMessage) =>
    message.UserId === userId && message.Type === Type && message.Content === Content && isNew(message)

  async function hasArrived(roomId: string, last?: readonly HubMessage[]) {
    if (last?.some(isIt)) return true
    if (last && !last.some(isNew)) return false
    // somebody else may have written after it
    return (await historyOf(roomId))?.some(isIt)
  }

  async function look() {
    // for many rooms, their last messages answer most of it in a single request
    const last = roomIds.length > 1 ? await lastMessages() : undefined
    const arrived = new Map<string, boolean | undefined>()
    for (const id of roomIds) arrived.set(id, await hasArrived(id, last?.get(id)))
    return arrived
  }

  for (let pause = RETRY; ; pause *= 2) {
    await new Promise<void>((isUp) => hubManager.addWorkOnConnected(isUp))
    try {
      return await look()
    } catch (error) {
      console.error(error)
      await wait(pause)
    }
  }
}
