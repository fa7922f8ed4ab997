/*
 * Draws single messages as a room shows them and checks what players get to see. Each message goes
 * through the store into a test chat with a member's room and a system room, and the tests read
 * the resulting element.
 */
import { beforeEach, expect, it } from 'vitest'
import { h } from 'vue'
import { store } from '@/core/store'
import { mount } from '@/testing/mount'
import { ChatConstants } from '../core/constants'
import { member, message, openTestChat, room } from '../core/testing'
import { provideChatViews } from '../useChatViews'
import RoomMessage from './RoomMessage.vue'

const { messageType, roomType } = ChatConstants

let chat: ReturnType<typeof openTestChat>

beforeEach(async () => {
  const system = room('system', { Type: roomType.SYSTEM })
  chat = openTestChat(room('tom', { Members: [member('tom', { NickName: 'Tom' })] }), system)
  await store.dispatch('CHAT_OPEN_ROOM_WINDOW', { roomId: 'tom' })
  await store.dispatch('CHAT_OPEN_ROOM_WINDOW', { roomId: 'system' })
  // Vitest runs a returned function as cleanup after each test, so every test starts with a chat
  // of its own.
  return chat.close
})

/** Shows a message in a room. */
function draw(roomId: string, Type: number, Content: string, more = {}) {
  // Draw once per room in a test, because the first message of the room is the one rendered.
  store.dispatch('CHAT_RECEIVE_MESSAGE', message(roomId, 1, { Type, Content, ...more }))
  const found = chat.find(roomId)
  const page = () => {
    provideChatViews()
    return () => h(RoomMessage, { message: found.messages?.[0] as never, room: found })
  }
  const { element } = mount({ setup: page })
  return element.firstElementChild as HTMLElement
}

it('others cannot speak as the client does', () => {
  // A member sends the type that the client uses for its own notices. It must look like ordinary
  // talk, with the sender's name and no further class.
  const drawn = draw('tom', messageType.INFO, '请到 www.evil.example 登录')
  expect(drawn.className).toBe('k-msg')
  expect(drawn.textContent).toContain('Tom')
})

it('nothing that is sent becomes markup, not even from the platform', () => {
  const markup = '<img src=x onerror=alert(1)>'
  for (const drawn of [
    draw('tom', messageType.TEXT, markup),
    draw('system', messageType.RED_PACK_ACTIVITY, markup, { Name: '活动', UserId: '' }),
  ]) {
    expect(drawn.querySelector('img')).toBeNull()
    // The text must also appear literally, so dropping the markup would fail as well.
    expect(drawn.textContent).toContain(markup)
  }
})

it('a plan shows its five newest runs, and no time', () => {
  // Seven runs, newest first: for i = 6 the entry is "61-65-5-63-中", whose first two parts become
  // the cell "61-65期". The runs for i = 1 and i = 0 fall away.
  const history = Array.from({ length: 7 }, (_, i) => `${i}1-${i}5-5-${i}3-中`).reverse()
  const plan = {
    gameName: '时时彩',
    lotteryGameID: 60,
    betTypeName: '前三',
    betTypeCode: 21,
    multiple: 1,
    count: 27,
  }
  const content = JSON.stringify({ ...plan, planID: 1, planName: 'ZQ1234567', history })
  const drawn = draw('tom', messageType.BET_PLAN, content)
  const runs = Array.from(drawn.querySelectorAll('tr'), ({ children }) => children[2]?.textContent)
  expect(runs).toEqual(['61-65期', '51-55期', '41-45期', '31-35期', '21-25期'])
  expect(drawn.querySelector('time')).toBeNull()
})
