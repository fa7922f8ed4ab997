import { $dialog } from './dialogs'

/**
 * Opens an external page, such as "游戏", after a request. Browsers block windows that open long after the tap; the
 * player then gets a button that opens it.
 */
export async function openOutside(url: string, name: string, open = window.PresentAlertConfirm) {
  if ((await open(url)) !== false) return
  const { state } = await $dialog.confirm(`浏览器阻止了新窗口，是否打开${name}？`, {
    confirmStr: `打开${name}`,
  })
  if (state) open(url)
}
