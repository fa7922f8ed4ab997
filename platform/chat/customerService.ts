/*
 * Plays a customer service agent who answers with fixed sentences. A room goes from no session to
 * waiting, gets a session with an id eight seconds later, and has none again once a message with
 * 再见 or 谢谢 is answered. The clock runs the delays, and ChatRooms delivers what is said.
 */
import { randomUUID } from 'node:crypto'
import { ChatConstants } from '@/chat/core/constants'
import type { Clock } from '../clock'
import type { ChatRoom, ChatRooms } from './rooms'

const { code } = ChatConstants

const QUEUE = 3
const WAITING = 8000
const ANSWERING = 2000

const agent = { userId: 'customerservice', name: '客服小星' }

/** Answers in every room that has asked for service, until the player says goodbye. */
export class CustomerService {
  private readonly sessions = new Map<ChatRoom, 'waiting' | { SessionId: string }>()

  constructor(
    private readonly rooms: ChatRooms,
    private readonly clock: Clock,
  ) {}

  sessionId(room: ChatRoom) {
    const session = this.sessions.get(room)
    return typeof session === 'object' ? session.SessionId : ''
  }

  queue(room: ChatRoom) {
    const session = this.sessions.get(room)
    // A repeated request only reports the state; setting a second timer would replace the session
    // id and greet twice.
    if (session === 'waiting') return { Code: code.CUSTOMER_SERVICE_WAITING, Count: QUEUE }
    if (session) return { Code: code.CUSTOMER_SERVICE_SERVING, Count: 0 }
    this.sessions.set(room, 'waiting')
    this.clock.later(WAITING, () => {
      const started = { SessionId: randomUUID() }
      this.sessions.set(room, started)
      this.rooms.push(room, 'StartCustomerServiceServing', started)
      this.rooms.say(room, agent, '您好，我是客服小星，请问有什么可以帮您？')
    })
    return { Code: code.SUCCESS, Count: QUEUE }
  }

  /** Returns whether the room has asked for service. The answer follows after a while. */
  hear(room: ChatRoom, text: string) {
    const session = this.sessions.get(room)
    if (!session) return false
    // While the room waits, a message counts as heard but schedules no answer. In a session the
    // answer comes two seconds later.
    if (session !== 'waiting') this.clock.later(ANSWERING, () => this.answer(room, text))
    return true
  }

  private answer(room: ChatRoom, text: string) {
    if (!/再见|谢谢/.test(text)) return this.rooms.say(room, agent, '好的，请稍等，我马上为您查询。')
    this.rooms.say(room, agent, '不客气，祝您好运！')
    this.sessions.delete(room)
    this.rooms.push(room, 'FinishCustomerServiceServing', null)
  }
}
