import { computed, nextTick, onBeforeUnmount, onMounted, onUnmounted, ref, watch } from 'vue'
import { store } from '@/core/store'
import { resizeContent } from '@/ui/frame/useLayout'
import { shieldContent } from '@/ui/shieldContent'
import { ChatConstants } from '../core/constants'
import type { Room, RoomMessage } from '../core/records'

/** So many messages are drawn at a time. */
const BLOCK = 50
/** So many fill the screen, and are drawn before the others. */
const FIRST = 20
/** So near to an end of the page counts as being there. */
const NEAR = 200

const page = () => document.documentElement

/** Where the player was among older messages, for rooms that something covers. */
const places = new WeakMap<Room, { count: number; drawn: number; top: number }>()

/** Keeps the newest message in view for who is there or has spoken, and draws older ones as the player scrolls up to them. */
export function useTalkScroll(room: () => Room) {
  const messages = computed(() => room().messages ?? [])
  const place = places.get(room())
  places.delete(room())
  const drawn = ref(place ? place.drawn + messages.value.length - place.count : FIRST)
  const shown = computed(() => messages.value.slice(-drawn.value))
  let isAtEnd = true
  let isClosed = false

  function toEnd() {
    isAtEnd = true
    // the page is as long as it will be once it keeps clear of its bars
    resizeContent()
    requestAnimationFrame(() => {
      if (isClosed) return
      window.scrollTo(0, page().scrollHeight)
      shieldContent()
      setTimeout(drawFirst)
    })
  }

  function drawFirst() {
    if (!isClosed && drawn.value < Math.min(BLOCK, messages.value.length)) drawOlder(BLOCK - drawn.value)
  }

  function toPlace(top: number) {
    isAtEnd = false
    resizeContent()
    requestAnimationFrame(() => window.scrollTo(0, top))
  }

  async function drawOlder(count = BLOCK) {
    const below = page().scrollHeight - window.scrollY
    drawn.value += count
    await nextTick()
    window.scrollTo(0, page().scrollHeight - below)
  }

  function scrolled() {
    const { scrollHeight, clientHeight } = page()
    isAtEnd = scrollHeight - clientHeight - window.scrollY < NEAR
    if (window.scrollY < NEAR && drawn.value < messages.value.length) drawOlder()
  }

  function stay() {
    if (isAtEnd) toEnd()
  }

  /** What the client itself says answers the player. */
  const isOwn = ({ userId, messageId, type }: RoomMessage) =>
    messageId ? userId === store.state.chat?.userId : type !== ChatConstants.messageType.ERROR

  watch(messages, (now, before) => {
    const last = now[now.length - 1]
    const isNew = last && last !== before[before.length - 1]
    if (isAtEnd || (isNew && isOwn(last))) nextTick(toEnd)
    // what is being read stays drawn
    else if (isNew) drawn.value += Math.max(0, now.length - before.length)
  })
  onMounted(() => {
    if (place) toPlace(place.top)
    else toEnd()
    window.addEventListener('scroll', scrolled, { passive: true })
    // the keyboard takes room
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

  return { messages, shown, pictureLoaded: stay }
}
