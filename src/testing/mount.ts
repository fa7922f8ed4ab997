import { type Component, createApp, type Plugin } from 'vue'

/** Shows a component in the page of a unit test. */
export function mount(component: Component, props: Record<string, unknown> = {}, ...plugins: Plugin[]) {
  const element = document.createElement('div')
  document.body.append(element)
  const app = createApp(component, props)
  for (const plugin of plugins) app.use(plugin)
  app.mount(element)
  return {
    element,
    unmount() {
      app.unmount()
      element.remove()
    },
  }
}
