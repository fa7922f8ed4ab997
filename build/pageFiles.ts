import { readFileSync } from 'node:fs'
import { parse, resolve } from 'node:path'
import { type Plugin, runnerImport } from 'vite'
import type { RouteRecordRaw } from 'vue-router'
import { loadedFiles } from './loadedFiles.ts'

/** The modules that each page is made of, by the first part of its path. */
async function readPages(routes: string) {
  const { module } = await runnerImport<{ routes: RouteRecordRaw[] }>(resolve(routes), {
    resolve: { alias: { '@': resolve('src') } },
  })
  const pages = new Map<string, string[]>()

  function read(records: RouteRecordRaw[], around: string[]) {
    for (const { path, component, children = [] } of records) {
      // what the route would import
      const file = /"\/(.+)"/.exec(String(component))?.[1]
      const modules = file ? [...around, resolve(file)] : around
      if (file && !children.length) pages.set(path.split('/')[1] ?? '', modules)
      read(children, modules)
    }
  }

  read(module.routes, [])
  return pages
}

interface Options {
  document: string
  routes: string
  /** What the document runs at once, with the table of files in place of its `PAGE_FILES`. */
  script: string
}

/**
 * Lets a document ask for the files of a page: of its first one beside those of the app, which knows the page only
 * once it runs, and of the others all at once.
 */
export function pageFiles({ document, routes, script }: Options): Plugin {
  return {
    name: 'page-files',
    apply: 'build',
    config: () => ({
      build: {
        modulePreload: {
          // or the app would come with the same table
          resolveDependencies: (_file, needed, { hostId }) =>
            parse(hostId).name.startsWith(`${parse(document).name}-`) ? [] : needed,
        },
      },
    }),
    transformIndexHtml: {
      order: 'post',
      async handler(html, { filename, bundle = {}, chunk }) {
        if (filename !== resolve(document) || !chunk) return
        const chunks = Object.values(bundle).filter((output) => output.type === 'chunk')
        const start = loadedFiles(bundle, [chunk.fileName])
        const files: string[] = []
        const pages: Record<string, number[]> = {}
        for (const [name, modules] of await readPages(routes)) {
          const own = chunks.filter(({ moduleIds }) => modules.some((id) => moduleIds.includes(id)))
          const needed = [
            ...loadedFiles(
              bundle,
              own.map(({ fileName }) => fileName),
            ),
          ].filter((file) => !start.has(file))
          files.push(...needed.filter((file) => !files.includes(file)))
          pages[name] = needed.map((file) => files.indexOf(file))
        }
        const asks = readFileSync(script, 'utf8').replace('PAGE_FILES', JSON.stringify({ files, pages }))
        // a script waits for the style sheets before it
        return html.replace('<link rel="stylesheet"', `${asks}    $&`)
      },
    },
  }
}
