/*
 * Guards the split of the styles into kits by reading the sheets and sources as text. It first
 * maps each class to its kit, then checks that kits style only their own classes and that files
 * import the kits they use.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

const folder = 'src/styles/'
/**
 * Comments are cut out, or their text would be read as part of the next selector.
 */
const read = (sheet: string) => readFileSync(folder + sheet, 'utf8').replace(/\/\*[^]*?\*\//g, '')

/** The classes of the kit that every page loads. */
const common = new Set([...read('kit.css').matchAll(/^\.([\w-]+) \{/gm)].map(([, name]) => name))

/** The selectors of each kit, without those of its animations. */
const kits = readdirSync(folder)
  .filter((file) => file.startsWith('kit-'))
  .map((kit) => ({
    kit,
    selectors: [...read(kit).matchAll(/(?<=^|[{}])\s*([^{}@]+)\{/g)]
      .flatMap(([, list = '']) => list.trim().split(/,\s*/))
      .filter((selector) => !/^(from|to)$/.test(selector)),
  }))

/** Maps each class to the kit that gives it its look. */
const homes = new Map<string, string>()
for (const { kit, selectors } of kits) {
  for (const selector of selectors) {
    // Only a class at the start of a selector finds a home in the kit. If two kits claim it, the
    // later one wins, and the earlier one's selector can show up as a stranger.
    const [, name = ''] = /^\.([\w-]+)/.exec(selector) ?? []
    if (name && !common.has(name)) homes.set(name, kit)
  }
}

it('a kit styles only its own classes, because it stays loaded on all later pages', () => {
  // Keeps the test from passing when the patterns find next to nothing.
  expect(homes.size).toBeGreaterThan(150)
  const strangers = kits.flatMap(({ kit, selectors }) =>
    selectors
      .filter((selector) => ![...selector.matchAll(/\.([\w-]+)/g)].some(([, name = '']) => homes.get(name) === kit))
      .map((selector) => `${kit}: ${selector}`),
  )
  expect(strangers).toEqual([])
})

it('every file imports the kits whose classes it uses', () => {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    (file) => /\.(vue|ts)$/.test(file) && !file.endsWith('.test.ts'),
  )
  const missing = sources.flatMap((file) => {
    const source = readFileSync(`src/${file}`, 'utf8').replace(/<style[^]*?<\/style>/g, '')
    // Hyphens belong to a word, so a class counts only as a whole; any equal word in the script
    // counts too.
    const words = new Set(source.match(/[\w-]+/g))
    return [...homes]
      .filter(([name, kit]) => words.has(name) && !source.includes(`import '@/styles/${kit}'`))
      .map(([name, kit]) => `${file} uses ${name} without ${kit}`)
  })
  expect(missing).toEqual([])
})
