import { ChatConstants } from '@/chat/core/constants'
import type { ServerRoomMembers } from '@/chat/core/payloads'
import { ChatGroups } from '../chat/groups'
import type { Caller } from '../hub'
import type { Player } from '../players'
import type { Area, World } from '../world'

const { code } = ChatConstants

interface Group {
  RoomId: string
}

/** Groups that agents create for their players. */
export function chatGroups({ chatRooms, players, team, hub }: World): Area {
  const groups = new ChatGroups(chatRooms, team, hub)

  /** Handles several requests at once. The first refusal becomes the reply. */
  function each<Request>(
    { userName = '' }: Caller,
    requests: readonly Request[],
    work: (player: Player, request: Request) => { Code: number },
  ) {
    const player = players.find(userName)
    const replies = requests.map((request) => (player ? work(player, request) : { Code: code.NOT_FOUND }))
    return replies.find(({ Code }) => Code !== code.SUCCESS) ?? { Code: code.SUCCESS }
  }

  return {
    hub: {
      AddGroupRoom({ userName = '' }, { Name }: { Name: string }) {
        const player = players.find(userName)
        return player ? groups.create(player, Name) : { Code: code.NOT_FOUND }
      },
      RemoveGroupRoom: (caller, { RoomId }: Group) =>
        each(caller, [RoomId], (player, id) => groups.dissolve(player, id)),
      SetGroupRoomName: (caller, { RoomId, Name }: Group & { Name: string }) =>
        each(caller, [RoomId], (player, id) => groups.rename(player, id, Name)),
      AddGroupRoomMember: (caller, { Rooms }: { Rooms: ServerRoomMembers[] }) =>
        each(caller, Rooms, (player, room) => groups.add(player, room)),
      RemoveGroupRoomMember: (caller, { Rooms }: { Rooms: ServerRoomMembers[] }) =>
        each(caller, Rooms, (player, room) => groups.removeMembers(player, room)),
      UpdateGroupRoomReadOnly: (caller, { RoomId, IsReadOnly }: Group & { IsReadOnly: boolean }) =>
        each(caller, [RoomId], (player, id) => groups.mute(player, id, IsReadOnly)),
      UpdateGroupRoomMemberReadOnly: (caller, { Room }: { Room: ServerRoomMembers }) =>
        each(caller, [Room], (player, room) => groups.muteMembers(player, room)),
      SetGroupRoomMemberRole: (caller, { Room }: { Room: ServerRoomMembers }) =>
        each(caller, [Room], (player, room) => groups.setRoles(player, room)),
      SetGroupRoomAnnouncement: (caller, request: { RoomIds: string[]; Announcement: string }) =>
        each(caller, request.RoomIds, (player, id) => groups.announce(player, id, request.Announcement)),
    },
  }
}
