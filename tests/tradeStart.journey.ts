import type { Page } from '@playwright/test'
import { input } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectNoPasswordInTheClear,
  expectToast,
  hostAnswers,
  hostCalls,
  keptSecret,
  logIn,
  row,
  SAMPLE_PASSWORD,
  tab,
  test,
} from './support/journey'
import { askTradeServer, openTrade, smsCode, TRADE_INDEX, TRADE_LOGIN, tradeLogin } from './support/trade'

const storage = (page: Page) => page.evaluate(() => ({ ...localStorage }) as Record<string, string>)
const storageText = async (page: Page) => JSON.stringify(await storage(page))

async function openMine(page: Page, entry: string) {
  await tab(page, '我的').click()
  await button(page, entry).click()
}

test('a password login leads to the work bench, and a log-out ends the session', async ({ page }) => {
  await page.goto(`${TRADE_INDEX}#/index/mycenter`)
  await logIn(page, 'owner', 'wrong')
  await expectToast(page, '账号或密码错误')
  const restore = await cutNetwork(page, 'login/login')
  await logIn(page, 'owner')
  await expectToast(page, '网络连接失败')
  await restore()
  await logIn(page, 'owner')

  await expect(row(page, 'Ortav云')).toBeVisible()
  await expect(page.getByRole('tab')).toHaveCount(5)
  const { token, clientname } = await storage(page)
  expect(clientname).toBe('远行汽车服务')
  expect(await storageText(page)).not.toMatch(/demo1234|im-token/)

  await openMine(page, '更多')
  await page.getByText('注销登录').click()
  await expect(button(page, '登录')).toBeVisible()
  expect(await keptSecret(page, 'tradePassword')).toBe('')
  await expect.poll(async () => (await askTradeServer(page, 'v1/client/login/getClientIds', {}, token)).code).toBe(401)
})

test('a log-out leaves nothing of a hand-over, and no branding is taken from the shop app', async ({ page }) => {
  await page.goto(TRADE_LOGIN)
  await logIn(page, 'owner')
  await row(page, 'Ortav云').click()
  await page.waitForFunction(() => localStorage.gvToken && localStorage.operatorbaseinfo)
  const { gvToken } = await storage(page)
  await page.evaluate(() => (localStorage.gv_c = 'acme'))
  await page.goto(`${TRADE_INDEX}#/index`)
  await openMine(page, '更多')
  await page.getByText('注销登录').click()
  await expect(button(page, '登录')).toBeVisible()
  await expect(button(page, '用户协议')).toBeVisible()

  const left = await storageText(page)
  for (const known of [gvToken, 'wx-relay-word', '陈远', '远行']) expect(left).not.toContain(known)
  for (const key of ['loginPassword', 'gv_password']) expect(await keptSecret(page, key), key).toBe('')
  await page.evaluate(() => localStorage.removeItem('appType'))
  for (const app of ['vezarizid', 'vezarizid/staffory']) {
    await page.goto(`/plugins/${app}/index.html`, { waitUntil: 'commit' })
    await expect(page.getByPlaceholder('请输入帐号')).toBeVisible()
  }
})

test('an SMS login of another user keeps nothing of the former one', async ({ page }) => {
  await openTrade(page, 'owner')
  await page.goto(TRADE_LOGIN)
  await button(page, '验证码登录').click()
  await input(page, '请输入账号/手机号').fill('1280571000')
  await button(page, '获取验证码').click()
  await expectToast(page, '手机号格式有误！请重填')

  await input(page, '请输入账号/手机号').fill('13805710006 ')
  await button(page, '获取验证码').click()
  await page.getByRole('button', { name: /重新获取\(5\d\)/, disabled: true }).click({ force: true })
  await input(page, '请输入验证码').fill(` ${await smsCode(page, '13805710006')}`)
  expect(await (await page.request.get('/sandbox/outbox')).json()).toHaveLength(1)
  await button(page, '登录').click()

  await expect(page.getByText('您目前不在任何企业中')).toBeVisible()
  expect(await storage(page)).toMatchObject({ clientid: '', pentid: '', clientname: '' })
  expect(await storageText(page)).not.toMatch(/陈远|远行/)
})

test('a new firm registers and is logged in', async ({ page }) => {
  await page.goto(TRADE_LOGIN)
  await button(page, '注册').click()
  await input(page, '请输入手机号').fill('13805710001')
  await button(page, '获取验证码').click()
  await expectToast(page, '该手机号已注册！请重填')
  await input(page, '请输入手机号').fill('13900001111')
  await button(page, '获取验证码').click()
  await expectToast(page, '请输入密码')

  await input(page, '请输入密码').fill('new-pass1')
  await input(page, '请输入企业名称').fill('新安汽修')
  await page.getByRole('radio', { name: '维修厂' }).click()
  await input(page, '请输入负责人姓名').fill('安然')
  await button(page, '省市县').click()
  for (const place of ['浙江省', '杭州市', '滨江区']) await page.getByRole('menuitemradio', { name: place }).click()
  await button(page, '获取验证码').click()
  await input(page, '请输入验证码').fill(await smsCode(page, '13900001111'))
  await button(page, '提交').click()

  await expect(row(page, '外勤签到')).toBeVisible()
  expect(await storage(page)).toMatchObject({ clientname: '新安汽修', clienttype: '0', loginname: '13900001111' })
})

