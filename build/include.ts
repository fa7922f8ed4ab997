import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'

/**
 * Puts files into the pages in place of `<!-- include path -->`: what they hold is there with the first paint
 * and costs no request.
 */
export function include(): Plugin {
  let root = ''
  return {
    name: 'include',
    configResolved: (config) => {
      root = config.root
    },
    transformIndexHtml: (html) =>
      html.replace(/<!-- include (\S+) -->/g, (_, file) =>
        readFileSync(resolve(root, file), 'utf8').replace(/\n\s*/g, '\n'),
      ),
  }
}
