import { postForm } from '@/core/server/request'
import { store } from '@/core/store'
import { ChatConfig } from '../core/ChatConfig'
import { ChatConstants } from '../core/constants'
import type { SharedContent } from '../core/content'
import { textOfResult } from '../core/hubCall'
import { sendToRooms } from '../core/sendToRooms'

const { messageType } = ChatConstants

const about = {
  name: 'forwardPlans',
  operation: 'SEND_MESSAGE',
  texts: { FORBID: '您已被禁止发言，无法转发!' },
} as const

/** Builds the text of a message. Numbers that are too long for it are stored on the server under a key. */
async function toText(content: SharedContent) {
  const { betNumber = '' } = content
  if (betNumber.length <= ChatConfig.BET_CONTENT_MAX_SIZE) return JSON.stringify(content)
  const saved = await postForm<{ PlanKey?: string } | null>(
    '/api/ForwardPlan/SavePlan',
    { planContent: betNumber },
    { mustFinish: true },
  )
  if (!saved?.PlanKey) throw new Error('the number was not saved')
  return JSON.stringify({ ...content, betNumber: undefined, cacheKey: saved.PlanKey })
}

/**
 * Returns a function that forwards bets or plans to rooms. It resolves to the reason if some didn't arrive everywhere,
 * and can then be called again without sending anything twice.
 */
export function forwarding(contents: readonly SharedContent[]) {
  const texts: string[] = []
  const reached = contents.map(() => new Set<string>())

  return async (roomIds: readonly string[]) => {
    // each number is saved only once, as a new key would make a retry look like a different message
    for (const content of contents.slice(texts.length)) texts.push(await toText(content))

    const faults: (string | undefined)[] = []
    for (const [i, Content] of texts.entries()) {
      const Type = 'planName' in (contents[i] ?? {}) ? messageType.BET_PLAN : messageType.BET
      const message = { Type, Content, NickName: store.state.userinfo.userName }
      const left = roomIds.filter((id) => !reached[i]?.has(id))
      const { refused, fault } = await sendToRooms(left, message, undefined, reached[i])
      faults.push(...refused.map(({ Code }) => textOfResult(Code, about)), fault)
    }
    return faults.find(Boolean)
  }
}
