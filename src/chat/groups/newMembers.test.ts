/*
 * Runs `useNewMembers` against a test chat whose server calls are mocks. Two tests create a group
 * in which one step fails, submit a second time and check that the group is made once and still
 * gets its members. The last one checks who is offered for an existing group and in which order.
 * Each test closes its chat at the end, since the chat lives in the shared store.
 */
import { expect, it, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { mountComposable } from '@/testing/mount'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { ChatConstants } from '../core/constants'
import { member, openTestChat, room, startData } from '../core/testing'
import { useNewMembers } from './useNewMembers'

const { code, roomMemberRole, roomType } = ChatConstants
const ofPlayer = (name: string, NickName = '') => room(name, { Members: [member(name, { NickName })] })
const group = (...Members: ReturnType<typeof member>[]) =>
  room('new', { Type: roomType.DESCENDANT_GROUP, Name: '周末看球', Members })

it('a group whose members could not be added is not made twice', async () => {
  const chat = openTestChat(ofPlayer('tom', 'Tom'), ofPlayer('eva'))
  // `findNew` accepts only a group that the player owns, so he needs this role in the reply.
  const owner = member('anna', { Role: roomMemberRole.ADMIN })
  const addGroupRoom = vi.fn(async () => ({ Code: code.SUCCESS, Room: group(owner) }))
  const addGroupRoomMember = vi.fn(async (_: unknown) => ({ Code: code.SUCCESS as number }))
  Object.assign(chat.server, { addGroupRoom, addGroupRoomMember })
  const done = vi.fn()
  const page = mountComposable(() => useNewMembers(undefined, ref(''), done))
  page.addGroupRoomText = ' 周末看球 '
  page.chosen = ['tom']

  addGroupRoomMember.mockResolvedValueOnce({ Code: code.FORBID })
  // The group exists after this call although its members were refused. The second call finds
  // `group.value` set and goes straight to adding them.
  await page.submit()
  expect(page.errorMessage).toBe('权限不足')
  await page.submit()
  expect(addGroupRoom).toBeCalledTimes(1)
  const Members = [{ LoginId: 'tom', HashUserId: '#tom' }]
  expect(addGroupRoomMember).toHaveBeenLastCalledWith({ Rooms: [{ RoomId: 'new', Members }] })
  expect([page.errorMessage, done.mock.calls.length]).toEqual([undefined, 1])
  chat.close()
})

it('a group whose answer was lost gets its members with the next try', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
  // Same name and same owner as the new group. Only its presence in `before` keeps `findNew` from
  // taking it.
  const older = { ...group(member('anna', { Role: roomMemberRole.ADMIN })), RoomId: 'older' }
  const rooms = [ofPlayer('tom'), older]
  const closeUserInfo = openUserInfo({})
  const chat = openTestChat(...rooms)
  const addGroupRoom = vi.fn().mockRejectedValue(new Error('the line broke'))
  const addGroupRoomMember = vi.fn(async (_: unknown) => ({ Code: code.SUCCESS }))
  const made = group(member('anna', { Role: roomMemberRole.ADMIN }))
  // Loading the rooms again after the failure brings the group that the server did make.
  const getInitialData = async () => startData([...rooms, made])
  Object.assign(chat.server, { addGroupRoom, addGroupRoomMember, getInitialData })
  const done = vi.fn()
  const page = mountComposable(() => useNewMembers(undefined, ref(''), done))
  page.addGroupRoomText = '周末看球'
  page.chosen = ['tom']

  await page.submit()
  // A rejected request leaves open whether the group exists, so no members are sent until the
  // rooms have been loaded again.
  expect(warning.mock.lastCall?.[0]).toMatch('结果未知')
  expect(addGroupRoomMember).not.toBeCalled()
  await page.submit()
  expect(addGroupRoom).toBeCalledTimes(1)
  expect(addGroupRoomMember).toBeCalledWith({ Rooms: [expect.objectContaining({ RoomId: 'new' })] })
  expect(done).toBeCalled()
  chat.close()
  closeUserInfo()
})

it('those who can be added are not in the group yet, and the nearest name comes first', async () => {
  const names = ['xabyz', 'abc', 'in', 'ab', 'tom']
  const chat = openTestChat(...names.map((name) => ofPlayer(name)), group(member('in')))
  const text = ref('')
  const page = mountComposable(() => useNewMembers(chat.find('new'), text, () => {}))
  const found = () => page.found.map(({ name }) => name)
  // Without a search text the order of the rooms stays, and "in" is missing as a member.
  expect(found()).toEqual(['xabyz', 'abc', 'ab', 'tom'])
  text.value = 'AB'
  await nextTick()
  // The lengths 2, 3 and 5 give the order, and "tom" does not contain the text.
  expect(found()).toEqual(['ab', 'abc', 'xabyz'])
  chat.close()
})
