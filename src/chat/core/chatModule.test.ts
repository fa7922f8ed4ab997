/*
 * Tests the chat module through the real store, with a fake server behind the hub and a fake
 * clock. Each test starts from the same four rooms, changes them by actions, commits or pushed
 * messages, and then looks at the state, the notices in a room and the calls that reached the
 * server. The cases cover start data, the order and reading of messages, the loading of rooms, and
 * sending, including a message whose answer is lost.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { hubManager } from '@/core/hub'
import { store } from '@/core/store'
import { ChatConfig } from './ChatConfig'
import { ChatConstants } from './constants'
import { member, message, openTestChat, room, startData } from './testing'

const { roomType, messageType, code } = ChatConstants
const { messages } = ChatConfig
const { commit, dispatch } = store

/**
 * The unread number of 2 is there to show that opening the room, and not the start data, makes it
 * 0.
 */
const tom = room('tom', { Members: [member('tom', { NickName: 'Tom' })], UnreadCount: 2 })
const eva = room('eva', { Members: [member('eva')] })
/**
 * Comes without members, so those found in a test must have been loaded when the group was opened.
 */
const group = room('group', { Type: roomType.DESCENDANT_GROUP, Name: '星河小组' })
const service = room('service', { Type: roomType.CUSTOMER_SERVICE })

let chat: ReturnType<typeof openTestChat>

