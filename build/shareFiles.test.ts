/*
 * Checks how `shareFiles` groups modules, by building small module graphs and asking which files a
 * page then loads. `share` gives 81 invented pages their pieces, with `Login` as the one common
 * page and `vue` as already loaded. Its result names a file by the modules in it.
 */
import { expect, test } from 'vitest'
import { type Module, shareFiles, withImports } from './shareFiles'

const pages = ['Login', ...Array.from({ length: 80 }, (_, i) => `Page${i}`)]

interface Piece extends Partial<Module> {
  on: string[]
}

/** Builds an app whose pages import the given pieces; the result tells which files a page loads, by what they hold. */
function share(pieces: Record<string, Piece>) {
  const modules = new Map<string, Module>()
  for (const page of pages) {
    const imports = Object.keys(pieces).filter((id) => pieces[id]?.on.includes(page))
    modules.set(page, { imports, later: [], size: 20_000 })
  }
  for (const [id, piece] of Object.entries(pieces))
    modules.set(id, { imports: [], later: [], size: 1000, ...piece })
  const files = shareFiles(pages, ['Login'], new Set(['vue']), modules)
  return (page: string) => {
    const needed = withImports(page, modules)
    const asked = files.filter((file) => file.modules.some((id) => needed.has(id)))
    return asked.map((file) => file.modules.join(' ')).sort()
  }
}

test('pages load small pieces together and large ones only where they need them', () => {
  const filesOf = share({
    vue: { size: 100_000, on: pages },
    field: { on: pages },
    captcha: { on: pages.slice(0, 40) },
    header: { on: pages.slice(1) },
    rows: { size: 60_000, on: pages.slice(1) },
    qrCode: { size: 50_000, on: ['Page3', 'Page4', 'Page5'] },
  })
  expect(filesOf('Login')).toEqual(['Login', 'field captcha'])
  // Page70 gets captcha without importing it. Login stays clear of header and rows: one file of
  // field, header and rows would save 80 × 14,000 = 1,120,000 but cost Login 20 × 61,000 =
  // 1,220,000.
  expect(filesOf('Page70')).toEqual(['Page70', 'field captcha', 'header rows'])
  expect(filesOf('Page4')).toEqual(['Page4', 'field captcha', 'header rows', 'qrCode'])
})

test('modules are not joined into files that would need each other', () => {
  const filesOf = share({
    above: { on: ['Page1', 'Page2'], imports: ['between'] },
    between: { on: [], imports: ['below'], file: 'known' },
    below: { on: [] },
  })
  // Above needs between, which needs below, so a file of above and below would form a ring with
  // `known`.
  expect(filesOf('Page2')).toEqual(['Page2', 'above', 'below', 'between'])
})
