import { $dialog } from './dialogs'

/** Fallback for browsers and app shells without access to the clipboard API. */
function copyFromField(text: string) {
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  // select() alone has no effect on older iPhones
  field.setSelectionRange(0, text.length)
  const isCopied = document.execCommand('copy')
  field.remove()
  if (!isCopied) throw new Error('the browser copies nothing')
}

/** Copies a text to the clipboard, or rejects. Must be called directly from a tap handler. */
export async function copyText(text: string) {
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copyFromField(text)
  }
}

/**
 * Copies a text and tells the player whether it worked. After a silent failure he would paste what was on the
 * clipboard before.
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
