import { hubManager } from '@/core/hub'
import { store } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { type Arrivals, findArrived, type SentMessage } from './findArrived'

/** Milliseconds that the server may need to process a message. */
const SETTLED = 2000
/** Milliseconds after which most reconnects are done. */
const SHORT = 3000

/** The connection was lost before the reply, so the message may or may not have arrived. */
export class LostAnswer extends Error {
  /** `arrived` resolves once the server has been asked, or is empty if an earlier attempt is still being checked. */
  constructor(readonly arrived: Promise<Arrivals>) {
    super('no answer to a message')
  }

  /** Waits for the outcome for a short time only, and resolves to undefined if it stays unknown. */
  soon() {
    return Promise.race([this.arrived, wait(SHORT) as Promise<undefined>])
  }
}

/** The time of the newest message in the rooms. It is by the server's clock, as the phone's may be wrong. */
const timeOfNewest = (roomIds: readonly string[]) =>
  Math.max(0, ...roomIds.map((id) => store.state.chat?.rooms.get(id)?.lastMessage?.timestamp.getTime() ?? 0))

/** Messages whose outcome is unknown, one key for each room. */
const unsettled = new Set<string>()

/**
 * Sends a message to rooms by `call`. If the connection is lost before the reply, the message may have arrived, and
 * reporting a failure would make people send it twice. `deliver` then throws a `LostAnswer`, and refuses to send the
 * same message to these rooms again until the outcome is known.
 */
export async function deliver<Reply>(
  roomIds: readonly string[],
  message: SentMessage,
  call: () => Promise<Reply>,
) {
  const keys = roomIds.map((id) => JSON.stringify([id, message.Type, message.Content]))
  if (keys.some((key) => unsettled.has(key))) throw new LostAnswer(Promise.resolve(new Map()))
  for (const key of keys) unsettled.add(key)
  const settle = () => {
    for (const key of keys) unsettled.delete(key)
  }
  const since = timeOfNewest(roomIds)
  const wasConnected = hubManager.isConnected

  async function findOut() {
    await wait(SETTLED)
    const arrived = await findArrived(roomIds, message, since)
    settle()
    return arrived
  }

  try {
    const reply = await call()
    settle()
    return reply
  } catch (error) {
    // without a connection nothing was sent
    if (!wasConnected) {
      settle()
      throw error
    }
    console.error(error)
    throw new LostAnswer(findOut())
  }
}
