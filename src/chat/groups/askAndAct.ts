import { $dialog } from '@/ui/dialogs'
import { withLoading } from '@/ui/loading'

interface Step {
  title: string
  question: string
  /** Resolves to the reason if it fails. */
  act(): Promise<string | undefined>
  /** Shown before the reason. */
  failText: string
}

/** Changes a group once the player has confirmed it. Resolves to whether that worked, or undefined if he declined. */
export async function askAndAct({ title, question, act, failText }: Step) {
  if (!(await $dialog.confirm(question, { title })).state) return undefined
  const reason = await withLoading(act())
  if (reason) $dialog.warning(`${failText}，${reason}`)
  return !reason
}
