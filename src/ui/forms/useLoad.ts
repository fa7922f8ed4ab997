import { ref } from 'vue'
import { holdsNothing } from '@/core/server/holdsNothing'
import { latest } from '@/core/server/request'
import { offerFullLoad } from '../loadPart'

export type LoadingState = 'loading' | 'loaded' | 'failed'

/**
 * Loads the data of a page at once, and again whenever `load` is called; the component `LoadState` shows the state.
 * `use` and `failed` get only the newest answer, and nothing after the page was left. An empty reply counts as a
 * failure, because the page would otherwise claim that the player has no data. `load` returns whether the data is
 * current.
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
      // wrapped, as some requests answer undefined themselves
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
      offerFullLoad(error)
      return false
    }
  }

  /** Ignores the pending answer, for a page that has newer data. */
  function drop() {
    newest(Promise.resolve())
    state.value = 'loaded'
  }

  load()

  return { state, load, drop }
}
