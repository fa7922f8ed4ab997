import { computed, type Ref, ref, shallowRef } from 'vue'
import { store } from '@/core/store'
import { sorted } from '@/core/values/lists'
import { $dialog } from '@/ui/dialogs'
import { ChatConstants } from '../core/constants'
import { isRoomAdmin, memberOf, type Room, roomsOfType } from '../core/records'
import { searchRooms } from '../lists/roomOrder'
import { membersOf } from './membersOf'
import { useGroupChange } from './useGroupChange'

const { DESCENDANT, DESCENDANT_GROUP } = ChatConstants.roomType

/** Adds players to a group. Without a `room`, a new group is created first. */
export function useNewMembers(room: Room | undefined, searchText: Readonly<Ref<string>>, done: () => void) {
  const isNew = !room
  /** A new group stays even if adding its members fails. */
  const group = shallowRef(room)
  const addGroupRoomText = ref('')
  const errorMessage = ref<string>()
  /** The ids of the players' rooms. */
  const chosen = ref<readonly string[]>([])

  /** The private rooms of the agent's players who are not in the group yet. */
  const candidates = computed(() =>
    roomsOfType(store.state.chat, DESCENDANT).filter(({ members: [player] }) => {
      return player && !(group.value && memberOf(group.value, player.userId))
    }),
  )
  /** The closest matches come first, which are the shortest names. */
  const found = computed(() => {
    if (!searchText.value) return candidates.value
    return sorted(searchRooms(candidates.value, searchText.value), (a, b) => a.name.length - b.name.length)
  })

  function toggleAll() {
    const isAllSelect = chosen.value.length >= candidates.value.length
    chosen.value = isAllSelect ? [] : candidates.value.map(({ id }) => id)
  }

  /** Finds the group that was asked for last, if it exists by now. */
  let findNew = () => {}

  async function addGroupRoom() {
    const roomName = addGroupRoomText.value
    const groups = () => roomsOfType(store.state.chat, DESCENDANT_GROUP)
    const before = groups().map(({ id }) => id)
    findNew = () => {
      group.value ??= groups().find(
        (room) =>
          !before.includes(room.id) &&
          room.name === roomName.trim() &&
          isRoomAdmin(room, store.state.chat?.userId),
      )
    }
    const reason = await store.dispatch('CHAT_ADD_GROUP_ROOM', { roomName })
    if (reason) return reason
    findNew()
    return group.value ? undefined : '找不到此群聊!'
  }

  async function submit() {
    errorMessage.value = group.value ? undefined : await addGroupRoom()
    if (!group.value) return
    const ids = new Set(chosen.value)
    const members = candidates.value.filter(({ id }) => ids.has(id))
    if (!isNew && !members.length) return void $dialog.warning('您尚未选择成员!')
    const loginIds = members.flatMap(({ members: [player] }) => player?.loginId ?? [])
    const builder = membersOf(group.value, loginIds)
    errorMessage.value = await store.dispatch('CHAT_ADD_GROUP_ROOM_MEMBER', { builder })
    if (!errorMessage.value) done()
  }

  const { isLocked, run } = useGroupChange(
    isNew ? '请稍候再试一次，群组不会重复建立' : undefined,
    // the next try then only adds the members
    () => findNew(),
  )
  return {
    group,
    addGroupRoomText,
    errorMessage,
    candidates,
    found,
    chosen,
    toggleAll,
    isLocked,
    submit: () => run(submit),
  }
}
