/** A module of the build. */
export interface Module {
  /** What comes with it, and what it loads when that is wanted. */
  imports: readonly string[]
  later: readonly string[]
  /** Characters of code. */
  size: number
  /** The file that it belongs to, whoever asks for it. */
  file?: string
}

export type Modules = ReadonlyMap<string, Module>

/** Modules that come in one file, and the pages and parts of pages that ask for it. */
export interface SharedFile {
  name?: string
  modules: string[]
  askers: Set<string>
  size: number
}

/** One more file costs a page as much as so many characters of code that it doesn't need. */
const REQUEST = 20_000

/** What a page loads only when it is wanted matters less than a page. */
const PART = 0.1

export function withImports(id: string, modules: Modules) {
  const found = new Set([id])
  for (const one of found) for (const next of modules.get(one)?.imports ?? []) found.add(next)
  return found
}

/** By module who asks for it: pages, and parts of pages that don't have it yet. */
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
  // what a known file is made of never comes in one file with what needs that file
  for (const [id, { file }] of modules) {
    if (file) for (const below of withImports(id, modules)) askers.get(below)?.add(file)
  }
  return askers
}

const join = (a: SharedFile, b: SharedFile): SharedFile => ({
  name: a.name,
  modules: [...a.modules, ...b.modules],
  askers: new Set([...a.askers, ...b.askers]),
  size: a.size + b.size,
})

/** Whether files import one another in a ring, where some would run before what they are made of. */
function hasRing(files: readonly SharedFile[], modules: Modules) {
  const home = new Map(files.flatMap((file) => file.modules.map((id) => [id, file] as const)))
  const needs = files.map((file) => {
    const imports = file.modules.flatMap((id) => modules.get(id)?.imports ?? [])
    return { file, others: new Set(imports.map((id) => home.get(id)).filter((other) => other !== file)) }
  })
  let left = needs
  for (;;) {
    const needed = left.filter(({ file }) => left.some(({ others }) => others.has(file)))
    if (needed.length === left.length) return left.length > 0
    left = needed
  }
}

/**
 * Puts what pages need beyond the start into few files. Two are joined as long as that saves requests worth more
 * than the code that some pages then load in vain; code that is not for the first page, through which everybody
 * comes, is kept from it.
 */
export function shareFiles(
  pages: readonly string[],
  first: string,
  start: ReadonlySet<string>,
  modules: Modules,
) {
  const isPage = new Set(pages)

  function savedBy(a: SharedFile, b: SharedFile) {
    if (a.name || b.name || a.askers.has(first) !== b.askers.has(first)) return 0
    const weigh = (asker: string) => (isPage.has(asker) ? 1 : PART)
    let saved = 0
    for (const asker of a.askers) saved += weigh(asker) * (b.askers.has(asker) ? REQUEST : -b.size)
    for (const asker of b.askers) if (!a.askers.has(asker)) saved -= weigh(asker) * a.size
    return saved
  }

  function joinBest(files: SharedFile[]) {
    const pairs = files.flatMap((a, i) => files.slice(i + 1).map((b) => ({ a, b, saved: savedBy(a, b) })))
    for (const { a, b } of pairs.filter(({ saved }) => saved > 0).sort((x, y) => y.saved - x.saved)) {
      const fewer = [...files.filter((file) => file !== a && file !== b), join(a, b)]
      if (!hasRing(fewer, modules)) return fewer
    }
  }

  const byAskers = new Map<string, SharedFile>()
  for (const [id, askers] of findAskers(pages, start, modules)) {
    const { size = 0, file: name } = modules.get(id) ?? {}
    const file = { name, modules: [id], askers, size }
    const key = name ?? [...askers].sort().join()
    const same = byAskers.get(key)
    byAskers.set(key, same ? join(same, file) : file)
  }

  let files = [...byAskers.values()]
  for (let fewer = joinBest(files); fewer; fewer = joinBest(files)) files = fewer
  return files
}