test('a forgotten password is set anew with an SMS code', async ({ page }) => {
  await page.goto(TRADE_LOGIN)
  await page.goto(`${TRADE_LOGIN}#/ResetPwd`)
  await input(page, '请输入手机号').fill('13805710004')
  await button(page, '获取验证码').click()
  await input(page, '请输入验证码').fill('0')
  for (const field of ['请输入新密码', '请再次输入新密码']) await input(page, field).fill('fresh-1')
  await button(page, '提交').click()
  await expectToast(page, '验证码错误!')

  await input(page, '请输入验证码').fill(await smsCode(page, '13805710004'))
  await button(page, '提交').click()
  await expect(button(page, '登录')).toBeVisible()
  await logIn(page, 'dealer', 'fresh-1')
  await expect(row(page, '外勤签到')).toBeVisible()
})

test('a handed token opens its own session, and stays in no address', async ({ page }) => {
  await openTrade(page, 'owner')
  const { token } = await tradeLogin(page, 'dealer')
  await page.goto('/sandbox/blank')
  await page.goto(`${TRADE_INDEX}#/any?token=${token}&pentid=100412&to=vavivave`)

  await expect(page.getByRole('heading', { name: 'Dexora' })).toBeVisible()
  await expect.poll(() => storage(page)).toMatchObject({ token, clientname: '恒达汽配' })
  expect(await storageText(page)).not.toMatch(/陈远|owner/)
  expect(await keptSecret(page, 'tradePassword')).toBe('')
  expect((await storage(page)).routers + page.url()).not.toContain(token)
  await page.goBack()
  await expect(page).toHaveURL(/sandbox\/blank/)
})

test('a token handed to a running page replaces all that it showed', async ({ page }) => {
  await openTrade(page, 'owner')
  const { token } = await tradeLogin(page, 'dealer')
  const reloaded = page.waitForEvent('load')
  await page.goto(`${TRADE_INDEX}#/?token=${token}&pentid=100412`)
  await reloaded
  await expect(row(page, '外勤签到')).toBeVisible()
  await expect(row(page, 'Ortav云')).toBeHidden()
  await tab(page, '我的').click()
  await expect(page.getByText('您好，沈国栋')).toBeVisible()
  await expect(page.getByRole('navigation', { name: '我的订单' }).getByRole('button')).toHaveCount(4)
})

test('a refused token leaves the stored session as it was', async ({ page }) => {
  await openTrade(page, 'owner')
  const { token } = await storage(page)
  await page.goto(`${TRADE_INDEX}#/?token=${(await tradeLogin(page, 'dealer')).token}&pentid=1`)
  await expect(page.getByText('您不属于该企业')).toBeVisible()
  await expect(button(page, '去登录')).toBeVisible()
  expect(page.url()).not.toContain('token')

  await page.goto(`${TRADE_INDEX}#/?token=forged&pentid=100412&to=vavivave`)
  await expect(button(page, '登录')).toBeVisible()
  expect(await storage(page)).toMatchObject({ token, loginname: 'owner', to: 'vavivave' })
})

