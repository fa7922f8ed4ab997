import { ChatConstants } from './constants'
import { type ChatState, memberOf, type Room, type RoomMessage } from './records'

const { roomType } = ChatConstants

interface NamedRoom extends Pick<Room, 'type' | 'members'> {
  name?: string | null
}

/** The name of a room. Private rooms are named after the other player. */
export function roomName({ type, name, members: [other] }: NamedRoom): string {
  switch (type) {
    case roomType.SYSTEM:
      return '系统讯息'
    case roomType.CUSTOMER_SERVICE:
      return '在线客服'
    case roomType.ANCESTOR:
      return other?.loginId ?? name ?? ''
    case roomType.DESCENDANT:
      if (!other) return name ?? ''
      return other.nickName ? `${other.loginId} (${other.nickName})` : other.loginId
    default:
      return name ?? ''
  }
}

type Sender = Pick<RoomMessage, 'name' | 'userLevel' | 'headImage'>

/** Finds the sender of a message: the player, a member of the room, or else whoever the message names. */
export function senderOf(state: ChatState, room: Room, userId: string, given: Partial<Sender>): Sender {
  const isPlayer = userId !== '' && userId === state.userId
  const known = isPlayer ? state : memberOf(room, userId)
  if (!known) {
    return { name: given.name ?? '', userLevel: given.userLevel ?? 0, headImage: given.headImage ?? '' }
  }
  // agents appear under their login names only
  const hidesNickName = !isPlayer && room.type === roomType.ANCESTOR
  return {
    name: (!hidesNickName && known.nickName) || known.loginId,
    userLevel: known.userLevel,
    headImage: known.headImage,
  }
}
