import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

const folder = 'src/styles/'

it('no two kits name a piece the same: once loaded, a kit stays for all pages', () => {
  const kits = readdirSync(folder).filter((file) => file.startsWith('kit-'))
  const names = kits.flatMap((kit) => [
    ...new Set(readFileSync(folder + kit, 'utf8').match(/^\.k-[\w-]+(?= \{)/gm)),
  ])
  expect(names.length).toBeGreaterThan(100)
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([])
})
