import { $dialog } from './dialogs'

/** For browsers and app shells that keep the clipboard from pages. */
function copyFromField(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  // older iPhones select nothing otherwise
  field.setSelectionRange(0, text.length)
  const isCopied = document.execCommand('copy')
  field.remove()
  if (!isCopied) throw new Error('the browser copies nothing')
}

/** Puts a text on the device's clipboard; rejects where that isn't possible. To be called straight from a tap. */
export async function copyText(text: string) {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copyFromField(text)
  }
}

/**
 * The same for a button beside the text; says whether it worked. Who isn't told of a failure pastes what was copied
 * before.
 */
export async function copyAndTell(text: string, copied = '复制成功!') {
  try {
    await copyText(text)
    $dialog.warning(copied)
    return true
  } catch (error) {
    console.error(error)
    $dialog.warning('复制失败，请长按文字复制')
    return false
  }
}
