import { createMemoryHistory, createRouter } from 'vue-router'
import { closeCoversFirst } from '@/ui/frame/useBack'

/** A router for a unit test, whose pages are empty and named by their paths. */
export function newRouter(...paths: string[]) {
  const component = { render: () => null }
  const routes = paths.map((path) => ({ path, name: path.slice(1) || 'Home', component }))
  const router = createRouter({ history: createMemoryHistory(), routes })
  closeCoversFirst(router)
  return router
}
