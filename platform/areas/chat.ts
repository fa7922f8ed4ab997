import { ChatConstants } from '@/chat/core/constants'
import type { HubInitialData } from '@/chat/core/payloads'
import { CustomerService } from '../chat/customerService'
import { type ChatRoom, hashOf, readers } from '../chat/rooms'
import { page, reply } from '../http'
import type { Caller } from '../hub'
import type { Player } from '../players'
import type { Area, World } from '../world'

const { code, messageType, serverRoomType } = ChatConstants

const ANSWERING = 3000
const LONGEST = 500

interface InRoom {
  RoomId: string
}

interface Sent {
  Type: number
  Content: string
}

const done = { Code: code.SUCCESS }
const unknown = { Code: code.NOT_FOUND }

/** The chat's rooms, messages and customer service. */
export function chat({ chatRooms, players, clock }: World): Area {
  const service = new CustomerService(chatRooms, clock)
  /** The uploaded pictures by their names. */
  const pictures = new Map<string, File>()

  /** Finds the calling player and the room he names. */
  function enter({ userName = '' }: Caller, { RoomId }: InRoom) {
    const player = players.find(userName)
    const room = player && chatRooms.find(player, RoomId)
    return room && { player, room }
  }

  function write(player: Player, room: ChatRoom, { Type, Content }: Sent) {
    const isService = room.type === serverRoomType.CUSTOMER_SERVICE
    if (room.type === serverRoomType.SYSTEM || chatRooms.isMuted(room, player.userName)) {
      return { Code: code.FORBID }
    }
    if (!Content || (Type === messageType.TEXT && Content.length > LONGEST)) {
      return { Code: code.TEXT_LENGTH_INCORRECT }
    }
    if (isService && !service.hear(room, Content)) return { Code: code.CUSTOMER_SERVICE_CHAT_NOT_INIT }
    chatRooms.sayAs(player, room, Content, Type)
    if (room.type === serverRoomType.USER) answer(player, room)
    return done
  }

  /** Replies for agents who are offline. */
  function answer(player: Player, room: ChatRoom) {
    const other = players.find(room.members.find((name) => name !== player.userName) ?? '')
    if (other && chatRooms.isPlayed(other)) {
      clock.later(ANSWERING, () => chatRooms.sayAs(other, room, '好的，收到！'))
    }
  }

  const visitorRoom = ({ query }: Caller) => chatRooms.addVisitorRoom(query.get('roomId') ?? '')

  /** Identifies a visitor by his room id, which nobody else has. */
  const visitor = ({ query }: Caller) => ({
    userId: hashOf(query.get('roomId') ?? ''),
    name: query.get('loginId') ?? '',
  })

  return {
    open: {
      'POST /api/Chat/HasExternalLink': () => ({ IsEnable: false }),
      'POST /api/Chat/GetExternalLinkUnlogin': ({ host }) => ({ Url: `http://${host}/files/service.html` }),
      'GET /files/service.html': () => page('客服中心'),
      'GET /files/chat/:name': ({ path }) => {
        // previews have a "d" before the extension; the stand-in serves the full picture for them
        const picture = pictures.get(path.name?.replace(/d(?=\.)/, '') ?? '')
        if (!picture) throw reply(404)
        return new Response(picture)
      },
    },

    player: {
      'POST /api/Chat/GetExternalLink': ({ host }) => ({ Url: `http://${host}/files/service.html` }),
      'POST /api/Chat/Ping': () => true,
      'POST /api/Chat/UploadImage': ({ fields }) => {
        const picture = fields.get('files')
        if (!(picture instanceof File)) return { Code: code.TYPE_FAILED }
        const name = `${pictures.size + 1}.${picture.name.split('.').pop()}`
        pictures.set(name, picture)
        return { Code: code.SUCCESS, Url: `/files/chat/${name}` }
      },
    },

    hub: {
      GetInitialData({ userName = '' }): HubInitialData {
        const player = players.find(userName)
        if (!player) throw new Error('Not logged in')
        const rooms = chatRooms.of(player)
        const serviceRoom = rooms.find(({ type }) => type === serverRoomType.CUSTOMER_SERVICE)
        return {
          HashUserId: hashOf(player.userName),
          LoginId: player.userName,
          NickName: player.nickName,
          UserLevel: 1,
          HeadImage: '',
          CustomerServiceSessionId: serviceRoom ? service.sessionId(serviceRoom) : '',
          Rooms: rooms.map((room) => chatRooms.view(room, userName)),
        }
      },

      GetHistoryMessage(caller, request: InRoom) {
        if (caller.query.get('roomId')) return { Code: code.SUCCESS, Messages: visitorRoom(caller).messages }
        const { player, room } = enter(caller, request) ?? {}
        if (!player || !room) return unknown
        return { Code: code.SUCCESS, Messages: chatRooms.history(room, player.userName) }
      },

      GetHistoryMessageCount(caller, request: InRoom & { StartTime?: string }) {
        const { player, room } = enter(caller, request) ?? {}
        if (!player || !room) return unknown
        const start = request.StartTime ? Date.parse(request.StartTime) : 0
        const counted: number[] = [messageType.TEXT, messageType.IMAGE, messageType.EMOTION]
        const messages = chatRooms
          .history(room, player.userName)
          .filter(({ Type, Timestamp }) => counted.includes(Type) && Date.parse(String(Timestamp)) >= start)
        return { Code: code.SUCCESS, Count: messages.length, StartTime: new Date(start).toISOString() }
      },

      GetRoomUnreadCount({ userName = '' }) {
        const player = players.find(userName)
        const rooms = player ? chatRooms.of(player) : []
        return {
          Rooms: rooms.map((room) => ({
            RoomId: room.id,
            UnreadCount: chatRooms.unreadCount(room, userName),
          })),
        }
      },

      UpdateRoomActiveTime(caller, request: InRoom & { IsActive: boolean }) {
        const { player, room } = enter(caller, request) ?? {}
        if (!player || !room) return
        const group = readers(room, player.userName)
        if (request.IsActive) caller.groups.add(group)
        else caller.groups.delete(group)
        chatRooms.markRead(room, player.userName)
      },

      SetHistoryMessageClearTime(caller, request: InRoom) {
        const { player, room } = enter(caller, request) ?? {}
        if (!player || !room) return unknown
        chatRooms.clear(room, player.userName)
        return done
      },

      GetGroupRoomMember(caller, request: InRoom) {
        const { player, room } = enter(caller, request) ?? {}
        if (!player || !room) return { Code: code.FORBID }
        return { Code: code.SUCCESS, Members: chatRooms.members(room, player.userName) }
      },

      AddMessage(caller, message: InRoom & Sent) {
        const { player, room } = enter(caller, message) ?? {}
        return player && room ? write(player, room, message) : unknown
      },

      AddMessageMulticast(caller, message: { RoomIds: string[] } & Sent) {
        return {
          roomResults: message.RoomIds.map((RoomId) => {
            const { player, room } = enter(caller, { RoomId }) ?? {}
            return { RoomId, ...(player && room ? write(player, room, message) : unknown) }
          }),
        }
      },

      AddCustomerServiceWaiting(caller, request: InRoom) {
        const room = caller.query.get('roomId') ? visitorRoom(caller) : enter(caller, request)?.room
        return room ? service.queue(room) : unknown
      },

      GetInitialDataAnonymity(caller): HubInitialData {
        const { userId, name } = visitor(caller)
        const room = visitorRoom(caller)
        return {
          HashUserId: userId,
          LoginId: name,
          NickName: '',
          UserLevel: 0,
          HeadImage: '',
          CustomerServiceSessionId: '',
          Rooms: [chatRooms.view(room, name)],
        }
      },

      AddMessageAnonymity(caller, { Type, Content }: Sent) {
        const room = visitorRoom(caller)
        if (!service.hear(room, Content)) return { Code: code.CUSTOMER_SERVICE_CHAT_NOT_INIT }
        chatRooms.say(room, visitor(caller), Content, Type)
        return done
      },

      AddBrowserLog: (_caller, text: string) => console.info(`[platform] ${text}`),
    },
  }
}
