import type { Page } from '@playwright/test'
import { expectTitle, field, pick, search, server, stockOf, where } from './support/forms'
import {
  button,
  expect,
  expectToast,
  hostAnswers,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  test,
} from './support/journey'
import { answer, dialog, more, tap } from './support/steps'

const lines = (page: Page) => page.getByRole('listitem')

async function choosePerson(page: Page, label: string) {
  await field(page, label).click()
  await page.getByText('王建国').click()
}

async function stockOut(page: Page) {
  await button(page, '出库').click()
  await expect(dialog(page)).toContainText('确定领料出库吗')
  await answer(page, '确定')
  await expect(page.getByText('出库成功')).toBeVisible()
  await button(page, '查看单据').click()
  await expect(page.getByText('领料商品')).toBeVisible()
  await expect(button(page, '重新结算')).toHaveCount(0)
}

test('parts are taken for a full repair, once despite a lost answer, and one comes back', async ({ page }) => {
  await launch(page, '领料单')
  const stock = () => stockOf(page, 'part-11')
  const order = () => server(page, 'FW02004', { ID: 'work-take' })
  const [stockBefore, { master }] = [await stock(), await order()]

  await page.getByText('浙A5G113').click()
  await expect(lines(page)).toHaveCount(2)
  await button(page, '出库').click()
  await expectToast(page, '请检查必填项内容')
  await choosePerson(page, '领料人')
  await loseAnswer(page, 'FW06004')
  await stockOut(page)
  expect(await stock()).toBe(stockBefore - 2)
  expect((await order()).Part).toMatchObject(Array(3).fill({ FlagOut: 1, GetPartEmpName: '王建国' }))

  await openRoute(page, '/majorinquiries?type=1&pageFrom=index')
  await page.getByText('浙A5G113').click()
  await expectTitle(page, '退料单')
  await expect(lines(page)).toHaveCount(3)
  await choosePerson(page, '领料人')
  for (const left of [2, 1]) {
    await lines(page).first().getByText('编码').click()
    await answer(page, '删除')
    await answer(page, '确定')
    await expect(lines(page)).toHaveCount(left)
  }
  await lines(page).getByText('编码').click()
  await page.getByRole('dialog').getByRole('spinbutton').fill('1')
  await answer(page, '确定')
  await stockOut(page)

  expect(await stock()).toBe(stockBefore - 1)
  const after = await order()
  expect(after.Part[2]).toMatchObject({ Amount: 1, FlagOut: 1 })
  expect(after.master.BillMoneySum).toBe(master.BillMoneySum - after.Part[2].TaxInPrice)
})

test("a WeChat order's parts are taken at the order's price", async ({ page }) => {
  await openShop(page, 'owner', '/repairZbWxOrder?frompage=majorService')
  await page.getByText('WX88002').click()
  await expect(field(page, '对应本地车辆')).toContainText('浙F0D847')
  await tap(page, '导入订单')
  await expect(lines(page)).toHaveCount(2)
  await pick(page, '业务类别', '保养')
  await tap(page, '进厂')
  await expectTitle(page, '微信订单中心')

  await openRoute(page, '/majorinquiries?type=0&pageFrom=index')
  await page.getByText('浙F0D847').click()
  await expect(lines(page)).toHaveCount(2)
  await lines(page).first().getByText('编码').click()
  await expect(field(page, '单价')).toBeDisabled()
  await answer(page, '删除')
  await expectToast(page, '微信订单商品,不能删除')
  await answer(page, '确定')
  await choosePerson(page, '领料人')
  await stockOut(page)
  const repair = where({ CarCode: '浙F0D847' })
  const { Part, WXWriteOff } = await server(page, 'FW05001', (await server(page, 'FW02002', repair)).rows[0])
  expect(Part).toMatchObject([499, 9.9].map((TaxInPrice) => ({ FlagOut: 1, TaxInPrice })))
  expect(WXWriteOff).toMatchObject(Part.map(({ ID }: { ID: string }) => ({ DetailID: ID, OpBillNo: 'WX88002' })))
})

