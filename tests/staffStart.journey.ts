import type { Page } from '@playwright/test'
import {
  button,
  cutNetwork,
  expect,
  expectNoPasswordInTheClear,
  expectToast,
  heading,
  logIn,
  openRoute,
  openShop,
  SAMPLE_PASSWORD,
  storedText,
  tab,
  test,
} from './support/journey'
import { openTrade } from './support/trade'

const LOGIN = '/plugins/vezarizid/staffory/login.html'
const INDEX = '/plugins/vezarizid/staffory/index.html'

const ownRank = (page: Page) => page.getByRole('row').filter({ hasText: '我' })
const handOver = (account: string, password = SAMPLE_PASSWORD) =>
  `${INDEX}#/index?loginCode=${account}&passWord=${password}&version=1.00`

async function openStaff(page: Page, account: string) {
  await page.goto(LOGIN)
  await logIn(page, account)
}

/** Gives the paths that the employee server is asked from now on. */
function watchRequests(page: Page) {
  const paths: string[] = []
  page.on('request', (request) => request.method() === 'POST' && paths.push(new URL(request.url()).pathname))
  return paths
}

test("from the shop's home into the employee app, and back", async ({ page }) => {
  await openShop(page, 'adviser')
  const token = await storedText(page, 'gvToken')
  await page.getByRole('button', { name: '员工管理' }).click()
  await expect(ownRank(page)).toContainText('林晓雯')
  await expectNoPasswordInTheClear(page)
  const shopReply = await page.request.post('/api/web?action=JC10004', { headers: { token: token! } })
  expect([await storedText(page, 'gvToken'), (await shopReply.json()).code]).toEqual([token, 0])

  await page.getByRole('button', { name: /^\d+ 日报审核/ }).click()
  await expect(heading(page, '日报审核')).toBeVisible()
  await button(page, '返回').click()
  await expect(ownRank(page)).toBeVisible()
  await button(page, '返回').click()
  await tab(page, '我的').click()
  await expect(page.getByText('林晓雯')).toBeVisible()
})

test('a technician and the owner log in, and each sees a home of their own', async ({ page }) => {
  await page.goto(INDEX)
  await logIn(page, 'tech', 'wrong123')
  await expectToast(page, '用户名或密码错误')
  const paths = watchRequests(page)
  await logIn(page, 'tech')
  await expect(ownRank(page)).toContainText('王建国')
  expect(paths.slice(0, 3)).toEqual(['/Web/Login', '/Web/Login', '/Web/GetUserPermissions'])

  // The card and the ranking come from two requests, and must agree.
  const points = page.getByRole('region', { name: '我的积分' }).locator('b')
  await expect(points.first()).toHaveText(await ownRank(page).locator('b').innerText())
  await button(page, '总').click()
  await expect(ownRank(page).locator('b')).toHaveText(await points.last().innerText())
  await page.getByRole('row').last().scrollIntoViewIfNeeded()
  await page.locator('main').evaluate((main) => main.scrollBy(0, 1000))
  await expect(page.getByText('已加载全部')).toBeVisible()

  await openStaff(page, 'owner')
  await expect(heading(page, '老板的一天')).toBeVisible()
  await expect(page.getByRole('region', { name: '本月业绩' })).toContainText(/[\d,]{5,}\.\d\d/)
  await expect(page.locator('canvas')).toHaveCount(4)
  await expect(page.getByRole('progressbar')).toHaveCount(4)
  await expect(heading(page, '积分排行榜')).toHaveCount(0)

  // A screen that is reloaded has its user before it asks for that user's company.
  await openRoute(page, '/operatorindex')
  await page.reload()
  await expect(page.getByText('孙大伟')).toBeVisible()
})

test("another account's login here leaves the shop app nothing of the former session", async ({ page }) => {
  await openShop(page, 'owner')
  await openStaff(page, 'tech')
  await expect(ownRank(page)).toBeVisible()

  // While the shop's own login is still on its way.
  await page.route(/action=LG001/, () => {})
  await page.goto('/plugins/vezarizid/index.html')
  await expect(heading(page, '工作台')).toBeVisible()
  for (const key of ['gvToken', 'functionData', 'operatorbaseinfo'])
    expect(await storedText(page, key), key).toBeFalsy()
})

