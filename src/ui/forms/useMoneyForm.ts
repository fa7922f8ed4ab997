import { onScopeDispose } from 'vue'
import { loadBalance } from '@/core/store/loadBalance'
import { toMilli } from '@/core/values/money'
import { $dialog } from '../dialogs'
import { isUnanswered, markAnswered, markSent } from './unanswered'
import { type FormSpec, STILL_SENDING, useForm } from './useForm'

export interface MoneyForm<Form extends object, Reply> extends Omit<FormSpec<Form, Reply>, 'unknown'> {
  /** Sends with the option `mustFinish`. */
  send(form: Form): Promise<Reply>
  /** Loads the page again when nobody knows whether the money has moved. */
  reload?(): unknown
  /** What leaves the wallet, in yuan, so that it is noticed when it has left twice. */
  takes?(form: Form): number | string
  /** Money may come in, as from a promotion. */
  gives?: boolean
  failText: string
}

const ADVICE = '请先查看帐变记录'
const UNKNOWN = `结果未知，${ADVICE}`
const PAID_TWICE = `扣款多于提交的金额，原因未知，${ADVICE}`
const mustBeRead = { autoHideLength: -1 }

/** The forms whose request has no answer yet. */
const sending = new Set<{ isClosed: boolean }>()

/**
 * The road of every form that moves money. Nobody is told that it failed when it may have worked, and nothing stays in
 * the form that a second tap could send again. A browser sends a request again by itself when the line drops; only the
 * balance tells what has become of the first one.
 */
export function useMoneyForm<Form extends object, Reply>({
  reload,
  takes,
  gives,
  ...spec
}: MoneyForm<Form, Reply>) {
  let cost = 0
  let before = 0
  /** Loaded with the reply: other money may come or go while the player reads what became of the form. */
  let after = Promise.resolve(0)
  const self = { isClosed: false }
  onScopeDispose(() => {
    self.isClosed = true
  })

  return useForm({
    ...spec,
    check(form) {
      // who leaves a slow page, or loads it anew, would send the same money again
      const isOnItsWay = sending.size ? [...sending].some(({ isClosed }) => isClosed) : isUnanswered()
      return isOnItsWay ? { _summary: STILL_SENDING } : (spec.check?.(form) ?? {})
    },
    async send(form) {
      sending.add(self)
      markSent(UNKNOWN)
      try {
        before = await loadBalance()
        cost = toMilli(takes?.(form) ?? 0)
        const reply = await spec.send(form)
        after = loadBalance()
        return reply
      } finally {
        sending.delete(self)
        markAnswered()
      }
    },
    async refused(reply) {
      await spec.refused?.(reply)
      const now = await after
      if (gives ? now !== before : now < before) $dialog.warning(UNKNOWN, mustBeRead)
    },
    done(reply, tell) {
      after.then((now) => {
        if (cost > 0 && before - now >= 2 * cost) $dialog.warning(PAID_TWICE, mustBeRead)
      })
      return spec.done(reply, tell)
    },
    unknown: {
      advice: ADVICE,
      load: () => Promise.all([loadBalance(), reload?.()]).then(([, isLoaded]) => isLoaded),
    },
  })
}
