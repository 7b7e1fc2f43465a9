import { type APIResponse, type Browser, expect, type Page, type Route, test as base } from '@playwright/test'
import { SAMPLE_PASSWORD } from '../../sandbox/servers/shop/people'
import { startSandbox } from './sandbox'
import { recordToasts } from './toasts'

export { expectToast } from './toasts'
export { expect, SAMPLE_PASSWORD }

/**
 * Each worker has a sandbox of its own, and each test finds it as new. It has the manners of a foreign server, unless
 * `MANNERS=plain`. `DEV=1` runs the sources, without a build.
 */
export const test = base.extend<{ pageFaults: void }, { sandbox: string }>({
  sandbox: [
    // eslint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern
    async ({}, use) => {
      const { address, stop } = await startSandbox({
        fromSources: !!process.env.DEV,
        manners: process.env.MANNERS ?? 'foreign',
      })
      await use(address)
      stop()
    },
    { scope: 'worker' },
  ],

  async baseURL({ sandbox }, use) {
    await fetch(`${sandbox}/sandbox/reset`, { method: 'POST' })
    await use(sandbox)
  },

  async page({ page }, use) {
    await prepare(page)
    await use(page)
    // A reply may still be on its way through `changeReplies`.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
  },

  // Whatever a journey looks at, a script error on the way fails it.
  pageFaults: [
    async ({ page }, use) => {
      const faults: string[] = []
      page.on('pageerror', (error) => faults.push(error.stack ?? error.message))
      page.on('console', (message) => {
        const isFault = message.type() === 'error' || message.text().includes('[Vue warn]')
        if (isFault && !/Failed to load resource|\[vite\]/.test(message.text())) faults.push(message.text())
      })
      await use()
      // The development server's client looks for a reload channel that the sandbox does not open.
      expect(faults.filter((fault) => !fault.includes('WebSocket'))).toEqual([])
    },
    { auto: true },
  ],
})

/**
 * From now on each step first waits for a screen that is still opening, and for a bill that is still being filled:
 * until then the controls of the screen before are there to be found, and what is typed is lost. A question that the
 * bill's own command asks is answered at once.
 */
async function waitWhileBusy(page: Page) {
  const unasked = page.locator('body', { hasNot: page.locator('[role=dialog]:not([class*=leave-active]):visible') })
  const busy = unasked.locator('.screen-stack[aria-busy=true], .busy[aria-busy=true]')
  await page.addLocatorHandler(busy.first(), async () => {})
}

const prepare = (page: Page) => Promise.all([recordToasts(page), waitWhileBusy(page)])

/** A second person's phone, for `openShop` and the like. Close it when that person is done. */
export async function anotherPhone(browser: Browser, baseURL?: string) {
  const page = await browser.newPage({ baseURL })
  await prepare(page)
  return page
}

/**
 * An app's start takes longer than anything after it: it fetches the code, logs in and loads. Hence the long time-out.
 */
export const untilStarted = (page: Page, isStarted: () => unknown) =>
  page.waitForFunction(isStarted, undefined, { timeout: 45_000 })

/** Opens the shop app as someone who logged in on this phone before; then, if given, goes on to a route. */
export async function openShop(page: Page, account = 'owner', route?: string) {
  await page.goto('/sandbox/blank')
  await page.addScriptTag({ url: '/sandbox/standIns.js' })
  await page.evaluate(
    async ([loginName, value]) => {
      Object.assign(localStorage, { loginName, sessionAccount: loginName, appType: 'ty' })
      Object.assign(localStorage, { ProductVersion: 'garviomr', operatorbaseinfo: '' })
      await new Promise((kept) => window.hostBridge!.call('SetNativeData', { key: 'loginPassword', value }, kept))
    },
    [account, SAMPLE_PASSWORD],
  )
  await page.goto('/plugins/vezarizid/index.html')
  await untilStarted(page, () => localStorage.operatorbaseinfo && localStorage.otherInfo?.includes('checkSet'))
  if (route) await openRoute(page, route)
}

