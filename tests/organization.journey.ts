/*
 * Plays the life of an organisation in the app: registering, joining, keeping stores, departments
 * and staff, signing in at customers, and picking places and brands. Steps go through tap and fill
 * by visible labels, while sentBy shows what a form sends and keptRecord what the server has kept.
 * Lost connections come from cutNetwork, whose returned function restores them; the host's part is
 * altered through hostAnswers or window.hostBridge. Where a manager must consent, the test does so
 * directly with askTradeServer and his token, so the page under test learns of it only from the
 * server.
 */
import type { Page } from '@playwright/test'
import { input } from './support/forms'
import {
  button,
  changeReplies,
  cutNetwork,
  expect,
  expectToast,
  heading,
  hostAnswers,
  hostCalls,
  openRoute,
  row,
  tab,
  test,
} from './support/journey'
import { askTradeServer, openTrade, smsCode, TRADE_LOGIN, tradeLogin } from './support/trade'

/**
 * Taps one after another and not at once, because a later button may appear only through the tap
 * before it.
 */
const tap = async (page: Page, ...names: string[]) => {
  for (const name of names) await button(page, name).click()
}
const map = (page: Page) => page.getByRole('application', { name: '地图' }).locator('canvas')

/**
 * The label is the placeholder without its 请输入: 手机号 finds 请输入手机号. A field with other wording, such
 * as 请填写签到备注, needs input itself.
 */
async function fill(page: Page, entries: Record<string, string>) {
  for (const [label, text] of Object.entries(entries)) await input(page, `请输入${label}`).fill(text)
}

/** Taps a button and gives the body of the request that this sends, once it is answered. */
async function sentBy(page: Page, name: string, path: string) {
  // The wait begins together with the tap, or a quick answer could be missed. The address must end
  // in the path, so one with a query string does not match. A refusal counts as an answer too, so
  // this alone does not prove that anything was stored.
  const [response] = await Promise.all([page.waitForResponse((one) => one.url().endsWith(path)), tap(page, name)])
  return response.request().postDataJSON()
}

/**
 * Asks the server with the page's own token, past whatever the form shows or has cached.
 */
async function keptRecord(page: Page, path: string, id: string) {
  const token = await page.evaluate(() => localStorage.token)
  return (await askTradeServer(page, path, { id }, token)).data
}

