import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { globSync } from 'tinyglobby'
import { answer, Content, route } from './core/http'
import { builtPages, sourcePages } from './core/pages'
import { resetWorld } from './core/world'

const fromSources = process.argv.includes('--dev')

// Each server file adds its own routes and actions. While developing, a broken one does not stop the others.
for (const file of globSync(['sandbox/servers/**/*.ts', '!**/*.test.ts'], { absolute: true }).sort()) {
  await import(file).catch((error) => {
    if (!fromSources) throw error
    console.error(file, error)
  })
}

route('/sandbox/reset', resetWorld)
// A page on the apps' address, from which a test can prepare the phone's storage.
route('/sandbox/blank', () => new Content('text/html', ''))

const pages = fromSources ? await sourcePages() : builtPages('dist')

const server = createServer(async (request, response) => {
  try {
    if (!(await answer(request, response))) await pages(request, response)
  } catch (error) {
    console.error(request.url, error)
    response.writeHead(500).end()
  }
})

// An idle connection stays open: closing it could cross a request that is just setting out on it.
server.keepAliveTimeout = 0

server.listen(Number(process.env.PORT ?? 8080), () => {
  console.log(`The sandbox is open at http://localhost:${(server.address() as AddressInfo).port}/`)
})
