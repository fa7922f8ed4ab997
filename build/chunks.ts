import { statSync } from 'node:fs'
import { parse, resolve } from 'node:path'
import type { Plugin } from 'vite'
import { type Module, shareFiles, withImports } from './shareFiles.ts'

const families =
  /src\/plays\/.*(shiShiCai|elevenXFive|kuaiKai|kuai3|kuaiLe10|fuCai3D|p3p5|happy8|qiXingCai|lucky28)\b/

/** The file of modules that always load together: the plays of a lottery family, and Vue. */
function knownFile(id: string) {
  const family = families.exec(id)?.[1]
  if (family) return `plays-${family}`
  return /node_modules\/(@vue|vue-router)/.test(id) ? 'vue' : undefined
}

interface Entries {
  documents: string[]
  /** The module that imports the pages. */
  routes: string
  /** Pages that every player or every agent opens. */
  commonPages: string[]
}

/** Decides which modules share a file. By default a page would load three dozen files, most of them tiny. */
export function chunks({ documents, routes, commonPages }: Entries): Plugin {
  const start = new Set<string>()
  const used = new Set<string>()
  const names = new Map<string, string>()
  return {
    name: 'chunks',
    apply: 'build',
    config: () => ({
      build: {
        rolldownOptions: {
          output: {
            codeSplitting: {
              includeDependenciesRecursively: false,
              groups: [
                { name: (id) => names.get(id) ?? null, debugName: 'shared files' },
                { name: 'start', tags: ['$initial'], minShareCount: 2 },
                { name: (id) => void used.add(id), tags: ['$initial'], debugName: 'none' },
                // what a document imports without running it, such as most constants
                {
                  name: (id) => parse(id).name,
                  test: (id) => start.has(id) && !used.has(id),
                  debugName: 'rest',
                },
              ],
            },
          },
        },
      },
    }),
    buildEnd() {
      const modules = new Map<string, Module>()
      for (const id of this.getModuleIds()) {
        const { importedIds = [], dynamicallyImportedIds = [], code } = this.getModuleInfo(id) ?? {}
        // a style sheet has no code at this point
        const size = id.endsWith('.css') && !id.includes('?') ? statSync(id).size : (code?.length ?? 0)
        modules.set(id, { imports: importedIds, later: dynamicallyImportedIds, size, file: knownFile(id) })
      }
      for (const document of documents) {
        for (const id of withImports(resolve(document), modules)) start.add(id)
      }
      for (const id of start) if (knownFile(id)) names.set(id, 'vue')

      const pages = modules.get(resolve(routes))?.later ?? []
      const common = commonPages.map((page) => resolve(page))
      for (const [i, file] of shareFiles(pages, common, start, modules).entries()) {
        const [asker = ''] = file.askers
        const isOwn = file.askers.size === 1
        const name = file.name ?? (isOwn ? parse(asker).name : `shared${i}`)
        // the bundler puts what only a part of a page needs into the file of that part
        if (!isOwn || pages.includes(asker) || file.name) for (const id of file.modules) names.set(id, name)
      }
    },
  }
}
