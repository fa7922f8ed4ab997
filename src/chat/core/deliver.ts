import dayjs from 'dayjs'
import { hubManager } from '@/core/hub'
import { store } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { ChatConstants } from './constants'
import type { HubMessage } from './payloads'

/** Milliseconds that the server may need to process a message. */
const SETTLED = 2000
/** Milliseconds after which most reconnects are done. */
const SHORT = 3000

interface Message {
  /** One of `messageType`. */
  Type: number
  Content: string
}

/** Whether each room has received a message. Rooms whose history the server refuses to show are missing. */
type Arrivals = ReadonlyMap<string, boolean>

/** The connection was lost before the reply, so the message may or may not have arrived. */
export class LostAnswer extends Error {
  /** `arrived` resolves once the server has been asked. It is missing if an earlier attempt is still being checked. */
  constructor(readonly arrived?: Promise<Arrivals>) {
    super('no answer to a message')
  }

  /** Waits for the outcome for a short time only, and resolves to undefined if it stays unknown. */
  soon() {
    return Promise.race([this.arrived, wait(SHORT) as Promise<undefined>])
  }
}

/** Resolves to undefined if the server refuses to show the history, as some do to visitors. */
async function historyOf(RoomId: string) {
  const { code } = ChatConstants
  const { Code, Messages } = await hubManager.chatServer.getHistoryMessage({ RoomId })
  if (Code === code.SYSTEM_FAILED) throw new Error('the server does not tell what was said')
  return Code === code.SUCCESS ? (Messages ?? []) : undefined
}

/** Asks the server which rooms have received a message of the player since a time. Retries until it gets an answer. */
export async function findArrived(roomIds: readonly string[], { Type, Content }: Message, since = 0) {
  const userId = store.state.chat?.userId
  const isNew = ({ Timestamp }: HubMessage) => dayjs(Timestamp).valueOf() > since
  const isIt = (message: HubMessage) =>
    message.UserId === userId && message.Type === Type && message.Content === Content && isNew(message)

  async function look() {
    // for many rooms, their last messages answer most of it in a single request
    const { Rooms } = roomIds.length > 1 ? await hubManager.chatServer.getInitialData() : { Rooms: [] }
    const last = new Map(Rooms.map(({ RoomId, LastMessage }) => [RoomId, LastMessage ? [LastMessage] : []]))
    const arrived = new Map<string, boolean>()
    for (const id of roomIds) {
      const newest = last.get(id)
      // somebody else may have written after it
      const isHidden = !newest || (newest.some(isNew) && !newest.some(isIt))
      const said = isHidden ? await historyOf(id) : newest
      if (said) arrived.set(id, said.some(isIt))
    }
    return arrived
  }

  for (let pause = SETTLED; ; pause *= 2) {
    await new Promise<void>((isUp) => hubManager.addWorkOnConnected(isUp))
    try {
      return await look()
    } catch (error) {
      console.error(error)
      await wait(pause)
    }
  }
}

/** The time of the newest message in the rooms. It is by the server's clock, as the phone's may be wrong. */
const timeOfNewest = (roomIds: readonly string[]) =>
  Math.max(0, ...roomIds.map((id) => store.state.chat?.rooms.get(id)?.lastMessage?.timestamp.getTime() ?? 0))

/** Messages whose outcome is unknown, one key for each room. */
const open = new Set<string>()

/**
 * Sends a message to rooms by `call`. If the connection is lost before the reply, the message may have arrived, and
 * reporting a failure would make people send it twice. `deliver` then throws a `LostAnswer`, and refuses to send the
 * same message to these rooms again until the outcome is known.
 */
export async function deliver<Reply>(
  roomIds: readonly string[],
  message: Message,
  call: () => Promise<Reply>,
) {
  const keys = roomIds.map((id) => JSON.stringify([id, message.Type, message.Content]))
  if (keys.some((key) => open.has(key))) throw new LostAnswer()
  for (const key of keys) open.add(key)
  const close = () => {
    for (const key of keys) open.delete(key)
  }
  const since = timeOfNewest(roomIds)
  const wasUp = hubManager.isConnected

  async function findOut() {
    await wait(SETTLED)
    const arrived = await findArrived(roomIds, message, since)
    close()
    return arrived
  }

  try {
    const reply = await call()
    close()
    return reply
  } catch (error) {
    if (wasUp) {
      console.error(error)
      throw new LostAnswer(findOut())
    }
    // there was no connection, so nothing was sent
    close()
    throw error
  }
}