beforeEach(() => {
  // The clock stands still unless a test moves it, so messages sent in a row fall within the same
  // send interval.
  vi.useFakeTimers({ now: new Date(2024, 5, 12, 16) })
  // Failures are logged by the code under test, and several tests provoke them.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  chat = openTestChat(tom, eva, group, service)
  // Vitest runs a function returned from beforeEach as clean-up after the test.
  return () => chat.close()
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const open = (roomId: string) => dispatch('CHAT_OPEN_ROOM_WINDOW', { roomId })
/**
 * Resolves to whether the message was delivered, so tests can compare it with true or false.
 */
const send = (content: string, roomId = 'tom') =>
  dispatch('CHAT_SEND_MESSAGE', { roomId, type: messageType.TEXT, content })

describe('start data', () => {
  it('name the rooms, and leave out who may not chat', () => {
    // Used twice: as the sole member of his own room, which disappears with him, and as one of two
    // in the group, which stays with one member.
    const denied = member('bob', { IsChatDenied: true })
    const above = member('carl', { NickName: 'Carl' })
    const result = startData([
      tom,
      room('bob', { Members: [denied] }),
      room('carl', { Type: roomType.ANCESTOR, Members: [above] }),
      { ...group, Members: [member('tom'), denied] },
      { ...service, UnreadCount: 4 },
    ])
    commit('CHAT_INIT_DATA', { result, excludeIsChatDenied: true, hasChatExternalLink: true })
    const rooms = [...(store.state.chat?.rooms.values() ?? [])]
    // The room of a player below shows login id and nickname, that of an ancestor just the login
    // id. The customer service room starts at 0 although the server reports 4.
    expect(rooms.map(({ name, unreadCount }) => [name, unreadCount])).toEqual([
      ['tom (Tom)', 2],
      ['carl', 0],
      ['星河小组', 0],
      ['在线客服', 0],
    ])
    expect(chat.find('group').members).toHaveLength(1)
  })

  it('leave the player in the room that he has opened meanwhile', async () => {
    await open('tom')
    // The data says that tom has 2 unread messages, but the open room must keep its 0, its window
    // and its messages. The rooms that the data doesn't name go away.
    commit('CHAT_INIT_DATA', { result: startData([tom]) })
    expect(chat.find('tom')).toMatchObject({ showTime: expect.any(Date), unreadCount: 0, messages: [] })
    expect(store.state.chat?.rooms.size).toBe(1)
  })

  it('leave a group the members that came when it was opened', async () => {
    chat.server.getGroupRoomMember.mockResolvedValue({ Code: 0, Members: [member('tom')] })
    await open('group')
    // This data has no members for the group, and must not wipe out the one loaded before.
    commit('CHAT_INIT_DATA', { result: startData([group]) })
    expect(chat.find('group').members).toHaveLength(1)
  })
})

describe('messages', () => {
  it('stand in the order of their times, and each once', async () => {
    chat.server.getHistoryMessage.mockResolvedValue({
      Code: 0,
      Messages: [message('tom', 2), message('tom', 5)],
    })
    await open('tom')
    // Pushed out of order, and 5 and 2 are already there from the history.
    for (const second of [5, 3, 9, 2]) dispatch('CHAT_RECEIVE_MESSAGE', message('tom', second))
    // Has the id of the message at 3 but a later time. It must be dropped, which shows that the id
    // decides what is a duplicate.
    dispatch('CHAT_RECEIVE_MESSAGE', message('tom', 20, { MessageId: 'at 3' }))
    // Loads 2 and 5 once more, and still nothing may appear twice.
    await dispatch('CHAT_RELOAD_HISTORY_MESSAGE', { roomId: 'tom' })
    expect(chat.said('tom')).toEqual(['said at 2', 'said at 3', 'said at 5', 'said at 9'])
  })

  it('count as unread unless the player looks or has written them', async () => {
    await open('tom')
    expect(chat.find('tom').unreadCount).toBe(0)
    expect(chat.server.updateRoomActiveTime).toHaveBeenLastCalledWith({ RoomId: 'tom', IsActive: true })
    dispatch('CHAT_RECEIVE_MESSAGE', message('tom', 1))
    dispatch('CHAT_RECEIVE_MESSAGE', message('eva', 1))
    // '#anna' is the player himself, so this message doesn't count as unread, though it becomes
    // the last message of the room.
    dispatch('CHAT_RECEIVE_MESSAGE', message('eva', 2, { UserId: '#anna' }))
    // A message for a room that isn't in the state must not break anything.
    dispatch('CHAT_RECEIVE_MESSAGE', message('unknown', 1))
    expect([chat.find('tom').unreadCount, chat.find('eva').unreadCount]).toEqual([0, 1])
    expect(chat.find('eva').lastMessage).toMatchObject({ name: 'anna', content: 'said at 2' })
  })

  it('go when they are cleared, but not the way to customer service', async () => {
    await open('service')
    // The question list is a local notice with a time of its own, so it isn't spared merely for
    // lacking one.
    const { timestamp } = chat.find('service').messages?.[0] ?? {}
    dispatch('CHAT_RECEIVE_MESSAGE', message('service', 1))
    dispatch('CHAT_RECEIVE_MESSAGE', message('service', 9))
    expect(timestamp).toBeDefined()
    // Lies between the two messages: the one at 1 goes, the one at 9 stays.
    const cleared = message('service', 5).Timestamp
    dispatch('CHAT_RECEIVE_HISTORY_MESSAGE_CLEAR_TIME', { roomId: 'service', timestamp: cleared })
    expect(chat.said('service')).toEqual([messages.CUSTOMER_SERVICE_QUESTION_LIST, 'said at 9'])
  })
})

describe('a room', () => {
  it('closes the one that was open, but a group stays behind it', async () => {
    for (const roomId of ['group', 'tom', 'eva']) await open(roomId)
    const isOpen = ['group', 'tom', 'eva'].map((roomId) => !!chat.find(roomId).showTime)
    // Opening eva closes tom, as both are direct chats. The group belongs to another window group
    // and stays.
    expect(isOpen).toEqual([true, false, true])
    expect(chat.server.updateRoomActiveTime).toHaveBeenCalledWith({ RoomId: 'tom', IsActive: false })
  })

  it('loads its members and history once, and again after a failure, of which nothing is left then', async () => {
    const { getGroupRoomMember, getHistoryMessage } = chat.server
    // Fails once, so the first opening ends as failed although the history came.
    getGroupRoomMember.mockRejectedValueOnce(new Error('broken'))
    const told: unknown[] = []
    // The first round fails and leaves a notice, the second loads both parts again and clears the
    // notice, the third loads nothing. That makes two calls each.
    for (let i = 0; i < 3; i++) {
      await open('group')
      told.push(chat.said('group'))
      await dispatch('CHAT_CLOSE_ROOM_WINDOW', { roomId: 'group' })
    }
    expect([getGroupRoomMember.mock.calls.length, getHistoryMessage.mock.calls.length]).toEqual([2, 2])
    expect(told).toEqual([['伺服器错误，请重新进入页面或稍后再试，谢谢 (载入群组成员)'], [], []])
  })

  it('loads once for who opens it again before its members are there', async () => {
    // Not awaited, so the room can be closed and opened again while its load is still running.
    const first = open('group')
    expect(chat.find('group').history).toBe('loading')
    await dispatch('CHAT_CLOSE_ROOM_WINDOW', { roomId: 'group' })
    await Promise.all([first, open('group')])
    expect(chat.server.getHistoryMessage).toHaveBeenCalledTimes(1)
  })

  it('catches up after a break, and what was read stays read', async () => {
    await open('eva')
    await open('tom')
    const { getHistoryMessage, getRoomUnreadCount } = chat.server
    // Forgets the calls made by the two openings, so that what is counted below comes from the
    // reconnection alone.
    getHistoryMessage.mockClear().mockResolvedValue({ Code: 0, Messages: [message('tom', 1)] })
    // tom is open, eva was read and closed, and 'gone' is a room that the state doesn't have and
    // that must be ignored.
    const counts = ['tom', 'eva', 'gone'].map((RoomId) => ({ RoomId, UnreadCount: 5 }))
    getRoomUnreadCount.mockResolvedValue({ Rooms: counts })
    await dispatch('CHAT_SIGNALR_STATE_CHANGED', { oldState: true, newState: false })
    await dispatch('CHAT_SIGNALR_STATE_CHANGED', { oldState: false, newState: true })
    // The open room is loaded at once. eva loses her messages instead, so her next opening loads
    // them as for a new room.
    expect(getHistoryMessage.mock.calls).toEqual([[{ RoomId: 'tom' }]])
    expect(chat.said('tom')).toEqual(['said at 1'])
    // The 5 from the server is not taken over for tom, whom the player is looking at.
    expect([chat.find('tom').unreadCount, chat.find('eva').unreadCount]).toEqual([0, 5])
    expect(chat.find('eva').messages).toBeUndefined()
  })
})

describe('sending', () => {
  it('has limits, and tells in the room why a message did not go', async () => {
    await open('tom')
    expect(await send('你好')).toBe(true)
    // One millisecond short of a second since the first message, so this one is refused. That
    // refusal doesn't restart the interval, or the message after the next millisecond would be
    // refused for the interval and not for its length.
    vi.advanceTimersByTime(999)
    expect(await send('你好')).toBe(false)
    vi.advanceTimersByTime(1)
    expect(await send('啊'.repeat(201))).toBe(false)
    // refused messages count for the interval too
    expect(await send('你好')).toBe(false)
    // The interval is kept per room, so eva can be written to at the same moment.
    expect(await send('你好', 'eva')).toBe(true)
    // The first message to tom and the one to eva; the three refused ones never reached the
    // server.
    expect(chat.server.addMessage).toHaveBeenCalledTimes(2)
    expect(chat.said('tom')).toEqual([
      messages.MESSAGE_SEND_INTERVAL_TOO_SHORT,
      messages.MESSAGE_SEND_CONTENT_TOO_LONG,
      messages.MESSAGE_SEND_INTERVAL_TOO_SHORT,
    ])
  })

  it('offers customer service to who has not asked for it', async () => {
    await open('service')
    chat.server.addMessage.mockResolvedValue({ Code: code.CUSTOMER_SERVICE_CHAT_NOT_INIT })
    expect(await send('你好', 'service')).toBe(false)
    const prompt = messages.CUSTOMER_SERVICE_QUESTION_LIST
    // The first prompt comes from opening the room, the second from the refused message, followed
    // by the reason.
    expect(chat.said('service')).toEqual([prompt, prompt, messages.CUSTOMER_SERVICE_CHAT_NOT_INIT])
    await dispatch('CHAT_ADD_CUSTOMER_SERVICE_WAITING')
    expect(chat.said('service')?.[3]).toBe(messages.CUSTOMER_SERVICE_WAITING(3))
  })

  it('to many rooms goes on in batches until one fails, and names who has not got it', async () => {
    const many = Array.from({ length: 1201 }, (_, i) => `room ${i}`)
    commit('CHAT_INIT_DATA', { result: startData(many.map((id) => room(id, { Members: [member(id)] }))) })
    const broadcast = (roomIds: string[]) =>
      dispatch('CHAT_SEND_MESSAGE_MULTICAST', { roomIds, type: messageType.TEXT, content: '你好' })
    const { addMessageMulticast } = chat.server

    expect(await broadcast(many)).toEqual([])
    expect(addMessageMulticast.mock.calls.map(([{ RoomIds }]) => RoomIds.length)).toEqual([500, 500, 201])
    // both rooms have just received one
    expect(await broadcast(many.slice(0, 2))).toEqual([
      `room 0: ${messages.MESSAGE_SEND_INTERVAL_TOO_SHORT}`,
      `room 1: ${messages.MESSAGE_SEND_INTERVAL_TOO_SHORT}`,
    ])
    // A broadcast to no room is reported as one error, not as a success.
    expect(await broadcast([])).toHaveLength(1)

    // Lets the interval of the rooms pass, which would otherwise refuse them before any batch is
    // sent.
    vi.advanceTimersByTime(1000)
    addMessageMulticast.mockClear()
    // The first batch goes through except for room 7, the second fails altogether. The third must
    // not be tried, hence two calls and two texts.
    addMessageMulticast.mockResolvedValueOnce({ roomResults: [{ RoomId: 'room 7', Code: code.FORBID }] })
    addMessageMulticast.mockRejectedValueOnce(new Error('broken'))
    hubManager.isConnected = false
    expect(await broadcast(many)).toEqual([
      'room 7: 您没有操作的权限 (送出讯息)',
      '伺服器错误，请重新进入页面或稍后再试，谢谢 (送出讯息)',
    ])
    expect(addMessageMulticast).toHaveBeenCalledTimes(2)
  })

  // The values are the time of the like message in the history, the code of the history request,
  // and what is then known about the arrival.
  it.each([
    ['has arrived when it is there after the break', 9, code.SUCCESS, true],
    ['has not when only an older one like it is there', 1, code.SUCCESS, false],
    ['may have arrived when the server refuses to show the room', 9, code.FORBID, undefined],
  ])(
    'a message without an answer %s; until then it is not sent again',
    async (_, second, Code, hasArrived) => {
      const { addMessage, getHistoryMessage } = chat.server
      // Same author and same text as the message sent below, so only the time can tell the two
      // apart.
      const like = (second: number) => message('tom', second, { UserId: '#anna', Content: '好的' })
      let lineIsBack = () => {}
      // Keeps the work that waits for the connection, so the test decides when the line is back.
      vi.spyOn(hubManager, 'addWorkOnConnected').mockImplementation((work) => {
        lineIsBack = work
      })
      await open('tom')
      // An older message with the same text is there before sending, and must not be mistaken for
      // the lost one.
      dispatch('CHAT_RECEIVE_MESSAGE', like(1))
      getHistoryMessage.mockResolvedValue({ Code, Messages: [like(second)] })
      addMessage.mockRejectedValueOnce(new Error('the line broke'))

      const first = send('好的')
      await vi.advanceTimersByTimeAsync(5000)
      // Five seconds have passed, so it isn't the interval that refuses this. The same text is
      // held back while the fate of the first is open, and it never reaches the server.
      expect(await send('好的')).toBe(false)
      await vi.advanceTimersByTimeAsync(1000)
      // Another text may go, as just the unanswered one is blocked.
      expect(await send('在吗')).toBe(true)
      expect(addMessage).toHaveBeenCalledTimes(2)
      const { MESSAGE_SEND_UNKNOWN, MESSAGE_SEND_LOST } = messages
      expect(chat.said('tom')).toEqual(['好的', MESSAGE_SEND_UNKNOWN, MESSAGE_SEND_UNKNOWN])

      lineIsBack()
      // Not knowing counts as not delivered in the result.
      expect(await first).toBe(!!hasArrived)
      // Skips the three entries seen above. A loss is reported when it is certain, and in the
      // other two cases nothing is added.
      expect(chat.said('tom')?.slice(3)).toEqual(hasArrived === false ? [MESSAGE_SEND_LOST] : [])
      await vi.advanceTimersByTimeAsync(1000)
      // Once the first message is settled, the same text can be sent again.
      expect(await send('好的')).toBe(true)
    },
  )
})
