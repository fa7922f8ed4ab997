import { FailedRequest } from '@/core/request'
import { $dialog } from '../dialogs'

/** Done when the player has read it. */
export function tellFailure(failure: unknown, text = '伺服器错误，请重新尝试!!'): Promise<unknown> {
  console.error(failure)
  // maintenance has a page of its own, which stands alone, and nothing goes on here
  if (failure instanceof FailedRequest && failure.offlineEndTime) return new Promise(() => {})
  return $dialog.warning(text)
}
