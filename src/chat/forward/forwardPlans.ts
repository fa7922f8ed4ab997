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

/** The text of a message; a number that is too long for one is given to the server, and its key goes along. */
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
 * Sends bets or plans to rooms, in several tries if need be; each gives the reason when one of them has not arrived
 * everywhere. Who has got one already gets no second one.
 */
export function forwarding(contents: readonly SharedContent[]) {
  const texts: string[] = []
  const reached = contents.map(() => new Set<string>())

  return async (roomIds: readonly string[]) => {
    // all are saved before the first is sent, and once: a new key would make another message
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
