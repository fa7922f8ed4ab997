import { FailedRequest } from '@/core/server/request'
import { $dialog } from '../dialogs'

/** Done when the player has read it. */
export function tellFailure(
  failure: unknown,
  text = '伺服器错误，请重新尝试!!',
  status?: number,
): Promise<unknown> {
  console.error(failure)
  // the page that tells it stands alone, and nothing goes on here
  if (failure instanceof FailedRequest && failure.isTold) return new Promise(() => {})
  return status ? $dialog.warning(text, {}, status) : $dialog.warning(text)
}

/** The same with the status of the reply, if one came. */
export function tellStatus(failure: unknown, text = '发生错误') {
  return tellFailure(failure, text, (failure as FailedRequest).status)
}