test('a new dealer registers, joins an organisation, adds a store and a person, and signs in', async ({ page }) => {
  // Triples the time limit, for the steps below form one long session in which each builds on the
  // records of the one before.
  test.slow()
  await page.goto(TRADE_LOGIN)
  await tap(page, '注册')
  await fill(page, { 手机号: '13900001111', 密码: 'new-pass1', 企业名称: '新安汽配', 负责人姓名: '安然' })
  await tap(page, '省市县')
  for (const name of ['浙江省', '杭州市', '滨江区']) await page.getByRole('menuitemradio', { name }).click()
  await tap(page, '获取验证码')
  // Can be read only now, since the tap on 获取验证码 is what has the code sent.
  await fill(page, { 验证码: await smsCode(page, '13900001111') })
  await tap(page, '提交')

  await test.step('join', async () => {
    await tab(page, '我的').click()
    await tap(page, '选择企业', '加入', '加入企业')
    await fill(page, { 搜索关键词: '钱塘汽车' })
    await tap(page, '搜索')
    await row(page, '钱塘汽车养护中心').click()
    await fill(page, { 真实姓名: '安然', 申请原因: '长期合作' })
    await tap(page, '保存')
    await expect(button(page, '新安汽配')).toHaveAttribute('aria-current', 'true')
    // Joining leaves his own company the current one, so the other has to be chosen by hand. He
    // switches back afterwards because the next step adds its store to 新安汽配.
    await tap(page, '钱塘汽车养护中心', '选择企业')
    await expect(button(page, '钱塘汽车养护中心')).toHaveAttribute('aria-current', 'true')
    await tap(page, '新安汽配')
    await expect(button(page, '选择企业')).toBeVisible()
  })

  await test.step('store', async () => {
    await tab(page, '消息').click()
    await tap(page, '通讯录')
    await button(page, '新安汽配').first().click()
    await tap(page, '新建门店')
    await fill(page, { 门店名称: '江南分店' })
    await row(page, '上级门店').click()
    await tap(page, '新安汽配', '定位')
    await expect(page.getByText(/^浙江省杭州市滨江区/)).toBeVisible()
    await map(page).click({ position: { x: 300, y: 380 } })
    await expect(page.getByText(/^浙江省杭州市滨江区/)).toBeVisible()
    await tap(page, '完成')
    await row(page, '门店相册').click()
    // The picture has to be there before the form is sent, or the store could go out without it.
    await expect(button(page, '查看第1张')).toBeVisible()
    const store = await sentBy(page, '确定', 'company/insert')
    expect(store).toMatchObject({
      name: '江南分店',
      city: '杭州市',
      address: expect.stringMatching(/号$/),
      mainCarType: [],
    })
    // Wants exactly six decimals: 120.212000 passes and 120.212 does not. A plain number would
    // lose such zeros when printed.
    expect(`${store.lng} ${store.lat}`).toMatch(/^120\.\d{6} 30\.\d{6}$/)
    await row(page, '江南分店').click()
  })

  await test.step('department and person', async () => {
    await tap(page, '江南分店', '新建部门')
    await fill(page, { 部门名称: '销售部' })
    await tap(page, '确定')
    await expect(page.getByText('销售部 (0)人')).toBeVisible()
    await tap(page, '返回')
    // Other departments may have a 新建人员 of their own. Searching inside the section headed 销售部
    // makes sure that the person lands there, which the form's 部门名称 confirms below.
    await page
      .locator('section', { has: heading(page, '销售部') })
      .getByText('新建人员')
      .click()
    await fill(page, { 姓名: '周敏', 登陆编码: 'zhoumin', 密码: 'her-secret1', 手机号: '13900002222' })
    await tap(page, '确定', '给周敏打电话')
    await expect.poll(() => hostCalls(page, 'Mobile')).toEqual([{ code: '13900002222' }])
    await tap(page, '周敏')
    await expect(row(page, '部门名称')).toHaveText('销售部')
    await expect(input(page, '请输入密码')).toHaveAttribute('type', 'password')
    // Looked up while the form is open and holds the password, which must not have spread into
    // localStorage or the history entry.
    expect(await page.evaluate(() => JSON.stringify([localStorage, history.state]))).not.toContain('her-secret1')
    await fill(page, { 登陆编码: 'minzhou', 手机号: '13900003333' })
    expect(await sentBy(page, '确定', 'user/update')).toMatchObject({ loginCode: 'minzhou', password: 'her-secret1' })
    await expect(heading(page, '通讯录')).toBeVisible()
    await tap(page, '返回')
  })

  await test.step('sign in', async () => {
    await tab(page, '管理').click()
    await row(page, '外勤签到').click()
    await fill(page, { 拜访对象: '李经理' })
    await tap(page, '地点微调')
    // Counts from zero, so this is the third place offered. Its first line is read before the tap,
    // as the name is needed for the checks after the list is gone.
    const place = page.locator('.ot-pick-row').nth(2)
    const [title] = (await place.innerText()).split('\n')
    await place.click()
    await tap(page, '确定')
    await expect(heading(page, title!)).toBeVisible()
    // The digit is that of the time on the button and sets it apart from other rows that begin
    // with 签到.
    await row(page, '签到 \\d').click()
    await input(page, '请填写签到备注').fill('已送样品')
    const visit = await sentBy(page, '保存', 'clock/insert')
    expect(visit).toMatchObject({ visitPerson: '李经理', lng: expect.any(Number) })
    await expect(page.getByText(/今日你已签到\s*1\s*次/)).toBeVisible()
    await tap(page, '历史')
    await page.getByText('已送样品').click()
    await expect(heading(page, '我的')).toBeVisible()
    await expect(page.getByRole('heading', { name: title })).toBeVisible()
  })

  // The way back must pass the screens in reverse order. Waiting for each heading keeps the next
  // tap from hitting the screen that is just being left.
  for (const title of ['签到历史', '签到', '我的应用']) {
    await tap(page, '返回')
    await expect(heading(page, title)).toBeVisible()
  }
  await tab(page, '我的').click()
  await tap(page, '更多')
  await page.getByText('注销登录').click()
  await expect(button(page, '登录')).toBeVisible()
})

