import type { Rollup } from 'vite'
import { homeOf } from './floors.js'

type Graph = Rollup.ManualChunkMeta

/** How many screens must use a shared piece before it is worth fetching ahead of them. */
const WIDELY_USED = 3

const isShared = (id: string) => /\/plugins\/shared\/|\/node_modules\/|^\0|^~icons\//.test(id)

/** For each module, how many of the roots import it, directly or not. */
function countUsers(roots: string[], { getModuleInfo }: Graph) {
  const users = new Map<string, number>()
  for (const root of roots) {
    const reached = new Set([root])
    for (const id of reached) for (const next of getModuleInfo(id)?.importedIds ?? []) reached.add(next)
    for (const id of reached) users.set(id, (users.get(id) ?? 0) + 1)
  }
  return (id: string) => users.get(id) ?? 0
}

function plan(graph: Graph) {
  const ids = [...graph.getModuleIds()]
  const usersAmong = (isRoot: (id: string) => unknown) => countUsers(ids.filter(isRoot), graph)
  const logins = usersAmong((id) => id.endsWith('/login.html'))
  const indexes = usersAmong((id) => id.endsWith('/index.html'))
  const screens = usersAmong((id) => graph.getModuleInfo(id)?.dynamicImporters.some((by) => by.endsWith('/routes.ts')))

  const pages = ids.filter((id) => id.endsWith('.html')).map((page) => countUsers([page], graph))

  function inApp(id: string) {
    const home = homeOf(id)
    const startsBothPages = logins(id) && indexes(id)
    if (!home || (screens(id) < WIDELY_USED && !startsBothPages)) return undefined
    // Code that a page starts with stays apart, or that page would fetch the whole floor.
    const starters = pages.map((users) => users(id)).join('')
    return `${home.app}-${starters.includes('1') ? starters : home.folder.replace('/', '-')}`
  }

  return (id: string) => {
    if (!isShared(id)) return inApp(id)
    if (logins(id)) return 'start'
    if (indexes(id)) return 'frame'
    if (screens(id) >= WIDELY_USED || id.endsWith('/ui/library.ts')) return 'library'
  }
}

/**
 * Left alone, the bundler cuts shared code into hundreds of crumbs, and a phone pays for every request. So it goes into
 * three files, each fetched while the user is busy with the one before: what the login pages need, what the home
 * screens add, and what most other screens add. A screen then costs its own code only.
 * What several screens use of one app's floor or trade is one file likewise: a bill's editor needed 119.
 * What an app's login page shares with its index is one file too: a browser fetches six at a time, and more would wait.
 * The plan follows imports, so the control kit is imported part by part, never through its index.
 */
export function sharedChunks(): Rollup.GetManualChunk {
  let chunkOf: ReturnType<typeof plan> | undefined
  return (id, graph) => (chunkOf ??= plan(graph))(id)
}
