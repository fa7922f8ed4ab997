import { readFileSync } from 'node:fs'
import { parse, resolve } from 'node:path'
import { type Plugin, runnerImport } from 'vite'
import type { RouteRecordRaw } from 'vue-router'
import { loadedFiles } from './loadedFiles.ts'

/** The modules of each page, by the first part of its path. */
async function readPages(routes: string) {
  const { module } = await runnerImport<{ routes: RouteRecordRaw[] }>(resolve(routes), {
    resolve: { alias: { '@': resolve('src') } },
  })
  const pages = new Map<string, string[]>()

  function read(records: RouteRecordRaw[], around: string[]) {
    for (const { path, component, children = [] } of records) {
      // the file that the route imports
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
  /** A script that the document runs at once, with the table of files in place of `PAGE_FILES`. */
  script: string
}

/**
 * Lets a document preload the files of its pages. Those of the first page load beside the app's own files, as the app
 * learns which page it is only once it runs. Those of other pages load all at once.
 */
export function pageFiles({ document, routes, script }: Options): Plugin {
  return {
    name: 'page-files',
    apply: 'build',
    config: () => ({
      build: {
        modulePreload: {
          // otherwise the app would contain the same table again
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
        // scripts wait for the style sheets above them
        return html.replace('<link rel="stylesheet"', `${asks}    $&`)
      },
    },
  }
}
