import { $dialog } from '@/ui/dialogs'

interface Step {
  title: string
  question: string
  /** Gives the reason when it was not done. */
  act(): Promise<string | undefined>
  /** Stands before the reason. */
  failText: string
}

/** Does something to a group after the player's yes, and tells why not. Whether it was done; nothing after a no. */
export async function askAndAct({ title, question, act, failText }: Step) {
  if (!(await $dialog.confirm(question, { title })).state) return undefined
  const reason = await act()
  if (reason) $dialog.warning(`${failText}，${reason}`)
  return !reason
}
