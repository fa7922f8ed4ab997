import { type Ref, shallowRef } from 'vue'

/** Lets the player reorder a list by dragging. The list element must have one child per item. */
export function useDragSort<T>(list: Ref<T[]>) {
  /** The item being dragged. */
  const carried = shallowRef<T>()

  function carry(item: T) {
    carried.value = item
  }

  function move(event: TouchEvent) {
    const [touch] = event.touches
    if (carried.value === undefined || !touch) return
    // keeps the page from scrolling
    event.preventDefault()
    const met = document.elementFromPoint(touch.clientX, touch.clientY)
    const places = Array.from((event.currentTarget as Element).children)
    const to = places.findIndex((place) => place.contains(met))
    const from = list.value.indexOf(carried.value)
    if (to < 0 || to === from) return
    const others = list.value.filter((item) => item !== carried.value)
    others.splice(to, 0, carried.value)
    list.value = others
  }

  function drop() {
    carried.value = undefined
  }

  return { carried, carry, move, drop }
}
