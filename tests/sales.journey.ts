import type { Page } from '@playwright/test'
import { pickCustomer, scanGoods, WASHER_FLUID } from './support/counter'
import { expectTitle, field, partnersNamed, pick, search, server, stockOf, where } from './support/forms'
import {
  button,
  expect,
  expectToast,
  heading,
  holdBack,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  row,
  test,
} from './support/journey'
import { answer, atRest, dialog, more, tap } from './support/steps'

const salesOf = async (page: Page, action: string, ClientName: string) =>
  (await server(page, action, { billType: 10202, ...where({ ClientName }) })).rows

test('a sale is made, settled, listed and reversed, and stock and debt follow', async ({ page }) => {
  await launch(page, '销售单')
  const books = async () => ({
    stock: await stockOf(page, WASHER_FLUID.PartID),
    debt: (await server(page, 'ZJ03001', { ClientID: 'client-5' })).RecvAccLeftMoney,
  })
  const before = await books()

  await pickCustomer(page, '李娜')
  await expect(page.getByText('VIP8804')).toBeVisible()
  await button(page, '返回').click()
  await answer(page, '确定')
  await button(page, '销售单').last().click()
  await pickCustomer(page, '刘洋')
  await expect(page.getByText('业务员 林晓雯')).toBeVisible()
  await button(page, '结算').click()
  await expectToast(page, '选择商品才能结算')
  await scanGoods(page)
  await tap(page, '更多信息')
  await field(page, '其他费用').fill('12.5')
  await pick(page, '结算方式', '挂账')
  await button(page, '结算').dblclick()
  await expectTitle(page, '销售结算')
  await button(page, '结算').click()
  await answer(page, '确定')
  await expect(page.getByText('结算成功').first()).toBeVisible()

  const sold = await salesOf(page, 'XS01022', '刘洋')
  const { BillNo, TaxInMoneySum } = sold[0]
  expect(await books()).toEqual({ stock: before.stock - 1, debt: before.debt + TaxInMoneySum + 12.5 })
  expect(await salesOf(page, 'TY01015', '刘洋')).toEqual([])

  await button(page, '返回首页').click()
  await button(page, '销售查询').last().click()
  await button(page, '高级').click()
  await field(page, '单据编号').fill(BillNo)
  await pick(page, '仓库', '油品仓')
  await button(page, '确定').click()
  await expect(page.getByRole('listitem')).toHaveText([/刘洋\s*未结清/])
  await button(page, '按汇总').click()
  await expect(page.getByText(/单据数量\s*1$/)).toBeVisible()
  await button(page, '按单据').click()
  await page.getByText(BillNo).click()

  await button(page, '编辑').click()
  await dialog(page).getByLabel('单据备注').fill('月底结清')
  await dialog(page).getByLabel('手工单号').fill('A-17')
  await answer(page, '确定')
  await expect(page.getByRole('main').getByText('月底结清')).toBeVisible()
  expect((await salesOf(page, 'XS01022', '刘洋'))[0]).toMatchObject({ SelfNo: 'A-17', BillRemark: '月底结清' })

  // Whoever leaves before the month is known to be open is not asked on the next screen, which may show another bill.
  const lookUp = await holdBack(page, 'JC17019')
  await more(page, '重新结算')
  await page.evaluate(() => history.back())
  await page.getByText(BillNo).click()
  await lookUp()
  await atRest(page)
  await expect(dialog(page)).toBeHidden()

  await more(page, '重新结算')
  await answer(page, '确定')
  await expect(button(page, '按单据')).toBeVisible()
  await expect(page.getByText(BillNo)).toHaveCount(0)
  expect(await books()).toEqual(before)
})

test('a sale whose first save lost its answer is one draft, which keeps its address and can be voided', async ({
  page,
}) => {
  await launch(page, '销售单')
  await pickCustomer(page, '刘洋')
  await scanGoods(page)
  await tap(page, '更多信息')
  await field(page, '送货地址').fill('江南大道 88 号')
  await button(page, '返回').click()
  await answer(page, '取消')

  const { lost } = await loseAnswer(page, 'XS01011')
  await more(page, '保存')
  await lost
  await more(page, '保存')
  await expectToast(page, '操作成功')
  const drafts = await salesOf(page, 'TY01015', '刘洋')
  expect(drafts).toHaveLength(1)

  await button(page, '返回').click()
  await answer(page, '确定')
  await expectTitle(page, '全部应用')
  await openRoute(page, '/saleIndex')
  await more(page, '打开')
  await page.getByText(drafts[0].BillNo).click()
  await expect(page.getByRole('heading', { name: '刘洋' })).toBeVisible()
  await expect(page.getByText('送货地址 江南大道 88 号')).toBeVisible()

  await more(page, '作废')
  await answer(page, '确定')
  await expect(row(page, '客户名称/电话')).toBeVisible()
  expect(await salesOf(page, 'TY01015', '刘洋')).toEqual([])
})

