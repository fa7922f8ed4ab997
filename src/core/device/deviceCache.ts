import { AppStorage } from './storage'

const { local } = AppStorage

/**
 * Keeps a reply of the server on the device, for some minutes or for good. Replies of any other shape are refused: the
 * login page of a hotel's Wi-Fi must not break the client for days.
 */
export function deviceCache<T>(key: string, hasShape: (answer: unknown) => answer is T, minutes?: number) {
  function read() {
    const known = local.get(key)
    return hasShape(known) ? known : undefined
  }

  /** Stores and returns the reply. Throws if it has another shape. */
  function keep(answer: unknown) {
    if (!hasShape(answer)) throw new Error(`not the answer that belongs under ${key}`)
    local.set(key, answer, minutes ? Date.now() + minutes * 60_000 : undefined)
    return answer
  }

  return { read, keep }
}
