import { type Component, createApp } from 'vue'

/** Shows a component in the page of a unit test. */
export function mount(component: Component, props: Record<string, unknown> = {}) {
  const element = document.createElement('div')
  document.body.append(element)
  const app = createApp(component, props)
  app.mount(element)
  return {
    element,
    unmount() {
      app.unmount()
      element.remove()
    },
  }
}