test('an application outlives a lost connection and waits for a manager', async ({ page }) => {
  await openTrade(page, 'loner')
  await tap(page, '加入企业')
  await fill(page, { 搜索关键词: '恒达' })
  await page.keyboard.press('Enter')
  await row(page, '恒达汽配').click()
  await fill(page, { 真实姓名: '方晴', 申请原因: '新员工' })
  const restore = await cutNetwork(page, 'joinClient')
  await tap(page, '保存')
  await expectToast(page, '网络连接失败')
  await restore()
  // Nothing is typed again: the form must have kept its entries through the failure, as the record
  // checked below shows.
  await tap(page, '保存')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(heading(page, '企业列表')).toBeVisible()

  const { token } = await tradeLogin(page, 'dealer')
  const { page: waiting } = await askTradeServer(page, 'v1/client/joinClientApply/selectAll', {}, token)
  // One pattern in the array means exactly one application, so the failed attempt must not have
  // left a second.
  expect(waiting.records).toMatchObject([{ realName: '方晴', applyReason: '新员工' }])
  await askTradeServer(page, 'v1/client/joinClientApply/addCompanyToUser', { id: waiting.records[0].id }, token)
  await tap(page, '返回')
  await expect(row(page, '外勤签到')).toBeVisible()
})

test('a choice stays in the form that it was made for, and an unloaded record cannot be saved', async ({ page }) => {
  await openTrade(page, 'owner', '/contacts')
  await button(page, '新建人员').first().click()
  await expect(row(page, '部门名称')).toHaveText('前台接待')
  await row(page, '门店名称').click()
  await tap(page, '西湖店')
  // The department belonged to the former store, so a change of store has to clear it.
  await expect(row(page, '部门名称')).toHaveText('请选择部门')
  await row(page, '部门名称').click()
  await tap(page, '美容洗车')
  await expect(row(page, '部门名称')).toHaveText('美容洗车')
  await tap(page, '返回')

  const restore = await cutNetwork(page, 'selectEmployeeById')
  await tap(page, '王建国')
  await expect(page.getByText('加载失败')).toBeVisible()
  // Without the loaded record, saving would write an empty form over it, so neither button may be
  // offered.
  await expect(page.getByRole('button', { name: /确定|删除/ })).toHaveCount(0)
  await restore()
  await tap(page, '重新加载')
  await fill(page, { 手机号: '13800000000' })
  const { id } = await sentBy(page, '确定', 'user/update')
  const kept = await keptRecord(page, 'v1/client/user/selectEmployeeById', id)
  // Only the phone number was changed. Had the choice of 西湖店 from the abandoned form leaked into
  // this one, the store or department would differ here.
  expect(kept).toMatchObject({ companyId: 'store-1', deptId: 'dept-2' })
})

test('beside what was changed in a store, a server with strict types gets back what it wrote', async ({ page }) => {
  // Sample values of several types that the form has no need to understand. They must come back as
  // they were: true not as "true", 41 not as "41", and the year 0001 not reformatted.
  const typed = { createDate: '2026-01-05T00:00:00', endDate: '0001-01-01T00:00:00', FlagOpen: true, dealerId: 41 }
  let id: unknown
  await changeReplies(page, '**/company/selectById', ({ data }) => {
    id = data.id
    Object.assign(data, typed)
  })
  await openTrade(page, 'owner', '/contacts')
  await tap(page, '远行汽车服务')
  await row(page, '西湖店').click()
  await expect(heading(page, '美容洗车')).toBeVisible()
  await button(page, '编辑').last().click()
  await fill(page, { 负责人: '陈立' })
  expect(await sentBy(page, '确定', 'company/update')).toMatchObject({ ...typed, id, master: '陈立' })
})