test('a reversed bill is a draft again, and can be voided', async ({ page }) => {
  await openShop(page, 'owner', '/takePartInquiry')
  const { BillNo } = (await server(page, 'FW06001', { ID: 'take-1' })).master
  await page.getByText(BillNo).click()
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expect(page.getByText('按明细')).toBeVisible()
  await expect(page.getByText(BillNo)).toHaveCount(0)

  const { master, details } = await server(page, 'FW06001', { ID: 'take-1' })
  await server(page, 'FW06002', { flag: 2, master: { ...master, CardID: 'card-4' }, details })
  await openRoute(page, '/takePart?type=1')
  await more(page, '打开')
  await page.getByText(BillNo).click()
  await expectTitle(page, '领料单')
  await expect(lines(page)).toHaveCount(1)
  // The customer pays more than the goods have cost the shop, less the card's discount.
  const price = await server(page, 'TY01016', { PartID: 'part-20', BillType: 30101 })
  await hostAnswers(page, 'ScanCode', '6901234500020')
  await tap(page, '扫码')
  await expect(lines(page).last()).toContainText(`￥${(price * 0.9).toFixed(2)}`)
  await more(page, '作废')
  await answer(page, '确定')
  await expect(lines(page)).toHaveCount(0)
  expect((await server(page, 'TY01015', { billType: 10306 })).rows).toEqual([])
  expect((await server(page, 'FW06007', { ID: 'work-take' })).rows).toEqual([])
})

test('a part is taken for the shop itself, and another comes back', async ({ page }) => {
  await openShop(page, 'owner', '/innerTakePart')
  const before = await stockOf(page, 'part-51')
  await more(page, '打开')
  await page.getByText('领料人：').click()
  await expect(lines(page)).toHaveCount(1)
  await stockOut(page)
  expect(await stockOf(page, 'part-51')).toBe(before - 1)

  const { master: takenToday } = await server(page, 'FW09001', { ID: 'inner-1' })
  const left = await stockOf(page, 'part-12')
  await openRoute(page, '/innerTakePart')
  await pick(page, '领料性质', '内部退料')
  await choosePerson(page, '退料人')
  await field(page, '退货仓库').click()
  await page.getByRole('option').first().click()
  await button(page, '添加').click()
  await page.getByText(takenToday.BillNo).click()
  await search(page, 'none')
  await expect(page.getByRole('checkbox')).toHaveCount(0)
  await search(page, '')
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1)
  await button(page, '添加返回').click()
  await expect(lines(page)).toContainText('-2')
  await stockOut(page)
  expect(await stockOf(page, 'part-12')).toBe(left + 2)
})

test('a tool is lent once, however often it is sent, and comes back', async ({ page }) => {
  await openShop(page, 'owner', '/toolBorrow')
  const stock = async () =>
    (await server(page, 'GJ01025', { param: [{ f: 'ID', o: '()', v: 'tool-3' }] })).rows[0].StorageAmount
  const before = await stock()

  await choosePerson(page, '领用人')
  await button(page, '添加').first().click()
  await page.getByRole('group', { name: '机油滤清器扳手' }).getByRole('spinbutton').fill('2')
  await button(page, '确定').click()
  await button(page, '执行领用').click()
  await expect(page.getByRole('dialog')).toContainText('“机油滤清器扳手”的借出天数必须大于0')
  await answer(page, '确定')
  await lines(page).getByRole('heading').click()
  await field(page, '借出天数').fill('3')
  await answer(page, '确定')
  await button(page, '执行领用').click()
  await expect(page.getByRole('dialog')).toContainText('确定领用此工具吗？')
  const { lost } = await loseAnswer(page, 'GJ01020')
  await answer(page, '确定')
  await lost
  await button(page, '执行领用').click()
  await answer(page, '确定')
  await expectToast(page, '保存成功')
  expect(await stock()).toBe(before - 2)

  await openRoute(page, '/toolBack')
  await choosePerson(page, '归还人')
  await button(page, '添加').first().click()
  await page.getByText('机油滤清器扳手').click()
  await button(page, '确定').click()
  await button(page, '执行归还').click()
  await answer(page, '确定')
  await expect.poll(stock).toBe(before)
})
