/*
 * Runs `isWebAddress`, `isOrigin` and `path` on sample texts, including addresses that parse but
 * must not pass as an origin.
 */
import { expect, test } from 'vitest'
import { isOrigin, isWebAddress, path } from './address'

test.each([
  ['https://line.test', true, true],
  ['http://127.0.0.1:5173', true, true],
  ['https://Line.test:443', true, true],
  ['https://line.test/', true, false],
  ['https://line.test?x', true, false],
  ['https://user@line.test', true, false],
  ['javascript://line.test', false, false],
  ['file:///etc/passwd', false, false],
  ['line.test', false, false],
  ['', false, false],
])('%j: web address %j, origin %j', (text, web, origin) => {
  expect([isWebAddress(text), isOrigin(text)]).toEqual([web, origin])
})

// `encodeURIComponent` leaves dots alone but turns `/`, `?` and `#` into escapes, so the value
// stays one segment.
test('values in a path are encoded', () => {
  expect(path`/api/Bet/GameInfo/${'../Token?a#b'}/${7}`).toBe('/api/Bet/GameInfo/..%2FToken%3Fa%23b/7')
})
