import { computed, nextTick, onMounted, onUnmounted, type Ref, ref, watch } from 'vue'
import { resizeContent } from '@/shell/frame/useLayout'

/** So many messages are drawn at a time. */
const BLOCK = 50
/** So near to an end of the page counts as being there. */
const NEAR = 200

const page = () => document.documentElement

/** Keeps the newest message in view, and draws older ones as the player scrolls up to them. */
export function useTalkScroll<T>(messages: Readonly<Ref<readonly T[]>>) {
  const drawn = ref(BLOCK)
  const shown = computed(() => messages.value.slice(-drawn.value))
  let isAtEnd = true

  function toEnd() {
    isAtEnd = true
    // the page is as long as it will be once it keeps clear of its bars
    resizeContent()
    requestAnimationFrame(() => window.scrollTo(0, page().scrollHeight))
  }

  async function drawOlder() {
    const below = page().scrollHeight - window.scrollY
    drawn.value += BLOCK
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

  watch(() => messages.value.length, toEnd, { flush: 'post' })
  onMounted(() => {
    toEnd()
    window.addEventListener('scroll', scrolled, { passive: true })
    // the keyboard takes room
    window.addEventListener('resize', stay)
  })
  onUnmounted(() => {
    window.removeEventListener('scroll', scrolled)
    window.removeEventListener('resize', stay)
  })

  return { shown, pictureLoaded: stay }
}
