import dayjs from 'dayjs'
import { hubManager } from '@/core/hub'
import { store } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { ChatConstants } from './constants'
import type { HubMessage } from './payloads'

/** Milliseconds after which the server is done with what has reached it. */
const SETTLED = 2000
/** Milliseconds after which most breaks of the line are over. */
const SHORT = 3000

interface Message {
  /** One of `messageType`. */
  Type: number
  Content: string
}

/** Whether rooms have got a message; those whose history the server refuses to show are left out. */
type Arrivals = ReadonlyMap<string, boolean>

/** No answer has come to a message: nobody knows whether it has arrived. */
export class LostAnswer extends Error {
  /** `arrived` will tell what became of it; not given while the answer may still come. */
  constructor(readonly arrived?: Promise<Arrivals>) {
    super('no answer to a message')
  }

  /** What is known after a short break: nothing while the outcome stays unknown. */
  soon() {
    return Promise.race([this.arrived, wait(SHORT)])
  }
}

/** Nothing when the server refuses to show it, as some do to visitors. */
async function historyOf(RoomId: string) {
  const { code } = ChatConstants
  const { Code, Messages } = await hubManager.chatServer.getHistoryMessage({ RoomId })
  if (Code === code.SYSTEM_FAILED) throw new Error('the server does not tell what was said')
  return Code === code.SUCCESS ? (Messages ?? []) : undefined
}

/** Asks the server, as soon as it can be asked, which rooms have got a message of the player after that time. */
export async function findArrived(roomIds: readonly string[], { Type, Content }: Message, since = 0) {
  const userId = store.state.chat?.userId
  const isNew = ({ Timestamp }: HubMessage) => dayjs(Timestamp).valueOf() > since
  const isIt = (message: HubMessage) =>
    message.UserId === userId && message.Type === Type && message.Content === Content && isNew(message)

  async function look() {
    // of many rooms the last messages tell nearly all at once
    const { Rooms } = roomIds.length > 1 ? await hubManager.chatServer.getInitialData() : { Rooms: [] }
    const last = new Map(Rooms.map(({ RoomId, LastMessage }) => [RoomId, LastMessage ? [LastMessage] : []]))
    const arrived = new Map<string, boolean>()
    for (const id of roomIds) {
      const newest = last.get(id)
      // a later message of somebody else hides it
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

/** When somebody has last written into one of the rooms, by the server's clock: the phone's may be wrong. */
const timeOfNewest = (roomIds: readonly string[]) =>
  Math.max(0, ...roomIds.map((id) => store.state.chat?.rooms.get(id)?.lastMessage?.timestamp.getTime() ?? 0))

/** The messages whose outcome isn't known yet, by room. */
const open = new Set<string>()

/**
 * The road of every message: `call` sends it to the rooms. When the line breaks before the answer, the message may have
 * arrived, and "failed" would make people send it twice: a `LostAnswer` says so, and the same message goes into none of
 * the rooms again before that is known.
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
    // nothing has left the phone
    close()
    throw error
  }
}
