import type { Page } from '@playwright/test'
import { UNUSED_PART } from './support/counter'
import { expectTitle, field, pick, search, server, where } from './support/forms'
import {
  button,
  expect,
  expectToast,
  holdBack,
  hostAnswers,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  row,
  test,
} from './support/journey'
import { answer, dialog, more, section, tap } from './support/steps'

const SUPPLIER = 'client-22'

const lines = (page: Page) => page.getByRole('listitem')
const newest = async (page: Page, action: string) => (await server(page, action, { pageSize: 1, pageIndex: 1 })).rows[0]

async function pickSupplier(page: Page, ID: string) {
  const { ClientName } = (await server(page, 'JC06028', { ID })).master
  await search(page, ClientName)
  await page.getByText(ClientName).click()
}

async function chooseSupplier(page: Page) {
  await pickSupplier(page, SUPPLIER)
  await expect(page.getByRole('region', { name: '供应商' })).toBeVisible()
}

async function begin(page: Page, path: string) {
  await openRoute(page, `/supplierSelector?pageFrom=index&type=${path}&paramName=supplerQuery`)
  await chooseSupplier(page)
}

async function editLine(page: Page, values: Record<string, string>) {
  await lines(page).first().getByText('编码').click()
  for (const [label, value] of Object.entries(values))
    await (label === '数量' ? dialog(page).getByRole('spinbutton') : dialog(page).getByLabel(label)).fill(value)
  await answer(page, '确定')
}

async function scanTen(page: Page) {
  await hostAnswers(page, 'ScanCode', UNUSED_PART.barCode)
  await tap(page, '扫码')
  await editLine(page, { 数量: '10', 单价: '20' })
}