test('a sale on the wrong customer goes to the right one, with its lines and his card', async ({ page }) => {
  const [WRONG, RIGHT] = ['李娜', '杭州顺达出行服务有限公司']
  await launch(page, '销售单')
  const debtOf = async (name: string) =>
    (await server(page, 'ZJ03001', { ClientID: (await partnersNamed(page, name)).rows[0].ClientID })).RecvAccLeftMoney
  const before = [await debtOf(WRONG), await debtOf(RIGHT)]
  await pickCustomer(page, WRONG)
  await expect(page.getByText('VIP8804')).toBeVisible()
  await scanGoods(page)
  await page.getByText(WASHER_FLUID.code).click()
  await dialog(page).getByRole('spinbutton').fill('4')
  await answer(page, '确定')
  await more(page, '保存')
  await expectToast(page, '操作成功')
  const [{ BillNo }] = await salesOf(page, 'TY01015', WRONG)

  await button(page, '更换').click()
  await pickCustomer(page, RIGHT)
  await expect(page.getByText('VIP8803')).toBeVisible()
  await button(page, '结算').click()
  await expectTitle(page, '销售结算')
  await expect(button(page, '更换')).toHaveCount(0)
  await pick(page, '结算方式', '挂账')
  await button(page, '结算').click()
  await answer(page, '确定')
  await expect(page.getByText('结算成功').first()).toBeVisible()
  const [sale] = await salesOf(page, 'XS01022', RIGHT)
  expect(sale).toMatchObject({ BillNo, MCardCode: 'VIP8803', AmountSum: 4 })
  expect(await salesOf(page, 'TY01015', WRONG)).toEqual([])
  expect([await debtOf(WRONG), await debtOf(RIGHT)]).toEqual([before[0], before[1] + sale.ShouldMoney])
})

test('what was ordered is sold, and comes back no more than once', async ({ page }) => {
  await launch(page, '销售订单')
  const stock = () => stockOf(page, WASHER_FLUID.PartID)
  const before = await stock()
  await pickCustomer(page, '刘洋')
  await scanGoods(page)
  await button(page, '结算').click()
  await answer(page, '确定')
  await expect(row(page, '客户名称/电话')).toBeVisible()
  expect(await salesOf(page, 'XS04005', '刘洋')).toMatchObject([{ FlagFinish: 0 }])
  await button(page, '返回').click()
  await answer(page, '确定')

  await button(page, '销售单').last().click()
  await pickCustomer(page, '刘洋')
  await scanGoods(page)
  await button(page, '结算').click()
  await expectTitle(page, '销售结算')
  await pick(page, '结算方式', '挂账')
  await button(page, '结算').click()
  await answer(page, '确定')
  await button(page, '返回首页').click()
  expect(await salesOf(page, 'XS04005', '刘洋')).toMatchObject([{ FlagFinish: 1 }])
  const [sale] = await salesOf(page, 'XS01022', '刘洋')

  await button(page, '销退单').last().click()
  await pickCustomer(page, '刘洋')
  for (let turn = 0; turn < 2; turn++) {
    await expect(page.getByRole('heading', { name: '刘洋' })).toBeVisible()
    await button(page, '添加销售单').click()
    await page.getByText(sale.BillNo).click()
    await page.getByText('可退数量：1').click()
    await button(page, '导入').click()
    await expectTitle(page, '销退单')
    await expect(page.getByText(WASHER_FLUID.code)).toHaveCount(1)
  }
  await button(page, '结算').click()
  await expectTitle(page, '销退结算')
  await pick(page, '结算方式', '现金')
  await field(page, '本次现退').fill('9999')
  await button(page, '结算').click()
  await expectToast(page, '退款总金额不能大于应退金额!')
  await field(page, '本次现退').fill(String(sale.ShouldMoney))
  await button(page, '结算').click()
  await answer(page, '确定')
  await expectToast(page, `须先冲抵${sale.ShouldMoney}元，最多可退0元`)
  await pick(page, '结算方式', '挂账')
  await button(page, '结算').click()
  await answer(page, '确定')
  await expectTitle(page, '全部应用')
  expect(await salesOf(page, 'XS01022', '刘洋')).toMatchObject([{ BillNo: sale.BillNo, RemainMoney: 0 }])
  const returnable = async () => (await server(page, 'XS02007', where({ BillID: sale.ID }))).total
  expect([await stock(), await returnable()]).toEqual([before, 0])

  await button(page, '销退查询').last().click()
  await page.getByText('刘洋').first().click()
  await expect(heading(page, '金额合计')).toBeVisible()
  await button(page, '重新结算').click()
  await expect(dialog(page)).toContainText('该单据已经退款！')
  await answer(page, '确定')
  await expect(button(page, '按单据')).toBeVisible()
  expect([await stock(), await returnable()]).toEqual([before - 1, 1])
})

