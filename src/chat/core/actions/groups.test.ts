/*
 * Tests the store actions for groups against a test chat whose hub methods are replaced by a
 * single mock. The tests look at two things: the text that an action returns, which is undefined
 * on success, and the request that reaches the hub, if any. Each test starts with a new chat of
 * three players and two groups, 星河 with Tom and eva, and 周末 without members.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { hubManager } from '@/core/hub'
import { store } from '@/core/store'
import { ChatConfig } from '../ChatConfig'
import { ChatConstants } from '../constants'
import { RoomMemberBuilder } from '../RoomMemberBuilder'
import { member, openTestChat, room } from '../testing'

const { code, roomMemberRole, roomType } = ChatConstants
const { messages } = ChatConfig
const { dispatch } = store

/**
 * A room with a single player, which makes that player known to the chat.
 */
const ofPlayer = (name: string) => room(name, { Members: [member(name)] })
const group = (RoomId: string, ...names: string[]) =>
  room(RoomId, { Type: roomType.DESCENDANT_GROUP, Name: RoomId, Members: names.map((name) => member(name)) })

/** Puts the same members into several rooms. */
function builderOf(roomIds: string[], ...loginIds: string[]) {
  const builder = new RoomMemberBuilder()
  for (const roomId of roomIds) {
    builder.addRoom(roomId)
    for (const loginId of loginIds) builder.addMemberToRoom(roomId, loginId)
  }
  return builder
}

let chat: ReturnType<typeof openTestChat>
/**
 * Stands for all the group methods at once, so "not called" means that no request of any kind went
 * out.
 */
const hub = vi.fn()

beforeEach(() => {
  // Keeps the failures that are provoked here out of the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Success is the default; tests override it for single calls.
  hub.mockReset().mockResolvedValue({ Code: code.SUCCESS })
  chat = openTestChat(
    ofPlayer('Tom'),
    ofPlayer('eva'),
    ofPlayer('bob'),
    group('星河', 'Tom', 'eva'),
    group('周末'),
  )
  const methods = [
    'addGroupRoom',
    'setGroupRoomName',
    'addGroupRoomMember',
    'removeGroupRoomMember',
    'setGroupRoomMemberRole',
    'setGroupRoomAnnouncement',
  ]
  Object.assign(chat.server, Object.fromEntries(methods.map((name) => [name, hub])))
  // Vitest runs a function returned from beforeEach as the cleanup after each test.
  return () => {
    chat.close()
    vi.restoreAllMocks()
  }
})

describe('a request about groups that would be refused is not sent', () => {
  const limit = ChatConfig.ANNOUNCEMENT_MAX_SIZE
  const announce = (announcement: string) =>
    dispatch('CHAT_SET_GROUP_ROOM_ANNOUNCEMENT', { roomIds: ['星河'], announcement })
  // The tests add bob, who has a room with the player but is not in 星河, and carl, whom nobody
  // knows. One unfit member is enough to refuse the whole request.
  const add = (...loginIds: string[]) =>
    dispatch('CHAT_ADD_GROUP_ROOM_MEMBER', { builder: builderOf(['星河'], ...loginIds) })

  // The long texts are one character over their limits: 31 for a name of at most 30, and 101 for
  // an announcement of at most 100. When members are in already, the reason names only those,
  // spelled as in the request: tom, not Tom.
  it.each([
    ['a name of blanks', () => dispatch('CHAT_ADD_GROUP_ROOM', { roomName: '  ' }), '群组名称为空'],
    ['a long name', () => dispatch('CHAT_ADD_GROUP_ROOM', { roomName: '长'.repeat(31) }), '群组名称太长'],
    ['no announcement', () => announce(''), '请输入公告内容'],
    ['a long announcement', () => announce('长'.repeat(limit + 1)), '公告内容最大长度100'],
    ['a stranger among those to add', () => add('bob', 'carl'), '没有此成员'],
    ['members who are in already', () => add('tom', 'bob', 'eva'), 'tom,eva 成员已存在群组内'],
    [
      'a stranger among those to remove',
      () => dispatch('CHAT_REMOVE_GROUP_ROOM_MEMBER', { builder: builderOf(['星河'], 'tom', 'bob') }),
      '没有此成员',
    ],
  ])('%s', async (_, send, reason) => {
    expect(await send()).toBe(reason)
    expect(hub).not.toBeCalled()
  })
})

it('members are found whatever the case of their names, and roles are set in one room only', async () => {
  const builder = builderOf(['星河', '周末'], 'tom')
  builder.setMemberRole('tom', roomMemberRole.MANAGER)
  // Gives 周末 the same members, so that the role could be set there too. The single call below then
  // shows that only the first room is used, not that the second was unfit.
  chat.find('周末').members = chat.find('星河').members
  expect(await dispatch('CHAT_SET_GROUP_ROOM_MEMBER_ROLE', { builder })).toBeUndefined()
  // The login ID goes out as the builder has it, while the user ID #Tom comes from the member that
  // was found. toEqual ignores the undefined IsReadOnly.
  expect(hub.mock.calls).toEqual([
    [
      {
        Room: {
          RoomId: '星河',
          Members: [{ LoginId: 'tom', HashUserId: '#Tom', Role: roomMemberRole.MANAGER }],
        },
      },
    ],
  ])
})

it('the player leaves a group that does not list him', async () => {
  // 星河 lists only Tom and eva, so the user ID of anna can't come from its members. Anyone else who
  // is missing is refused, as bob is above.
  const builder = builderOf(['星河'], 'anna')
  expect(await dispatch('CHAT_REMOVE_GROUP_ROOM_MEMBER', { builder })).toBeUndefined()
  expect(hub).toBeCalledWith({
    Rooms: [{ RoomId: '星河', Members: [{ LoginId: 'anna', HashUserId: '#anna' }] }],
  })
})

it('a new group is there at once; other changes wait for the hub', async () => {
  // The reply carries the new room, and the action puts it into the store. The blanks around the
  // name are cut off before it is sent.
  hub.mockResolvedValueOnce({ Code: code.SUCCESS, Room: group('看球', 'anna') })
  expect(await dispatch('CHAT_ADD_GROUP_ROOM', { roomName: ' 看球 ' })).toBeUndefined()
  expect(hub).toBeCalledWith({ Name: '看球' })
  expect(chat.find('看球').members).toHaveLength(1)
  await dispatch('CHAT_SET_GROUP_ROOM_NAME', { roomId: '看球', roomName: '看戏' })
  // The hub has accepted the new name, but the store keeps the old one until the hub announces the
  // change.
  expect(chat.find('看球').name).toBe('看球')
})

it('says why the server has refused, or that it has failed, but not if nobody knows', async () => {
  const rename = () => dispatch('CHAT_SET_GROUP_ROOM_NAME', { roomId: '星河', roomName: '周末' })
  hub.mockResolvedValueOnce({ Code: code.ALREADY_EXISTED })
  expect(await rename()).toBe('群组名称已存在')
  const failed = messages.SYSTEM_FAILED('设定群组名称')
  // This code has no text of its own for renaming, so the general failure text is returned.
  hub.mockResolvedValueOnce({ Code: code.SIZE_EXCEED })
  expect(await rename()).toBe(failed)
  // While connected, an unexpected error is passed on to the caller instead of becoming a text.
  hub.mockRejectedValue(new Error('broken'))
  await expect(rename()).rejects.toThrow('broken')
  // The mock still rejects, but without a connection the cause is known, and the action returns
  // the failure text.
  hubManager.isConnected = false
  expect(await rename()).toBe(failed)
})
