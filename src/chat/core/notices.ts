import { ChatConfig } from './ChatConfig'
import type { ChatContext } from './chatModule'
import { ChatConstants } from './constants'

const { messageType } = ChatConstants

/** Adds a notice to a room. It is dropped if the room has never been opened. */
export function tellRoom(
  { commit }: Pick<ChatContext, 'commit'>,
  roomId: string,
  content: string | undefined,
  type: number = messageType.WARNING,
) {
  if (content) commit('CHAT_ADD_ROOM_MESSAGE', { roomId, type, content })
}

/** Shows the button that calls customer service. */
export function addCustomerServiceQuestionList(context: ChatContext, roomId: string) {
  const { CUSTOMER_SERVICE_QUESTION_LIST } = ChatConfig.messages
  tellRoom(context, roomId, CUSTOMER_SERVICE_QUESTION_LIST, messageType.CUSTOMER_SERVICE_QUESTION_LIST)
}
