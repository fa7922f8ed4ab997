import { computed, nextTick, onBeforeUnmount, onMounted, onUnmounted, ref, watch } from 'vue'
import { store } from '@/core/store'
import { resizeContent } from '@/ui/frame/useLayout'
import { scrollToPlace } from '@/ui/frame/usePlace'
import { ChatConstants } from '../core/constants'
import type { Room, RoomMessage } from '../core/records'

/** How many messages are rendered at a time. */
const BLOCK = 50
/** Enough messages to fill the screen, rendered first. */
const FIRST = 20
/** Within this many pixels of an end, the player counts as being there. */
const NEAR = 200

const page = () => document.documentElement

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
  let lastTop = 0
  let isClosed = false

  function toEnd() {
    // the bars must be laid out before the page has its full height
    resizeContent()
    requestAnimationFrame(() => {
      if (isClosed) return
      window.scrollTo(0, page().scrollHeight)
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
    window.scrollTo(0, page().scrollHeight - below)
  }

  function scrolled() {
    const { scrollHeight, clientHeight } = page()
    const isNear = scrollHeight - clientHeight - window.scrollY < NEAR
    // messages that come together move the end away from a player who has not scrolled up
    isAtEnd = isNear || (isAtEnd && window.scrollY >= lastTop)
    lastTop = window.scrollY
    if (window.scrollY < NEAR && drawn.value < messages.value.length) drawOlder()
  }

  function stay() {
    if (isAtEnd) toEnd()
  }

  /** Notices of the client count too, as they answer something the player did. */
  const isOwn = ({ userId, messageId, type }: RoomMessage) =>
    messageId ? userId === store.state.chat?.userId : type !== ChatConstants.messageType.ERROR

  watch(messages, (now, before) => {
    const last = now[now.length - 1]
    const isNew = last && last !== before[before.length - 1]
    if (isAtEnd || (isNew && isOwn(last))) nextTick(toEnd)
    // keeps the messages that are being read rendered
    else if (isNew) drawn.value += Math.max(0, now.length - before.length)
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

  return { messages, shown, stay }
}
