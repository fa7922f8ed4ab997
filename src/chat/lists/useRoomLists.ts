/*
 * Derives the lists of the chat page from the rooms in the store. Players and groups are sorted by
 * name, while talks are sorted by their last message and pass through `useSteadyList` before they
 * are shown.
 */
import { computed, reactive, watch } from 'vue'
import { store } from '@/core/store'
import { useSteadyList } from '@/ui/useSteadyList'
import { ChatConstants } from '../core/constants'
import { type Room, roomsOfType } from '../core/records'
import { searchRooms, slotRoom, slotRoomBylastMsgTime } from './roomOrder'

const { ANCESTOR, DESCENDANT, DESCENDANT_GROUP } = ChatConstants.roomType

/** The rooms of the chat for each tab of its page. `showsTalks` tells whether `talkedRooms` are on screen. */
export function useRoomLists(showsTalks: () => boolean) {
  /** Each tab has its own search text. */
  const searchStr = reactive({ unreadlist: '', userlist: '', grouplist: '' })

  const ancestorRoom = computed(() => roomsOfType(store.state.chat, ANCESTOR)[0])
  const descendantRooms = computed(() => slotRoom(roomsOfType(store.state.chat, DESCENDANT)))
  const groupRooms = computed(() => slotRoom(roomsOfType(store.state.chat, DESCENDANT_GROUP)))

  // While hidden, the getter hands back its own previous result, or an empty list on the first
  // run.
  const newestTalks = computed<readonly Room[]>((before = []) => {
    // sorting for every message would be wasted while nobody sees it
    if (!showsTalks()) return before
    // A room with unread messages but no last message is kept too, and sorts to the end with the
    // time 0.
    const rooms = [...(store.state.chat?.rooms.values() ?? [])].filter(
      ({ type, unreadCount, lastMessage }) =>
        (type === ANCESTOR || type === DESCENDANT || type === DESCENDANT_GROUP) &&
        (unreadCount > 0 || lastMessage),
    )
    // An empty text keeps every room, because every name contains it.
    return slotRoomBylastMsgTime(searchRooms(rooms, searchStr.unreadlist))
  })
  const { shown: talkedRooms, renew } = useSteadyList(
    () => newestTalks.value,
    ({ id }) => id,
  )
  // A new message alone changes `newestTalks` but does not call `renew`.
  watch([showsTalks, () => searchStr.unreadlist], renew)

  // Without a text nothing counts as found, whereas `searchRooms` would return all rooms.
  const found = (rooms: readonly Room[], text: string) => (text ? searchRooms(rooms, text) : [])
  const searchUserRooms = computed(() => found(descendantRooms.value, searchStr.userlist))
  const searchGroupRooms = computed(() => found(groupRooms.value, searchStr.grouplist))

  return {
    searchStr,
    ancestorRoom,
    descendantRooms,
    groupRooms,
    talkedRooms,
    searchUserRooms,
    searchGroupRooms,
  }
}
