import type { Rolldown } from 'vite'

/** The given scripts and everything that loads with them: other scripts and style sheets. */
export function loadedFiles(bundle: Rolldown.OutputBundle, scripts: string[]) {
  const found = new Set(scripts)
  for (const file of found) {
    const output = bundle[file]
    if (output?.type !== 'chunk') continue
    for (const next of [...output.imports, ...(output.viteMetadata?.importedCss ?? [])]) found.add(next)
  }
  return found
}
