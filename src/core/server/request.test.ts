/*
 * Tests the request functions with a stubbed global `fetch`, from the encoding of fields through
 * the reading of replies to failures and timeouts. No request policy is set, so paths reach
 * `fetch` unchanged and without extra headers. The last tests cover the helpers that share a
 * pending load or drop outdated ones, which need no `fetch`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { FailedRequest, getJSON, hasUnfinished, latest, postForm, postJSON, sharedRequest } from './request'

const fetch = vi.fn<(url: string, sent: RequestInit) => Promise<Response>>()
const json = { headers: { 'Content-Type': 'application/json; charset=utf-8' } }

beforeEach(() => {
  vi.stubGlobal('fetch', fetch.mockReset())
  // Vitest runs a function returned from `beforeEach` after the test, which puts the real `fetch`
  // back.
  return () => vi.unstubAllGlobals()
})

test('a form reply is JSON only when the server says so', async () => {
  // The second reply has no JSON content type, so it stays text; parsing would fail on the leading
  // zeros of `0012`.
  fetch.mockResolvedValueOnce(new Response('12.5', json)).mockResolvedValueOnce(new Response('0012'))
  expect(await postForm('/api/Wallet/GetWalletAmount')).toBe(12.5)
  expect(await postForm('/api/Merchant/GetMerchantCode')).toBe('0012')
})

test('amounts come without the noise of binary fractions', async () => {
  // This reply isn't marked as JSON either, but `getJSON` expects JSON whatever the header says.
  fetch.mockResolvedValueOnce(new Response('[{"Prize":0.30000000000000004,"ID":12}]'))
  expect(await getJSON('/api/x')).toEqual([{ Prize: 0.3, ID: 12 }])
})

test('a web page in place of a text fails the request', async () => {
  // The leading line break checks that white space before the markup doesn't hide the page.
  fetch.mockResolvedValueOnce(new Response('\n<!DOCTYPE html><title>Hotel</title>'))
  await expect(postForm('/api/Merchant/GetMerchantCode')).rejects.toBeInstanceOf(FailedRequest)
})

test('a list is sent as one field for each text, and an empty one is left out', async () => {
  fetch.mockResolvedValue(new Response('{}'))
  await postForm('/api/x', { name: '华东', members: ['taishan01', 'a&b'], others: [] })
  const form = new URLSearchParams(String(fetch.mock.lastCall?.[1].body))
  expect([...form]).toEqual([
    ['name', '华东'],
    ['members[]', 'taishan01'],
    ['members[]', 'a&b'],
  ])
})

test('fields are encoded, and those without a value are left out', async () => {
  // A body can be read only once, so each of the three calls needs a `Response` of its own.
  fetch.mockImplementation(async () => new Response('{}'))
  const fields = { text: 'a&b=彩', no: false, zero: 0, missing: undefined, none: null }
  await postForm('/api/x', fields)
  await getJSON('/api/x', fields)
  await postJSON('/api/x', fields)
  const encoded = 'text=a%26b%3D%E5%BD%A9&no=false&zero=0'
  expect(String(fetch.mock.calls[0]?.[1].body)).toBe(encoded)
  expect(fetch.mock.calls[1]?.[0]).toBe(`/api/x?${encoded}`)
  // `JSON.stringify` drops `undefined` but keeps `null`, unlike the form and query encoding, which
  // leaves out both.
  expect(fetch.mock.calls[2]?.[1].body).toBe('{"text":"a&b=彩","no":false,"zero":0,"none":null}')
})

// The page arrives with status 200 and fails only in parsing, so the failure keeps that status; 0
// means that no reply came at all.
test.each([
  ['an error with a reason', () => new Response('{"errors":{"Amount":["太少"]}}', { status: 400 }), 400],
  ['a page in place of JSON', () => new Response('<html>'), 200],
  ['no answer', () => Promise.reject(new TypeError('offline')), 0],
])('%s fails the request, and the error contains nothing that was sent', async (_, answer, status) => {
  fetch.mockImplementation(async () => answer())
  const request = postJSON<never>('/api/Token/Login', { Password: 'secret' })
  const failure = await request.catch((error: FailedRequest) => error)
  expect(failure).toBeInstanceOf(FailedRequest)
  expect(failure.status).toBe(status)
  expect(failure.responseJSON).toEqual(status === 400 ? { errors: { Amount: ['太少'] } } : undefined)
  // Spreading takes the error's own enumerable fields and `String` adds its name and message, so
  // both ways into a log are covered.
  expect(JSON.stringify({ ...failure, text: String(failure) })).not.toContain('secret')
})

test.each([
  ['a request', {}, 30_000],
  ['one that moves money', { mustFinish: true }, 60_000],
  ['one that asks for less', { timeout: 5000 }, 5000],
])('%s times out', async (_, options, limit) => {
  vi.useFakeTimers()
  // This `fetch` never answers and rejects only on the abort signal, so nothing but the timer in
  // `send` can end the request.
  fetch.mockImplementation(
    (_, { signal }) => new Promise((_resolve, reject) => signal?.addEventListener('abort', reject)),
  )
  const settled = vi.fn()
  postForm('/api/Bet/Confirm', {}, options).catch(settled)
  // Only `mustFinish` raises the counter behind `hasUnfinished`, and it must fall again after a
  // timeout too.
  expect(hasUnfinished()).toBe('mustFinish' in options)
  // One millisecond before the limit nothing may have settled, and the next one must end it, which
  // pins the exact limit.
  await vi.advanceTimersByTimeAsync(limit - 1)
  expect(settled).not.toBeCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(settled.mock.lastCall).toMatchObject([{ status: 0 }])
  expect(hasUnfinished()).toBe(false)
  vi.useRealTimers()
})

test('callers share a pending load, and the next call loads again, even after a failure', async () => {
  // The first load fails and later ones succeed. Two pairs of calls make two loads: the first pair
  // shares the failure, which clears the pending promise, and the second pair shares a new load.
  const load = vi.fn(async () => 'games').mockRejectedValueOnce(new Error('offline'))
  const request = sharedRequest(load)
  expect(await Promise.allSettled([request(), request()])).toMatchObject([
    { status: 'rejected' },
    { status: 'rejected' },
  ])
  expect(await Promise.all([request(), request()])).toEqual(['games', 'games'])
  expect(load).toBeCalledTimes(2)
})

test('only the newest of several loads answers, in whatever order they finish', async () => {
  const newest = latest()
  // The old game resolves after 5 ms, later than the newest load, so finishing last must not make
  // it count.
  const slow = newest(new Promise((resolve) => setTimeout(resolve, 5, 'old game')))
  const broken = newest(Promise.reject(new Error('old')))
  expect(await newest(Promise.resolve('new game'))).toBe('new game')
  expect([await slow, await broken]).toEqual([undefined, undefined])
  // A failure of the newest load still reaches the caller; only those of outdated loads are
  // swallowed.
  await expect(newest(Promise.reject(new Error('new')))).rejects.toThrow('new')
})

test('a load gives nothing once its page is closed', async () => {
  const page = effectScope()
  // `latest` must run inside the scope, because it ties itself there to the life of the page.
  const newest = page.run(latest)
  const load = newest?.(Promise.resolve('game'))
  page.stop()
  expect(await load).toBeUndefined()
  // After the scope has stopped even the newest load gives `undefined`, and its failure is
  // swallowed as well.
  expect(await newest?.(Promise.reject(new Error('too late')))).toBeUndefined()
})
