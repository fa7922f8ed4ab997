import type { IncomingMessage, ServerResponse } from 'node:http'
import { gzipSync } from 'node:zlib'

/** A reply made by hand; a handler returns it, or throws it to refuse. */
export function reply(status: number, body: unknown = '', type?: string) {
  if (body instanceof Uint8Array || typeof body === 'string') {
    return new Response(new Blob([body as BlobPart]), {
      status,
      headers: { 'content-type': type ?? 'text/plain; charset=utf-8' },
    })
  }
  return Response.json(body, { status })
}

/** An outside web page, to which the client only links. */
export function page(title: string, body = '') {
  const head = `<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>`
  return reply(200, `<!doctype html>${head}<h1>${title}</h1>${body}`, 'text/html; charset=utf-8')
}

/** Refuses a form: messages by field name, "" for the form as a whole. */
export const invalid = (errors: Record<string, string>) =>
  reply(400, { errors: Object.fromEntries(Object.entries(errors).map(([field, text]) => [field, [text]])) })

/** Refuses a form if any field has a message. Fields without one may be false. */
export function refuse(errors: Record<string, string | false | undefined>) {
  const given = Object.entries(errors).flatMap(([field, text]) => (text ? [[field, text]] : []))
  if (given.length) throw invalid(Object.fromEntries(given))
}

/** The platform sends an empty list as null, wherever it stands. */
const withoutEmptyLists = (_: string, value: unknown) =>
  Array.isArray(value) && !value.length ? null : value

/** What a handler returns: nothing, a text, a value for JSON, or a finished reply. */
export function toResponse(value: unknown) {
  if (value instanceof Response) return value
  if (typeof value !== 'object' || value === null) return reply(200, value ?? '')
  return reply(200, JSON.stringify(value, withoutEmptyLists), 'application/json')
}

export async function readBody(req: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of req) chunks.push(chunk)
  return Buffer.concat(chunks)
}

/** Shorter replies gain nothing from compression. */
const SHORT = 1000

export async function send(res: ServerResponse, response: Response) {
  if (response.type === 'error') {
    // browsers repeat a request by themselves unless its reply has begun
    res.writeHead(200, { 'content-length': 1 }).flushHeaders()
    res.socket?.end()
    return
  }
  const body = Buffer.from(await response.arrayBuffer())
  const isText = /json|text|svg/.test(response.headers.get('content-type') ?? '')
  const packs = isText && body.length > SHORT && /gzip/.test(String(res.req.headers['accept-encoding']))
  const sent = packs ? gzipSync(body) : body
  res.writeHead(response.status, {
    ...Object.fromEntries(response.headers),
    ...(packs && { 'content-encoding': 'gzip' }),
    'content-length': sent.length,
    'cache-control': 'no-store',
  })
  res.end(sent)
}

/** Turns "/api/Bet/GameInfo/:id" into a test that gives the path's values by name. */
export function pathMatcher(pattern: string) {
  const expression = new RegExp(`^${pattern.replace(/:(\w+)/g, '(?<$1>[^/]+)')}/?$`, 'i')
  return (path: string): Record<string, string> | undefined => {
    const found = expression.exec(path)
    if (!found) return undefined
    return Object.fromEntries(
      Object.entries(found.groups ?? {}).map(([name, value]) => [name, decodeURIComponent(value)]),
    )
  }
}

export const bearerToken = (req: IncomingMessage) =>
  /^Bearer (.+)$/.exec(req.headers.authorization ?? '')?.[1]
