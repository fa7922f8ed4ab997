import { ChatConstants } from './constants'
import type { ChatState } from './records'
import { functionNames, messages } from './texts'

/** The limits and texts of the players' chat. Lengths are in UTF-16 units. */
export const ChatConfig = {
  /** Followed by the number of the emotion, starting at 1. */
  EMOTION_NAME_PREFIX: 'chat-emotion-img',
  EMOTIONS: 15,
  UPLOAD_IMAGE_MAX_COUNT: 1,
  UPLOAD_IMAGE_MAX_SIZE: 20 * 1024 * 1024,
  /** The least whole seconds between two messages in a room. */
  MESSAGE_SEND_INTERVAL_THRESHOLD: 1,
  MESSAGE_CONTENT_MAX_SIZE: 200,
  /** Longer bet numbers are stored on the server, and the message only has their key. */
  BET_CONTENT_MAX_SIZE: 200,
  ANNOUNCEMENT_MAX_SIZE: 100,
  GROUP_ROOM_NAME_MAX_SIZE: 30,
  CUSTOMER_SERVICE_RATING_CONTENT_MAX_SIZE: 100,
  functionNames,
  messages,
  /** Only one room of each group number can be open at a time. */
  getWindowGroupNumber: (roomType: number) => (roomType === ChatConstants.roomType.DESCENDANT_GROUP ? 0 : 1),
}

/** The same for visitors who talk to customer service. */
const forVisitors: typeof ChatConfig = {
  ...ChatConfig,
  MESSAGE_CONTENT_MAX_SIZE: 500,
  messages: {
    ...messages,
    CUSTOMER_SERVICE_WAITING: (place) => `正在等待客服坐席分配，等待号码 ${place}号`,
  },
}

export const configOf = ({ isAnonymity }: ChatState) => (isAnonymity ? forVisitors : ChatConfig)
