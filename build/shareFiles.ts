export interface Module {
  /** Static imports, and dynamic ones. */
  imports: readonly string[]
  later: readonly string[]
  /** Characters of code. */
  size: number
  /** The file that it must be in, if that is fixed. */
  file?: string
}

export type Modules = ReadonlyMap<string, Module>

/** Modules that come in one file. */
interface SharedFile {
  name?: string
  modules: string[]
  size: number
  /** The pages, and the parts of pages, that load it. */
  askers: Set<string>
  /** All files that load with it. */
  needs: Set<SharedFile>
}

/** One more request costs a page as much as this many characters of code that it doesn't need. */
const REQUEST = 14_000

/** The weight of a part that a page loads on demand. A page weighs 1. */
const PART = 0.1

/** The weight of a common page. */
const COMMON = 20

export function withImports(id: string, modules: Modules) {
  const found = new Set([id])
  for (const one of found) for (const next of modules.get(one)?.imports ?? []) found.add(next)
  return found
}

/** Maps each module to the pages that load it, and to the parts of pages that load it on demand. */
function findAskers(pages: readonly string[], start: ReadonlySet<string>, modules: Modules) {
  const askers = new Map<string, Set<string>>()

  function open(asker: string, there: ReadonlySet<string>) {
    const loaded = new Set([...there, ...withImports(asker, modules)])
    const fresh = [...loaded].slice(there.size)
    for (const id of fresh) askers.set(id, (askers.get(id) ?? new Set()).add(asker))
    const parts = new Set(fresh.flatMap((id) => modules.get(id)?.later ?? []))
    for (const part of parts) if (!loaded.has(part)) open(part, loaded)
  }

  for (const page of pages) open(page, start)
  // keeps what a fixed file needs apart from what needs that file
  for (const [id, { file }] of modules) {
    if (file) for (const below of withImports(id, modules)) askers.get(below)?.add(file)
  }
  return askers
}

/** Puts all modules that the same pages need into one file. */
function smallestFiles(askersOf: ReadonlyMap<string, Set<string>>, modules: Modules) {
  const files = new Map<string, SharedFile>()
  const home = new Map<string, SharedFile>()
  for (const [id, askers] of askersOf) {
    const { size = 0, file: name } = modules.get(id) ?? {}
    const key = name ?? [...askers].sort().join()
    const file = files.get(key) ?? { name, modules: [], size: 0, askers: new Set(), needs: new Set() }
    file.modules.push(id)
    file.size += size
    for (const asker of askers) file.askers.add(asker)
    files.set(key, file)
    home.set(id, file)
  }
  for (const file of files.values()) {
    for (const id of file.modules) {
      for (const needed of withImports(id, modules)) {
        const other = home.get(needed)
        if (other && other !== file) file.needs.add(other)
      }
    }
  }
  return [...files.values()]
}

/**
 * Distributes what pages need beyond the start over few files. Two files are joined as long as the requests that this
 * saves are worth more than the unneeded code that some pages then load.
 */
export function shareFiles(
  pages: readonly string[],
  common: readonly string[],
  start: ReadonlySet<string>,
  modules: Modules,
) {
  const isPage = new Set(pages)
  let files = smallestFiles(findAskers(pages, start, modules), modules)

  const weigh = (asker: string) => (common.includes(asker) ? COMMON : isPage.has(asker) ? 1 : PART)

  /** What a file costs the pages that load it only because of another one. */
  function costOf({ askers }: SharedFile, others: ReadonlySet<string>, size: number) {
    let cost = 0
    for (const asker of others) if (!askers.has(asker)) cost += weigh(asker) * size
    return cost
  }

  function savedBy(a: SharedFile, b: SharedFile) {
    if (a.name || b.name) return 0
    let saved = -costOf(a, b.askers, a.size) - costOf(b, a.askers, b.size)
    for (const asker of a.askers) if (b.askers.has(asker)) saved += weigh(asker) * REQUEST
    if (saved <= 0) return 0
    for (const file of a.needs) if (file !== b) saved -= costOf(file, b.askers, file.size + REQUEST)
    for (const file of b.needs) if (file !== a) saved -= costOf(file, a.askers, file.size + REQUEST)
    return saved
  }

  /** Files that need each other would run before their imports do. */
  const makesRing = (a: SharedFile, b: SharedFile) =>
    [...a.needs, ...b.needs].some(({ needs }) => needs.has(a) || needs.has(b))

  function join(a: SharedFile, b: SharedFile) {
    const joined: SharedFile = {
      modules: [...a.modules, ...b.modules],
      size: a.size + b.size,
      askers: new Set([...a.askers, ...b.askers]),
      needs: new Set([...a.needs, ...b.needs].filter((file) => file !== a && file !== b)),
    }
    for (const file of joined.needs) for (const asker of joined.askers) file.askers.add(asker)
    files = files.filter((file) => file !== a && file !== b)
    for (const { needs } of files) {
      if (!needs.delete(a) && !needs.delete(b)) continue
      needs.delete(b)
      for (const file of [joined, ...joined.needs]) needs.add(file)
    }
    files.push(joined)
  }

  for (;;) {
    let best = { a: files[0], b: files[0], saved: 0 }
    for (const [i, a] of files.entries()) {
      for (const b of files.slice(i + 1)) {
        const saved = savedBy(a, b)
        if (saved > best.saved && !makesRing(a, b)) best = { a, b, saved }
      }
    }
    if (!best.saved || !best.a || !best.b) return files
    join(best.a, best.b)
  }
}
