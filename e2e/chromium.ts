import { execFileSync } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome']

function isExecutable(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/** The browser for the tests: named by CHROMIUM, or found on the PATH. */
function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  return (
    process.env.CHROMIUM ??
    folders.flatMap((folder) => names.map((name) => join(folder, name))).find(isExecutable)
  )
}

function install() {
  const run = (...args: string[]) => execFileSync('apt-get', args, { stdio: 'inherit' })
  run('update')
  run('install', '-y', '--no-install-recommends', 'chromium')
}

/** Installs it where it is missing and the user may. */
export function ensureChromium() {
  if (!findChromium() && process.getuid?.() === 0 && isExecutable('/usr/bin/apt-get')) install()
  const found = findChromium()
  if (!found) throw new Error('No Chromium found: install it, or name it in the setting CHROMIUM')
  return found
}
