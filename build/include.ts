import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'

/**
 * Replaces `<!-- include path -->` in the HTML pages by that file, which then costs no request and shows with the
 * first paint.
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
