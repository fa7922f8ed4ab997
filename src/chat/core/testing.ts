/*
 * Builds hub payloads with defaults and runs a chat on them without a connection. The builders
 * spread the caller's fields last, so a test names only what matters to it. `openTestChat` puts
 * mocks in place of the hub's server, registers the chat's store module and fills it through the
 * mutation that `startChat` uses too. Its `close` stops only the scope, and the mocks stay on the
 * shared `hubManager` until they are replaced.
 */
import { vi } from 'vitest'
import { effectScope } from 'vue'
import { hubManager } from '@/core/hub'
import { store, useStoreModule } from '@/core/store'
import { chatModule } from './chatModule'
import { ChatConstants } from './constants'
import type { HubInitialData, HubMessage, HubRoom, HubRoomMember } from './payloads'

const { roomType, messageType } = ChatConstants

/**
 * The id is the login name after a #, so `member('tom')` matches the default sender of `message`
 * and `member('anna')` the player of `startData`.
 */
export const member = (LoginId: string, more: Partial<HubRoomMember> = {}): HubRoomMember => ({
  HashUserId: `#${LoginId}`,
  LoginId,
  NickName: '',
  Role: 0,
  IsOnline: true,
  IsChatDenied: false,
  UserLevel: 1,
  HeadImage: '',
  IsReadOnly: false,
  ...more,
})

export const room = (RoomId: string, more: Partial<HubRoom> = {}): HubRoom => ({
  RoomId,
  Type: roomType.DESCENDANT,
  Name: '',
  UnreadCount: 0,
  IsReadOnly: false,
  GroupReadOnly: false,
  Announcement: '',
  ...more,
})

/** A message that was sent at the given second. */
export const message = (RoomId: string, second: number, more: Partial<HubMessage> = {}): HubMessage => ({
  RoomId,
  UserId: '#tom',
  MessageId: `at ${second}`,
  Type: messageType.TEXT,
  Content: `said at ${second}`,
  Name: '',
  Timestamp: new Date(2024, 5, 12, 15, 30, second).toISOString(),
  HeadImage: '',
  UserLevel: 1,
  ...more,
})

export const startData = (Rooms: HubRoom[]): HubInitialData => ({
  HashUserId: '#anna',
  LoginId: 'anna',
  NickName: '',
  UserLevel: 1,
  HeadImage: '',
  CustomerServiceSessionId: '',
  Rooms,
})

/** Sets up a chat with the given rooms and a mocked hub for a unit test. */
export function openTestChat(...rooms: HubRoom[]) {
  // Makes a new mock each time, so calls are recorded separately for each method.
  const reply = (more: object = {}) =>
    vi.fn(async (_request?: unknown): Promise<object> => ({ Code: 0, ...more }))
  const server = {
    addMessage: reply(),
    addMessageAnonymity: reply(),
    addMessageMulticast: vi.fn(async ({ RoomIds }: { RoomIds: string[] }) => ({
      roomResults: RoomIds.map((RoomId) => ({ RoomId, Code: 0 })),
    })),
    getHistoryMessage: reply({ Messages: [] }),
    getGroupRoomMember: reply({ Members: [] }),
    getRoomUnreadCount: reply({ Rooms: [] }),
    updateRoomActiveTime: reply(),
    addCustomerServiceWaiting: reply({ Count: 3 }),
  }
  // The server has just the methods listed above. A test that reaches another one, such as
  // `getInitialData`, must add it first.
  Object.assign(hubManager, { chatServer: server, isConnected: true })
  const scope = effectScope()
  scope.run(() => useStoreModule('chat', chatModule()))
  // The module has to be registered before this, as it brings the mutation.
  store.commit('CHAT_INIT_DATA', { result: startData(rooms) })

  // Throws on an unknown id, so a mistyped room fails at once.
  const find = (roomId: string) => {
    const found = store.state.chat?.rooms.get(roomId)
    if (!found) throw new Error(`no room ${roomId}`)
    return found
  }
  /** The texts of all messages in a room. */
  const said = (roomId: string) => find(roomId).messages?.map(({ content }) => content)

  return { server, find, said, close: () => scope.stop() }
}
