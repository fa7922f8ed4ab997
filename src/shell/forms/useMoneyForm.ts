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

/**
 * The road of every form that moves money. Nobody is told that it failed when it may have worked, and nothing stays in
 * the form that a second tap could send again.
 */
export function useMoneyForm<Form extends object, Reply>(spec: MoneyForm<Form, Reply>) {
  const loadBalance = () => store.dispatch('USER_INFO_WALLET_AMOUNT')

  return useForm({
    ...spec,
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
