// The menu names screens by path, and the sandbox is called by code. No compiler sees either.
import { routeTable } from '@shared/screens/routeTable'
import { collectRoutes } from '@shared/startApp'
import { billRoute, SHARED_SCREENS } from '@shop/core/menus/launch'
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

test('every entry of the menu leads to a screen, also where a picker comes first', () => {
  const routes = collectRoutes(
    import.meta.glob(['../plugins/vezarizid/**/routes.ts', '!**/staffory/**'], { eager: true }),
  )
  const router = createRouter({ history: createMemoryHistory(), routes: routeTable(routes) })
  router.addRoute({ path: '/:unknown(.*)*', component: {}, meta: { standIn: true } })
  const paths = menuDetailList.flatMap((entry) =>
    entry.path in SHARED_SCREENS && typeof entry.type === 'string' ? [entry.path, billRoute(entry)] : entry.path,
  )
  // It has no screen, and says so.
  expect(paths.filter((path) => router.resolve(path).meta.standIn)).toEqual(['/NoDispatchItem'])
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
