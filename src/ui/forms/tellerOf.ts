import { $dialog, type DialogOptions, plainText } from '../dialogs'

export type Tell = (text: string, ...options: [Partial<DialogOptions>?]) => Promise<unknown>

export const withSubject = (subject: string, text: string) => `${plainText(subject)}:${text}`

/** Reports an outcome, and names its subject once the player has moved on to something else. */
export function tellerOf(subject: string | undefined, isHere: () => boolean): Tell {
  return (text, ...options) =>
    $dialog.warning(isHere() || !subject ? text : withSubject(subject, text), ...options)
}
