import { type Component, createApp, type Plugin, type Reactive, reactive } from 'vue'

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

/** Runs a composable in a component and gives its result, with refs unwrapped as in a template. */
export function mountComposable<T extends object>(use: () => T, ...plugins: Plugin[]) {
  let page = {} as Reactive<T>
  const setup = () => {
    page = reactive(use())
    return () => null
  }
  mount({ setup }, {}, ...plugins)
  return page
}
