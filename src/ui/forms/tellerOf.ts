import { $dialog, type DialogOptions, plainText } from '../dialogs'

export type Tell = (text: string, ...options: [Partial<DialogOptions>?]) => Promise<unknown>

/** Tells what became of something; whom or what it was about is named once the player sees something else. */
export function tellerOf(subject: string | undefined, isHere: () => boolean): Tell {
  return (text, ...options) =>
    $dialog.warning(isHere() || !subject ? text : `${plainText(subject)}:${text}`, ...options)
}
