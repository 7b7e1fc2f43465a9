// On a slow line, pictures come to the record that they were taken for.
import type { Page } from '@playwright/test'
import { expectTitle, field, input, option, search, server } from './support/forms'
import { button, expect, heading, holdBack, openShop, row, scannerReads, tab, test } from './support/journey'
import { addOilChange, beginServiceBill, openBills } from './support/serviceBill'
import { answer, dialog, more, section, tap } from './support/steps'
import { openTrade } from './support/trade'

const PLATE = '浙A5T668'

const uploading = (page: Page) => page.locator('.van-loading')

test('a bill is saved with the pictures that are on their way, and without one that was refused', async ({ page }) => {
  await beginServiceBill(page, PLATE)
  await page.route(/\/img\//, (route) => route.fulfill({ json: { success: false } }), { times: 1 })
  await tap(page, '添加接待图片')
  await expect(page.getByRole('button', { name: /^查看第/ })).toHaveCount(1)

  const arrive = await holdBack(page, '/img/')
  await tap(page, '添加接待图片')
  await expect(uploading(page)).toBeVisible()
  await tap(page, '保存')
  await arrive()
  await expect(page.getByText('开单成功')).toBeVisible()
  const [{ ID }] = await openBills(page, PLATE)
  expect((await server(page, 'FW02004', { ID })).CarImg).toHaveLength(3)
})

test('a picture that was taken before the car was named stays with its bill', async ({ page }) => {
  await openShop(page, 'owner', '/service')
  const arrive = await holdBack(page, '/img/')
  await tap(page, '添加接待图片')
  await expect(uploading(page)).toBeVisible()
  await scannerReads(page, PLATE)
  await tap(page, '扫描车牌')
  await expect(page.getByText(PLATE).first()).toBeVisible()
  await arrive()
  await expect(page.getByRole('button', { name: '查看第1张' })).toBeVisible()
})

test('a picture that arrives while an item is being edited stays with its bill', async ({ page }) => {
  await beginServiceBill(page, PLATE)
  await addOilChange(page)
  const arrive = await holdBack(page, '/img/')
  await tap(page, '添加接待图片')
  await expect(uploading(page)).toBeVisible()
  await section(page, '项目').getByRole('button', { name: '更多操作' }).click()
  await option(page, '修改项目').click()
  await expectTitle(page, '修改项目')
  await arrive()
  await button(page, '确定').click()
  await expect(button(page, '查看第1张')).toBeVisible()
})

test('an approver adds the vouchers that are on their way together with those that have arrived', async ({ page }) => {
  await openShop(page)
  const BillID = 'journey-vouchers'
  const master = { ID: BillID, BillType: 40101, PersonID: 'emp-2', PersonName: '林晓雯', BillMoneySum: 30_000 }
  const details = [{ ID: 'journey-voucher-fee', FeeItem: '差旅费', FeeMoney: 30_000 }]
  const { BillNo } = await server(page, 'FY01005', { flag: 1, master, details, Accounts: [], feeDIMGlist: [] })
  await server(page, 'TY03054', { Operate: 'tijiaoshenqing', BillID, BillType: 40101 })
  await openShop(page, 'accountant', '/feeApply')
  await more(page, '打开')
  await page.getByText(BillNo).click()

  const add = page.getByRole('button', { name: '添加补充费用凭证' }).first()
  await add.click()
  const confirm = page.getByRole('button', { name: '确认补充' })
  await expect(confirm).toBeVisible()
  const arrive = await holdBack(page, '/img/')
  await add.click()
  await expect(uploading(page)).toBeVisible()
  await confirm.click()
  await arrive()
  await expect(confirm).toBeHidden()
  expect((await server(page, 'FY01004', { ID: BillID })).feeDIMGlist).toHaveLength(4)
})

test('another draft waits for the pictures of the one before, and gets none of them', async ({ page }) => {
  await beginServiceBill(page, PLATE)
  const arrive = await holdBack(page, '/img/')
  await tap(page, '添加接待图片')
  await expect(uploading(page)).toBeVisible()
  await heading(page, '服务单').click()
  await arrive()
  await expect(dialog(page)).toContainText('数据未保存')
  await answer(page, '否')
  await search(page, '浙A9P043')
  await page.getByText('浙A9P043').first().click()
  await expectTitle(page, '服务单')
  await expect(field(page, '本次里程')).not.toHaveValue('50000')
  await expect(page.getByText('点击添加接待图片')).toBeVisible()
})

test('a sign-in of the trading app waits for its pictures, and looking at one does not keep it', async ({ page }) => {
  await openTrade(page)
  await tab(page, '管理').click()
  await row(page, '外勤签到').click()
  await input(page, '请输入拜访对象').fill('李经理')
  await row(page, '签到 \\d').click()
  const arrive = await holdBack(page, 'uploadBody')
  await tap(page, '添加图片')
  await expect(uploading(page)).toBeVisible()
  const sent = page.waitForRequest(/clock\/insert/)
  const save = await holdBack(page, 'clock/insert')
  await tap(page, '保存')
  await arrive()
  await sent
  await tap(page, '查看第1张')
  await expect(button(page, '关闭图片')).toBeVisible()
  await save()
  await expect(page.getByText(/今日你已签到\s*1\s*次/)).toBeVisible()
  expect((await sent).postDataJSON().cClockDetailList).toEqual([{ url: expect.stringContaining('upload/') }])
})
