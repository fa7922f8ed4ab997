import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'
import { $dialog } from '../dialogs'
import { tellerOf, withSubject } from './tellerOf'

const { local, keys } = AppStorage

/** About as long as a request can take. */
const MINUTE = 60_000

/** A request that moves money, and whose outcome the player doesn't know yet. */
interface Sent {
  id: number
  sentAt: number
  /** Names the form that sent it. */
  form: string
  /** What he has to be told if no answer comes. Gone once he has read it. */
  text?: string
  subject?: string
}

/** Also ends when the phone's time was set back meanwhile. */
const isRecent = ({ sentAt }: Sent) => Math.abs(Date.now() - sentAt) < MINUTE
const storageKey = () => keys.UNANSWERED + store.state.userinfo.userName
const sentBy = (key: string) => local.get<Sent[]>(key) ?? []

/** Starts from what is stored, as other tabs have requests of their own. */
function update(key: string, change: (all: Sent[]) => Sent[]) {
  const all = change(sentBy(key))
  local.set(
    key,
    all.filter((sent) => sent.text || isRecent(sent)),
  )
}

/** The requests of this document, which tells their outcome itself. */
const own = new Set<number>()
const leftOver = () => sentBy(storageKey()).filter(({ id }) => !own.has(id))

/**
 * Remembers that money is on its way, as the player may come back to a new page. The result must be called once he
 * knows the outcome.
 */
export function markSent(what: Pick<Sent, 'form' | 'text' | 'subject'>) {
  const key = storageKey()
  const id = Math.random()
  own.add(id)
  update(key, (all) => [...all, { id, sentAt: Date.now(), ...what }])
  return () => update(key, (all) => all.filter((sent) => sent.id !== id))
}

/** Whether the form has sent money a moment ago, before a reload or in another tab, and may still be waiting. */
export const isUnanswered = (form: string) => leftOver().some((sent) => sent.form === form && isRecent(sent))

/** To be called when the server shows what became of the money that the form has sent. */
export function markAnswered(form: string) {
  const key = storageKey()
  for (const { form: sender, text, subject = '' } of sentBy(key)) {
    if (sender === form && text) $dialog.takeBack(text, withSubject(subject, text))
  }
  update(key, (all) => all.filter((sent) => sent.form !== form))
}

/** Must be called when the app starts. */
export function tellUnanswered() {
  const key = storageKey()
  for (const { id, text, subject } of leftOver()) {
    if (!text) continue
    const read = () =>
      update(key, (all) => all.map((sent) => (sent.id === id ? { ...sent, text: undefined } : sent)))
    tellerOf(subject, () => false)(text, { autoHideLength: -1 }).then(read)
  }
}