/** Opens an entry of the shop app's launcher. */
export async function launch(page: Page, entry: string, account = 'owner') {
  await openShop(page, account)
  await button(page, '全部应用').click()
  await expect(heading(page, '全部应用')).toBeVisible()
  await button(page, entry).last().click()
  // The launcher has a search box and buttons too, which the journey's next step must not find.
  await expect(heading(page, '全部应用')).toBeHidden()
}

/** Opens a screen by its route, as a link inside the app would. */
export const openRoute = (page: Page, route: string) =>
  page.evaluate(async (to) => {
    const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: import('vue').App }
    await app.config.globalProperties.$router.push(to)
  }, route)

/** Fixes what a native method answers on the current page; null takes the method away. */
export const hostAnswers = (page: Page, method: string, answer: string | object | null) =>
  page.evaluate(([name, text]) => void (window.sandboxHost.answers[name] = text), [
    method,
    answer && typeof answer === 'object' ? JSON.stringify(answer) : answer,
  ] as const)

export const scannerReads = (page: Page, plate: string) => hostAnswers(page, 'CarCode', { carcode_result: plate })

export const hostCalls = (page: Page, method: string) =>
  page.evaluate(
    (wanted) => window.sandboxHost.calls.filter(({ name }) => name === wanted).map(({ argument }) => argument),
    method,
  )

/** Loses the connection for requests whose address holds the text; resolves with the way to restore it. */
export async function cutNetwork(page: Page, part: string) {
  const matches = (url: URL) => url.href.includes(part)
  await page.route(matches, (route) => route.abort())
  return () => page.unroute(matches)
}

/** Lets the next such request reach the server, and loses its answer. `lost` resolves once that has happened. */
export async function loseAnswer(page: Page, part: string) {
  let isLost = false
  // The route stays: a browser of the oldest phones forgets to fail a request when its last route goes at once.
  await page.route(
    (url) => url.href.includes(part),
    async (route) => {
      if (isLost) return route.fallback()
      isLost = true
      await route.fetch()
      await route.abort()
    },
  )
  return { lost: page.waitForEvent('requestfailed', (request) => request.url().includes(part)) }
}

type Reply = Awaited<ReturnType<APIResponse['json']>>

/** From now on the replies to such requests arrive as `change` has made them. */
export const changeReplies = (page: Page, requests: string | RegExp, change: (reply: Reply) => unknown) =>
  page.route(requests, async (route) => {
    const response = await route.fetch()
    const json = await response.json()
    change(json)
    await route.fulfill({ response, json })
  })

/** Keeps the next such request waiting; resolves with the way to let it be answered. */
export async function holdBack(page: Page, part: string) {
  let hold!: (route: Route) => void
  const held = new Promise<Route>((resolve) => (hold = resolve))
  await page.route((url) => url.href.includes(part), hold, { times: 1 })
  return async () => {
    const route = await held
    await route.continue()
    await (await route.request().response())!.finished()
  }
}

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/** A row, card or tile, by the pattern that its name starts with, a required row's star aside. */
export const row = (page: Page, start: string) => page.getByRole('button', { name: new RegExp(`^(\\* )?${start}`) })
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
export const tab = (page: Page, name: string) => page.getByRole('tab', { name })

/** What the host's protected storage holds under the key. */
export const keptSecret = (page: Page, key: string) =>
  page.evaluate((name) => new Promise((answer) => window.hostBridge!.call('GetNativeData', { key: name }, answer)), key)

export const storedText = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key)

export async function logIn(page: Page, account: string, password = SAMPLE_PASSWORD) {
  await page.getByPlaceholder(/^请输入[帐账]号/).fill(account)
  await page.getByPlaceholder('请输入密码').fill(password)
  await button(page, '登录').click()
}

export async function expectNoPasswordInTheClear(page: Page) {
  const seen = await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, document.cookie, history.state]))
  const { entries } = await (await page.context().newCDPSession(page)).send('Page.getNavigationHistory')
  expect(seen + entries.map(({ url }) => url).join()).not.toContain(SAMPLE_PASSWORD)
}
