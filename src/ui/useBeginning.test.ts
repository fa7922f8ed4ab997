/*
 * Checks how far a list is rendered at each moment, using fake timers and an element whose
 * position is computed instead of laid out. With a window of 768 pixels the limit is 4 * 768 =
 * 3072, so rendering stops at the first step whose bottom edge reaches it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mount } from '@/testing/mount'
import { useBeginning } from './useBeginning'

const ROW = 100
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i)

/** A list with rows of the given heights, in a window of 768 pixels. */
function show(items: () => readonly number[], options?: Parameters<typeof useBeginning>[1]) {
  let beginning = {} as ReturnType<typeof useBeginning<number>>
  const page = mount({
    setup() {
      beginning = useBeginning(items, options)
      return () => h('div', { ref: 'end' })
    },
  })
  const end = page.element.firstElementChild as HTMLElement
  let top = 0
  let isHidden = false
  // The bottom edge moves down with each step, as it would below a real list. An empty array
  // stands for a hidden element.
  end.getClientRects = () => (isHidden ? [] : [{ bottom: top + beginning.shown.value.length * ROW }]) as never
  return {
    ...page,
    ...beginning,
    count: () => beginning.shown.value.length,
    scrollTo(place: number) {
      top = -place
      // This event doesn't bubble, so it reaches the listener on the document only through the
      // capture phase.
      end.dispatchEvent(new Event('scroll'))
    },
    hide(hidden: boolean) {
      isHidden = hidden
    },
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  return () => void vi.useRealTimers()
})

test('a list is rendered step by step, a few screens ahead', async () => {
  const items = ref(numbers(500))
  const list = show(() => items.value)
  expect(list.count()).toBe(20)
  await vi.advanceTimersByTimeAsync(50)
  expect(list.count()).toBe(40)
  await vi.advanceTimersByTimeAsync(1000)
  // 20 rows end at 2000, which is below 3072, but 40 rows end at 4000, so nothing more comes
  // without a scroll.
  expect(list.count()).toBe(40)

  list.scrollTo(3000)
  await vi.advanceTimersByTimeAsync(1000)
  // Scrolled by 3000, 40 rows end at 1000 and 60 at 3000, both still within the limit; 80 end at
  // 5000.
  expect(list.count()).toBe(80)

  // a new search
  items.value = []
  // The watcher must see the empty list, as that is what resets the count. Otherwise 80 rows of
  // the new list would show.
  await nextTick()
  items.value = numbers(300)
  expect(list.count()).toBe(20)
  list.unmount()
})

test('a list that came while it was hidden is rendered once it shows, without a scroll', async () => {
  const items = ref<number[]>([])
  const list = show(() => items.value, { step: 10 })
  list.hide(true)
  items.value = numbers(54)
  await vi.advanceTimersByTimeAsync(5000)
  expect(list.count()).toBe(10)
  list.hide(false)
  await vi.advanceTimersByTimeAsync(1000)
  expect(list.count()).toBe(40)
  list.unmount()
})

test('every tab that is opened ends with all of its cards', async () => {
  const tabs = [numbers(27), numbers(3)]
  const tab = ref(0)
  const list = show(() => tabs[tab.value] ?? [], { step: 6, startsWhole: true })
  expect(list.count()).toBe(27)
  for (const [next, first, last] of [
    [1, 3, 3],
    [0, 6, 27],
    [0, 6, 27],
  ] as const) {
    list.begin()
    tab.value = next
    await nextTick()
    expect(list.count()).toBe(first)
    await vi.advanceTimersByTimeAsync(1000)
    expect(list.count()).toBe(last)
  }
  list.unmount()
})
