import { ref } from 'vue'
import { latest } from '@/core/request'

export type LoadingState = 'loading' | 'loaded' | 'failed'

/**
 * Loads what a page shows, at once and again whenever `load` is called; the component `LoadState` tells how it
 * goes. `use` and `failed` get the newest answer only, and nothing once the page is gone.
 */
export function useLoad<T>(
  request: () => Promise<T>,
  use: (answer: T) => void = () => {},
  failed: (failure: unknown) => void = console.error,
) {
  const state = ref<LoadingState>('loading')
  const newest = latest()

  async function load() {
    state.value = 'loading'
    try {
      const reply = await newest(request().then((answer) => ({ answer })))
      if (!reply) return
      use(reply.answer)
      state.value = 'loaded'
    } catch (error) {
      state.value = 'failed'
      failed(error)
    }
  }

  /** For a page that knows better than the answer that is still to come. */
  function drop() {
    newest(Promise.resolve())
    state.value = 'loaded'
  }

  load()

  return { state, load, drop }
}