test('a store without a parent is not sent', async ({ page }) => {
  await openTrade(page, 'owner', '/companyAdd?clientId=org-1')
  await fill(page, { 门店名称: '江南分店' })
  await tap(page, '确定')
  await expectToast(page, '星号为必填项')
})

test('a store that could not be loaded in place of the shown one is not passed over in silence', async ({ page }) => {
  await openTrade(page, 'owner', '/contacts')
  await tap(page, '远行汽车服务')
  // Cut only after the first store is on screen, so the failure hits the change to another one,
  // where the old content could hide it.
  await cutNetwork(page, 'getDeptsAndOperators')
  await row(page, '西湖店').click()
  await expectToast(page, '网络连接失败')
})

test('a camera that was cancelled without an answer can be opened again', async ({ page }) => {
  await openTrade(page, 'owner', '/companyAdd?clientId=org-1')
  await page.evaluate(() => {
    const bridge = window.hostBridge!
    const { call } = bridge
    // The first Picture call only puts the old function back and never reaches the host, so no
    // answer comes. The second tap finds the bridge restored and gets its picture.
    bridge.call = (name, ...rest) => (name === 'Picture' ? (bridge.call = call) : call(name, ...rest))
  })
  await row(page, '门店相册').click()
  await row(page, '门店相册').click()
  await expect(button(page, '查看第1张')).toBeVisible()
})

test('only a manager is offered changes, and the server refuses them to anybody else', async ({ page }) => {
  await openTrade(page, 'adviser', '/contacts')
  // Has to come first: on a page still loading, the count of zero below would pass without proving
  // anything.
  await expect(button(page, '给王建国打电话')).toBeVisible()
  // The anchors matter, for 给王建国打电话 contains the name too and is allowed to stay.
  await expect(page.getByRole('button', { name: /^(编辑|新建人员|王建国)$/ })).toHaveCount(0)
  // Goes straight to the form that the contacts do not offer, so that the refusal must come from
  // the server.
  await openRoute(page, '/departmentEdit?id=dept-1')
  await fill(page, { 部门名称: '接待处' })
  await tap(page, '确定')
  await expectToast(page, '您没有权限做此操作')
  await expect(input(page, '请输入部门名称')).toHaveValue('接待处')
})

test('the map recovers from a failed load, finds places, and hands its point back on any way out', async ({ page }) => {
  await openTrade(page, 'owner', '/companyEdit?id=store-2')
  const restore = await cutNetwork(page, 'map.js')
  await tap(page, '定位')
  await expect(page.getByText('加载失败')).toBeVisible()
  await tap(page, '返回')
  // Leaving a map that never loaded must not touch the address already in the form.
  await expect(input(page, '请输入详细地址')).toHaveValue('文三西路 216 号')
  await restore()

  await tap(page, '定位')
  await expect(map(page)).toBeVisible()
  await fill(page, { 搜索关键词: '没有这个地方' })
  await tap(page, '搜索')
  await expectToast(page, '您查询的地址没有解析到结果')
  await fill(page, { 搜索关键词: '上城区' })
  await page.getByRole('button', { name: '· 上城区' }).first().click()
  await expect(page.getByText(/^浙江省杭州市上城区/)).toBeVisible()
  // Leaves by the browser's way back and not by 完成; the point chosen must reach the form all the
  // same.
  await page.goBack()
  await expect(row(page, '省市县')).toHaveText('浙江省 杭州市 上城区')
})

test('a sign-in without position and clock still gets the server’s time', async ({ page }) => {
  await openTrade(page, 'adviser')
  await hostAnswers(page, 'LatAndLon', '')
  const restore = await cutNetwork(page, 'clock/getInfo')
  await row(page, '外勤签到').click()
  await tap(page, '签到', '保存')
  await expectToast(page, '网络连接失败')
  // The toast may still be that of the screen before, whose clock has failed too.
  await expect(button(page, '保存')).toBeEnabled()
  await restore()
  await tap(page, '保存')
  await expectToast(page, '签到成功')
  await tap(page, '历史')
  // The count of 1 also shows that the failed attempt was not booked as a visit.
  await expect(row(page, '林晓雯')).toContainText(/\d\d:\d\d:\d\d 今日签到1次/)
})

