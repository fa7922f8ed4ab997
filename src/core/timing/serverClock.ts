import { wait } from './wait'

/** In milliseconds. Both clocks of a phone run alike, unless its time is set or it sleeps. */
const TOLERANCE = 2000
/** The pauses between two requests for the time while the clock is in doubt. */
const SHORTEST_PAUSE = 2000
const LONGEST_PAUSE = 10_000

/**
 * By how much the phone's time is ahead of `performance.now()`. That goes on evenly when the time is set, but many
 * phones stop it while they sleep.
 */
const phoneLead = () => Date.now() - performance.now()

/** The lead at which the server was last asked for its time. */
let knownLead = phoneLead()
/** The same for the server's time, which counts as that of the phone until the server has told it. */
let serverLead = knownLead
/** Whether a reply was prompt enough to tell the time, and nothing has contradicted it since. */
let isSure = false
let askAgain: (() => Promise<unknown>) | undefined

let isAsking = false
let pause = SHORTEST_PAUSE

const hasSlept = () => Math.abs(phoneLead() - knownLead) > TOLERANCE

/**
 * Sends a request whose reply tells the server's time, and sets the clock by it. The request is repeated while the clock is
 * in doubt.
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
    const now = performance.now()
    const least = time - now
    // a slow reply must not set back a clock that was right: a closed issue would open again
    serverLead = askAgain ? Math.min(Math.max(serverLead, least), time - askedAt) : least
    isSure = now - askedAt < TOLERANCE || (isSure && !hasSlept())
    knownLead = lead
    askAgain = () => askTime(ask, timeOf)
  }
  return reply
}

/** To be called when the server contradicts the clock, as by a draw of an issue that is still open here. */
export function doubtTime() {
  isSure = false
}

async function askIfDoubtful() {
  if (isSure && !hasSlept()) {
    pause = SHORTEST_PAUSE
    return
  }
  if (!askAgain || isAsking) return
  isAsking = true
  await askAgain().catch(console.error)
  await wait(pause)
  pause = Math.min(2 * pause, LONGEST_PAUSE)
  isAsking = false
}

/**
 * The server's time, by which issues open and close. All countdowns to such a moment follow it. After a sleep or a slow
 * reply it is late until the server has answered: a bet on a closed issue is refused, while one on a later issue would
 * stand.
 */
export function serverNow() {
  askIfDoubtful()
  return performance.now() + serverLead
}
