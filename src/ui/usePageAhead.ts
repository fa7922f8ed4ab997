import { onScopeDispose } from 'vue'
import { useRouter } from 'vue-router'

declare global {
  interface Window {
    /** Fetches the files of a page without running them; only a built client knows them. */
    askForPage?(path: string): Promise<unknown>
  }
}

/** Time for the open page to load what it needs. */
const REST = 3000

/** Gets the page ready that players mostly open next, while they look at this one. */
export function usePageAhead(path: string) {
  const router = useRouter()

  async function prepare() {
    // old browsers never ask again for a script that once failed to run, so the files come first
    await window.askForPage?.(path)
    const components = router
      .resolve(path)
      .matched.flatMap((record) => Object.values(record.components ?? {}))
    for (const load of components) if (typeof load === 'function') await (load as () => Promise<unknown>)()
  }

  const timer = setTimeout(() => prepare().catch(console.warn), REST)
  onScopeDispose(() => clearTimeout(timer))
}
