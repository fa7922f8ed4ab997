import '@/styles/kit-chat.css'
import { computed, nextTick, onBeforeUnmount, onMounted, onUnmounted, ref, watch } from 'vue'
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

/** How many messages have come after those that were known. Older ones may load late. */
function countNew(messages: readonly RoomMessage[], before: readonly RoomMessage[]) {
  const known = new Set(before)
  return messages.length - 1 - messages.map((message) => known.has(message)).lastIndexOf(true)
}

/** Scroll positions among older messages, restored when a view that covered the room closes. */
const places = new WeakMap<Room, { count: number; drawn: number; top: number }>()

/** Follows the newest message unless the player is reading older ones, which are rendered as he scrolls up. */
export function useTalkScroll(room: () => Room) {
  const messages = computed(() => room().messages ?? [])
  const place = places.get(room())
  places.delete(room())
  const drawn = ref(place ? place.drawn + messages.value.length - place.count : FIRST)
  const shown = computed(() => messages.value.slice(-drawn.value))
  let isAtEnd = !place
  /** Where the page stood at the end. Only a scroll up from there ends the following, as new messages move the end. */
  let stood = 0
  let isClosed = false

  function toEnd() {
    drawn.value = Math.min(drawn.value, BLOCK)
    // the bars must be laid out before the page has its full height
    resizeContent()
    requestAnimationFrame(() => {
      if (isClosed) return
      window.scrollTo(0, page().scrollHeight)
      stood = window.scrollY
      isAtEnd = true
      setTimeout(drawFirst)
    })
  }

  function drawFirst() {
    if (!isClosed && drawn.value < Math.min(BLOCK, messages.value.length)) drawOlder(BLOCK - drawn.value)
  }

  async function drawOlder(count = BLOCK) {
    const below = page().scrollHeight - window.scrollY
    drawn.value += count
    await nextTick()
    const before = window.scrollY
    window.scrollTo(0, page().scrollHeight - below)
    stood += window.scrollY - before
  }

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
    if (window.scrollY < NEAR && drawn.value < messages.value.length) drawOlder()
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

  watch(messages, async (now, before) => {
    const added = countNew(now, before)
    const last = now[now.length - 1]
    const goesToEnd = !before.length || (added && last && isOwn(last))
    if (!goesToEnd && !added) return drawOlder(0)
    // keeps the messages that are being read rendered
    if (!goesToEnd) drawn.value += added
    await nextTick()
    if (goesToEnd) toEnd()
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
    const count = messages.value.length
    if (isCovered) places.set(room(), { count, drawn: drawn.value, top: window.scrollY })
  })
  onUnmounted(() => {
    isClosed = true
    window.removeEventListener('scroll', scrolled)
    window.removeEventListener('resize', stay)
  })

  return { messages, shown, follow }
}
