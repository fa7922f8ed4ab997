import { ref } from 'vue'
import { latest } from '@/core/request'

export type LoadingState = 'loading' | 'loaded' | 'failed'

/**
 * Loads what a page shows, at once and again whenever `load` is called; the component `LoadState` tells how it
 * goes. `use` gets the newest answer only, and nothing once the page is gone.
 */
export function useLoad<T>(request: () => Promise<T>, use: (answer: T) => void = () => {}) {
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
      console.error(error)
      state.value = 'failed'
    }
  }

  load()

  return { state, load }
}
