import { shallowRef } from 'vue'
import { LoginType } from '@/core/constants'
import { FailedRequest, isOutcomeUnknown, postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { lostSince } from '@/core/store/loadBalance'
import { doubtTime } from '@/core/timing/serverClock'
import { toMilli } from '@/core/values/money'
import { BetInput, type FollowBetInput } from '@/plays/model/betInput'
import { $dialog, plainText } from '@/ui/dialogs'
import { type Tell, tellerOf } from '@/ui/forms/tellerOf'
import { markSent } from '@/ui/forms/unanswered'
import { onThisPage, withLoading } from '@/ui/loading'
import { dropBetVerification, isBetVerified, storedBetGuid } from './betVerification'

/** What every reply to a bet has in common. */
export interface BetReply {
  Success: boolean
  ErrorMessage?: unknown
  WalletAmount?: number
  /** The bets that the server took, which may be some of a refused request too. */
  Bets?: readonly unknown[] | null
}

/** What the screen showed when the latest bet was sent. */
let balanceBefore = 0

/** Shows the balance after an accepted bet. */
export function showBalance({ WalletAmount: walletAmount }: BetReply) {
  // one that came meanwhile may be newer than that of the reply
  const isNewest = store.state.userinfo.walletAmount === balanceBefore
  if (isNewest && typeof walletAmount === 'number') store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount })
  else store.dispatch('USER_INFO_WALLET_AMOUNT')
}

type Body = BetInput | BetInput[] | FollowBetInput

/** The player may have gone to another page by the time of the reply. */
export interface Bettor {
  isHere(): boolean
  tell: Tell
}

interface BetRequest<Reply extends BetReply> {
  path: string
  /** Put before all messages about the bet once the player is on another page. */
  game?: string
  /** Settles with the player what to bet. False stops the bet without a message, as the player knows why. */
  check(): boolean | Promise<boolean>
  /** Whether the screen of the bet is still open, if it can be closed without leaving the page. */
  isOpen?(): boolean
  /**
   * Makes the body at the last moment, as issues close while the player reads and types. Undefined when there is
   * nothing to send, which the player has been told.
   */
  prepare(): Body | undefined | Promise<Body | undefined>
  /** The message when the server gives no reason of its own, or can't be reached. */
  failed: string
  /** Runs after an accepted bet, which stands whatever goes wrong here. */
  accepted(reply: Reply, bettor: Bettor): unknown
  /** Tells the player of a refusal. By default that is the server's reason. */
  refused?(reply: Reply, bettor: Bettor): unknown
}

/** True from the first tap until the bet is over. No other bet can begin meanwhile. */
export const betExecuting = shallowRef(false)

/** Whether a refused bet has taken money after all, while that is being found out. */
let doubt: Promise<boolean> | undefined

/** True once the request has gone out: until the reply comes, the outcome is unknown. */
export const betSent = shallowRef(false)

/** Whether a bet is being prepared or sent. Tells the player if it has been sent already. */
export function warnIfBetting() {
  if (betSent.value) $dialog.warning('上一笔投注仍在处理中，请稍候')
  return betExecuting.value
}

const UNKNOWN = '投注结果未知，请先查看投注记录'

async function post<Reply extends BetReply>(path: string, body: Body) {
  for (const input of [body].flat()) {
    input.BetGuid = storedBetGuid()
    if (input instanceof BetInput) {
      input.IsLoginByWeChat = store.state.userinfo.loginType === LoginType.WECHAT
    }
  }
  const reply = await withLoading(postJSON<Reply | null>(path, body, { mustFinish: true }))
  // an empty reply says nothing about the outcome
  if (reply?.Success === undefined) throw new FailedRequest(0)
  return reply
}

/**
 * Warns that the outcome is unknown if about the cost of the bet is gone in spite of a refusal: there may be a fee, some
 * games may have refused, and an instant draw pays at once. The refusal stays on screen, as something else may have taken
 * the money.
 */
async function checkRefusal({ Bets }: BetReply, body: Body) {
  // the issue may have closed by a clock that is right
  doubtTime()
  if (Bets?.length) return false
  const cost = [body].flat().reduce((sum, input) => sum + toMilli(input.cost()), 0)
  const lost = await lostSince(balanceBefore)
  const isLost = lost > 0 && lost < 2 * cost
  if (isLost) $dialog.warning(UNKNOWN, { autoHideLength: -1 })
  return isLost
}

async function run<Reply extends BetReply>({
  path,
  game,
  failed,
  isOpen = () => true,
  ...request
}: BetRequest<Reply>) {
  const isOnPage = onThisPage()
  const isHere = () => isOnPage() && isOpen()
  const tell = tellerOf(game, isHere)
  let markKnown = () => {}
  let body: Body | undefined
  let reply: Reply
  try {
    if (!(await request.check()) || !(await isBetVerified())) return undefined
    // the next bet might be the same one
    if (doubt && (await withLoading(doubt))) return undefined
    body = isHere() ? await request.prepare() : undefined
    if (!isHere()) return void tell(failed)
    if (!body) return undefined
    betSent.value = true
    balanceBefore = store.state.userinfo.walletAmount
    markKnown = markSent({ form: 'bet', text: UNKNOWN, subject: game })
    reply = await post<Reply>(path, body)
  } catch (error) {
    console.error(error)
    if (betSent.value && isOutcomeUnknown(error)) {
      store.dispatch('USER_INFO_WALLET_AMOUNT')
      tell(UNKNOWN, { autoHideLength: -1 }).then(markKnown)
    } else {
      markKnown()
      tell(failed)
    }
    return undefined
  }
  markKnown()

  if (!reply.Success) {
    if (JSON.stringify(reply.ErrorMessage)?.includes('投注密码')) dropBetVerification()
    if (request.refused) request.refused(reply, { isHere, tell })
    else tell(plainText(reply.ErrorMessage, failed))
    doubt = checkRefusal(reply, body).finally(() => {
      doubt = undefined
    })
    return undefined
  }
  try {
    await request.accepted(reply, { isHere, tell })
  } catch (error) {
    console.error(error)
  }
  return reply
}

/**
 * Every bet goes through here: one at a time, with the player's bet password where the server wants it, and with a
 * message about the outcome. Gives the reply to an accepted bet and undefined otherwise.
 */
export async function placeBet<Reply extends BetReply>(request: BetRequest<Reply>) {
  if (warnIfBetting()) return undefined
  betExecuting.value = true
  try {
    return await run(request)
  } finally {
    betExecuting.value = false
    betSent.value = false
  }
}
