import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'
import { loadedFiles } from './loadedFiles.ts'

/**
 * Prints the compressed size of what a player downloads before a page shows: all files that the documents load at
 * once, and those later ones with a module that matches `later`.
 */
export function downloadSize(page: string, later: RegExp): Plugin {
  let log = console.info
  return {
    name: 'download-size',
    apply: 'build',
    configResolved: ({ logger }) => {
      log = logger.info
    },
    writeBundle(_options, bundle) {
      const wanted = Object.values(bundle).filter(
        (output) =>
          output.type === 'chunk' && (output.isEntry || output.moduleIds.some((id) => later.test(id))),
      )
      const needed = [
        ...loadedFiles(
          bundle,
          wanted.map(({ fileName }) => fileName),
        ),
      ]

      function kilobytes(ending: string) {
        const sizes = needed
          .filter((file) => file.endsWith(ending))
          .map((file) => {
            const output = bundle[file]
            return gzipSync((output?.type === 'chunk' ? output.code : output?.source) ?? '').length
          })
        return (sizes.reduce((sum, size) => sum + size, 0) / 1000).toFixed(1)
      }

      log(`Before ${page} shows: ${kilobytes('.js')} KB of JavaScript, ${kilobytes('.css')} KB of CSS`)
    },
  }
}
