/**
 * The client's play menus ask what device they are shown on. Where no browser answers, a phone does, so that
 * plays get the names that the phone client shows. Import this before them.
 */
Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'Mobile' }, configurable: true })
