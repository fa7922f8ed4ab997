import { FailedRequest, postForm } from '@/core/server/request'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLoad } from '@/ui/forms/useLoad'

interface InitReply {
  /** False or 0 if the server refuses. */
  state?: boolean | number
}

export async function askInit<Reply extends InitReply>(path: string) {
  const reply = await postForm<Reply | null>(path)
  if (!reply?.state) throw new Error(`${path} has nothing`)
  return reply
}

export function tellInit(failure: unknown, failText = '页面载入失败，请稍后重试!') {
  tellFailure(failure, failure instanceof FailedRequest ? failText : '资料取得错误，请稍后重试!')
}

/** Loads what a page needs before anything can be done on it. */
export function useInit<Reply extends InitReply>(
  path: string,
  use: (reply: Reply) => void,
  failText?: string,
) {
  return useLoad(
    () => askInit<Reply>(path),
    use,
    (failure) => tellInit(failure, failText),
  )
}
