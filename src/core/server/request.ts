import { onScopeDispose } from 'vue'

/** What came back of a request that failed; it never holds what was sent. */
export class FailedRequest extends Error {
  override name = 'FailedRequest'
  responseJSON?: unknown
  /** The player is on the way to a page that tells it, or there already. */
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
      // the reply was no JSON
    }
  }

  /** When a platform that is under maintenance will be back. */
  get offlineEndTime() {
    return (this.responseJSON as { OfflineEndTime?: string } | null | undefined)?.OfflineEndTime
  }
}

/**
 * Whether a request that failed may have done its work all the same: only a refusal, a status from 400 to 499, says
 * that it did not. Where money moves, "failed" would make the player pay again.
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
  /** Moves money or carries a file: it gets more time, and the page is not loaded anew before its answer. */
  mustFinish?: boolean
  /** Milliseconds, where the usual time doesn't fit. */
  timeout?: number
}

/** Who waits longer than this waits in vain. */
const TIMEOUT = 30_000
/** For a long list of numbers or a picture on a slow line. */
const LONG_TIMEOUT = 60_000

interface Call extends RequestOptions {
  method?: 'GET' | 'POST'
  headers?: Record<string, string>
  body?: BodyInit
  /** A reply that is no JSON fails the request. */
  expectJSON?: boolean
}

/**
 * The session's part in every request: its line, its headers, and where its failure leads; `failed` says whether
 * the player is told there.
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

/** A list goes as one field for each of its texts. */
function encodeFields(fields: Fields) {
  const given = Object.entries(fields).flatMap(([name, value]): [string, unknown][] => {
    if (value == null) return []
    return typeof value === 'object' ? value.map((text) => [`${name}[]`, text]) : [[name, value]]
  })
  return new URLSearchParams(given.map(([name, value]) => [name, String(value)]))
}

/** Networks that ask for a login of their own put such a page in place of any reply. */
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
    if (reply.ok && isJSON && status !== 204) return JSON.parse(text)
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

/** Whether the answer to any request is still to come. */
export const isLoading = () => running > 0

/** Whether the answer is still to come to a request that moves money or carries a file. */
export const hasUnfinished = () => unfinished > 0

/** The request that all others are made of; uploads pass their body through it untouched. */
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

/** Callers that come while a load is under way share it; the next one afterwards loads again. */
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
 * Lets only the newest of several loads answer: an older one gives nothing, not even its failure, nor does any
 * once the page that asks is gone.
 */
export function latest() {
  let newest = 0
  onScopeDispose(() => {
    // equals nothing, not even after further loads
    newest = Number.NaN
  }, true)
  return async <T>(load: Promise<T>): Promise<T | undefined> => {
    const mine = ++newest
    try {
      const result = await load
      return mine === newest ? result : undefined
    } catch (error) {
      if (mine === newest) throw error
      return undefined
    }
  }
}
