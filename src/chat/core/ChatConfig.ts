import { ChatConstants } from './constants'
import type { ChatState } from './records'
import { functionNames, messages } from './texts'

/** The limits and texts of the players' chat; lengths count as `length` does. */
export const ChatConfig = {
  /** An emotion is named by this and its number, from 1 on. */
  EMOTION_NAME_PREFIX: 'chat-emotion-img',
  EMOTIONS: 15,
  UPLOAD_IMAGE_MAX_COUNT: 1,
  UPLOAD_IMAGE_MAX_SIZE: 20 * 1024 * 1024,
  /** Whole seconds between two messages into one room. */
  MESSAGE_SEND_INTERVAL_THRESHOLD: 1,
  MESSAGE_CONTENT_MAX_SIZE: 200,
  /** Longer numbers of a bet are kept by the server, and the message has their key. */
  BET_CONTENT_MAX_SIZE: 200,
  ANNOUNCEMENT_MAX_SIZE: 100,
  GROUP_ROOM_NAME_MAX_SIZE: 30,
  CUSTOMER_SERVICE_RATING_CONTENT_MAX_SIZE: 100,
  functionNames,
  messages,
  /** Of all rooms with one number only one is open at a time. */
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
