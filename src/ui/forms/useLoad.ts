import { ref } from 'vue'
import { latest } from '@/core/server/request'

export type LoadingState = 'loading' | 'loaded' | 'failed'

/** An empty list says something, and a request may be there for what it does alone. */
const holdsNothing = (answer: unknown) =>
  answer === null ||
  answer === '' ||
  (typeof answer === 'object' && !Array.isArray(answer) && !Object.keys(answer).length)

/**
 * Loads what a page shows, at once and again whenever `load` is called; the component `LoadState` tells how it
 * goes. `use` and `failed` get the newest answer only, and nothing once the page is gone. A server that answers with
 * nothing at all has failed too: a player must not read that he has no card when nobody has looked.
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
      if (!reply) return
      const { answer } = reply
      if (holdsNothing(answer)) throw new Error('the reply holds nothing')
      use(answer as Exclude<T, null | ''>)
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