test('an order is delivered, settled on account and partly returned; stock and debt follow', async ({ page }) => {
  await launch(page, '采购订单')
  await chooseSupplier(page)
  const books = async () => ({
    stock: (await server(page, 'TY01008', { PartID: UNUSED_PART.PartID, StorageID })).Amount,
    owed: (await server(page, 'ZJ03001', { ClientID: SUPPLIER })).PayAccLeftMoney,
  })
  await scanTen(page)
  await tap(page, '提交')
  await answer(page, '确定')
  await expectToast(page, '操作成功！')
  const order = await newest(page, 'CG01005')
  const { ClientPriceType, details } = await server(page, 'CG01001', order)
  const [{ StorageID }] = details
  expect(order).toMatchObject({ TaxInMoneySum: 200, FlagFinish: 0 })
  expect(ClientPriceType).toBe('1')
  const before = await books()

  await begin(page, 'purchaseIn')
  await tap(page, '结算')
  await expectToast(page, '采购单没有明细，不能结算!')
  await scanTen(page)
  await tap(page, '结算')
  await expectTitle(page, '采购结算')
  await tap(page, '结算')
  await expectToast(page, '结算方式不能为空!')
  await expect(page.locator('.ot-form-row [role=alert]')).toBeInViewport()
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('本次欠款200元')
  await loseAnswer(page, 'CG02006')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect(await books()).toEqual({ stock: before.stock + 10, owed: before.owed + 200 })
  expect((await server(page, 'CG01001', order)).master).toMatchObject({ FlagFinish: 1, FinishAmountSum: 10 })
  const purchase = await newest(page, 'CG04002')

  await begin(page, 'purchaseOut')
  for (let imports = 0; imports < 2; imports++) {
    await tap(page, '采购原单导入')
    await page.getByText(purchase.BillNo).click()
    await expect(page.getByText('可退数量:10')).toBeVisible()
    await tap(page, '确定')
    await expectTitle(page, '采退单')
  }
  await tap(page, '扫码')
  await expectToast(page, '数量不能大于可退数量')
  await expect(lines(page)).toHaveCount(1)
  await lines(page).first().getByText('编码').click()
  await dialog(page).getByRole('spinbutton').fill('3')
  await answer(page, '确定')
  await tap(page, '结算')
  await expectTitle(page, '采退结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectToast(page, '结算成功!')
  expect(await books()).toEqual({ stock: before.stock + 7, owed: before.owed + 140 })

  const returned = await newest(page, 'CG05010')
  for (const [list, { BillNo }] of [
    ['/purchaselist', purchase],
    ['/purchaselistOut', returned],
  ]) {
    await openRoute(page, list)
    await page.getByText(`单号：${BillNo}`).click()
    await tap(page, '重新结算')
    await answer(page, '确定')
    if (BillNo === purchase.BillNo) await expectToast(page, `该单据已有后续单据 ${returned.BillNo}，不能重新结算`)
  }
  await expect(page.getByRole('searchbox')).toBeVisible()
  await expect(page.getByText(`单号：${returned.BillNo}`)).toHaveCount(0)
  expect(await books()).toEqual({ stock: before.stock + 10, owed: before.owed + 200 })
})

test('a save waits for the part that a scan is still looking up', async ({ page }) => {
  await launch(page, '采购单')
  await chooseSupplier(page)
  await hostAnswers(page, 'ScanCode', UNUSED_PART.barCode)
  const answerScan = await holdBack(page, 'TY01007')
  const asked = page.waitForRequest(/TY01007/)
  await tap(page, '扫码')
  await asked
  // Other steps wait until the bill is at rest.
  await button(page, '保存').click({ force: true })
  await answerScan()
  await expect(lines(page)).toHaveCount(1)
  await tap(page, '保存')
  await expectToast(page, '保存成功!')
  await expect(lines(page)).toHaveCount(1)
})

test('a large purchase is settled only after both approvers have passed it', async ({ page }) => {
  await launch(page, '采购单')
  await chooseSupplier(page)
  await scanTen(page)
  await editLine(page, { 单价: '3000' })
  await tap(page, '结算')
  await expectToast(page, '该单据需要审核请提交审核')
  await more(page, '提交审核')
  await answer(page, '确定')
  await expect(page.getByText('审核中')).toBeVisible()
  await expect(button(page, '扫码')).toHaveCount(0)
  await tap(page, '结算')
  await expectToast(page, '该单据审核未完成！')
  await more(page, '作废')
  await expectToast(page, '已提交审核的单据不允许删除')
  const { ID, BillNo } = (await server(page, 'TY01015', { billType: 10102 })).rows[0]

  for (const approver of ['accountant', 'owner']) {
    await openShop(page, approver)
    await openRoute(page, `/inCheckExamine?id=${ID}&billno=${BillNo}`)
    await tap(page, '审核')
    await answer(page, '审核')
    await expect(button(page, '反审核')).toBeVisible()
  }
  await tap(page, '结算')
  await expect(page.getByText('已审核')).toBeVisible()
  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
})

test('goods bought for a service bill are bound to it, and a past price can be taken', async ({ page }) => {
  await launch(page, '采购单')
  await chooseSupplier(page)
  const needs = (BillID: string) => server(page, 'FW02060', { BillID })
  const { rows: open } = await server(page, 'FW02002', where({ zhuancai: '1', CarCode: '浙A8K21F' }))
  const [job] = open
  const needed = (await needs(job.ID)).filter(({ NeedAmount }: { NeedAmount: number }) => NeedAmount > 0)

  await tap(page, '专车专采')
  await search(page, job.CarCode)
  await page.getByText(job.BillNo).click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(needed.length)
  await tap(page, '确定')
  await expect(lines(page)).toHaveCount(needed.length)

  await button(page, '更多操作').first().click()
  await page.getByText('修改商品').click()
  for (const [last, bill] of [
    ['F', job.BillNo],
    ['G', '请选择'],
  ]) {
    await button(page, '车牌号').click()
    await page.keyboard.press('Backspace')
    await page.keyboard.press(last)
    await expect(row(page, '服务单号')).toContainText(bill)
  }
  await tap(page, '返回')

  await field(page, '物流费用').fill('15')
  await tap(page, '结算')
  await expect(page.getByRole('alert').first()).toHaveText('物流公司不能为空')
  await field(page, '物流费用').fill('')
  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect((await needs(job.ID)).some(({ NeedAmount }: { NeedAmount: number }) => NeedAmount)).toBe(false)

  await openRoute(page, `/service?id=${job.ID}&billno=${job.BillNo}`)
  await tap(page, '专采')
  await expect(page.getByRole('checkbox', { name: needed[0].PartName })).toBeChecked()
  await tap(page, '确定')
  await expectTitle(page, '服务单')
  await expect(section(page, '材料').getByText(needed[0].PartCode)).toHaveCount(2)

  await begin(page, 'purchaseIn')
  await more(page, '历史交易')
  await page.getByRole('checkbox', { name: '选择' }).first().click()
  await tap(page, '导入商品')
  await expect(lines(page)).toContainText([needed[0].PartName])
  const asBought = (await lines(page).textContent())!
  await editLine(page, { 单价: '1' })
  await more(page, '历史交易')
  await page.getByRole('checkbox', { name: '选择' }).first().click()
  await tap(page, '设定价格')
  await expect(lines(page)).toHaveText(asBought)
})

test('a draft is opened from the purchase list, and its card follows a save and a void', async ({ page }) => {
  await launch(page, '采购查询')
  await tap(page, '草稿单')
  const { BillNo } = (await server(page, 'CG02016', { ID: 'purchase-5' })).master
  const card = page.getByText(`单号：${BillNo}`)

  await card.click()
  await editLine(page, { 金额: '7000' })
  await tap(page, '保存')
  await expectToast(page, '保存成功!')
  await tap(page, '返回')
  await answer(page, '确定')
  const { TaxInMoneySum } = (await server(page, 'CG02016', { ID: 'purchase-5' })).master
  await expect(page.getByText(String(TaxInMoneySum))).toBeVisible()

  await card.click()
  await expect(lines(page)).toHaveCount(2)
  await more(page, '作废')
  await page.route(/CG02004/, (route) => route.fulfill({ json: { code: 1, msg: '单据已被引用' } }), { times: 1 })
  await answer(page, '确定')
  await expectToast(page, '单据已被引用')
  // A refused 作废 leaves its question open.
  await answer(page, '确定')
  await expectToast(page, '操作成功!')
  await tap(page, '返回')
  await answer(page, '确定')
  await expectTitle(page, '草稿单')
  await expect(card).toHaveCount(0)
})

test('a draft that is settled from the purchase list stands in it afterwards', async ({ page }) => {
  await launch(page, '采购单')
  await chooseSupplier(page)
  await scanTen(page)
  await tap(page, '保存')
  await expectToast(page, '保存成功!')
  await openRoute(page, '/purchaselist')
  await expect(page.getByRole('listitem').first()).toBeVisible()

  const { BillNo } = (await server(page, 'TY01015', { billType: 10102 })).rows[0]
  const card = page.getByText(`单号：${BillNo}`)
  await tap(page, '草稿单')
  await card.click()
  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  await tap(page, '返回')
  await expectTitle(page, '草稿单')
  await expect(card).toHaveCount(0)
  await tap(page, '返回')
  await expect(card).toBeVisible()
})

test('the trade history can be asked of all companies', async ({ page }) => {
  await openShop(page, 'owner', '/purchaseHistory')
  await expectTitle(page, '历史交易情况')
  await page.getByRole('heading', { level: 1 }).click()
  await row(page, '公司名称').click()
  const asked = page.waitForRequest(/CG06001/)
  await button(page, '查询全部').click()
  expect((await asked).postData()).not.toContain('EntInnerCode')
  await expect(row(page, '公司名称')).toContainText('全部门店')
})
