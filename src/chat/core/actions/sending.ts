/*
 * Sends text, images and broadcasts, and tells the player in the room why something did not go. A
 * message first passes refusalOf, which checks the interval and the content, and then goes out
 * through deliver for one room or sendToRooms for many. An uploaded image ends up as an ordinary
 * message whose content is its address. If the answer to a single message is lost, sendMessage
 * waits until deliver has found out whether it arrived, so its promise can stay open for long.
 */
import { hubManager } from '@/core/hub'
import { request } from '@/core/server/request'
import { ChatConfig, configOf } from '../ChatConfig'
import type { ChatContext, SomeActions } from '../chatModule'
import { compressImage } from '../compressImage'
import { ChatConstants } from '../constants'
import { deliver, LostAnswer } from '../deliver'
import { forbidden, hubCall, systemFailed, textOfResult } from '../hubCall'
import { addCustomerServiceQuestionList, tellRoom } from '../notices'
import { sendToRooms } from '../sendToRooms'

const { code, messageType } = ChatConstants
const { messages } = ChatConfig

/**
 * The most rooms in one request: 1201 rooms make batches of 500, 500 and 201.
 */
const ROOMS_PER_CALL = 500

/**
 * sendMessage compares its argument with this very object to tell players from visitors, so pass
 * it on itself and not a copy.
 */
const sending = {
  name: 'sendMessage',
  operation: 'SEND_MESSAGE',
  texts: {
    FORBID: forbidden('SEND_MESSAGE'),
    TEXT_LENGTH_INCORRECT: messages.MESSAGE_SEND_CONTENT_INVALID,
    CUSTOMER_SERVICE_CHAT_NOT_INIT: messages.CUSTOMER_SERVICE_CHAT_NOT_INIT,
  },
} as const

/**
 * The spread takes over name and operation, but texts is replaced as a whole and not merged, so
 * each text has to be listed again.
 */
const sendingAsVisitor = {
  ...sending,
  texts: {
    FORBID: messages.ANONYMITY_ROOM_DATA_NOT_FOUND,
    TEXT_LENGTH_INCORRECT: messages.MESSAGE_SEND_CONTENT_INVALID,
    CUSTOMER_SERVICE_CHAT_NOT_INIT: messages.CUSTOMER_SERVICE_CHAT_NOT_INIT_ON_ANONYMITY,
  },
} as const

interface Message {
  roomId: string
  type: number
  content: string
}

/** Limits how often the player can write. Every attempt restarts the interval, even one that fails later. */
function checkMessageSendInterval({ commit, state }: ChatContext, { roomId, type }: Message) {
  // Bets pass at any time and don't restart the interval for other messages.
  if (type === messageType.BET) return true
  const now = new Date()
  const last = state.rooms.get(roomId)?.messageSendTime
  // Whole seconds, rounded down. With a threshold of 1, a message after 999 ms gives 0 and is
  // refused, and one after 1000 ms gives 1 and passes. The first message in a room has no last
  // time and passes as infinitely late.
  const seconds = last ? Math.floor((now.getTime() - last.getTime()) / 1000) : Number.POSITIVE_INFINITY
  // A negative value means that the clock was set back. Such a message passes, as the player would
  // otherwise be blocked until the clock has caught up. A refusal here returns before the commit,
  // so it doesn't extend the interval.
  if (seconds >= 0 && seconds < ChatConfig.MESSAGE_SEND_INTERVAL_THRESHOLD) return false
  commit('CHAT_UPDATE_ROOM_MESSAGE_SEND_TIME', { roomId, timestamp: now })
  return true
}

/** Returns why a message can't be sent, and reports it in the room. */
function refusalOf(context: ChatContext, message: Message) {
  const { MESSAGE_CONTENT_MAX_SIZE } = configOf(context.state)
  let text: string | undefined
  // Comes first, because it also restarts the interval: an empty or overlong message must count as
  // an attempt as well.
  if (!checkMessageSendInterval(context, message)) text = messages.MESSAGE_SEND_INTERVAL_TOO_SHORT
  else if (!message.content) text = messages.MESSAGE_SEND_CONTENT_IS_EMPTY
  else if (message.content.length > MESSAGE_CONTENT_MAX_SIZE) text = messages.MESSAGE_SEND_CONTENT_TOO_LONG
  tellRoom(context, message.roomId, text)
  return text
}

/** Returns what is wrong with the chosen files. */
function checkUploadImageLimit(files: readonly File[]) {
  const { UPLOAD_IMAGE_MAX_COUNT, UPLOAD_IMAGE_MAX_SIZE } = ChatConfig
  // The number must match exactly, so choosing no file is refused with the same text as choosing
  // too many.
  if (files.length !== UPLOAD_IMAGE_MAX_COUNT) return messages.UPLOAD_IMAGE_COUNT_EXCEED
  if (files.some(({ size }) => size > UPLOAD_IMAGE_MAX_SIZE)) return messages.UPLOAD_IMAGE_SIZE_EXCEED
  // Goes by the ending of the name, in any case: 'a.PNG' passes, 'a.png.txt' doesn't.
  if (!files.every(({ name }) => /\.(gif|jpe?g|png)$/i.test(name)))
    return messages.UPLOAD_IMAGE_NOT_ALLOW_TYPE
}

