import type { IncomingHttpHeaders, IncomingMessage, ServerResponse } from 'node:http'
import { pipeline, Readable } from 'node:stream'
import { text } from 'node:stream/consumers'
import { read, withOwnDate, withOwnIds, written } from './manners'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- whatever came over the wire
export type Fields = Record<string, any>

export interface Request {
  method: string
  /** With doubled slashes made single. */
  path: string
  origin: string
  query: Record<string, string>
  headers: IncomingHttpHeaders
  /** JSON or a form, whichever was sent. */
  body: Fields
}

/** An answer that is not JSON. A stream is sent as it comes, and is destroyed when the page goes away. */
export class Content {
  constructor(
    readonly type: string,
    readonly body: string | Buffer | Readable,
    readonly status = 200,
  ) {}
}

/** Thrown by an action to say no; each route words it in its server's envelope. */
export class Refused extends Error {
  constructor(
    message: string,
    readonly details: Fields = {},
  ) {
    super(message)
  }
}

export function refuse(message: string, details?: Fields): never {
  throw new Refused(message, details)
}

interface Route {
  path: string | RegExp
  handle: (request: Request) => unknown
  refusal?: (refused: Refused) => object
}

const routes: Route[] = []

/**
 * Answers a path, whatever the method. The result is sent as JSON, unless it is a `Content`.
 * `refusal` is the server's envelope for what `handle` refuses.
 */
export function route(path: Route['path'], handle: Route['handle'], refusal?: Route['refusal']) {
  if (routes.some((other) => String(other.path) === String(path))) throw new Error(`${path} is answered twice.`)
  routes.push({ path, handle, refusal })
}

/** What a tester or the stand-in host tells the sandbox to do. Only a POST does it, so no link and no picture can. */
export const command = (path: string, handle: Route['handle']) =>
  route(path, (request) => (request.method === 'POST' ? handle(request) : new Content('text/plain', 'POST only', 405)))

/** Browsers name the page that a POST comes from. Its accounts are published, so no other site's may use them. */
const isFromElsewhere = ({ origin, host }: IncomingHttpHeaders) => !!origin && !origin.endsWith(`//${host}`)

export const answeredPaths = () => routes.map(({ path }) => String(path))

function parseForm(form: string): Fields {
  const fields: Fields = {}
  for (const [name, value] of new URLSearchParams(form)) {
    const keys = name.replaceAll(']', '').split('[')
    if (keys.some((key) => key in Object.prototype)) continue
    const holder = keys
      .slice(0, -1)
      .reduce((outer, key, depth) => (outer[key] ??= /^\d+$/.test(keys[depth + 1]!) ? [] : {}), fields)
    holder[keys.at(-1)!] = withOwnDate(value)
  }
  return fields
}

async function resultOf({ handle, refusal }: Route, request: Request) {
  try {
    return await handle(request)
  } catch (error) {
    if (!refusal || !(error instanceof Refused)) throw error
    return refusal(error)
  }
}

/** False when no route knows the path. */
export async function answer(incoming: IncomingMessage, response: ServerResponse): Promise<boolean> {
  const url = new URL(withOwnIds(`http://${incoming.headers.host}${incoming.url}`))
  const path = url.pathname.replace(/\/+/g, '/')
  const found =
    routes.find((entry) => entry.path === path) ??
    routes.find((entry) => entry.path instanceof RegExp && entry.path.test(path))
  if (!found) return false
  if (isFromElsewhere(incoming.headers)) return !!response.writeHead(403).end()

  const asked = {
    method: incoming.method!,
    path,
    query: Object.fromEntries(url.searchParams),
    headers: JSON.parse(withOwnIds(JSON.stringify(incoming.headers))),
  }
  const sent = await text(incoming)
  const request = {
    ...asked,
    origin: url.origin,
    body: /^[[{]/.test(sent) ? read(sent, path) : parseForm(withOwnIds(sent)),
  }
  const result = await resultOf(found, request)
  const content = result instanceof Content ? result : new Content('application/json', written(result ?? {}, asked))
  response.writeHead(content.status, { 'Content-Type': content.type, 'Cache-Control': 'no-store' })
  if (content.body instanceof Readable) pipeline(content.body, response, () => {})
  else response.end(content.body)
  return true
}
