import { nextTick, onScopeDispose, reactive } from 'vue'
import { holdsNothing } from '@/core/server/holdsNothing'
import { FailedRequest } from '@/core/server/request'
import { $dialog, plainText } from '../dialogs'
import { leaveInputs } from './leaveInputs'
import { type Tell, tellerOf } from './tellerOf'
import { SERVER_ERROR } from './tellFailure'
import { type Unknown, useChange } from './useChange'
import { type Messages, useFormValidation } from './useFormValidation'

export interface FormSpec<Form extends object, Reply> {
  /** A fresh form; the one that was sent becomes it again as soon as the server has taken it. */
  start(): Form
  /** What is wrong with the form, by field. */
  check?(form: Form): Messages
  /** The player's yes to what it means. */
  ask?(form: Form): boolean | Promise<boolean>
  send(form: Form): Promise<Reply>
  /** The reason of a reply that says no, if it is one: a text, or messages by field. */
  refusal?(reply: Reply): string | Messages | undefined
  /** Tells a refusal otherwise than by its reason. */
  tellRefusal?(reply: Reply, tell: Tell): unknown
  /** What follows when the player has read why. */
  refused?(reply: Reply): unknown
  /** What follows; whatever goes wrong in it, the server has taken the form. */
  done(reply: Reply, tell: Tell): unknown
  /** For when nobody knows whether the form did its work. One that changes nothing can be sent again. */
  unknown: Unknown | 'changes nothing'
  /** Whom or what it is about, such as the member who is paid: named in what is told once the page shows another. */
  about?(form: Form): string
  /** Told when the server gives no reason of its own. */
  failText?: string
}

export const STILL_SENDING = '上一笔申请仍在处理中，请稍候'

/** Plain data as it is now, also where the form holds a list that goes on being edited. */
function copyOf<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyOf) as T
  if ((value as object | null)?.constructor !== Object) return value
  return Object.fromEntries(Object.entries(value as object).map(([name, part]) => [name, copyOf(part)])) as T
}

/** A reason of the server's, whose lines stay lines. */
const inLines = (text: string) => plainText(text).replace(/\n/g, '<br>')

/**
 * The road of every form that the player sends. One tap sends once: the lock holds from the first question until the
 * page is up to date. What was typed stays until the server has taken it.
 */
export function useForm<Form extends object, Reply>(spec: FormSpec<Form, Reply>) {
  const form = reactive(spec.start()) as Form
  const validation = useFormValidation(form as Record<string, unknown>)
  const { formError, ResetValidateInfo, AddValidateErrMsg, ResolveErrorFromServer } = validation
  const change = useChange(spec.unknown)
  let isGone = false
  let subjectSent: string | undefined
  onScopeDispose(() => {
    isGone = true
  }, true)

  /** Whether the page still shows what was sent. */
  const isHere = () => !isGone && spec.about?.(form) === subjectSent

  function reset() {
    ResetValidateInfo()
    Object.assign(form, spec.start())
  }

  /** Whether a message stands beside its field, which may be one of a list: "Answers[0].Text". */
  function hasPlace(field: string) {
    const [name = '', index = '', part] = field.match(/\w+/g) ?? []
    if (!part) return name in form
    const list = (form as Record<string, Record<string, object> | undefined>)[name]
    return part in (list?.[index] ?? {})
  }

  async function tellRefusal(refusal: string | Messages, tell: Tell) {
    if (typeof refusal === 'string') return tell(inLines(refusal))
    // the fields are those of somebody else by now
    if (!isHere()) return tell(Object.values(refusal).map(inLines).join('<br>'))
    AddValidateErrMsg(refusal)
    await nextTick()
    const firstBad = document.querySelector('.k-field.is-bad')
    // a long form may have it out of sight
    firstBad?.scrollIntoView({ block: 'nearest' })
    // the form may have been closed, or not show the field
    const others = Object.entries(refusal).flatMap(([field, text]) =>
      firstBad && hasPlace(field) ? [] : [inLines(text)],
    )
    if (others.length) await tell(others.join('<br>'))
  }

  async function send(tell: Tell) {
    ResetValidateInfo()
    // what the player agrees to is what is sent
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
        : tellRefusal(refusal || (spec.failText ?? '提交失败请重新尝试'), tell))
      return spec.refused?.(reply)
    }
    reset()
    try {
      await spec.done(reply, tell)
    } catch (error) {
      console.error(error)
    }
  }

  /** For what must not go on while the form is sent, such as a cancellation. */
  function run(work: (tell: Tell) => Promise<unknown>) {
    if (!change.isLocked.value) subjectSent = spec.about?.(form)
    const tell = tellerOf(subjectSent, isHere)
    return change.run(() => work(tell), tell)
  }

  async function submit() {
    leaveInputs()
    // a second tap means the same, unless the form is about something else by now
    if (change.isLocked.value && !isHere()) await $dialog.warning(STILL_SENDING)
    else await run(send)
  }

  return { ...validation, form, isLocked: change.isLocked, run, submit, reset }
}