test('who takes the phone out at the next customer signs in there', async ({ page }) => {
  await openTrade(page, 'adviser')
  await row(page, '外勤签到').click()
  const place = page.locator('.ot-line-title').getByRole('heading')
  const first = await place.innerText()
  const turnScreen = (hidden: boolean) =>
    page.evaluate((is) => {
      // An own property hides the browser's getter. It must be configurable, or the second call,
      // which sets it back to false, would throw. Defining it fires no event, so the event is sent
      // by hand.
      Object.defineProperty(document, 'hidden', { value: is, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)
  await page.clock.install()
  await turnScreen(true)
  // The new position is set while the screen is off, so it is there when the page wakes. The clock
  // then jumps thirty minutes without a real wait.
  await hostAnswers(page, 'LatAndLon', { latitude: 30.2584, longitude: 120.1619 })
  await page.clock.fastForward('30:00')
  await turnScreen(false)
  await expect(place).not.toHaveText(first)
  const second = await place.innerText()
  await row(page, '签到 \\d').click()
  await expect(page.getByText(`${second},`)).toBeVisible()
  await tap(page, '保存')
  await expectToast(page, '签到成功')
})

test('the brand picker hands back what was ticked, with the names that it does not list', async ({ page }) => {
  await openTrade(page, 'owner', '/companyEdit?id=store-1')
  await expect(button(page, '确定')).toBeVisible()
  // 红旗 is not in the list and must survive untouched. 宝马 comes in ticked, so the tap removes it,
  // while the one on 大众 adds it: 红旗,宝马 becomes 红旗,大众.
  await openRoute(page, '/getCarType?paramName=brands&car=红旗,宝马')
  for (const name of ['宝马', '大众']) await page.getByRole('checkbox', { name }).click()
  await tap(page, '确定')
  await expect(heading(page, '门店管理')).toBeVisible()
  await sentBy(page, '确定', 'company/update')
  expect(await keptRecord(page, 'v1/client/company/selectById', 'store-1')).toMatchObject({ mainCarType: '红旗,大众' })
})

test('a first organisation, chosen under 我的, opens the work bench', async ({ page }) => {
  await openTrade(page, 'loner')
  await expect(heading(page, '加入企业')).toBeVisible()
  // Application and consent both go past the page, which therefore still shows a user without any
  // organisation when he opens 我的.
  const [applicant, manager] = [await tradeLogin(page, 'loner'), await tradeLogin(page, 'dealer')]
  const { data: found } = await askTradeServer(page, 'v1/client/client/notShiro/getClients', { clientName: '恒达' })
  const application = { clientId: found[0].id, realName: '方晴', applyReason: '新员工' }
  await askTradeServer(page, 'v1/client/joinClientApply/joinClient', application, applicant.token)
  const { page: waiting } = await askTradeServer(page, 'v1/client/joinClientApply/selectAll', {}, manager.token)
  await askTradeServer(page, 'v1/client/joinClientApply/addCompanyToUser', { id: waiting.records[0].id }, manager.token)

  await tab(page, '我的').click()
  await tap(page, '选择企业', '恒达汽配')
  await tab(page, '管理').click()
  await expect(row(page, '外勤签到')).toBeVisible()
})

test('each company has an invitation code of its own', async ({ page }) => {
  const asked: (string | null)[] = []
  page.on('request', (sent) => {
    const { searchParams } = new URL(sent.url())
    if (searchParams.get('a')?.includes('QrCode')) asked.push(searchParams.get('pentid'))
  })
  await openTrade(page, 'owner')
  // 恒达汽配 comes twice on purpose: three visits may send only two requests, one for each company, so
  // the third must show the code fetched before.
  for (const company of ['远行汽车服务', '恒达汽配', '恒达汽配']) {
    await openRoute(page, '/MyOrganization')
    await tap(page, company)
    await expect(heading(page, '我的企业')).toBeHidden()
    await openRoute(page, '/qrCode')
    await expect(page.getByAltText('二维码')).toBeVisible()
    await tap(page, '返回')
  }
  expect(asked).toHaveLength(2)
  expect(new Set(asked).size).toBe(2)
})