test('the shop app opens with the same login, and closes back to the work bench', async ({ page }) => {
  await openTrade(page, 'owner')
  await hostAnswers(page, 'Update', 'fail')
  await row(page, 'Ortav云').click()
  await expect.poll(() => hostCalls(page, 'Update')).toContainEqual({ code: 'vezarizid' })
  expect((await storage(page)).garvioIP).toBeUndefined()

  await hostAnswers(page, 'Update', 'success')
  await row(page, 'Ortav云').click()
  await expect(page).toHaveURL(/vezarizid\/index.html#\/index\/work(?!.*passWord)/)
  expect((await storage(page)).loginMess).toContain('陈远')
  expect(await storageText(page)).not.toContain(SAMPLE_PASSWORD)

  await button(page, '关闭').click()
  await button(page, '确定').click()
  await expect(row(page, '外勤签到')).toBeVisible()
  await tab(page, '我的').click()
  await expect(page.getByText('您好，陈远')).toBeVisible()
  await expect(button(page, '关闭')).toBeHidden()
})

test('who has no account in the shop app is back at the work bench', async ({ page }) => {
  await openTrade(page, 'owner')
  await page.evaluate(() => (localStorage.loginname = 'stranger'))
  await Promise.all([page.waitForRequest(/action=LG001/), row(page, 'Ortav云').click()])
  await expect(row(page, '外勤签到')).toBeVisible()
})

test('the employee app opens with the same login, and the work bench has its own user back afterwards', async ({
  page,
}) => {
  await openTrade(page, 'adviser')
  await row(page, 'Staffory').click()
  await expect(button(page, '日报填写')).toBeVisible()
  await row(page, '数据尚未加载').click()
  await expect(page.getByText('林晓雯').first()).toBeVisible()
  await expectNoPasswordInTheClear(page)

  await page.goBack()
  await expect(row(page, '外勤签到')).toBeVisible()
  await tab(page, '我的').click()
  await expect(page.getByText('您好，林晓雯')).toBeVisible()
})

test('who has left the company that was chosen last is asked to choose another', async ({ page }) => {
  await openTrade(page, 'owner')
  const { userid } = await storage(page)
  await page.evaluate((id) => {
    localStorage.clientid = ''
    localStorage[`${id}_clientid`] = 'org-9'
  }, userid)
  await page.reload()
  await expect(page.getByRole('heading', { name: '我的企业' })).toBeVisible()
  await button(page, '恒达汽配').click()
  await expect(row(page, '外勤签到')).toBeVisible()
  expect(await storage(page)).toMatchObject({ clientname: '恒达汽配' })
})

test('a product with a login of its own opens once that is set', async ({ page }) => {
  await openTrade(page, 'dealer')
  await row(page, '云财务').click()
  await expectToast(page, '请先点击该应用右上角设置您的登录帐号密码')

  const restore = await cutNetwork(page, 'selectSetting')
  await button(page, '配置云财务').click()
  await expect(page.getByText('加载失败')).toBeVisible()
  await expect(button(page, '保存')).toBeDisabled()
  await restore()
  await button(page, '重新加载').click()
  await input(page, '请输入用户名').fill('first')
  await input(page, '请输入密码').fill('secret')
  await button(page, '保存').click()
  await expect(page.locator('.ot-sheet')).toHaveCount(0)

  await button(page, '配置云财务').click()
  await expect(page.getByLabel('用户名')).toHaveValue('first')
  await input(page, '请输入用户名').fill('a&b#c')
  await button(page, '保存').click()
  await row(page, '云财务').click()
  await expect(page.getByText('当前账号：a&b#c')).toBeVisible()
})

test('the personal details and the password can be changed', async ({ page }) => {
  await openTrade(page, 'dealer')
  await openMine(page, '个人信息')
  await page.getByLabel('姓名').fill('沈老板')
  await page.getByRole('button', { name: '头像' }).click()
  await expect(page.getByText('您好，沈老板')).toBeVisible()
  await expect(page.getByRole('img', { name: '头像' })).toHaveAttribute('src', /upload/)

  await button(page, '修改密码').click()
  await input(page, '请输入原密码').fill('wrong')
  for (const field of ['请输入新密码', '请确认密码']) await input(page, field).fill('fresh-1')
  await expect(page.getByRole('main').getByRole('alert')).toHaveText('原密码错误')
  await input(page, '请输入原密码').fill(SAMPLE_PASSWORD)
  const checked = page.waitForResponse(/changePasswordCheck/)
  await input(page, '请确认密码').click()
  await checked
  await button(page, '保存').click()
  await expectToast(page, '密码修改成功')
  expect(await keptSecret(page, 'tradePassword')).toBe('fresh-1')
})

test('where the trading part is closed, its tabs and entries are gone', async ({ page }) => {
  for (const [account, tabs] of [
    ['tech', ['管理', '消息', '我的']],
    ['app', ['管理', '我的']],
  ] as const) {
    await openTrade(page, account)
    await expect(page.getByRole('tab')).toHaveText(tabs)
    await expect(row(page, 'Partavo')).toBeHidden()
    await tab(page, '我的').click()
    await expect(button(page, '个人信息')).toBeVisible()
    await expect(page.getByText(/全部订单|我的红包/)).toHaveCount(0)
  }
})

test('a new message counts on the tab bar, and sounds', async ({ page }) => {
  await openTrade(page, 'owner')
  await expect.poll(() => hostCalls(page, 'LoginComplete')).toHaveLength(1)
  const appKey = await page.evaluate(() => window.ortavSettings.imAppKey)
  const dealer = { appKey, account: 'trade_user-4', token: 'im-token-user-4' }
  const argument = { type: 'text', scene: 'p2p', to: 'trade_user-1', text: '刹车片到货了' }
  const labelsAsked = page.waitForResponse(/getMyCarOwnerLabelList/)
  await page.request.post('/im/call', { data: { ...dealer, operation: 'send', argument } })

  await expect(tab(page, '消息')).toContainText('1')
  expect(await hostCalls(page, 'PlayHintSound')).toHaveLength(1)
  expect(await (await labelsAsked).json()).toMatchObject({ code: 200 })
})
