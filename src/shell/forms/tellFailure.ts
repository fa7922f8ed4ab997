import { FailedRequest } from '@/core/request'
import { $dialog } from '../dialogs'

/** Done when the player has read it. */
export function tellFailure(failure: unknown, text = '伺服器错误，请重新尝试!!'): Promise<unknown> {
  console.error(failure)
  // the page that tells it stands alone, and nothing goes on here
  if (failure instanceof FailedRequest && failure.isTold) return new Promise(() => {})
  return $dialog.warning(text)
}
