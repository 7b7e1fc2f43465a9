import { test as base, expect, type Page } from '@playwright/test'
import { SAMPLE_PASSWORD } from '../../sandbox/servers/shop/people'
import { startSandbox } from './sandbox'

export { expect, SAMPLE_PASSWORD }

/** Each worker has a sandbox of its own, and each test finds it as new. `DEV=1` runs the sources, without a build. */
export const test = base.extend<{ pageFaults: void }, { sandbox: string }>({
  sandbox: [
    // eslint-disable-next-line no-empty-pattern -- Playwright reads a fixture's needs from this pattern
    async ({}, use) => {
      const { address, stop } = await startSandbox({ fromSources: !!process.env.DEV })
      await use(address)
      stop()
    },
    { scope: 'worker' },
  ],

  async baseURL({ sandbox }, use) {
    await fetch(`${sandbox}/sandbox/reset`)
    await use(sandbox)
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
  await page.waitForFunction(() => localStorage.operatorbaseinfo && localStorage.otherInfo?.includes('checkSet'))
  if (route) await openRoute(page, route)
}

/** Opens a screen that nothing built yet leads to. */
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

export const expectToast = (page: Page, text: string) => expect(page.locator('.van-toast')).toContainText(text)

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

export const storedText = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key)

export async function logIn(page: Page, account: string, password = SAMPLE_PASSWORD) {
  await page.getByPlaceholder('请输入帐号').fill(account)
  await page.getByPlaceholder('请输入密码').fill(password)
  await button(page, '登录').click()
}

export async function expectNoPasswordInTheClear(page: Page) {
  const seen = await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, document.cookie, history.state]))
  const { entries } = await (await page.context().newCDPSession(page)).send('Page.getNavigationHistory')
  expect(seen + entries.map(({ url }) => url).join()).not.toContain(SAMPLE_PASSWORD)
}
