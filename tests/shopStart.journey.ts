import type { Page } from '@playwright/test'
import { option } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectNoPasswordInTheClear,
  expectToast,
  hostCalls,
  keptSecret,
  logIn,
  openRoute,
  openShop,
  SAMPLE_PASSWORD,
  storedText,
  tab,
  test,
} from './support/journey'

const LOGIN = '/plugins/vezarizid/login.html'
const INDEX = '/plugins/vezarizid/index.html'

const expectLoginPage = (page: Page) => expect(page.getByPlaceholder('请输入密码')).toBeVisible()
const sessionStands = (page: Page) => page.waitForFunction(() => localStorage.gylToken && localStorage.userStation)

const refuse = (page: Page, action: string, msg: string) =>
  page.route(new RegExp(`action=${action}`), (route) => route.fulfill({ json: { code: 1, msg } }), { times: 1 })

test('an owner logs in, chooses an edition, comes back to it, and logs out', async ({ page }) => {
  await page.goto('/')
  await page.getByRole('link', { name: 'Open' }).first().click()
  await logIn(page, 'owner', 'wrong123')
  await expectToast(page, '用户名或密码错误')
  expect(await storedText(page, 'loginName')).toBeNull()

  await logIn(page, 'owner')
  await button(page, '快修快保版').click()
  await sessionStands(page)
  await expect.poll(() => storedText(page, 'daikeright')).toBe('1')
  await expectNoPasswordInTheClear(page)

  await page.reload()
  await tab(page, '我的').click()
  await expect(page.getByText('Ortav云门店版')).toBeVisible()
  expect(await hostCalls(page, 'Update')).toHaveLength(1)

  // The steward's switch is not waited for: it goes through only while the shop server takes its time.
  const offline = page.waitForResponse(/updateOperatorOnlineStatus/)
  await page.route(/action=LoginOut/, (route) => offline.then(() => route.abort()))
  await page.evaluate(() => (localStorage.sfToken = 'left by the employee app'))
  await button(page, '更多').click()
  await page.getByText('注销登录').click()
  await expect(page.getByPlaceholder('请输入帐号')).toHaveValue('owner')
  const left = await page.evaluate(() => Object.keys(localStorage).filter((key) => localStorage[key]))
  const ofTheHost = ['achieveRight', 'autoxToken', 'carInRight']
  const ofThePhone = ['SSOIP', 'UniqueIdentity', 'appType', 'garvioIP', 'getnewstime', 'loginName']
  expect(left.sort()).toEqual([...ofThePhone, ...ofTheHost].sort())
  expect(await keptSecret(page, 'loginPassword')).toBe('')

  await page.goto(INDEX)
  await expectLoginPage(page)
})

test('the host hands an account over, and the screen it asked for opens', async ({ page }) => {
  await page.goto(`${INDEX}#/index/mine?loginCode=owner&passWord=${SAMPLE_PASSWORD}&version=garviomr&p=javascript:1`)
  await expect(page.getByText('Ortav云企业版')).toBeVisible()
  await expect(page.getByRole('tablist')).toHaveCount(0)
  await expect(button(page, '检测更新')).toHaveCount(0)
  await expectNoPasswordInTheClear(page)

  await button(page, '隐私政策').click()
  await expect(page.locator('iframe')).toHaveAttribute('src', /sandbox\/privacy$/)

  const token = await storedText(page, 'gvToken')
  await page.reload()
  await button(page, '个人信息').click()
  await expect(page.getByLabel('姓名')).toHaveValue('陈远')
  expect(await storedText(page, 'gvToken')).not.toBe(token)

  // Away from the launch address, a reload goes on with the stored session.
  await page.reload()
  await expect(page.getByLabel('姓名')).toHaveValue('陈远')
})

test('a second account that the host hands over in the same page finds nothing of the first', async ({ page }) => {
  const launch = (account: string, path: string) =>
    `${INDEX}#${path}?loginCode=${account}&passWord=${SAMPLE_PASSWORD}&version=garviomr`
  await page.goto(launch('owner', '/index/mine'))
  await button(page, '个人信息').click()
  await expect(page.getByLabel('姓名')).toHaveValue('陈远')
  await page.evaluate(() => (localStorage.currentClientInfo = '{"master":{"ItemPrice":1}}'))

  await page.goto(launch('adviser', '/index/mine'))
  await button(page, '个人信息').click()
  await expect(page.getByLabel('姓名')).toHaveValue('林晓雯')
  expect(await storedText(page, 'currentClientInfo')).toBeNull()
  // Goes back beyond the screens that she has opened.
  for (let step = 0; step < 2; step++) await page.goBack()
  await expect(page.getByText('陈远')).toHaveCount(0)
})

test('a hand-over for an edition that the account lacks says so', async ({ page }) => {
  await page.goto(`${INDEX}#/?loginCode=adviser&passWord=${SAMPLE_PASSWORD}&version=delmora`)
  await expect(page.getByText('该账号未开通此版本')).toBeVisible()
  await expectNoPasswordInTheClear(page)
})

for (const launch of ['loginCode=adviser', 'loginCode=owner&passWord='])
  test(`a launch with ${launch} does not get the password of the launch before`, async ({ page }) => {
    await page.goto(`${INDEX}#/?loginCode=owner&passWord=${SAMPLE_PASSWORD}&version=garviomr`)
    await sessionStands(page)
    await page.goto('/sandbox/blank')
    const login = page.waitForRequest(/action=LG001/)
    await page.goto(`${INDEX}#/?${launch}&version=garviomr`)
    expect((await login).postDataJSON().data.password).toBe('')
  })

