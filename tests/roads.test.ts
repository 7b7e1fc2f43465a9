// Menus, chat cards and tables of kinds name screens by path, and the sandbox is called by code. No compiler sees either.
import { routeTable } from '@shared/screens/routeTable'
import { collectRoutes } from '@shared/startApp'
import { billRoute } from '@shop/core/menus/launch'
import { menuDetailList } from '@shop/core/menus/menuTable'
import { readFileSync } from 'node:fs'
import { globSync } from 'tinyglobby'
import { expect, test } from 'vitest'
import { createMemoryHistory, createRouter } from 'vue-router'
import { answeredPaths } from '../sandbox/core/http'

const sourcesOf = (...patterns: string[]) =>
  globSync([...patterns, '!**/*.test.ts'])
    .map((file) => readFileSync(file, 'utf8'))
    .join('\n')

const found = (text: string, pattern: RegExp) => [...new Set([...text.matchAll(pattern)].map((match) => match[1]!))]

const APPS = {
  shop: {
    routes: import.meta.glob(['../plugins/vezarizid/**/routes.ts', '!**/staffory/**'], { eager: true }),
    code: sourcesOf('plugins/vezarizid/**/*.{ts,vue}', '!**/staffory/**', '!**/login/**'),
    // These have no screen, and say so.
    without: ['/MyAchievementList', '/NoDispatchItem'],
  },
  staff: {
    routes: import.meta.glob('../plugins/vezarizid/staffory/**/routes.ts', { eager: true }),
    code: sourcesOf('plugins/vezarizid/staffory/**/*.{ts,vue}', '!**/login/**'),
    without: [],
  },
  trade: {
    routes: import.meta.glob('../plugins/master/**/routes.ts', { eager: true }),
    code: sourcesOf('plugins/master/**/*.{ts,vue}', '!**/login/**', '!**/helpers/page.ts'),
    without: [],
  },
}

/** One word behind a slash, or behind /index: servers' paths have more parts. Some texts of that form name no screen. */
const SCREEN_PATH =
  /(?<!inShop\(|workOrder\(|transfer\([^)]*|endsWith\(|src\^=|!== )['"](\/(?:index\/)?[a-zA-Z]\w*)['"?]/g
const PICKERS = ['/carQuery', '/clientQuery', '/supplierSelector']

test.each(Object.entries(APPS))('every path that the %s app opens has its screen', (app, { routes, code, without }) => {
  const router = createRouter({ history: createMemoryHistory(), routes: routeTable(collectRoutes(routes)) })
  const afterPickers =
    app === 'shop'
      ? menuDetailList.flatMap((entry) => (PICKERS.includes(entry.path!) && entry.type ? billRoute(entry) : []))
      : []
  router.addRoute({ path: '/:unknown(.*)*', component: {}, meta: { standIn: true } })
  const missing = [...found(code, SCREEN_PATH), ...afterPickers].filter((path) => router.resolve(path).meta.standIn)
  expect(missing.sort()).toEqual(without)
})

// Each adds its actions. Within a test, a busy machine would run out of time.
import.meta.glob(['../sandbox/servers/**/*.ts', '!**/*.test.ts'], { eager: true })

test('the sandbox answers every action that a screen sends', () => {
  const [apps, sandbox] = [sourcesOf('plugins/**/*.{ts,vue}'), sourcesOf('sandbox/servers/**/*.ts') + answeredPaths()]
  const rows = [...apps.matchAll(/^\s*(\w+): action\b[^'=]*?\(\s*'([^'?]+)/gm)]
  const isSent = (name: string) => new RegExp(`\\.${name}\\b`).test(apps)
  expect(rows.length).toBeGreaterThan(500)
  const unanswered = rows
    .filter(([, name, code]) => !sandbox.includes(code!) && isSent(name!))
    .map(([, , code]) => code)
  // Nothing sends these two; rows of other tables have their names.
  expect(unanswered.sort()).toEqual(['XS04010', 'v1/api/ad/selectAllAd'])
})