function upload(image: Blob & { name?: string }) {
  const body = new FormData()
  body.append('files', image, image.name)
  const call = { method: 'POST', body, mustFinish: true } as const
  return request<{ Code: number; Url: string }>('/api/Chat/UploadImage', call)
}

/** Sends a message and resolves to whether it was delivered. The hub pushes it back, which adds it to the room. */
async function sendMessage(
  context: ChatContext,
  message: Message,
  about: typeof sending | typeof sendingAsVisitor,
  call: (sent: { RoomId: string; Type: number; Content: string }) => Promise<{ Code: number }>,
) {
  const { roomId, type, content } = message
  // The room is looked up first, so that a message to an unknown room neither starts an interval
  // nor leaves a notice.
  if (!context.state.rooms.has(roomId) || refusalOf(context, message)) return false
  const sent = { RoomId: roomId, Type: type, Content: content }
  const { reply, text, failure } = await hubCall({
    ...about,
    call: () => deliver([roomId], sent, () => call(sent)),
  })
  if (failure instanceof LostAnswer) {
    // Undefined stands for not known yet, be it that there is no early result at all or none for
    // this room.
    const isUnknown = (await failure.soon())?.get(roomId) === undefined
    // this notice disappears when the room is reloaded
    if (isUnknown) tellRoom(context, roomId, messages.MESSAGE_SEND_UNKNOWN, messageType.ERROR)
    const hasArrived = (await failure.arrived).get(roomId)
    // Compared with false on purpose. If it can't be found out, the value is undefined: the player
    // isn't told that the message was lost, yet the result is false.
    if (hasArrived === false) tellRoom(context, roomId, messages.MESSAGE_SEND_LOST)
    return !!hasArrived
  }
  const isServiceUnasked = reply?.Code === code.CUSTOMER_SERVICE_CHAT_NOT_INIT
  // The list is added before the refusal text, so the refusal stands last. Visitors get the text
  // alone.
  if (isServiceUnasked && about === sending) addCustomerServiceQuestionList(context, roomId)
  tellRoom(context, roomId, text)
  return !text
}

export const sendingActions = {
  CHAT_SEND_MESSAGE: (context, message) =>
    sendMessage(context, message, sending, (sent) =>
      hubManager.chatServer.addMessage({ ...sent, NickName: context.state.nickName }),
    ),

  CHAT_ANONYMITY_SEND_MESSAGE: (context, message) =>
    sendMessage(context, message, sendingAsVisitor, (sent) =>
      hubManager.chatServer.addMessageAnonymity(sent),
    ),

  /** Skips rooms that were written to just before, and reports them with those that refused the message. */
  async CHAT_SEND_MESSAGE_MULTICAST(context, { roomIds, type, content, reached = new Set() }) {
    const { rooms, nickName } = context.state
    const named = (roomId: string, text: string) => `${rooms.get(roomId)?.name ?? roomId}: ${text}`
    const texts: string[] = []
    // Rooms already reached are left out without a word: they are neither written to nor reported.
    const left = roomIds.filter((roomId) => !reached.has(roomId))
    const allowed = left.filter((roomId) => {
      // Has side effects in each room: it restarts the interval and shows a refusal there too.
      // This happens for all rooms before the first batch is sent.
      const refusal = refusalOf(context, { roomId, type, content })
      if (refusal) texts.push(named(roomId, refusal))
      return !refusal
    })
    const message = { Type: type, Content: content, NickName: nickName }
    const { refused, fault } = await sendToRooms(allowed, message, ROOMS_PER_CALL, reached)
    for (const { RoomId, Code } of refused) texts.push(named(RoomId, textOfResult(Code, sending) ?? ''))
    if (fault) texts.push(fault)
    // Looks at the rooms asked for, not at those left. An empty request is an error, but one whose
    // rooms have all been reached returns no texts, which means success.
    if (!roomIds.length) texts.push(systemFailed('SEND_MESSAGE'))
    return texts
  },

  async CHAT_UPLOAD_IMAGE(context, { roomId, files }) {
    let fault = checkUploadImageLimit(files)
    // If compression fails, the catch sets fault and yields undefined, so both kinds of failure
    // leave through the same line below.
    const image = fault
      ? undefined
      : await compressImage(files[0] as File).catch((error) => {
          console.error(error)
          fault = messages.UPLOAD_IMAGE_COMPRESS_FAILED
        })
    if (!image) return tellRoom(context, roomId, fault)
    const { reply, text } = await hubCall({
      name: 'CHAT_UPLOAD_IMAGE',
      operation: 'CHAT_UPLOAD_IMAGE',
      call: () => upload(image),
    })
    if (text || !reply) return tellRoom(context, roomId, text)
    // Goes through the normal action, so the interval and the length limit apply to the image as
    // well, but not before the upload is done.
    await context.dispatch('CHAT_SEND_MESSAGE', { roomId, type: messageType.IMAGE, content: reply.Url })
  },
} satisfies SomeActions
