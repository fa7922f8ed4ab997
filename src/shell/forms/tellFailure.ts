import { FailedRequest } from '@/core/request'
import { $dialog } from '../dialogs'

export function tellFailure(failure: unknown, text = '伺服器错误，请重新尝试!!') {
  console.error(failure)
  // maintenance has a page of its own, which then stands alone
  if (failure instanceof FailedRequest && failure.offlineEndTime) return
  $dialog.warning(text)
}