test("the host hands accounts over, and a refused one never passes on the former's token", async ({ page }) => {
  await page.goto('/sandbox/blank')
  const paths = watchRequests(page)
  await page.goto(handOver('owner'))
  await expect(heading(page, '老板的一天')).toBeVisible()
  expect(JSON.parse((await storedText(page, 'userInfo'))!)).toMatchObject({ IsBoss: true, EntInnerCode: '001' })
  expect(paths).toEqual(['/Web/Login', '/Web/GetUserPermissions'])
  await expectNoPasswordInTheClear(page)
  await page.getByRole('button', { name: '数据尚未加载' }).click()
  await expect(page.locator('canvas')).toHaveCount(4)

  await page.goto('/sandbox/blank')
  const refused = page.waitForRequest('**/Web/Login')
  await page.goto(handOver('tech', 'wrong123'), { waitUntil: 'commit' })
  expect((await refused).headers().token).toBeUndefined()
  await page.waitForURL('**/sandbox/blank')
  expect(await storedText(page, 'sfToken')).toBeNull()

  // The host's note outlives its launch, and the shop app's launch brings no password.
  await openShop(page, 'adviser')
  await page.getByRole('button', { name: '员工管理' }).click()
  await expect(heading(page, '前台的一天')).toBeVisible()
})

test('opened from the parts-trading app and reloaded, it still closes back to there', async ({ page }) => {
  await openTrade(page, 'owner')
  await page.getByText('Staffory').click()

  // The home offers a person's statement to that person alone; the owner has another way there.
  await button(page, '员工积分').click()
  await page.getByRole('button', { name: /王建国/ }).click()
  await expect(heading(page, '积分明细')).toBeVisible()
  await page.reload()
  await expect(heading(page, '积分明细')).toBeVisible()
  await button(page, '返回').click()
  await button(page, '返回').click()

  await button(page, '夕会').click()
  await expect(heading(page, '会议')).toBeVisible()
  await page.reload()
  await button(page, '关闭').click()
  await button(page, '确定').click()
  await expect(page.getByText('工作记录')).toBeVisible()
})

test('a start that fails leaves a way on', async ({ page }) => {
  const restoreRights = await cutNetwork(page, '/Web/GetUserPermissions')
  await openStaff(page, 'tech')
  const retry = page.getByRole('button', { name: '登录未完成' })
  await expect(retry).toBeVisible()
  await restoreRights()
  await retry.click()
  await expect(page.getByRole('progressbar')).toHaveCount(4)

  // A ranking that did not come is not an empty one.
  const restoreRanking = await cutNetwork(page, '/Web/GetScoreList')
  await button(page, '总').click()
  await expect(button(page, '重新加载')).toBeVisible()
  await restoreRanking()
  await button(page, '重新加载').click()
  await expect(ownRank(page)).toBeVisible()

  await page.route('**/Web/Login', (route) => route.fulfill({ json: { code: 0, msg: '该账号已停用' } }))
  await page.reload()
  await expectToast(page, '该账号已停用')
  await expect(page.getByPlaceholder('请输入帐号')).toHaveValue('tech')
})

test("the network settings edit the employee server's address, and leave the shop's alone", async ({
  page,
  baseURL,
}) => {
  await page.goto(LOGIN)
  await button(page, '网络设置').click()
  await page.getByLabel('数据地址').fill('staff.example')
  await page.getByLabel('端口').first().fill('81')
  await button(page, '确定').click()
  await expect(button(page, '登录')).toBeVisible()
  const addresses = ['stafforyIP', 'SSOIP', 'garvioIP'].map((key) => storedText(page, key))
  expect(await Promise.all(addresses)).toEqual(['http://staff.example:81', `${baseURL}/`, null])
})
