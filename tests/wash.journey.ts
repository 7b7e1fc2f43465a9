import type { Page } from '@playwright/test'
import { expectTitle, field, input, option, pick, search, server, where } from './support/forms'
import {
  button,
  changeReplies,
  expect,
  expectToast,
  hostAnswers,
  loseAnswer,
  openRoute,
  openShop,
  row,
  scannerReads,
  test,
} from './support/journey'
import { answer, dialog, more, tap } from './support/steps'

async function washCar(page: Page, account: string, plate: string) {
  await openShop(page, account, '/washIndex')
  await expect(page.getByRole('region', { name: '项目明细' })).toContainText('标准洗车')
  await tap(page, '结算')
  await expectToast(page, '车辆信息不能为空!')
  await scannerReads(page, plate)
  await tap(page, '扫描车牌')
  await expect(page.getByRole('region', { name: '车辆' })).toContainText(plate)
}

test('a wash is paid from a card, once despite a lost answer', async ({ page }) => {
  await washCar(page, 'owner', '浙A6E951')
  const washesLeft = async () => (await server(page, 'HY02012', { ID: 'card-6' })).cardItems[0].Amount
  const before = await washesLeft()
  await expect(page.getByRole('listitem')).toContainText('卡内项目')
  // The sum stands just below the line's menu.
  await page.getByRole('listitem').getByText('￥28.00').click()
  await answer(page, '确定')
  await page.getByRole('region', { name: '洗车人员' }).getByRole('button', { name: '添加' }).first().click()
  await page.getByText('郭小虎').click()
  await button(page, '确定').click()

  await tap(page, '结算')
  await expectTitle(page, '洗车结算')
  await pick(page, '结算方式', '现金')
  await loseAnswer(page, 'FW08007')
  await tap(page, '结算')
  await answer(page, '确定')
  await button(page, '查看单据').click()
  await expectTitle(page, '洗车单详情')
  await expect(page.getByText('郭小虎')).toBeVisible()
  expect(await washesLeft()).toBe(before - 1)
})

test('the machine starts with the settlement, and is stopped from the bill', async ({ page }) => {
  await washCar(page, 'branch', '浙A8U730')
  await tap(page, '结算')
  await pick(page, '结算方式', '现金')
  await page.getByRole('switch', { name: '启动洗车机' }).click()
  await tap(page, '结算')
  await answer(page, '确定')
  await expect(button(page, '查看单据')).toBeVisible()

  await openRoute(page, '/washSearch')
  await page.getByText('洗车中').click()
  await more(page, '停止洗车机')
  await expectToast(page, '洗车机停止成功!')
  await tap(page, '更多')
  await expect(option(page, '启动洗车机')).toBeVisible()
})

test('a wash that was paid by scan can be corrected once its settlement is reversed', async ({ page }) => {
  await washCar(page, 'owner', '浙A8U730')
  await changeReplies(page, /FW08004/, ({ data }) => delete data.master.BillType)
  await tap(page, '结算')
  await pick(page, '结算方式', '微信')
  await hostAnswers(page, 'ScanCode', '134567890123456780')
  const charge = page.waitForRequest(/ZJ20001/)
  await tap(page, '扫码收款')
  expect((await charge).postDataJSON().data.BillType).toBe(30103)
  await expect(button(page, '查看单据')).toBeVisible()
  await openRoute(page, '/washSearch')
  await page.getByText('浙A8U730').first().click()
  await tap(page, '重新结算')
  await answer(page, '确定')
  await expect(page.getByText('按单据')).toBeVisible()

  await openRoute(page, '/washQueryTemp')
  await page.getByText('浙A8U730').first().click()
  await row(page, '精致洗车').first().click()
  await tap(page, '保存')
  await expectToast(page, '保存成功!')
  await expect(page.getByRole('region', { name: '项目明细' })).toContainText('精致洗车')
})

