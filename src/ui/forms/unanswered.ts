import { AppStorage } from '@/core/device/storage'
import { $dialog } from '../dialogs'

const { session, keys } = AppStorage

/** How long the message is kept: about as long as a request can take. */
const MINUTE = 60_000

/** Whether the stored message is from this page, not from before a reload. */
let isOwn = false
/** The requests of this page that are still unanswered. */
let waiting = 0

/** Remembers that money is on its way, with the message for the player if the page is reloaded before the answer. */
export function markSent(text: string) {
  isOwn = true
  waiting++
  session.set(keys.UNANSWERED, text, Date.now() + MINUTE)
}

/** Leaving a page aborts its requests, which is no answer. It may stay after all, such as when a link opens an app. */
let isLeaving = false
function leave() {
  isLeaving = true
  setTimeout(() => {
    isLeaving = false
  }, 1000)
}
for (const event of ['beforeunload', 'pagehide']) window.addEventListener(event, leave)

export function markAnswered() {
  waiting--
  if (waiting || isLeaving) return
  isOwn = false
  session.remove(keys.UNANSWERED)
}

/** Whether the page was reloaded a moment ago while it was still waiting for an answer. */
export const isUnanswered = () => !isOwn && session.get(keys.UNANSWERED) !== null

/** Must be called when the app starts. */
export function tellUnanswered() {
  const text = session.get<string>(keys.UNANSWERED)
  if (text) $dialog.warning(text, { autoHideLength: -1 })
}
