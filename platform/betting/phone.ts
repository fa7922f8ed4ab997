/**
 * The client's plays ask what device they are on, and for what it keeps. Where no browser answers, an empty
 * phone does, so that plays get the names that the phone client shows. Import this before them.
 */
function offer(name: string, value: object) {
  Object.defineProperty(globalThis, name, { value, configurable: true })
}

offer('navigator', { userAgent: 'Mobile' })
offer('localStorage', { getItem: () => null })
offer('sessionStorage', { getItem: () => null })