test('a receivable is entered once under a lost answer, and leaves the books when it is reversed', async ({ page }) => {
  await launch(page, '应收款录入')
  const debt = async () => (await server(page, 'ZJ03001', { ClientID: 'client-2' })).RecvAccLeftMoney
  const before = await debt()
  await pickCustomer(page, '李娜')
  await expect(field(page, '此前欠款总额')).toHaveValue(`￥${before.toFixed(2)}`)
  await button(page, '保存').click()
  await expectToast(page, '应收金额0，没有意义！')
  await field(page, '应收金额').fill('-50')
  await pick(page, '结算方式', '挂账')

  await button(page, '结算').click()
  await loseAnswer(page, 'ZJ05004')
  await answer(page, '确定')
  await button(page, '查看单据').click()
  await expectTitle(page, '应收款录入详情')
  expect(await debt()).toBe(before - 50)

  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expectToast(page, '操作成功！')
  await expectTitle(page, '全部应用')
  expect(await debt()).toBe(before)
})

for (const [route, billType, amount, balance] of [
  ['/occurPayAccIndex', 20106, '应付金额', 'PayAccLeftMoney'],
  ['/occurRecvInvoiceIndex', 20203, '发生金额', 'RecvInvoiceLeftMoney'],
] as const) {
  test(`a supplier's entry ${billType} is saved, taken up again and booked on its own side`, async ({ page }) => {
    await openShop(page, 'owner', route)
    const left = async () => (await server(page, 'ZJ01012', { ClientID: 'client-23' }))[balance]
    const before = await left()
    await button(page, '保存').click()
    await expectToast(page, '请选择供应商!')
    await row(page, '供应商名称/电话').click()
    await pickCustomer(page, '浙江恒通润滑油有限公司')
    await expect(page.getByRole('region', { name: '供应商' })).toBeVisible()
    await field(page, amount).fill('321')
    if (billType === 20106) await pick(page, '结算方式', '挂账')
    await button(page, '保存').click()
    await expectToast(page, '保存成功')
    await field(page, amount).fill('1')

    await more(page, '打开')
    await page.getByText('浙江恒通润滑油有限公司').first().click()
    await expect(field(page, amount)).toHaveValue('321')
    await button(page, '结算').click()
    await answer(page, '确定')
    await expect(button(page, '查看单据')).toBeVisible()
    expect(await left()).toBe(before + 321)
  })
}

test('the catalogue sells at the price that a scan gives, and takes no other without the right', async ({ page }) => {
  await launch(page, '销售单')
  const customer = await server(page, 'JC06028', { ID: 'client-5' })
  Object.assign(customer.master, { ClientPartAgio: 0.9 })
  await server(page, 'JC06029', customer)
  await page.evaluate(() => {
    const others = JSON.parse(localStorage.functionData).filter(
      (right: object) => !JSON.stringify(right).includes('1420'),
    )
    localStorage.functionData = JSON.stringify([...others, { FunctionCode: 1420, OperRight: 0 }])
  })
  await pickCustomer(page, '刘洋')
  await scanGoods(page)
  await button(page, '添加').click()
  await search(page, WASHER_FLUID.code)
  await page.getByRole('spinbutton').fill('1')
  await page.getByRole('listitem').getByText('￥13.50').click()
  await expect(field(page, '自定义价格')).toBeDisabled()
  await button(page, '关闭').click()
  await tap(page, '确定')
  await expect(page.getByRole('listitem')).toHaveText([/￥13\.50/, /￥13\.50/])
})

test('a card that is chosen once more prices the goods anew', async ({ page }) => {
  await launch(page, '销售单')
  await pickCustomer(page, '李娜')
  await button(page, '卡内商品').click()
  await dialog(page).getByText('5W-30').click()
  await answer(page, '确定')
  await expect(page.getByRole('listitem')).toHaveText([/￥260\.00.*卡内商品/s])
  await page.getByText('会员卡', { exact: true }).first().click()
  await page.getByText('VIP8804').click()
  await expectTitle(page, '销售单')
  await expect(page.getByRole('listitem')).toHaveText(['全合成机油 5W-30编码：P0001美孚￥368.00 * 1桶 = ￥368.00'])
})
