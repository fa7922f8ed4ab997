import { $dialog } from './dialogs'

/**
 * Opens a page outside that the player has waited for, such as "游戏". Browsers keep back a window that comes long after
 * the tap; a button then opens it.
 */
export async function openOutside(url: string, name: string, open = window.PresentAlertConfirm) {
  if ((await open(url)) !== false) return
  const { state } = await $dialog.confirm(`浏览器阻止了新窗口，是否打开${name}？`, {
    confirmStr: `打开${name}`,
  })
  if (state) open(url)
}
