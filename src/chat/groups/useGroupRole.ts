/*
 * Works out whether the player owns or leads the room. Both flags are false outside group rooms,
 * and `room` is a getter so that they can follow a change of room.
 */
import { computed } from 'vue'
import { store } from '@/core/store'
import { ChatConstants } from '../core/constants'
import { isRoomAdmin, isRoomManager, type Room } from '../core/records'

/** The player's rights in a group. */
export function useGroupRole(room: () => Room) {
  const isGroupRoom = () => room().type === ChatConstants.roomType.DESCENDANT_GROUP
  // Undefined while the store has no chat.
  const userId = () => store.state.chat?.userId
  const isGroupRoomAdmin = computed(() => isGroupRoom() && isRoomAdmin(room(), userId()))
  /** The owner or a manager. */
  const isLeader = computed(
    () => isGroupRoomAdmin.value || (isGroupRoom() && isRoomManager(room(), userId())),
  )
  return { isGroupRoomAdmin, isLeader }
}
