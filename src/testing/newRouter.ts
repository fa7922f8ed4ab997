import { createMemoryHistory, createRouter, type Router } from 'vue-router'
import { wait } from '@/core/timing/wait'
import { closeCoversFirst } from '@/ui/frame/useBack'

/** A router for a unit test. Its pages are empty and named after their paths. */
export function newRouter(...paths: string[]) {
  const component = { render: () => null }
  const routes = paths.map((path) => ({ path, name: path.slice(1) || 'Home', component }))
  const router = createRouter({ history: createMemoryHistory(), routes })
  closeCoversFirst(router)
  return router
}

/** Presses the phone's back button and waits until the page has changed. */
export async function phoneBack(router: Router) {
  router.back()
  await wait(20)
}
