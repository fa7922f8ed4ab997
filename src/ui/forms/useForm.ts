import { nextTick, reactive } from 'vue'
import { holdsNothing } from '@/core/server/holdsNothing'
import { FailedRequest } from '@/core/server/request'
import { useIsHere } from '@/core/timing/useIsHere'
import { $dialog, plainText } from '../dialogs'
import { leaveInputs } from './leaveInputs'
import { type Tell, tellerOf } from './tellerOf'
import { SERVER_ERROR } from './tellFailure'
import { type Unknown, useChange } from './useChange'
import { type Messages, useFormValidation } from './useFormValidation'

export interface FormSpec<Form extends object, Reply> {
  /** Creates the initial values, which also replace those that were sent once the server has accepted them. */
  start(): Form
  /** Returns errors by field. */
  check?(form: Form): Messages
  /** Asks the player to confirm. */
  ask?(form: Form): boolean | Promise<boolean>
  send(form: Form): Promise<Reply>
  /** Returns the reason if the reply is a refusal: a text, or messages by field. */
  refusal?(reply: Reply): string | Messages | undefined
  /** Replaces the usual message about a refusal. */
  tellRefusal?(reply: Reply, tell: Tell): unknown
  /** Runs after the player has read the reason. */
  refused?(reply: Reply): unknown
  /** Runs after success. Its own errors are only logged, since the server has accepted the form. */
  done(reply: Reply, tell: Tell): unknown
  /** Applies when no answer came. A form that changes nothing can simply be sent again. */
  unknown: Unknown | 'changes nothing'
  /** The subject, such as the member who is paid; messages name it once the page shows another one. */
  about?(form: Form): string
  /** The page goes on showing the form once it is emptied. Other forms lead on, and messages then name the subject. */
  stays?: boolean
  /** Shown when the server gives no reason. */
  failText?: string
}

export const STILL_SENDING = '上一笔申请仍在处理中，请稍候'

/** Copies the form deeply, because the player may go on editing its lists. */
function copyOf<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyOf) as T
  if ((value as object | null)?.constructor !== Object) return value
  return Object.fromEntries(Object.entries(value as object).map(([name, part]) => [name, copyOf(part)])) as T
}

/** Escapes a text from the server but keeps its line breaks. */
const inLines = (text: string) => plainText(text).replace(/\n/g, '<br>')

/** Whether players can read a reason: some servers send a record with a code in its place. */
function isReadable(refusal: string | Messages) {
  const texts = typeof refusal === 'string' ? [refusal] : Object.values(refusal ?? {})
  return texts.some(Boolean) && texts.every((text) => typeof text === 'string')
}

/**
 * Checks, confirms and sends a form, and reports the result. The form is locked from the first question until the page
 * is up to date, so that repeated taps send it only once. The input stays until the server has accepted it.
 */
export function useForm<Form extends object, Reply>(spec: FormSpec<Form, Reply>) {
  const form = reactive(spec.start()) as Form
  const validation = useFormValidation(form as Record<string, unknown>)
  const { formError, ResetValidateInfo, AddValidateErrMsg, ResolveErrorFromServer } = validation
  const change = useChange(spec.unknown)
  const isPageOpen = useIsHere()
  let subjectSent: string | undefined
  /** What `about` gives as long as the player hasn't moved on. */
  let subjectShown: string | undefined

  /** Whether the page still shows what was sent. */
  const isHere = () => isPageOpen() && spec.about?.(form) === subjectShown

  function reset() {
    const wasHere = isHere()
    ResetValidateInfo()
    Object.assign(form, spec.start())
    if (spec.stays && wasHere) subjectShown = spec.about?.(form)
  }

  /** Whether the form has a field of this name, which may be part of a list: "Answers[0].Text". */
  function hasPlace(field: string) {
    const [name = '', index = '', part] = field.match(/\w+/g) ?? []
    if (!part) return name in form
    const list = (form as Record<string, Record<string, object> | undefined>)[name]
    return part in (list?.[index] ?? {})
  }

  async function tellRefusal(refusal: string | Messages, tell: Tell) {
    if (typeof refusal === 'string') return tell(inLines(refusal))
    // the fields now belong to another subject
    if (!isHere()) return tell(Object.values(refusal).map(inLines).join('<br>'))
    AddValidateErrMsg(refusal)
    await nextTick()
    const firstBad = document.querySelector('.k-field.is-bad')
    // in a long form it may be out of view
    firstBad?.scrollIntoView({ block: 'nearest' })
    // the form may be closed or may not show the field
    const others = Object.entries(refusal).flatMap(([field, text]) =>
      firstBad && hasPlace(field) ? [] : [inLines(text)],
    )
    if (others.length) await tell(others.join('<br>'))
  }

  async function send(tell: Tell) {
    ResetValidateInfo()
    // edits after the confirmation must not be sent
    const sent = copyOf(form)
    const faults = spec.check?.(sent) ?? {}
    if (Object.keys(faults).length) return tellRefusal(faults, tell)

    let isSent = false
    let reply: Reply
    let refusal: string | Messages | undefined
    try {
      if (spec.ask && !(await spec.ask(sent))) return
      isSent = true
      reply = await spec.send(sent)
      if (holdsNothing(reply)) throw new FailedRequest(0)
      refusal = spec.refusal?.(reply)
    } catch (error) {
      const failure = error as FailedRequest
      if (failure.isTold) return
      if (isSent && change.isOpen(failure)) {
        console.error(failure)
        reset()
        return change.tellUnknown(tell)
      }
      if (ResolveErrorFromServer(failure)) return tellRefusal({ ...formError }, tell)
      return tell(spec.failText ?? SERVER_ERROR)
    }

    if (refusal !== undefined) {
      await (spec.tellRefusal
        ? spec.tellRefusal(reply, tell)
        : tellRefusal(isReadable(refusal) ? refusal : (spec.failText ?? '提交失败请重新尝试'), tell))
      return spec.refused?.(reply)
    }
    reset()
    try {
      await spec.done(reply, tell)
    } catch (error) {
      console.error(error)
    }
  }

  /** Runs work that shares the lock of the form, such as a cancellation. */
  function run(work: (tell: Tell) => Promise<unknown>) {
    if (!change.isLocked.value) subjectSent = subjectShown = spec.about?.(form)
    const tell = tellerOf(subjectSent, isHere)
    return change.run(() => work(tell), tell)
  }

  async function submit() {
    leaveInputs()
    // a second tap is ignored unless the form is about something else by now
    if (change.isLocked.value && !isHere()) await $dialog.warning(STILL_SENDING)
    else await run(send)
  }

  return { ...validation, form, isLocked: change.isLocked, run, submit, reset }
}
