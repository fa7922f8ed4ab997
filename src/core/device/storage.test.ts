import { beforeEach, expect, test, vi } from 'vitest'
import { AppStorage, rawStorage } from './storage'

const { local, temp, keys } = AppStorage

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  return () => {
    vi.useRealTimers()
    vi.restoreAllMocks()
  }
})

test.each([
  [false],
  [0],
  [''],
  ['false'],
  ['{"value":"text that looks like an entry"}'],
  [[1, 'a', null]],
  [{ nested: { list: [true] } }],
])('%j reads back with its type', (value) => {
  local.set(keys.BET_LASTSELECTED, value)
  expect(local.get(keys.BET_LASTSELECTED)).toEqual(value)
  local.set(keys.BET_LASTSELECTED, value, Date.now() + 1)
  expect(local.get(keys.BET_LASTSELECTED)).toEqual(value)
  temp.set(keys.MENU_GAME, value)
  expect(temp.get(keys.MENU_GAME)).toBe(value)
})

test.each([
  ['a number', Number],
  ['a text', String],
])('an entry lapses at an expiry given as %s', (_, as) => {
  local.set(keys.NICK_NAME, 'Anna', as(Date.now() + 1000))
  vi.advanceTimersByTime(1000)
  expect(local.get(keys.NICK_NAME)).toBe('Anna')
  vi.advanceTimersByTime(1)
  expect(local.get(keys.NICK_NAME)).toBeNull()
})

test('the launcher and the app read the same line', () => {
  localStorage.setItem('API_PROXY', 'https://a.test')
  expect(local.get(keys.API_PROXY)).toBe('https://a.test')
  local.set(keys.API_PROXY, 'https://b.test')
  expect(localStorage.getItem('API_PROXY')).toBe('https://b.test')
  expect(rawStorage.get('API_PROXY')).toBe('https://b.test')
})

test('an entry that was cut off counts as missing', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  localStorage.setItem('SKIN_COLOR', '{"value":"bl')
  expect(local.get(keys.SKIN_COLOR)).toBeNull()
  local.set(keys.SKIN_COLOR, 'blue')
  expect(local.get(keys.SKIN_COLOR)).toBe('blue')
})

test('a full storage is only logged', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  local.set(keys.SKIN_COLOR, 'blue')
  rawStorage.set('DEVICE_UUID', 'phone')
  expect(warn).toBeCalledTimes(2)
})
