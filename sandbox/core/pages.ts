import { build } from 'esbuild'
import { readFile } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize } from 'node:path'
import { gzipSync } from 'node:zlib'
import { globSync } from 'tinyglobby'
import { Content, route } from './http'

export type Pages = (request: IncomingMessage, response: ServerResponse) => unknown

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
}

const STAND_INS = '/sandbox/standIns.js'
let standIns: Promise<string> | undefined

/** Joins modules into one script for the browser. */
export async function bundle(files: string[]) {
  const contents = files.map((file) => `import './${file}'`).join('\n')
  const { outputFiles } = await build({
    stdin: { contents, resolveDir: '.' },
    bundle: true,
    write: false,
    minify: true,
    // What Chrome 80 reads.
    target: 'es2020',
    charset: 'utf8',
  })
  return outputFiles[0]!.text
}

// Each file of sandbox/browser stands in for a script that the host app or a vendor puts into the page.
route(STAND_INS, async () => new Content(TYPES['.js']!, await (standIns ??= bundle(globSync('sandbox/browser/*.ts')))))

const withStandIns = (html: string) => html.replace('<title>', `<script src="${STAND_INS}"></script>\n    <title>`)

/** Serves the built package as it is, but for the stand-ins' script. */
export function builtPages(folder: string): Pages {
  const packed = new Map<string, Buffer>()
  return async (request, response) => {
    // From the root, no ".." leads out of the folder.
    const path = normalize(`/${decodeURIComponent(request.url!.split('?')[0]!)}`)
    const file = await readFile(join(folder, path)).catch(() => undefined)
    if (!file) return response.writeHead(404).end()

    const hashed = path.startsWith('/assets/')
    const body = packed.get(path) ?? gzipSync(path.endsWith('.html') ? withStandIns(String(file)) : file)
    if (hashed) packed.set(path, body)
    response.writeHead(200, {
      'Content-Type': TYPES[extname(path)] ?? 'application/octet-stream',
      'Content-Encoding': 'gzip',
      'Cache-Control': hashed ? 'max-age=31536000, immutable' : 'no-cache',
    })
    response.end(body)
  }
}

const SOURCES = ['plugins', 'public', 'tests', 'node_modules', 'test.html']

/** Serves the sources, for working on them. A reload shows what changed. */
export async function sourcePages(): Promise<Pages> {
  const { createServer } = await import('vite')
  const vite = await createServer({
    logLevel: 'warn',
    server: { middlewareMode: true, ws: false, fs: { allow: SOURCES } },
    plugins: [{ name: 'stand-ins', transformIndexHtml: withStandIns }],
  })
  return vite.middlewares
}
