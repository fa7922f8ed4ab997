import { type Component, type InjectionKey, inject, provide, shallowRef } from 'vue'

/** A view with what it is opened with. */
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
    /** Back to what is below. */
    close() {
      opened.value = opened.value.slice(0, -1)
    },
    /** Back to the rooms. */
    closeAll() {
      opened.value = []
    },
  }
}

const key: InjectionKey<ReturnType<typeof makeChatViews>> = Symbol('chat views')

/** The full-page views over the rooms of the chat page. */
export function provideChatViews() {
  const views = makeChatViews()
  provide(key, views)
  return views
}

/** For what stands on the chat page: `show(GroupSettings, { roomId })`. */
export function useChatViews() {
  const views = inject(key)
  if (!views) throw new Error('not on the chat page')
  return views
}
