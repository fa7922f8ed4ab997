import '@/styles/kit-chat.css'
import {
  computed,
  onBeforeUnmount,
  onBeforeUpdate,
  onMounted,
  onUnmounted,
  onUpdated,
  ref,
  useTemplateRef,
  watch,
} from 'vue'
import { store } from '@/core/store'
import { throttle } from '@/core/timing/throttle'
import { resizeContent } from '@/ui/frame/useLayout'
import { scrollToPlace } from '@/ui/frame/usePlace'
import { ChatConstants } from '../core/constants'
import type { Room, RoomMessage } from '../core/records'

/** How many messages are rendered at a time. */
const BLOCK = 50
/** Enough messages to fill the screen, rendered first. */
const FIRST = 20
/** Within this many pixels of an end, a player who scrolls towards it counts as being there. */
const NEAR = 200
/** A finger that taps may move the page by as many pixels. */
const SLIP = 30
/** Milliseconds for which a busy talk stands still between two steps, so that people can tap what they see. */
const REST = 1000

const page = () => document.documentElement

/**
 * Remembers where the message at mid-screen stands. The result puts it back after a change, or the next one above it that
 * is still there, and returns by how much the page has scrolled.
 */
function holdText(list: Element | null) {
  const before = window.scrollY
  const above = Array.from(list?.children ?? [], (item) => ({ item, top: item.getBoundingClientRect().top }))
    .filter(({ top }) => top < window.innerHeight / 2)
    .reverse()
  return () => {
    const kept = above.find(({ item }) => item.isConnected)
    if (kept) window.scrollBy(0, kept.item.getBoundingClientRect().top - kept.top)
    return window.scrollY - before
  }
}

/** Where the player was among older messages, restored when a view that covered the room closes. */
const places = new WeakMap<Room, { since: number; top: number }>()

/** Follows the newest message unless the player is reading older ones, which are rendered as he scrolls up. */
export function useTalkScroll(room: () => Room) {
  const messages = computed(() => room().messages ?? [])
  const place = places.get(room())
  places.delete(room())
  /** The time from which on messages are rendered. */
  const since = ref(place?.since ?? Number.POSITIVE_INFINITY)
  const shown = computed(() => {
    const { length } = messages.value.filter(({ timestamp }) => timestamp.getTime() >= since.value)
    return messages.value.slice(-Math.max(FIRST, length))
  })
  let isAtEnd = !place
  /** Where the page stood at the end. Only a scroll up from there ends the following, as new messages move the end. */
  let stood = 0
  let isClosed = false

  function drawNewest(count: number) {
    const oldest = messages.value[Math.max(0, messages.value.length - count)]
    if (oldest) since.value = oldest.timestamp.getTime()
  }

  function toEnd() {
    // the bars must be laid out before the page has its full height
    resizeContent()
    requestAnimationFrame(() => {
      if (isClosed) return
      window.scrollTo(0, page().scrollHeight)
      stood = window.scrollY
      isAtEnd = true
      // a page that shrinks before it scrolls would scroll on with the next messages
      setTimeout(drawNewest, 0, BLOCK)
    })
  }

  const list = useTemplateRef<HTMLElement>('talk')
  let putBack = () => 0
  onBeforeUpdate(() => {
    putBack = holdText(list.value)
  })
  onUpdated(() => {
    stood += putBack()
  })

  function findPlace() {
    const { scrollHeight, clientHeight } = page()
    const rest = scrollHeight - clientHeight - window.scrollY
    if (rest < SLIP) stood = window.scrollY
    if (window.scrollY < stood - SLIP) isAtEnd = false
    else if (rest < NEAR) {
      isAtEnd = true
      stood = Math.max(stood, window.scrollY)
    }
  }

  function scrolled() {
    findPlace()
    const { length } = shown.value
    if (window.scrollY < NEAR && length < messages.value.length) drawNewest(length + BLOCK)
  }

  function stay() {
    // a message can come before the event of a scroll
    findPlace()
    if (isAtEnd && !isClosed) toEnd()
  }

  const limit = throttle(REST)
  const follow = () => limit(stay)

  /** Notices of the client count too, as they answer something the player did. */
  const isOwn = ({ userId, messageId, type }: RoomMessage) =>
    messageId ? userId === store.state.chat?.userId : type !== ChatConstants.messageType.ERROR

  watch(messages, (now, before) => {
    // hundreds may come at once after a break of the line
    if (isAtEnd && shown.value.length > 2 * BLOCK) drawNewest(BLOCK)
    const last = now[now.length - 1]
    if (!before.length || (last && !before.includes(last) && isOwn(last))) toEnd()
    else follow()
  })
  onMounted(() => {
    if (place) scrollToPlace(place.top)
    else toEnd()
    window.addEventListener('scroll', scrolled, { passive: true })
    // the keyboard changes the height
    window.addEventListener('resize', stay)
  })
  onBeforeUnmount(() => {
    const isCovered = room().showTime && !isAtEnd
    if (isCovered) places.set(room(), { since: since.value, top: window.scrollY })
  })
  onUnmounted(() => {
    isClosed = true
    window.removeEventListener('scroll', scrolled)
    window.removeEventListener('resize', stay)
  })

  return { messages, shown, follow }
}
