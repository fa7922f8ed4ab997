import { onScopeDispose } from 'vue'
import { useRouter } from 'vue-router'

declare global {
  interface Window {
    /** Preloads the files of a page without running them; defined only in the built client. */
    askForPage?(path: string): Promise<unknown>
  }
}

/** Milliseconds for the current page to load first. */
const REST = 3000

/** Preloads the page that players usually open next. */
export function usePageAhead(path: string) {
  const router = useRouter()

  async function prepare() {
    // old browsers never retry a failed module import, so the files are fetched first
    await window.askForPage?.(path)
    const components = router
      .resolve(path)
      .matched.flatMap((record) => Object.values(record.components ?? {}))
    for (const load of components) if (typeof load === 'function') await (load as () => Promise<unknown>)()
  }

  const timer = setTimeout(() => prepare().catch(console.warn), REST)
  onScopeDispose(() => clearTimeout(timer))
}
