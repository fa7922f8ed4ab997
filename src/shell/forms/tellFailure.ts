import { $dialog } from '../dialogs'

export function tellFailure(failure: unknown, text = '伺服器错误，请重新尝试!!') {
  console.error(failure)
  $dialog.warning(text)
}
