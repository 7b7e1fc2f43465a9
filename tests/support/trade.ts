import { expect, type Page } from '@playwright/test'
import { openRoute, SAMPLE_PASSWORD, untilStarted } from './journey'

export const TRADE_LOGIN = '/plugins/master/login.html'
export const TRADE_INDEX = '/plugins/master/index.html'

/** Posts to the parts-trading server as another program would, and resolves with the reply. */
export async function askTradeServer(page: Page, path: string, form: Record<string, string> = {}, token = '') {
  return (await page.request.post(`/ortavnet-client/${path}`, { form, headers: { token, manners: 'plain' } })).json()
}

export const tradeLogin = (page: Page, loginCode: string): Promise<{ token: string; userId: string }> =>
  askTradeServer(page, 'v1/client/login/login', { loginCode, password: SAMPLE_PASSWORD })

/** Opens the work bench as someone who is logged in on this phone; then, if given, goes on to a route. */
export async function openTrade(page: Page, account = 'owner', route?: string) {
  const { token, userId } = await tradeLogin(page, account)
  await page.goto('/sandbox/blank')
  await page.evaluate(() => localStorage.clear())
  await page.evaluate((keys) => void Object.assign(localStorage, keys), { token, userid: userId, loginname: account })
  await page.goto(`${TRADE_INDEX}#/index`)
  await untilStarted(page, () => localStorage.userInfo && localStorage.clientlist)
  await expect(page.getByRole('button', { name: /客户管家|加入企业/ })).toBeVisible()
  if (route) await openRoute(page, route)
}

/** The code of the newest SMS to this phone, once it has come. */
export async function smsCode(page: Page, phone: string): Promise<string> {
  const newest = async () => {
    const outbox: { to: string; code: string }[] = await (await page.request.get('/sandbox/outbox')).json()
    return outbox.find(({ to }) => to === phone)?.code
  }
  await expect.poll(newest).toBeTruthy()
  return (await newest())!
}
