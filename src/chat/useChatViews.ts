import { type Component, type InjectionKey, inject, provide, shallowRef } from 'vue'

/** A view and its props. */
interface ChatView {
  view: Component
  props: Record<string, unknown>
}

function makeChatViews() {
  /** The topmost last. */
  const opened = shallowRef<readonly ChatView[]>([])

  return {
    opened,
    show(view: Component, props: Record<string, unknown> = {}) {
      opened.value = [...opened.value, { view, props }]
    },
    /** Closes the topmost view. */
    close() {
      opened.value = opened.value.slice(0, -1)
    },
    /** Returns to the rooms. */
    closeAll() {
      opened.value = []
    },
  }
}

const key: InjectionKey<ReturnType<typeof makeChatViews>> = Symbol('chat views')

/** Manages the full-page views that cover the rooms of the chat page. */
export function provideChatViews() {
  const views = makeChatViews()
  provide(key, views)
  return views
}

/** Opens and closes views from within the chat page: `show(GroupSettings, { room })`. */
export function useChatViews() {
  const views = inject(key)
  if (!views) throw new Error('not on the chat page')
  return views
}
