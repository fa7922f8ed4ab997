import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

/** Lists the files of a folder by name, then those of each folder in it. */
function filesOf(root: string, folder = ''): string[] {
  const entries = readdirSync(join(root, folder), { withFileTypes: true })
  const byName = entries.sort((a, b) => (a.name < b.name ? -1 : 1))
  const files = byName.filter((entry) => entry.isFile()).map(({ name }) => folder + name)
  const folders = byName.filter((entry) => entry.isDirectory())
  return [...files, ...folders.flatMap(({ name }) => filesOf(root, `${folder}${name}/`))]
}

function describeFile(root: string, href: string) {
  const content = readFileSync(join(root, href))
  const digest = (kind: string) => `${kind}-${createHash(kind).update(content).digest('base64')}`
  return { href, size: content.length, integrity: ['sha256', 'sha384', 'sha512'].map(digest).join(' ') }
}

/** Writes the list from which a live update finds the files that have changed. */
export function fileManifest(name: string): Plugin {
  return {
    name: 'file-manifest',
    apply: 'build',
    writeBundle({ dir = '.' }) {
      const files = filesOf(dir).filter((href) => href !== name)
      writeFileSync(join(dir, name), JSON.stringify(files.map((href) => describeFile(dir, href))))
    },
  }
}
