import { FailedRequest, postForm } from '@/core/server/request'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useLoad } from '@/ui/forms/useLoad'

interface InitReply {
  /** False or 0 when the server has nothing for this agent. */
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

/** Loads what a page of the agent needs first; there is nothing to do on it before that has come. */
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