test("the next person on this phone does not inherit the last one's steward", async ({ page }) => {
  await openShop(page, 'adviser')
  await sessionStands(page)
  await openShop(page, 'tech')
  await expect.poll(() => storedText(page, 'ssoUser')).toContain('"tech"')
  expect(await storedText(page, 'uniqueId')).toBeNull()
})

test('unreadable text in every stored key is no reason not to start', async ({ page }) => {
  await openShop(page, 'adviser')
  await sessionStands(page)
  await page.goto('/sandbox/blank')
  await page.evaluate(() => Object.keys(localStorage).forEach((key) => localStorage.setItem(key, '{"cut')))
  await page.goto(LOGIN)
  await logIn(page, 'adviser')
  await tab(page, '我的').click()
  await expect(page.getByRole('heading', { name: '林晓雯' })).toBeVisible()
})

test('a reloaded screen goes on with the session it had, and the home begins a new one', async ({ page }) => {
  await openShop(page, 'adviser', '/updateUserInfo')
  await sessionStands(page)
  const token = await storedText(page, 'gvToken')
  await page.reload()
  await expect(page.getByLabel('姓名')).toHaveValue('林晓雯')
  await button(page, '返回').click()
  await expect(tab(page, '工作台')).toBeVisible()
  expect(await storedText(page, 'gvToken')).toBe(token)
  await page.reload()
  await expect.poll(() => storedText(page, 'gvToken')).not.toBe(token)
})

test('a login elsewhere ends this one', async ({ page }) => {
  await openShop(page, 'adviser', '/index/mine')
  await sessionStands(page)
  const ask = async (action: string, data: object) =>
    (await (await page.request.post(`/api/web/login?action=${action}`, { data: { data } })).json()).data
  const [offer] = await ask('LG001', { logincode: 'adviser', password: SAMPLE_PASSWORD })
  await ask('LG002', offer)

  await button(page, '个人信息').click()
  await expectToast(page, '该用户已被迫下线或非法请求')
  await expectLoginPage(page)
  expect(await keptSecret(page, 'loginPassword')).toBe('')
})

test('a refused edition returns to the login page, and is not picked again', async ({ page }) => {
  await openShop(page)
  await refuse(page, 'LG002', '该版本已到期')
  await page.reload()
  await expectToast(page, '该版本已到期')
  await logIn(page, 'owner')
  await expect(button(page, '快修快保版')).toBeVisible()
})

test('a session that cannot start leaves a way on', async ({ page }) => {
  await page.goto(LOGIN)
  const restore = await cutNetwork(page, 'JC10004')
  await logIn(page, 'adviser')
  await expect(page.getByText('暂时无法进入')).toBeVisible()
  expect(await storedText(page, 'functionData')).toBeNull()
  await restore()
  await button(page, '重试').click()
  await sessionStands(page)

  await cutNetwork(page, 'LG001')
  await page.reload()
  await expectLoginPage(page)
})

test('a screen whose right is missing does not open, nor does a bill that the menu reaches by a picker', async ({
  page,
}) => {
  await openShop(page, 'tech')
  for (const address of ['/serviceInquiry', '/purchaseIn']) {
    await openRoute(page, address)
    await expect(page.getByText('您没有权限做此操作')).toBeVisible()
    await button(page, '我知道了').click()
    await expect(tab(page, '工作台')).toBeVisible()
  }
})

test('a forgotten password is reset with a code by SMS', async ({ page }) => {
  await page.goto(LOGIN)
  await button(page, '忘记密码').click()
  await page.getByLabel('登录账号').fill('adviser')
  await page.getByLabel('手机号').fill('13805710002')
  await button(page, '获取验证码').dblclick()
  await expect(page.getByRole('button', { name: /\d+ 秒/ })).toBeVisible()
  const messages = await (await page.request.get('/sandbox/outbox')).json()
  expect(messages).toHaveLength(1)

  await page.getByLabel('验证码').fill('0')
  await page.getByLabel('新密码').fill('fresh99')
  await page.getByLabel('确认密码').fill('fresh99')
  await button(page, '提交').click()
  await expectToast(page, '验证码错误!')

  await page.getByLabel('验证码').fill(messages[0].code)
  await button(page, '提交').click()
  await expectToast(page, '密码重置成功！')
  await logIn(page, 'adviser', 'fresh99')
  await sessionStands(page)
})

test("another host in the network settings drops the last server's options", async ({ page }) => {
  await page.goto(LOGIN)
  await page.evaluate(() =>
    Object.assign(localStorage, { garvioIP: 'https://a.example:8443/api/', operatorData: '{}' }),
  )
  await button(page, '网络设置').click()
  await button(page, '确定').click()
  await expectLoginPage(page)
  expect(await storedText(page, 'garvioIP')).toBe('https://a.example:8443/api/')
  expect(await storedText(page, 'operatorData')).toBe('{}')

  await button(page, '网络设置').click()
  await button(page, 'https://').click()
  await option(page, 'http://').click()
  await page.getByLabel('数据地址').fill('b.example')
  await page.getByLabel('端口').first().fill('')
  await button(page, '确定').click()
  await expectLoginPage(page)
  expect(await storedText(page, 'garvioIP')).toBe('http://b.example/api/')
  expect(await storedText(page, 'operatorData')).toBe('')
})
