import { computed } from 'vue'
import { store } from '@/core/store'
import { ChatConstants } from '../core/constants'
import { isRoomAdmin, isRoomManager, type Room } from '../core/records'

/** Whether the player has made a group, and whether he leads it. */
export function useGroupRole(room: () => Room) {
  const isGroupRoom = () => room().type === ChatConstants.roomType.DESCENDANT_GROUP
  const userId = () => store.state.chat?.userId
  const isGroupRoomAdmin = computed(() => isGroupRoom() && isRoomAdmin(room(), userId()))
  /** Also who helps to lead it. */
  const isLeader = computed(
    () => isGroupRoomAdmin.value || (isGroupRoom() && isRoomManager(room(), userId())),
  )
  return { isGroupRoomAdmin, isLeader }
}
