import { ChatConfig } from './ChatConfig'
import { ChatConstants } from './constants'

const { code } = ChatConstants
const { messages, functionNames } = ChatConfig

export type Operation = keyof typeof functionNames

/** What results of a call mean to the player; any other than success is a failure of the server. */
export type ResultTexts = Partial<Record<keyof typeof code, string>>

interface Call {
  /** As the log calls it. */
  name: string
  /** As the text of a failure calls it. */
  operation: Operation
  texts?: ResultTexts
}

export const systemFailed = (operation: Operation) => messages.SYSTEM_FAILED(functionNames[operation])
export const forbidden = (operation: Operation) => messages.FORBID(functionNames[operation])

/** The text for a result; none for a success. */
export function textOfResult(result: number, { name, operation, texts = {} }: Call) {
  if (result === code.SUCCESS) return undefined
  const [member] = Object.entries(code).find(([, value]) => value === result) ?? []
  const text = texts[member as keyof typeof code]
  if (text === undefined) console.error(`[${name}] result code ${result}`)
  return text ?? systemFailed(operation)
}

interface HubCall<Reply> extends Call {
  call(): Promise<Reply>
  /** What follows a success; when it fails, so has the call. */
  done?(reply: Reply): void
}

/** The one road of the chat's calls: gives the reply or the failure, and a text when the work is not done. */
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
