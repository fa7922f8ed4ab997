import { AppStorage } from '@/core/device/storage'
import { $dialog } from '../dialogs'

const { session, keys } = AppStorage

/** No answer takes longer. */
const MINUTE = 60_000

let isOwn = false

/** Money is on its way: what the player is to be told if the page is loaded anew before the answer comes. */
export function markSent(text: string) {
  isOwn = true
  session.set(keys.UNANSWERED, text, Date.now() + MINUTE)
}

/** A page that is left breaks off its requests, which is no answer. It may stay after all, as when a link opens an app. */
let isLeaving = false
function leave() {
  isLeaving = true
  setTimeout(() => {
    isLeaving = false
  }, 1000)
}
for (const event of ['beforeunload', 'pagehide']) window.addEventListener(event, leave)

export function markAnswered() {
  if (isLeaving) return
  isOwn = false
  session.remove(keys.UNANSWERED)
}

/** Whether this page took the place of one that was waiting for an answer, a moment ago. */
export const isUnanswered = () => !isOwn && session.get(keys.UNANSWERED) !== null

/** To be called when the app starts. */
export function tellUnanswered() {
  const text = session.get<string>(keys.UNANSWERED)
  if (text) $dialog.warning(text, { autoHideLength: -1 })
}
