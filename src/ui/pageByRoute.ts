import { type Component, defineComponent, h } from 'vue'
import { useRoute } from 'vue-router'

/**
 * One page component for several routes, which renders a component per route. Without the key, the router would reuse
 * the previous route's component.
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
