import { FailedRequest, postJSON } from '@/core/server/request'

/** A result as a number, and as the key of its text. */
export interface ResultReply {
  result: number
  resultStr: string
}

/** Sends a change whose reply gives no reason; rejects if the server refuses. */
export async function save(path: string, body: unknown) {
  const { state } = await postJSON<{ state: boolean }>(path, body)
  if (!state) throw new FailedRequest(400)
}

/** Undocumented routes, named by analogy with the others; correct them here if the server's names differ. */
export const assumedRoutes = {
  ChangeCheckIP: '/api/AccountCenter/ChangeCheckIP',
  ChangeBetPwdEnable: '/api/AccountCenter/ChangeBetPwdEnable',
  ChangeGreetings: '/api/AccountCenter/ChangeGreetings',
}
