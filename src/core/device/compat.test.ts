import { expect, test, vi } from 'vitest'

test('old web views get working functions for arrays and objects', async () => {
  const { flat, flatMap } = Array.prototype
  const { fromEntries } = Object
  Reflect.deleteProperty(Array.prototype, 'flat')
  Reflect.deleteProperty(Array.prototype, 'flatMap')
  Reflect.deleteProperty(Object, 'fromEntries')
  try {
    vi.resetModules()
    await import('./compat')
    expect([1, [2, [3, [4]]]].flat(2)).toEqual([1, 2, 3, [4]])
    expect([1, 2].flatMap((x, i) => (i ? x : [x, [x]]))).toEqual([1, [1], 2])
    expect(Object.fromEntries(new Map([['a', 1]]))).toEqual({ a: 1 })
  } finally {
    Object.assign(Array.prototype, { flat, flatMap })
    Object.assign(Object, { fromEntries })
  }
})
