import { ref } from 'vue'
import { holdsNothing } from '@/core/server/holdsNothing'
import { latest } from '@/core/server/request'

export type LoadingState = 'loading' | 'loaded' | 'failed'

/**
 * Loads what a page shows, at once and again whenever `load` is called; the component `LoadState` tells how it
 * goes. `use` and `failed` get the newest answer only, and nothing once the page is gone. A server that answers with
 * nothing at all has failed too: a player must not read that he has no card when nobody has looked. `load` tells whether
 * the page shows what the server has.
 */
export function useLoad<T>(
  request: () => Promise<T>,
  use: (answer: Exclude<T, null | ''>) => void = () => {},
  failed: (failure: unknown) => void = console.error,
) {
  const state = ref<LoadingState>('loading')
  const newest = latest()

  async function load() {
    state.value = 'loading'
    try {
      const reply = await newest(request().then((answer) => ({ answer })))
      if (!reply) return true
      const { answer } = reply
      if (holdsNothing(answer)) throw new Error('the reply holds nothing')
      use(answer as Exclude<T, null | ''>)
      state.value = 'loaded'
      return true
    } catch (error) {
      state.value = 'failed'
      failed(error)
      return false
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
