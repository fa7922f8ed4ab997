import { type Component, defineComponent, h } from 'vue'
import { useRoute } from 'vue-router'

/**
 * One page for several routes: what each of them shows, with its props. By itself the router would go on with the page
 * of the route before.
 */
export function pageByRoute(pages: Partial<Record<string, readonly [page: Component, props: object]>>) {
  return defineComponent(() => {
    const route = useRoute()
    return () => {
      const [page, props] = pages[String(route.name)] ?? []
      return page && h(page, { ...props, key: route.path })
    }
  })
}
