import { computed } from 'vue'
import { store } from '@/core/store'
import { ChatConstants } from '../core/constants'
import { isRoomAdmin, isRoomManager, type Room } from '../core/records'

/** What the player is in a group: the one who has made it, or one who helps to lead it. */
export function useGroupRole(room: () => Room) {
  const isGroupRoom = () => room().type === ChatConstants.roomType.DESCENDANT_GROUP
  const userId = () => store.state.chat?.userId
  const isGroupRoomAdmin = computed(() => isGroupRoom() && isRoomAdmin(room(), userId()))
  const isGroupRoomManager = computed(() => isGroupRoom() && isRoomManager(room(), userId()))
  const isLeader = computed(() => isGroupRoomAdmin.value || isGroupRoomManager.value)
  return { isGroupRoomAdmin, isGroupRoomManager, isLeader }
}
