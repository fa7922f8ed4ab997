import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/** Puts the icons into the page itself: they are there with the first paint and cost no request. */
export function icons(file: string): Plugin {
  return {
    name: 'icons',
    transformIndexHtml(html) {
      const sprite = readFileSync(file, 'utf8').replace(/\n/g, '')
      const hidden = sprite.replace(
        '<svg',
        '<svg width="0" height="0" style="position:absolute" aria-hidden="true"',
      )
      return html.replace('<!-- icons -->', hidden)
    },
  }
}
