/*
 * Passes the hub's pushes on to the chat's store. Those in `hubChanges` are committed as
 * mutations, those in `hubActions` are dispatched as actions, and a chat message may play a sound
 * first. The types of both tables are merged into `HubPushes`, so a handler's parameter also
 * defines the type of its push.
 */
import { hubManager, usePageHub } from '@/core/hub'
import { store } from '@/core/store'
import { ChatSound } from './ChatSound'
import { hubChanges, type PushedChanges } from './hubChanges'
import { type HubInstantMessage, type HubMessage, type HubTime, noticeAsMessage } from './payloads'

const { commit, dispatch } = store

/** Plays the sound unless the room is open or the player wrote the message himself. */
function ring({ RoomId, UserId }: HubMessage) {
  const { chat, userinfo } = store.state
  // A room that is missing from the store has no `showTime`, so a message for it still rings.
  if (!chat || chat.rooms.get(RoomId)?.showTime || UserId === chat.userId) return
  ChatSound.sound(userinfo.alerts.isChatEnabled)
}

/** The hub's pushes that need more than a mutation. */
const hubActions = {
  ReceiveMessage(message: HubMessage) {
    ring(message)
    return dispatch('CHAT_RECEIVE_MESSAGE', message)
  },
  // Takes the same action as a chat message but doesn't go through `ring`.
  ReceiveInstantMessage: (notice: HubInstantMessage) =>
    dispatch('CHAT_RECEIVE_MESSAGE', noticeAsMessage(notice, store.state.chat?.userId ?? '')),
  ClearHistoryMessage: ({ RoomId, Timestamp }: { RoomId: string; Timestamp: HubTime }) =>
    dispatch('CHAT_RECEIVE_HISTORY_MESSAGE_CLEAR_TIME', { roomId: RoomId, timestamp: Timestamp }),
  StartCustomerServiceServing: ({ SessionId }: { SessionId: string }) =>
    dispatch('CHAT_START_CUSTOMER_SERVICE_SERVING', { sessionId: SessionId, isAlreadyRating: false }),
  FinishCustomerServiceServing: (_: unknown) => dispatch('CHAT_FINISH_CUSTOMER_SERVICE_SERVING'),
}

type PushedActions = {
  [Method in keyof typeof hubActions]: Parameters<(typeof hubActions)[Method]>[0]
}

declare module '@/core/hub/adapters' {
  interface HubPushes extends PushedChanges, PushedActions {}
}

const changes = Object.entries(hubChanges).map(([method, { mutation }]) => [
  method,
  (push: never) => commit(mutation, push),
])

/** Connects the hub's pushes to the chat's store until the caller's scope ends. */
export function useChatHub(reconnected?: () => void) {
  // The `reconnected` callback of `startChat` expects `isConnected` to be still false, so it must
  // run before the state change dispatched below reaches the store.
  usePageHub({ reconnected, on: { ...hubActions, ...Object.fromEntries(changes) } })

  hubManager.addWorkOnConnected(() => {
    hubManager.onConnectionStateChanged((oldState, newState) =>
      dispatch('CHAT_SIGNALR_STATE_CHANGED', { oldState, newState }),
    )
  })
}
