import { AppStorage } from './storage'

const { local } = AppStorage

/**
 * An answer of the server that the device keeps, for some minutes or for good. Only what has the answer's shape is
 * kept and read back: a hotel's Wi-Fi, which answers with a page of its own, must not break the client for days.
 */
export function deviceCache<T>(key: string, hasShape: (answer: unknown) => answer is T, minutes?: number) {
  function read() {
    const known = local.get(key)
    return hasShape(known) ? known : undefined
  }

  /** Gives back what it has stored; fails for anything else than such an answer. */
  function keep(answer: unknown) {
    if (!hasShape(answer)) throw new Error(`not the answer that belongs under ${key}`)
    local.set(key, answer, minutes ? Date.now() + minutes * 60_000 : undefined)
    return answer
  }

  return { read, keep }
}
