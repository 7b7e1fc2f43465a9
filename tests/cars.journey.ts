import type { Page } from '@playwright/test'
import {
  compose,
  expectTitle,
  field,
  joinWeChatPlatform,
  option,
  partnersNamed,
  search,
  server,
  watchPicture,
  where,
} from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  hostAnswers,
  openRoute,
  openShop,
  row,
  scannerReads,
  tab,
  test,
} from './support/journey'
import { answer, more, section } from './support/steps'

async function openEditor(page: Page, carID: string, account = 'owner') {
  await openShop(page, account, `/CarDetail?carID=${carID}`)
  await button(page, '编辑').click()
  await expect(field(page, '客户名称')).not.toBeEmpty()
}

test('an unknown plate becomes a car with its owner, to be found and picked for a bill', async ({ page }) => {
  await openShop(page, 'adviser')
  await scannerReads(page, '浙A7N888')
  await button(page, '扫描车牌').click()
  await expect(field(page, '客户名称')).toHaveValue('浙A7N888')
  await button(page, '返回').click() // Nothing was typed, so nothing is asked.
  await button(page, '扫描车牌').click()
  await expect(field(page, '客户名称')).toHaveValue('浙A7N888')

  await hostAnswers(page, 'VINCode', { vin_result: 'LSVCZ6A42E2100888' })
  await button(page, '扫描VIN').click()
  await option(page, '豪华版').click()
  await expect(field(page, '品牌')).toHaveValue('大众')
  await field(page, '客户名称').click()
  await page.keyboard.insertText('顾明')
  await field(page, '手机').fill('13800001111')
  await button(page, '提交').click()
  await expectToast(page, '联系人不能为空')
  await field(page, '联系人').fill('顾明')
  await button(page, '提交').click()
  await expectTitle(page, '车辆详情')
  await expect(page.getByText('帕萨特 2021款 2.0T 豪华版')).toBeVisible()
  await expect(page.getByText('顾明 13800001111')).toBeVisible()
  expect((await partnersNamed(page, '顾明')).rows).toMatchObject([{ ClientNameSpell: 'GM', Mobile: '13800001111' }])

  await page.goBack()
  await button(page, '车辆管理').first().click()
  await expectTitle(page, '车辆管理')
  await compose(page.getByRole('searchbox'), '顾明')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('listitem')).toHaveCount(1)
  await row(page, '浙A7N888').click()
  await expectTitle(page, '车辆详情')

  await page.goBack()
  await expectTitle(page, '车辆管理')
  await page.goBack()
  await button(page, '全部应用').click()
  await button(page, '客户管理').last().click()
  await expectTitle(page, '客户管理')
  await search(page, '13800001111')
  await expect(page.getByRole('listitem')).toHaveText([/顾明/])

  await page.goBack()
  await button(page, '服务单').first().click()
  await row(page, '浙A7N888').click()
  await expect(page).toHaveURL(/#\/service\b/)
  await page.goBack()
  await expect(page).toHaveURL(/#\/application/)
})

test('a lost connection and a double tap still make one car and one owner, which the picker then offers', async ({
  page,
}) => {
  await openShop(page, 'owner', '/carQuery?isSelector=true&paramName=selectCar')
  await scannerReads(page, '浙A7N888')
  await button(page, '扫描').click()
  await field(page, '客户名称').fill('顾明')
  await field(page, '联系人').fill('顾明')

  await button(page, '选择车型').click()
  await button(page, '本田').click()
  await button(page, '雅阁').click()
  await row(page, '品牌').click()
  await tab(page, '系统车型').click()
  await button(page, '大众').click()
  await button(page, '速腾').click()
  await button(page, '完成').click()
  await expect(field(page, '车型')).toHaveValue('大众 速腾')

  const restore = await cutNetwork(page, 'JC16001')
  await button(page, '提交').dblclick()
  await expectToast(page, '网络连接失败')
  await restore()
  await field(page, '手机').fill('13800001111')
  await button(page, '提交').click()
  await expectTitle(page, '车辆选择')

  await expect(page.getByRole('listitem')).toHaveText([/浙A7N888.*顾明.*大众 速腾/])
  const { rows } = await partnersNamed(page, '顾明')
  expect(rows).toHaveLength(1)
  const { links } = await server(page, 'JC06028', { ID: rows[0].ID })
  expect(links).toMatchObject([{ ClientID: rows[0].ID, Mobile: '13800001111' }])
})

test('a car is saved with its owner, and a date that was emptied stays empty', async ({ page }) => {
  await openEditor(page, 'car-3')
  await field(page, '客户简称').fill('顺达')
  await field(page, '发动机号').fill('E-77')
  await page.locator('.ot-form-row', { hasText: '交强险到期' }).getByLabel('清除').click()
  await button(page, '提交').click()
  await expectTitle(page, '车辆详情')
  expect(await server(page, 'JC06028', { ID: 'client-3' })).toMatchObject({
    master: { ClientNameSimple: '顺达' },
    clientd: { SettleAgio: 0.875 },
  })
  const { master } = await server(page, 'JC16005', { ID: 'car-3' })
  expect(master).toMatchObject({ EngineerNo: 'E-77', ForceInsuranceEnd: '' })
})

test('a picture is deleted only after the save that drops it', async ({ page }) => {
  await openEditor(page, 'car-1')
  await button(page, '添加保险图片').click()
  const isStored = await watchPicture(page, '保险第1张')
  await button(page, '保险第1张').click()
  await option(page, '删除').click()

  const restore = await cutNetwork(page, 'JC16001')
  await button(page, '提交').click()
  await expectToast(page, '网络连接失败')
  expect(await isStored()).toBe(true)

  await restore()
  await button(page, '提交').click()
  await expectTitle(page, '车辆详情')
  await expect.poll(isStored).toBe(false)
  expect((await server(page, 'JC16005', { ID: 'car-1' })).otherImage).toHaveLength(1)
})

test('a scanned plate that is on file leads to its car, unless that is another adviser’s', async ({ page }) => {
  await openShop(page, 'adviser', '/addCar')
  async function scan(plate: string) {
    await scannerReads(page, plate)
    await button(page, '扫描').click()
    await option(page, '扫描车牌').click()
  }
  await scan('浙A5T668')
  await expectToast(page, '车辆已存在，但没有使用权限')
  await scan('浙A8K21F')
  await option(page, '编辑车辆').click()
  await expectTitle(page, '编辑车辆')
  await expect(field(page, '客户名称')).toHaveValue('张伟')
})

/** As a quick finger does, which knows where the button will be. */
const tapWhenBuilt = (page: Page, name: string) =>
  page.evaluate((name) => {
    const observer = new MutationObserver(() => {
      const built = [...document.querySelectorAll('button')].find(({ textContent }) => textContent?.trim() === name)
      if (!built) return
      observer.disconnect()
      built.click()
    })
    observer.observe(document, { subtree: true, childList: true })
  }, name)

test("the company's table holds from the first tap, for the owner's mobile only where the owner may be changed", async ({
  page,
}) => {
  const table = { code: 0, data: ['ClientMobile', 'EngineerNo'].map((field) => ({ field, require: true })) }
  await page.route(/YY05009/, (route) => route.fulfill({ json: table }))
  await openEditor(page, 'car-7')
  await button(page, '提交').click()
  await expect(field(page, '手机')).toHaveAttribute('aria-invalid', 'true')

  await button(page, '返回').click()
  await page.evaluate(() => (localStorage.functionData = JSON.stringify([{ FunctionCode: 2025, OperRight: 0b11 }])))
  await tapWhenBuilt(page, '提交')
  await button(page, '编辑').click()
  await expect(field(page, '发动机号')).toHaveAttribute('aria-invalid', 'true')
  await field(page, '发动机号').fill('E-77')
  await expect(page.locator('.ot-form-row', { hasText: '客户名称' })).toHaveText('客户名称刘洋')
  await button(page, '提交').click()
  await expectToast(page, '保存成功')
})

test("a picker for one customer's cars offers no other, and a scanned plate that it lacks begins a new car", async ({
  page,
}) => {
  await openShop(page, 'owner', '/CarQuery?isSelector=true&paramName=carCode&ClientID=client-1')
  await expect(page.getByRole('listitem')).toHaveText([/张伟/, /张伟/])
  await scannerReads(page, '浙A7N888')
  await button(page, '扫描').click()
  await expect(field(page, '客户名称')).toHaveValue('浙A7N888')
})

test('what the WeChat platform knows under a plate can be taken over', async ({ page }) => {
  await openShop(page)
  await joinWeChatPlatform(page)
  await openRoute(page, '/addCar?paramName=index&type=scan&carCode=浙A9W666')
  await button(page, '确定').click()
  await expect(field(page, '手机')).toHaveValue('13588880001')
  await button(page, '提交').click()
  await expect(page.getByText('VIN LFV3A28W2E2100666')).toBeVisible()
  expect((await partnersNamed(page, '许文博')).rows).toMatchObject([{ ID: expect.not.stringContaining('platform') }])
})

test('a reminder that could not be saved stays, and goes with the next save', async ({ page }) => {
  await openShop(page, 'adviser', '/CarDetail?carCode=浙A8K21F')
  await row(page, '只用全合成').click()
  await field(page, '提醒内容').fill('改用 0W-20')
  const restore = await cutNetwork(page, 'JC06029')
  await button(page, '确定').click()
  await expectToast(page, '网络连接失败')
  await restore()
  await row(page, '改用 0W-20').click()
  await button(page, '确定').click()
  await expect
    .poll(async () => (await server(page, 'JC06028', { ID: 'client-1' })).tips)
    .toMatchObject([{ ID: 'tip-1', TipText: '改用 0W-20' }])
})

test('a car that lacks its data is completed on the way to advice on maintenance', async ({ page }) => {
  await openShop(page, 'adviser', '/CarDetail?carCode=浙B6H129')
  await button(page, '保养建议').click()
  await field(page, 'VIN').fill('LSVNV2182 E2100129')
  await button(page, '解析').click()
  await expect(button(page, '其他车型')).toBeVisible()
  await field(page, '行驶里程').fill('52000')
  await field(page, '购车日期').click()
  await page
    .getByRole('dialog')
    .last()
    .getByRole('button', { name: /^确[定认]$/ })
    .click()
  await page.getByRole('dialog', { name: '补全车辆信息' }).getByRole('button', { name: '确定' }).click()
  await expect(page).toHaveURL(/liYangIndex/)
  await page.goBack()
  await expect(page.getByText('52000KM')).toBeVisible()
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a model that is put right on the way to advice on maintenance is kept with the car', async ({ page }) => {
  await openShop(page, 'adviser', '/CarDetail?carCode=浙A9P043')
  await button(page, '保养建议').click()
  await button(page, '不准确?').click()
  await option(page, '豪华版').click()
  await page.goBack()
  await expect(page.getByText('豪华版')).toBeVisible()

  // Also when the car's number in its VIN is corrected.
  await button(page, '编辑').click()
  await page
    .getByRole('button', { name: /^VIN码/ })
    .locator('[data-index="16"]')
    .click()
  await page.getByRole('dialog').getByRole('button', { name: '9', exact: true }).click()
  await button(page, '提交').click()
  await button(page, '保养建议').click()
  await expect(page.getByText('豪华版')).toBeVisible()
})

test("a car's exclusive item and part are noted with it, and are all that its bill offers as such", async ({
  page,
}) => {
  await openShop(page, 'electric', '/CarDetail?carCode=浙A5T668')
  await button(page, '编辑').click()
  await button(page, '新增专属项目').click()
  await page.getByText('更换机油机滤').click()
  await button(page, '确定').click()
  await button(page, '新增专属用料').click()
  await page.getByRole('listitem').filter({ hasText: '5W-40' }).getByRole('spinbutton').fill('1')
  await button(page, '确定').click()
  await button(page, '提交').click()
  await expectToast(page, '保存成功')

  await openRoute(page, '/service')
  await scannerReads(page, '浙A5T668')
  await button(page, '扫描车牌').click()
  await expect(section(page, '车辆')).toContainText('浙A5T668')
  for (const [name, entry, offered] of [
    ['项目', '添加专属项目', '更换机油机滤'],
    ['材料', '添加专属用料', '5W-40'],
  ] as const) {
    await section(page, name).getByRole('button', { name: '更多', exact: true }).click()
    await option(page, entry).click()
    await expect(page.getByRole('listitem')).toHaveText([new RegExp(offered)])
    if (name === '项目') await page.getByText(offered).click()
    else await page.getByRole('spinbutton').fill('1')
    await button(page, '确定').click()
    await expect(section(page, name).getByRole('listitem')).toHaveText([new RegExp(offered)])
  }
})

test('the advanced query narrows the list until other conditions are confirmed', async ({ page }) => {
  await openShop(page, 'owner', '/carList')
  await button(page, '更多').click()
  await page.getByText('高级查询').click()
  await field(page, '品牌').fill('宝马')
  await field(page, '业务员').click()
  await page.getByRole('button', { name: /赵敏/ }).click()
  await button(page, '确定').click()
  await expect(page.getByRole('listitem')).toHaveText([/浙A5T668/])

  await button(page, '已按条件筛选').click()
  await button(page, '重置').click()
  await button(page, '返回').click()
  await expect(page.getByRole('listitem')).toHaveText([/浙A5T668/])
})

test('a technician may look, but neither edit nor see a number', async ({ page }) => {
  await openShop(page, 'tech', '/CarDetail?carCode=浙A8K21F')
  await expect(page.getByText('张伟 139****0001')).toBeVisible()
  await button(page, '编辑').click()
  await expectToast(page, '您没有权限做此操作')
})

test('a plate that is too short is refused', async ({ page }) => {
  await openShop(page, 'owner', '/addCar')
  await scannerReads(page, '浙A12')
  await button(page, '扫描').first().click()
  await option(page, '扫描车牌').click()
  await expect(field(page, '客户名称')).toHaveValue('浙A12')
  await button(page, '提交').click()
  await expectToast(page, '车牌号不能少于7位')
})

test('what a save refuses is marked where it stands, and brought into sight', async ({ page }) => {
  await openShop(page, 'owner', '/saleOrderIndex')
  await page
    .locator('.ot-form-row')
    .last()
    .evaluate((row) => row.scrollIntoView())
  await more(page, '保存')
  await expect(page.locator('.search-line [role=alert]')).toHaveText('请选择客户')
  await expect(page.locator('.search-line [role=alert]')).toBeInViewport()
})

test("a key item's new cycle is saved", async ({ page }) => {
  await openShop(page)
  const { CarCode } = (await server(page, 'FW02004', { ID: 'work-2' })).master
  const read = async () => (await server(page, 'JC16025', where({ CarCode }))).rows[0]
  await server(page, 'JC16026', { ...(await read()), LastMaintainTime: '2026-01-05', LastMaintainKM: 40_000 })

  await openRoute(page, `/keyMaintain?carCode=${encodeURIComponent(CarCode)}`)
  await button(page, '修改').first().click()
  await field(page, '保养周期').fill('120')
  await answer(page, '保存')
  await expectToast(page, '保存成功')
  expect(await read()).toMatchObject({ MaintainDay: 120, LastMaintainKM: 40_000 })
})
