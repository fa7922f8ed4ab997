import { useIsHere } from '../timing/useIsHere'
import { readJSON } from './readJSON'

/** A request that failed, with its reply. It never holds what was sent, which may be a password. */
export class FailedRequest extends Error {
  override name = 'FailedRequest'
  responseJSON?: unknown
  /** A page that explains the failure is open or about to open. */
  isTold = false

  constructor(
    /** 0 when no reply came. */
    readonly status: number,
    readonly responseText = '',
  ) {
    super(`request failed with status ${status}`)
    try {
      this.responseJSON = JSON.parse(responseText)
    } catch {
      // not JSON
    }
  }

  /** When a platform under maintenance will be back. */
  get offlineEndTime() {
    return (this.responseJSON as { OfflineEndTime?: string } | null | undefined)?.OfflineEndTime
  }
}

/**
 * Whether a failed request may have done its work all the same. Only a refusal, a status from 400 to 499, rules that
 * out. Where money moves, "failed" would make players pay again.
 */
export function isOutcomeUnknown(error: unknown) {
  return !(error instanceof FailedRequest && error.status >= 400 && error.status < 500)
}

export interface RequestOptions {
  /** The caller tells the player itself; nothing else reacts to the failure. */
  ownFailure?: boolean
  /**
   * A status 500 leads to the error page. By default a failure leaves the player on the page with what he has typed;
   * only the end of the login and maintenance lead away.
   */
  errorPage?: boolean
  /**
   * Set for requests that move money or upload a file. They get more time, and the page isn't reloaded before their
   * answer.
   */
  mustFinish?: boolean
  /** Milliseconds, where the usual time doesn't fit. */
  timeout?: number
}

/** Longer waits never succeed. */
const TIMEOUT = 30_000
/** For a long list of numbers or a picture on a slow line. */
const LONG_TIMEOUT = 60_000

interface Call extends RequestOptions {
  method?: 'GET' | 'POST'
  headers?: Record<string, string>
  body?: BodyInit
  /** A reply that isn't JSON fails the request. */
  expectJSON?: boolean
}

/**
 * What the session adds to a request: its line, its headers, and where a failure leads. `failed` returns whether the
 * player is told there.
 */
export type RequestPolicy = (
  path: string,
  options: RequestOptions,
) => { url: string; headers: Record<string, string>; failed?(failure: FailedRequest): boolean }

let policy: RequestPolicy = (url) => ({ url, headers: {} })

export function setRequestPolicy(next: RequestPolicy) {
  policy = next
}

type Fields = Record<string, string | number | boolean | readonly string[] | null | undefined>

/** A list becomes one field for each of its texts. */
function encodeFields(fields: Fields) {
  const given = Object.entries(fields).flatMap(([name, value]): [string, unknown][] => {
    if (value == null) return []
    return typeof value === 'object' ? value.map((text) => [`${name}[]`, text]) : [[name, value]]
  })
  return new URLSearchParams(given.map(([name, value]) => [name, String(value)]))
}

/** Public networks answer every request with their own login page until the player has logged in there. */
const isWebPage = (text: string) => /^\s*<(!|html|head|meta|script|body)/i.test(text)

async function send(url: string, { method, headers, body, mustFinish, expectJSON, ...call }: Call) {
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), call.timeout ?? (mustFinish ? LONG_TIMEOUT : TIMEOUT))
  let status = 0
  let text = ''
  try {
    const reply = await fetch(url, { method, headers, body, signal: abort.signal })
    text = await reply.text()
    status = reply.status
    const isJSON = expectJSON || /\bjson\b/.test(reply.headers.get('content-type') ?? '')
    if (reply.ok && isJSON && status !== 204) return readJSON(text)
    if (reply.ok && !isWebPage(text)) return text
  } catch {
    // no reply, or one that does not parse
  } finally {
    clearTimeout(timer)
  }
  throw new FailedRequest(status, text)
}

let running = 0
let unfinished = 0

/** Whether any request is still unanswered. */
export const isLoading = () => running > 0

/** Whether a request that moves money or uploads a file is still unanswered. */
export const hasUnfinished = () => unfinished > 0

/** The request behind all others. Uploads call it directly, as it leaves their body as it is. */
export async function request<T>(path: string, call: Call = {}): Promise<T> {
  const { url, headers, failed } = policy(path, call)
  running++
  if (call.mustFinish) unfinished++
  try {
    return await send(url, { ...call, headers: { ...headers, ...call.headers } })
  } catch (error) {
    const failure = error as FailedRequest
    if (failed && !call.ownFailure) failure.isTold = failed(failure)
    throw failure
  } finally {
    running--
    if (call.mustFinish) unfinished--
  }
}

/** A POST with form fields, often none. */
export function postForm<T>(path: string, fields: Fields = {}, options?: RequestOptions) {
  return request<T>(path, { ...options, method: 'POST', body: encodeFields(fields) })
}

export function postJSON<T>(path: string, value?: unknown, options?: RequestOptions) {
  const headers = { 'Content-Type': 'application/json; charset=utf-8' }
  const body = JSON.stringify(value)
  return request<T>(path, { ...options, method: 'POST', headers, body, expectJSON: true })
}

export function getJSON<T>(path: string, query: Fields = {}, options?: RequestOptions) {
  const search = String(encodeFields(query))
  return request<T>(search ? `${path}?${search}` : path, { ...options, method: 'GET', expectJSON: true })
}

/** Lets callers share a load that is under way. The next call after it loads again. */
export function sharedRequest<T>(load: () => Promise<T>) {
  let running: Promise<T> | undefined
  return () => {
    running ??= load().finally(() => {
      running = undefined
    })
    return running
  }
}

/**
 * Lets only the newest of several loads answer. Older ones give undefined, even when they fail, and so do all once
 * the component that asked is gone. The server never answers undefined: what it has nothing for is null.
 */
export function latest() {
  const isHere = useIsHere()
  let newest = 0
  return async <T>(load: Promise<T>): Promise<T | undefined> => {
    const mine = ++newest
    const isAwaited = () => mine === newest && isHere()
    try {
      const result = await load
      return isAwaited() ? result : undefined
    } catch (error) {
      if (isAwaited()) throw error
      return undefined
    }
  }
}
