// @vitest-environment node
import { HttpTransportType, HubConnectionBuilder, LogLevel } from '@microsoft/signalr'
import { expect, it, vi } from 'vitest'
import { ChatConstants } from '@/chat/core/constants'
import type { HubInitialData, HubMessage } from '@/chat/core/payloads'
import { servePlatform } from '../testing'

const { code, messageType, roomMemberRole, roomType } = ChatConstants
const platform = servePlatform()

/**
 * Signs in only when there is no query, since a visitor is known by the query alone. Whatever is
 * pushed as ReceiveMessage collects in heard, in the order it arrives.
 */
async function connect(userName: string, query = '') {
  const token = query ? '' : (await platform.control.signIn(userName)).Token.access_token
  const connection = new HubConnectionBuilder()
    .withUrl(`${platform.origin}/Hub${query}`, {
      transport: HttpTransportType.WebSockets,
      skipNegotiation: true,
      accessTokenFactory: () => token,
    })
    .configureLogging(LogLevel.None)
    .build()
  const heard: string[] = []
  // Registered before start, so that no message pushed right after connecting is lost.
  connection.on('ReceiveMessage', ({ Content }: HubMessage) => heard.push(Content))
  await connection.start()
  // Asks the server anew on each call, so the unread counts are current.
  const rooms = async () => (await connection.invoke<HubInitialData>('GetInitialData')).Rooms
  return { connection, heard, rooms }
}

const text = (RoomId: string | undefined, Content: string) => ({ RoomId, Type: messageType.TEXT, Content })

it('carries messages between two players, and counts what one of them has not read', async () => {
  await platform.control.openAccount({ userName: 'tomcat1', nickName: 'Tom', agent: 'moonlin88' })
  const agent = await connect('moonlin88')
  const tom = await connect('tomcat1')
  const withAgent = (await tom.rooms()).find(({ Type }) => Type === roomType.ANCESTOR)
  const withTom = (await agent.rooms()).find(({ Type }) => Type === roomType.DESCENDANT)
  // Both sides must reach one room under opposite types: the agent comes first in its members and
  // sees DESCENDANT, Tom sees ANCESTOR.
  expect(withTom?.RoomId).toBe(withAgent?.RoomId)

  const room = { RoomId: withTom?.RoomId }
  await tom.connection.invoke('AddMessage', text(room.RoomId, '你好'))
  await tom.connection.invoke('AddMessage', text(room.RoomId, '在吗'))
  // Pushes arrive apart from the answers to invoke, so the test waits for them. The sender hears
  // his own messages too, because a push goes to all members.
  await vi.waitFor(() =>
    expect([agent.heard, tom.heard]).toEqual([
      ['你好', '在吗'],
      ['你好', '在吗'],
    ]),
  )
  const unread = async () => (await agent.rooms()).find(({ RoomId }) => RoomId === room.RoomId)?.UnreadCount
  expect(await unread()).toBe(2)
  await agent.connection.invoke('UpdateRoomActiveTime', { ...room, IsActive: true })
  await tom.connection.invoke('AddMessage', text(room.RoomId, '好的'))
  // The third message came after the room was made active, yet nothing is unread: unreadCount
  // gives 0 while the agent has a connection in the room's readers group.
  expect(await unread()).toBe(0)
  await agent.connection.stop()
  await tom.connection.stop()
})

it('lets only the owner of a group and his managers change it', async () => {
  const owner = await connect('agentone')
  const member = await connect('taishan01')
  // Any member sees a group under this type, so it is the successful role change below that proves
  // agentone owns it.
  const group = (await owner.rooms()).find(({ Type }) => Type === roomType.DESCENDANT_GROUP)
  const RoomId = group?.RoomId
  const codeOf = async ({ connection }: typeof owner, method: string, more: object) =>
    (await connection.invoke(method, { RoomId, ...more })).Code
  const announce = () =>
    codeOf(member, 'SetGroupRoomAnnouncement', { RoomIds: [RoomId], Announcement: '早安' })

  expect(await announce()).toBe(code.FORBID)
  const Room = { RoomId, Members: [{ LoginId: 'taishan01', Role: roomMemberRole.MANAGER }] }
  expect(await codeOf(owner, 'SetGroupRoomMemberRole', { Room })).toBe(code.SUCCESS)
  expect(await announce()).toBe(code.SUCCESS)
  // A manager may announce, but dissolving a group takes the owner.
  expect(await codeOf(member, 'RemoveGroupRoom', {})).toBe(code.FORBID)
  // Naming only himself counts as leaving, which needs no role.
  expect(await codeOf(member, 'RemoveGroupRoomMember', { Rooms: [Room] })).toBe(code.SUCCESS)
  // NOT_FOUND instead of FORBID, because a group is looked up among the caller's own rooms and he
  // has just left it.
  expect(await announce()).toBe(code.NOT_FOUND)
  await owner.connection.stop()
  await member.connection.stop()
})

it('lets a visitor talk to customer service', async () => {
  const { connection, heard } = await connect('', '?loginId=playerone&roomId=4_visit')
  const [room] = (await connection.invoke<HubInitialData>('GetInitialDataAnonymity')).Rooms
  const question = text(room?.RoomId, '忘记密码了')
  const { CUSTOMER_SERVICE_CHAT_NOT_INIT, SUCCESS } = code
  // Nobody has asked for service in this room yet, so the message is refused and must not show up
  // in heard later.
  expect(await connection.invoke('AddMessageAnonymity', question)).toEqual({
    Code: CUSTOMER_SERVICE_CHAT_NOT_INIT,
  })
  expect(await connection.invoke('AddCustomerServiceWaiting', room)).toEqual({ Code: SUCCESS, Count: 3 })
  expect(await connection.invoke('AddMessageAnonymity', question)).toEqual({ Code: SUCCESS })
  // Ten seconds take the room past the eight of waiting, so the greeting is due.
  await platform.control.moveClock(10_000)
  // Exactly two entries: a question asked while waiting is accepted but gets no reply of its own.
  await vi.waitFor(() => expect(heard).toEqual([question.Content, expect.stringContaining('客服小星')]))
  await connection.stop()
})