test('the default customer brings no card for strangers, and ends the terms of the former one', async ({ page }) => {
  await openShop(page, 'owner', '/washIndex')
  await pick(page, '发票类型', '普通发票')
  await answer(page, '确定')
  await row(page, '客户名称').click()
  await search(page, '黄丽华')
  await page.getByText('黄丽华').first().click()
  await expectToast(page, '设置成功')
  await expect(row(page, '发票类型')).not.toContainText('普通发票')
  await input(page, '车牌号').fill('浙A00001')
  const saving = page.waitForRequest(/FW08005/)
  await tap(page, '保存')
  expect((await saving).postDataJSON().data.master.TaxMoneySum).toBe(0)
  await openShop(page, 'adviser', '/washIndex')
  await expect(row(page, '客户名称')).toContainText('黄丽华')
  await expect(row(page, '会员卡')).toContainText('1张')
  await expect(page.getByRole('region', { name: '项目明细' })).toContainText('35.00')
  await scannerReads(page, '浙A6E951')
  await tap(page, '扫描车牌')
  await expect(page.getByRole('region', { name: '项目明细' })).toContainText('卡内项目')

  // A car on file that has no owner.
  await openShop(page, 'adviser', '/washIndex')
  await scannerReads(page, '皖A3C770')
  await tap(page, '扫描车牌')
  await expect(page.getByRole('region', { name: '车辆' })).toContainText('皖A3C770')
  await expect(row(page, '客户名称')).toContainText('黄丽华')
  await tap(page, '保存')
  await expectToast(page, '保存成功!')
})

test("a stranger's wash whose customer is no longer on file can be given another", async ({ page }) => {
  await openShop(page)
  const master = { ID: 'stranger', CarCode: '浙A00T01', ClientID: 'client-5', ClientName: '刘洋' }
  await server(page, 'FW08005', { flag: 1, master, items: [], persons: [] })
  await page.route(/JC06028/, (route) => route.fulfill({ json: { code: 1, msg: '该往来单位不存在或已被删除' } }))
  await openRoute(page, '/washQueryTemp')
  await page.getByText(master.CarCode).click()
  await expectToast(page, '已被删除')
  await expect(row(page, '客户名称')).toContainText('刘洋')
})

/** Opens 快速开卡 for a car that is not on file. */
async function beginCard(page: Page, customer: string) {
  await openShop(page, 'owner', '/washIndex')
  await expect(page.getByRole('region', { name: '项目明细' })).toContainText('标准洗车')
  await input(page, '车牌号').fill('浙a55555')
  await row(page, '快速开卡').tap()
  await field(page, '客户名称').fill(customer)
  await row(page, '所属类别').click()
  await dialog(page).getByText('选中').first().click()
}

test("a stranger's car is filed and gets a card, which pays this wash", async ({ page }) => {
  await beginCard(page, '孙小胜')
  await expect(field(page, '联系人')).toHaveValue('孙小胜')
  // The server gives the car an id of its own.
  await page.route(/JC16001/, (route) => {
    const { data, ...rest } = route.request().postDataJSON()
    return route.continue({ postData: { ...rest, data: { ...data, master: { ...data.master, ID: 'own-car' } } } })
  })
  await row(page, '发票类型').scrollIntoViewIfNeeded()
  await tap(page, '保存并下一步')
  await expect(row(page, '卡类型')).toBeInViewport()
  await row(page, '卡类型').click()
  await page.getByText('保养套餐卡').click()
  await field(page, '会员卡号').fill('VIP9003')
  await tap(page, '去结算')
  await tap(page, '结算')
  await pick(page, '结算方式', '现金')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '洗车单')
  await expect(row(page, '会员卡')).toContainText('VIP9003')
  await expect(page.getByRole('region', { name: '项目明细' })).toContainText('卡内项目 ￥25.00')
  const [{ ID }] = (await server(page, 'HY02001', where({ CardCode: 'VIP9003' }))).rows
  expect((await server(page, 'HY02012', { ID })).cardCars).toMatchObject([{ CarID: 'own-car' }])
})
