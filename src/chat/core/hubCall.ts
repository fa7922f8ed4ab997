import { hubManager } from '@/core/hub'
import { ChatConfig } from './ChatConfig'
import { ChatConstants } from './constants'

const { code } = ChatConstants
const { messages, functionNames } = ChatConfig

export type Operation = keyof typeof functionNames

/** The texts for result codes. Other codes than these and success are reported as a server error. */
export type ResultTexts = Partial<Record<keyof typeof code, string>>

interface Call {
  /** The name in the log. */
  name: string
  /** Named in the text of a failure. */
  operation: Operation
  texts?: ResultTexts
}

export const systemFailed = (operation: Operation) => messages.SYSTEM_FAILED(functionNames[operation])
export const forbidden = (operation: Operation) => messages.FORBID(functionNames[operation])

/** Returns the text for a result code, or undefined for a success. */
export function textOfResult(result: number, { name, operation, texts = {} }: Call) {
  if (result === code.SUCCESS) return undefined
  const [member] = Object.entries(code).find(([, value]) => value === result) ?? []
  const text = texts[member as keyof typeof code]
  if (text === undefined) console.error(`[${name}] result code ${result}`)
  return text ?? systemFailed(operation)
}

interface HubCall<Reply> extends Call {
  call(): Promise<Reply>
  /** Runs after a success. If it throws, the call counts as failed. */
  done?(reply: Reply): void
}

/** Makes every hub call of the chat. It never rejects: a failure comes back with a `text` for the player. */
export async function hubCall<Reply extends { Code: number }>({ call, done, ...about }: HubCall<Reply>) {
  let reply: Reply | undefined
  try {
    reply = await call()
    const text = textOfResult(reply.Code, about)
    if (text === undefined) done?.(reply)
    return { reply, text, failure: undefined }
  } catch (failure) {
    console.error(failure)
    return { reply, text: systemFailed(about.operation), failure }
  }
}

/**
 * `hubCall` for changes. Resolves to the reason for a refusal. Rejects if no answer came, because the change may have
 * been made all the same.
 */
export async function hubChange<Reply extends { Code: number }>(change: HubCall<Reply>) {
  const wasConnected = hubManager.isConnected
  const { text, failure } = await hubCall(change)
  // without a connection nothing was sent
  if (failure && wasConnected) throw failure
  return text
}
