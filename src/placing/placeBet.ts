import { shallowRef } from 'vue'
import { LoginType } from '@/core/constants'
import { FailedRequest, postJSON } from '@/core/request'
import { store } from '@/core/store'
import type { BetInput } from '@/plays/model/betInput'
import { $dialog, plainText } from '@/shell/dialogs'
import { withLoading } from '@/shell/loading'
import { isBetVerified, storedBetGuid } from './betVerification'

/** What every reply to a bet has in common. */
export interface BetReply {
  Success: boolean
  ErrorMessage?: unknown
  WalletAmount?: number
}

/** To be called as soon as the player may see how an accepted bet ended. */
export function showBalance({ WalletAmount: walletAmount }: BetReply) {
  if (typeof walletAmount === 'number') store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount })
}

type Body = BetInput | BetInput[]

interface BetRequest<Reply extends BetReply> {
  path: string
  /** Settles with the player what to bet; whoever stops it there knows why. */
  check(): boolean | Promise<boolean>
  /**
   * Makes the body at the last moment, as issues close while the player reads and types; nothing when there is
   * none to send, which the player is told.
   */
  prepare(): Body | undefined | Promise<Body | undefined>
  /** Told when the server refuses without a reason of its own, or can't be asked. */
  failed: string
  /** What follows; whatever goes wrong in it, the bet stands. */
  accepted(reply: Reply): unknown
  /** Tells a refusal; the reason that the server gives, if this isn't given. */
  refused?(reply: Reply): unknown
}

/** A bet is on its way, from the first tap on: no other one can begin. */
export const betExecuting = shallowRef(false)

/** Its request has gone out: until the reply comes, nobody knows what becomes of the bet. */
export const betSent = shallowRef(false)

/** No reply came, or none of the server's own: the bet may have been taken. */
function isUnknown(error: unknown) {
  if (!(error instanceof FailedRequest)) return false
  return error.status < 400 || error.status === 502 || error.status >= 504
}

/** Milliseconds that a bet may take, a long list of numbers on a slow line too. */
const TIMEOUT = 60_000

async function post<Reply extends BetReply>(path: string, body: Body) {
  const login = {
    BetGuid: storedBetGuid(),
    IsLoginByWeChat: store.state.userinfo.loginType === LoginType.WECHAT,
  }
  for (const input of [body].flat()) Object.assign(input, login)
  const reply = await withLoading(postJSON<Reply | null>(path, body, { background: true, timeout: TIMEOUT }))
  // a reply that holds nothing tells as little as none
  if (reply?.Success === undefined) throw new FailedRequest(0)
  return reply
}

async function run<Reply extends BetReply>({ path, failed, ...request }: BetRequest<Reply>) {
  let reply: Reply
  try {
    if (!(await request.check()) || !(await isBetVerified())) return undefined
    const body = await request.prepare()
    if (!body) return undefined
    betSent.value = true
    reply = await post<Reply>(path, body)
  } catch (error) {
    console.error(error)
    if (betSent.value && isUnknown(error)) {
      store.dispatch('USER_INFO_WALLET_AMOUNT')
      $dialog.warning('投注结果未知，请先查看投注记录', { autoHideLength: -1 })
    } else $dialog.warning(failed)
    return undefined
  }

  if (!reply.Success) {
    if (request.refused) request.refused(reply)
    else $dialog.warning(plainText(String(reply.ErrorMessage || failed)))
    return undefined
  }
  try {
    await request.accepted(reply)
  } catch (error) {
    console.error(error)
  }
  return reply
}

/**
 * The road of every bet: one at a time, with the player's bet password where it is asked for, and an outcome
 * that is told. Gives the reply to an accepted bet and nothing otherwise.
 */
export async function placeBet<Reply extends BetReply>(request: BetRequest<Reply>) {
  if (betSent.value) $dialog.warning('上一笔投注仍在处理中，请稍候')
  if (betExecuting.value) return undefined
  betExecuting.value = true
  try {
    return await run(request)
  } finally {
    betExecuting.value = false
    betSent.value = false
  }
}
