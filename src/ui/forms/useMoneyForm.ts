import { onScopeDispose } from 'vue'
import { hasPaidSince } from '@/core/server/hasPaidSince'
import { FailedRequest } from '@/core/server/request'
import { store } from '@/core/store'
import { $dialog } from '../dialogs'
import { type FormSpec, useForm } from './useForm'

export interface MoneyForm<Form extends object, Reply> extends FormSpec<Form, Reply> {
  /** Sends with the option `mustFinish`. */
  send(form: Form): Promise<Reply>
  /** What follows; whatever goes wrong in it, the money has moved. */
  done(reply: Reply): unknown
  /** Loads the page again when nobody knows whether the money has moved. */
  unknown?(): unknown
  failText: string
}

const UNKNOWN = '结果未知，请先查看帐变记录'
const STILL_SENDING = '上一笔申请仍在处理中，请稍候'

/** The forms whose request has no answer yet. */
const sending = new Set<{ isClosed: boolean }>()

/**
 * The road of every form that moves money. Nobody is told that it failed when it may have worked, and nothing stays in
 * the form that a second tap could send again.
 */
export function useMoneyForm<Form extends object, Reply>(spec: MoneyForm<Form, Reply>) {
  const loadBalance = () => store.dispatch('USER_INFO_WALLET_AMOUNT')
  let balance = 0
  const self = { isClosed: false }
  onScopeDispose(() => {
    self.isClosed = true
  })

  return useForm({
    ...spec,
    check(form) {
      // who leaves a slow page and opens it anew would send the same money again
      if ([...sending].some(({ isClosed }) => isClosed)) return { _summary: STILL_SENDING }
      return spec.check?.(form) ?? {}
    },
    async send(form) {
      sending.add(self)
      balance = store.state.userinfo.walletAmount
      try {
        const reply = await spec.send(form)
        // a reply that holds nothing tells as little as none
        if (!reply || !Object.keys(reply).length) throw new FailedRequest(0)
        return reply
      } finally {
        sending.delete(self)
      }
    },
    async refused(reply) {
      await spec.refused?.(reply)
      if (await hasPaidSince(balance)) $dialog.notice(UNKNOWN, { autoHideLength: -1 })
    },
    done(reply) {
      loadBalance()
      return spec.done(reply)
    },
    async unknown() {
      loadBalance()
      spec.unknown?.()
      await $dialog.warning(UNKNOWN, { autoHideLength: -1 })
    },
  })
}
