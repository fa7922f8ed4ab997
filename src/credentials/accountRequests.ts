import { FailedRequest, postJSON } from '@/core/server/request'

/** An outcome by its number and by the name that its text stands under. */
export interface ResultReply {
  result: number
  resultStr: string
}

/** Asks the server for a change of the account. */
export function send<Reply = { state: boolean }>(path: string, body?: unknown) {
  return postJSON<Reply>(path, body)
}

/** The same for what has no reasons of its own; fails when the server says no. */
export async function save(path: string, body: unknown) {
  const { state } = await send(path, body)
  if (!state) throw new FailedRequest(400)
}

/** Named after the other routes, since no list of the server's has them: to be set right here when one comes. */
export const assumedRoutes = {
  ChangeCheckIP: '/api/AccountCenter/ChangeCheckIP',
  ChangeBetPwdEnable: '/api/AccountCenter/ChangeBetPwdEnable',
  ChangeGreetings: '/api/AccountCenter/ChangeGreetings',
}
