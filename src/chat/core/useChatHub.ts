import { hubManager, usePageHub } from '@/core/hub'
import { store } from '@/core/store'
import { ChatSound } from './ChatSound'
import { ChatTransformer, type HubMessage, noticeAsMessage } from './payloads'

const { transformRoom, transformRoomMember } = ChatTransformer
const { commit, dispatch } = store

/** Who looks at the room hears nothing, nor does who has written the message. */
function ring({ RoomId, UserId }: HubMessage) {
  const { chat, userinfo } = store.state
  if (!chat || chat.rooms.get(RoomId)?.showTime || UserId === chat.userId) return
  ChatSound.sound(userinfo.alerts.isChatEnabled)
}

/** Binds the hub's pushes to the chat's store for as long as the caller lives. */
export function useChatHub(reconnected?: () => void) {
  usePageHub({
    reconnected,
    on: {
      ReceiveMessage(message) {
        ring(message)
        return dispatch('CHAT_RECEIVE_MESSAGE', message)
      },
      ReceiveInstantMessage: (notice) =>
        dispatch('CHAT_RECEIVE_MESSAGE', noticeAsMessage(notice, store.state.chat?.userId ?? '')),
      RemoveMessage: ({ RoomId, MessageId }) =>
        commit('CHAT_REMOVE_ROOM_MESSAGE', { roomId: RoomId, messageId: MessageId }),
      ClearHistoryMessage: ({ RoomId, Timestamp }) =>
        dispatch('CHAT_RECEIVE_HISTORY_MESSAGE_CLEAR_TIME', { roomId: RoomId, timestamp: Timestamp }),
      StartCustomerServiceServing: ({ SessionId }) =>
        dispatch('CHAT_START_CUSTOMER_SERVICE_SERVING', { sessionId: SessionId, isAlreadyRating: false }),
      FinishCustomerServiceServing: () => dispatch('CHAT_FINISH_CUSTOMER_SERVICE_SERVING'),

      AddRoom(rooms) {
        for (const room of rooms) commit('CHAT_ADD_ROOM', { room: transformRoom(room) })
      },
      RemoveRoom: ({ RoomId }) => commit('CHAT_REMOVE_ROOM', { roomId: RoomId }),
      ChangeRoomName: ({ RoomId, Name }) =>
        commit('CHAT_CHANGE_ROOM_NAME', { roomId: RoomId, roomName: Name }),
      ChangeRoomAnnouncement: ({ RoomId, Announcement }) =>
        commit('CHAT_CHANGE_ROOM_ANNOUNCEMENT', { roomId: RoomId, announcement: Announcement }),
      UpdateRoomReadOnly: ({ RoomId, IsReadOnly }) =>
        commit('CHAT_UPDATE_GROUP_ROOM_READONLY', { roomId: RoomId, groupReadOnly: IsReadOnly }),

      ChangeOnlineState: ({ RoomId, IsOnline }) =>
        commit('CHAT_SET_ROOM_ONLINE_STATE', { roomId: RoomId, isOnline: IsOnline }),
      AddRoomMember({ RoomId, Members }) {
        for (const member of Members.map(transformRoomMember)) {
          commit('CHAT_ADD_ROOM_MEMBER', { roomId: RoomId, member })
        }
      },
      RemoveRoomMember({ RoomId, Members }) {
        for (const { HashUserId } of Members) {
          commit('CHAT_REMOVE_ROOM_MEMBER', { roomId: RoomId, userId: HashUserId })
        }
      },
      UpdateRoomMemberReadOnly({ RoomId, GroupReadOnly, Members }) {
        for (const member of Members.map(transformRoomMember)) {
          commit('CHAT_UPDATE_GROUP_ROOM_MEMBER_READONLY', {
            roomId: RoomId,
            member,
            groupReadOnly: GroupReadOnly,
          })
        }
      },
      SetRoomMemberRole({ RoomId, Members }) {
        for (const member of Members.map(transformRoomMember)) {
          commit('CHAT_SET_GROUP_ROOM_MEMBER_ROLE', { roomId: RoomId, member })
        }
      },
    },
  })

  hubManager.addWorkOnConnected(() => {
    hubManager.onConnectionStateChanged((oldState, newState) =>
      dispatch('CHAT_SIGNALR_STATE_CHANGED', { oldState, newState }),
    )
  })
}
