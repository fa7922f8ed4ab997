import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

/**
 * Prints what a player downloads before a page shows, compressed: everything that the pages of the client load
 * at once, and of what they load later the modules whose names are given.
 */
export function downloadSize(page: string, later: RegExp): Plugin {
  let log = console.info
  return {
    name: 'download-size',
    apply: 'build',
    configResolved: ({ logger }) => {
      log = logger.info
    },
    generateBundle(_options, bundle) {
      const needed = new Set<string>()
      const styles = new Set<string>()

      function add(file: string) {
        const chunk = bundle[file]
        if (needed.has(file) || chunk?.type !== 'chunk') return
        needed.add(file)
        for (const style of chunk.viteMetadata?.importedCss ?? []) styles.add(style)
        chunk.imports.forEach(add)
        chunk.dynamicImports.filter(isWanted).forEach(add)
      }

      function isWanted(file: string) {
        const chunk = bundle[file]
        return chunk?.type === 'chunk' && later.test(chunk.facadeModuleId ?? '')
      }

      function kilobytes(files: Set<string>) {
        const sizes = [...files].map((file) => {
          const output = bundle[file]
          return gzipSync((output?.type === 'chunk' ? output.code : output?.source) ?? '').length
        })
        return (sizes.reduce((sum, size) => sum + size, 0) / 1000).toFixed(1)
      }

      for (const output of Object.values(bundle)) {
        if (output.type === 'chunk' && output.isEntry) add(output.fileName)
      }
      log(`Before ${page} shows: ${kilobytes(needed)} KB of JavaScript, ${kilobytes(styles)} KB of CSS`)
    },
  }
}
