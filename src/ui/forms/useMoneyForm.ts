import { FailedRequest, isOutcomeUnknown } from '@/core/server/request'
import { store } from '@/core/store'
import { loadBalance, lostSince } from '@/core/store/loadBalance'
import { useIsHere } from '@/core/timing/useIsHere'
import { toMilli } from '@/core/values/money'
import { $dialog } from '../dialogs'
import { isUnanswered, markSent } from './unanswered'
import { type FormSpec, STILL_SENDING, useForm } from './useForm'

export interface MoneyForm<Form extends object, Reply>
  extends Omit<FormSpec<Form, Reply>, 'unknown' | 'stays'> {
  /** Names the form for as long as its money is on its way, also after a reload. */
  name: string
  /** Sends with the option `mustFinish`. */
  send(form: Form): Promise<Reply>
  /** Loads the page again if the outcome is unknown. */
  reload?(): unknown
  /** Tells the player where to check whether it worked, if the record of his money doesn't show it. */
  advice?: string
  /** What leaves the wallet, in yuan; negative for what it brings. Lets the form notice if it was charged twice. */
  takes?(form: Form): number | string
  /** Whether what the player agreed to is still open. Nothing is sent if he closes it while the balance is asked for. */
  isOpen?(): boolean
  /** Whether it brings an amount that nobody knows before, as promotions do. */
  gives?: boolean
  failText: string
}

const ADVICE = '请先查看帐变记录'
const PAID_TWICE = `扣款多于提交的金额，原因未知，${ADVICE}`
const mustBeRead = { autoHideLength: -1 }

/** The forms whose payments are on their way, and whether each is still there. */
const sending = new Set<{ name: string; isHere(): boolean }>()

/**
 * `useForm` for every form that moves money. It never reports a failure when the request may have worked, and empties
 * the form so that a second tap can't send the same money again. Browsers repeat a request on their own when the line
 * drops; only the balance then shows whether the first one worked.
 */
export function useMoneyForm<Form extends object, Reply>({
  name,
  reload,
  takes,
  gives,
  isOpen = () => true,
  advice = ADVICE,
  ...spec
}: MoneyForm<Form, Reply>) {
  const unknown = `结果未知，${advice}`
  let cost = 0
  /** What has left the wallet by the reply, as other money may move while the player reads the message. */
  let spent = Promise.resolve(0)
  let markKnown = () => {}
  const self = { name, isHere: useIsHere() }

  return useForm({
    ...spec,
    stays: true,
    check(form) {
      // a player who left a slow page or reloaded it might send the same money again
      const isLeft = [...sending].some((other) => other.name === name && !other.isHere())
      return isLeft || isUnanswered(name) ? { _summary: STILL_SENDING } : (spec.check?.(form) ?? {})
    },
    async send(form) {
      const subject = spec.about?.(form)
      sending.add(self)
      try {
        // a prize may have come since the balance was last loaded, and the payment before may be missing in it
        await (gives ? loadBalance() : spent)
        // a refusal, as nothing has been sent
        if (!isOpen()) throw new FailedRequest(400)
        const { walletAmount } = store.state.userinfo
        cost = toMilli(takes?.(form) ?? 0)
        markKnown = markSent({ form: name, text: unknown, subject })
        const reply = await spec.send(form)
        spent = lostSince(walletAmount)
        return reply
      } catch (error) {
        if (!isOutcomeUnknown(error)) markKnown()
        throw error
      } finally {
        sending.delete(self)
      }
    },
    refusal(reply) {
      // fails if the reply doesn't tell the outcome
      const refusal = spec.refusal?.(reply)
      markKnown()
      return refusal
    },
    async refused(reply) {
      await spec.refused?.(reply)
      // the form stays locked until then, as the next payment might be the same one
      const lost = await spent
      // other money may have moved meanwhile
      const isItsOwn = gives ? lost !== 0 && lost <= cost : Math.abs(lost - cost) < Math.abs(cost) / 2
      if (isItsOwn) $dialog.warning(unknown, mustBeRead)
    },
    done(reply, tell) {
      spent.then((lost) => {
        if (cost > 0 && lost === 2 * cost) $dialog.warning(PAID_TWICE, mustBeRead)
      })
      return spec.done(reply, tell)
    },
    unknown: {
      advice,
      load: () => Promise.all([loadBalance(), reload?.()]).then(([, isLoaded]) => isLoaded),
      read: () => markKnown(),
    },
  })
}
