/**
 * Stands in for an empty phone, since the client's plays read the device and its storage even where there is no
 * browser. They then use the names that the phone client shows. Import this file before them.
 */
function offer(name: string, value: object) {
  Object.defineProperty(globalThis, name, { value, configurable: true })
}

offer('navigator', { userAgent: 'Mobile' })
offer('localStorage', { getItem: () => null })
offer('sessionStorage', { getItem: () => null })
