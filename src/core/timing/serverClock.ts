import { throttle } from './throttle'

/** In milliseconds. Both clocks of a phone run alike, unless its time is set or it sleeps. */
const TOLERANCE = 2000
const RETRY = 5000

/**
 * By how much the phone's time is ahead of `performance.now()`. That goes on evenly when the time is set, but many
 * phones stop it while they sleep.
 */
const phoneLead = () => Date.now() - performance.now()

/** The lead at which the server was last asked for its time. */
let knownLead = phoneLead()
/** The same for the server's time, which counts as that of the phone until the server has told it. */
let serverLead = knownLead
let askAgain: (() => Promise<unknown>) | undefined

const isDoubtful = () => Math.abs(phoneLead() - knownLead) > TOLERANCE
const limit = throttle(RETRY)

/**
 * Sends a request whose reply tells the server's time, and sets the clock by it. The request is repeated when the
 * phone has slept or its time was set.
 */
export async function askTime<Reply>(
  ask: () => Promise<Reply>,
  timeOf: (reply: Reply) => number | null | undefined,
): Promise<Reply> {
  // taken before the request: a reply may wait for a phone that sleeps
  const lead = phoneLead()
  const askedAt = performance.now()
  const reply = await ask()
  const time = timeOf(reply)
  if (time != null) {
    knownLead = lead
    const least = time - performance.now()
    // a slow reply must not set back a clock that was right: a closed issue would open again
    serverLead = askAgain ? Math.min(Math.max(serverLead, least), time - askedAt) : least
    askAgain = () => askTime(ask, timeOf)
  }
  return reply
}

/**
 * The server's time, by which issues open and close. All countdowns to such a moment follow it. After a sleep it is
 * late until the server has answered: a bet on a closed issue is refused, while one on a later issue would stand.
 */
export function serverNow() {
  if (isDoubtful()) limit(() => isDoubtful() && askAgain?.().catch(console.error))
  return performance.now() + serverLead
}
