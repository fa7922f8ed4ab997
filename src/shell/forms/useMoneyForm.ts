import { reactive } from 'vue'
import { type FailedRequest, isOutcomeUnknown } from '@/core/request'
import { store } from '@/core/store'
import { $dialog, plainText } from '../dialogs'
import { tellFailure } from './tellFailure'
import { type Messages, useFormValidation } from './useFormValidation'
import { useLock } from './useLock'

interface MoneyForm<Form extends object, Reply> {
  /** A fresh form; the one that was sent becomes it again as soon as the money has moved. */
  start(): Form
  /** What is wrong with the form, by field. */
  check?(form: Form): Messages
  /** The player's yes to what it costs. */
  ask?(form: Form): boolean | Promise<boolean>
  /** Sends with the option `mustFinish`. */
  send(form: Form): Promise<Reply>
  /** The reason of a reply that says no, if it is one: a text, or messages by field. */
  refusal?(reply: Reply): string | Messages | undefined
  /** What follows; whatever goes wrong in it, the money has moved. */
  done(reply: Reply): unknown
  /** Loads the page again when nobody knows whether the money has moved. */
  unknown?(): unknown
  /** Told when the server gives no reason of its own. */
  failText: string
}

const UNKNOWN = '结果未知，请先查看帐变记录'

/**
 * The road of every form that moves money. One tap sends once: the lock holds from the first question until the page
 * is up to date. Nobody is told that it failed when it may have worked, and nothing stays in the form that a second
 * tap could send again.
 */
export function useMoneyForm<Form extends object, Reply>(spec: MoneyForm<Form, Reply>) {
  const form = reactive(spec.start()) as Form
  const validation = useFormValidation(form as Record<string, unknown>)
  const { formError, ResetValidateInfo, AddValidateErrMsg, ResolveErrorFromServer } = validation
  const { isLocked, run } = useLock()

  function reset() {
    ResetValidateInfo()
    Object.assign(form, spec.start())
  }

  /** Messages stand beside their fields; the others are told. */
  async function tellRefusal(refusal: string | Messages) {
    if (typeof refusal === 'string') return $dialog.warning(plainText(refusal))
    AddValidateErrMsg(refusal)
    const others = Object.entries(refusal).flatMap(([field, text]) =>
      field in form ? [] : [plainText(text)],
    )
    if (others.length) await $dialog.warning(others.join('<br>'))
  }

  async function tellUnknown() {
    reset()
    store.dispatch('USER_INFO_WALLET_AMOUNT')
    spec.unknown?.()
    await $dialog.warning(UNKNOWN, { autoHideLength: -1 })
  }

  async function send() {
    ResetValidateInfo()
    // what the player agrees to is what is sent
    const sent = { ...form }
    const faults = spec.check?.(sent) ?? {}
    if (Object.keys(faults).length) return tellRefusal(faults)

    let isSent = false
    let reply: Reply
    let refusal: string | Messages | undefined
    try {
      if (spec.ask && !(await spec.ask(sent))) return
      isSent = true
      reply = await spec.send(sent)
      refusal = spec.refusal?.(reply)
    } catch (error) {
      const failure = error as FailedRequest
      if (failure.isTold) return
      if (isSent && isOutcomeUnknown(failure)) return tellUnknown()
      if (ResolveErrorFromServer(failure)) return tellRefusal({ ...formError })
      return tellFailure(failure, spec.failText)
    }

    if (refusal !== undefined) return tellRefusal(refusal || spec.failText)
    reset()
    store.dispatch('USER_INFO_WALLET_AMOUNT')
    await spec.done(reply)
  }

  return { ...validation, form, isLocked, submit: () => run(send), reset }
}
