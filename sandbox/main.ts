import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { globSync } from 'tinyglobby'
import { answer, command, Content, route } from './core/http'
import { builtPages, sourcePages } from './core/pages'
import { resetWorld } from './core/world'

const fromSources = process.argv.includes('--dev')

// Some apply the apps' own rules, which look for the shop's options on the phone: here they find none.
Object.defineProperty(globalThis, 'localStorage', { value: { getItem: () => null } })

// Each server file adds its own routes and actions. While developing, a broken one does not stop the others.
for (const file of globSync(['sandbox/servers/**/*.ts', '!**/*.test.ts'], { absolute: true }).sort()) {
  await import(file).catch((error) => {
    if (!fromSources) throw error
    console.error(file, error)
  })
}

resetWorld()
command('/sandbox/reset', resetWorld)
// A page on the apps' address, from which a test can prepare the phone's storage.
route('/sandbox/blank', () => new Content('text/html', ''))

const pages = fromSources ? await sourcePages() : builtPages('dist')

const server = createServer(async (request, response) => {
  try {
    if (!(await answer(request, response))) await pages(request, response)
  } catch (error) {
    console.error(request.url, error)
    if (!response.headersSent) response.writeHead(500)
    response.end()
  }
})

// An idle connection stays open: closing it could cross a request that is just setting out on it.
server.keepAliveTimeout = 0

// Its accounts have published passwords, so only this machine reaches it unless HOST says otherwise.
const { HOST, PORT = 8080 } = process.env

server.listen(Number(PORT), HOST ?? '127.0.0.1', () => {
  console.log(`The sandbox is open at http://${HOST ?? 'localhost'}:${(server.address() as AddressInfo).port}/`)
  // What a request leaves running, such as a scripted answer's timer, must not end the world either.
  process.on('uncaughtException', (error) => console.error(error))
})
