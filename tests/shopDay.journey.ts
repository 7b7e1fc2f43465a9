import type { Page } from '@playwright/test'
import { payByCard, pickCustomer, UNUSED_PART } from './support/counter'
import { expectTitle, field, pick, search, server, stockOf, where } from './support/forms'
import { button, expect, hostAnswers, launch, openRoute, openShop, test } from './support/journey'
import { answer, tap } from './support/steps'

const SUPPLIER = { ID: 'client-22', name: '杭州宏发汽配商行' }
const INSURER = { ID: 'client-25', name: '安澜财产保险' }
const CAR = { plate: '浙A5T668', card: 'card-4' }
const [BOUGHT, BY_CARD] = [200, 50]

async function scanPart(page: Page) {
  await hostAnswers(page, 'ScanCode', UNUSED_PART.barCode)
  await tap(page, '扫码')
  await expect(page.getByText(UNUSED_PART.code)).toBeVisible()
}

async function settle(page: Page) {
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
}

/** The amount of the first figure with this caption. It is 0 until the server has answered. */
async function moneyIn(page: Page, caption: string) {
  const figure = page.locator('.ot-figure', { hasText: caption }).first()
  await expect(figure).toContainText(/[1-9]/)
  return Number(/￥([\d,.]+)/.exec(await figure.innerText())![1]!.replaceAll(',', ''))
}

async function books(page: Page) {
  const ofCar = { ...where({ CarCode: CAR.plate }), pageSize: -1 }
  const accounts: { CashBankCode: string; RemainMoney: number }[] = (await server(page, 'ZJ07003', {})).rows
  const inAccount = (name: string) => accounts.find(({ CashBankCode }) => CashBankCode === name)!.RemainMoney
  const settledToday = page.getByRole('button', { name: /今日出店/ })
  await openRoute(page, '/index/work')
  await expect(settledToday).toHaveText(/\d/)
  const cars = Number((await settledToday.innerText()).match(/\d+/))
  await launch(page, '经营报表')
  const turnover = await moneyIn(page, '营业收入')
  await launch(page, '技师业绩')
  return {
    cars,
    turnover,
    technicians: await moneyIn(page, '产值'),
    stock: await stockOf(page, UNUSED_PART.PartID),
    owed: (await server(page, 'ZJ03001', { ClientID: SUPPLIER.ID })).PayAccLeftMoney,
    insured: (await server(page, 'ZJ03001', { ClientID: INSURER.ID })).RecvAccLeftMoney,
    cash: inAccount('现金账户'),
    bank: inAccount('银行转账账户'),
    card: (await server(page, 'HY02012', { ID: CAR.card })).card.CurrMoney,
    history: (await server(page, 'TY04021', ofCar)).rows.length,
  }
}

test('after a day in the shop, stock, debts, cash, card, history, home and reports say the same', async ({ page }) => {
  test.slow()
  await openShop(page)
  const morning = await books(page)

  await test.step('ten parts are bought on account', async () => {
    await launch(page, '采购单')
    await pickCustomer(page, SUPPLIER.name)
    await scanPart(page)
    await page.getByText(UNUSED_PART.code).click()
    await page.getByRole('dialog').getByRole('spinbutton').fill('10')
    await page.getByRole('dialog').getByLabel('单价').fill('20')
    await answer(page, '确定')
    await tap(page, '结算')
    await expectTitle(page, '采购结算')
    await pick(page, '结算方式', '挂账')
    await settle(page)
  })
  const [purchase] = (await server(page, 'CG04002', { pageSize: 1, pageIndex: 1 })).rows

  await test.step('a car is booked, received, repaired with one of them, and paid by its insurer, by card and in cash', async () => {
    await launch(page, '预约单')
    await search(page, CAR.plate)
    await page.getByText(CAR.plate).click()
    await pick(page, '预约方式', '来电')
    await pick(page, '业务类别', '保养')
    await field(page, '预约时间').click()
    await answer(page, '确定')
    await tap(page, '确认预约')
    await answer(page, '确定')
    await tap(page, '导入')
    await answer(page, '服务单')
    await expectTitle(page, '服务单')
    await field(page, '本次里程').fill('86000')
    await page.getByRole('region', { name: '项目' }).getByRole('button', { name: '添加', exact: true }).first().click()
    await page.getByText('更换空气滤清器').click()
    await search(page, '更换水泵')
    await page.getByText('更换水泵').click()
    await tap(page, '确定')
    await page.getByText('更换水泵').click()
    await pick(page, '状态', '保险')
    await answer(page, '确定')
    await tap(page, '更多接待信息')
    await field(page, '承保公司').click()
    await page.getByText(INSURER.name).click()
    await tap(page, '整体派工')
    await page.getByText('王建国').click()
    await tap(page, '确定')
    await expectTitle(page, '服务单')
    await scanPart(page)
    await tap(page, '结算')
    await answer(page, '是')
    await expectTitle(page, '服务结算')
    await pick(page, '结算方式', '现金')
    await payByCard(page, BY_CARD + 10)
    await button(page, '清除').click()
    await payByCard(page, BY_CARD, 'VIP8804')
    await settle(page)
  })
  const [{ BillNo, ShouldMoney: earned, BXMoneySum: covered }] = (
    await server(page, 'FW02002', { pageSize: 1, pageIndex: 1 })
  ).rows

  await test.step('the part is brought back, and its money returned; the work stays', async () => {
    await launch(page, '服务退单')
    await search(page, CAR.plate)
    await page.getByText(CAR.plate).first().click()
    await field(page, '原单号').click()
    await page.getByText(BillNo).click()
    await expect(page.getByText(UNUSED_PART.code)).toBeVisible()
    await page.getByText('更换空气滤清器').click()
    await answer(page, '删除')
    await answer(page, '确定')
    await expect(page.getByText('更换空气滤清器')).toBeHidden()
    await tap(page, '结算')
    await expectTitle(page, '服务退单结算')
    await pick(page, '结算方式', '现金')
    await settle(page)
  })
  const [{ ShouldMoney: returned }] = (await server(page, 'FW02002', { pageSize: 1, pageIndex: 1 })).rows

  await test.step('the insurer pays its share', async () => {
    await launch(page, '收款单')
    await page.getByRole('heading', { level: 1 }).click()
    await button(page, '选中保险公司').click()
    await page.getByText(INSURER.name).click()
    await pick(page, '结算方式', '银行转账')
    await tap(page, '添加')
    await page.getByText(BillNo).click()
    await tap(page, '确定')
    await tap(page, '结算')
    await expectTitle(page, '收款结算')
    await settle(page)
  })

  await test.step('the supplier is paid in cash', async () => {
    await launch(page, '付款单')
    await pickCustomer(page, SUPPLIER.name)
    await pick(page, '结算方式', '现金')
    await tap(page, '添加')
    await page.getByText(purchase.BillNo).click()
    await tap(page, '确定')
    await settle(page)
  })

  await openShop(page)
  expect(returned).toBeLessThan(0)
  const worth = earned + returned
  expect(worth).toBeGreaterThan(0)
  expect(covered).toBeGreaterThan(0)
  expect(await books(page)).toEqual({
    cars: morning.cars + 1,
    turnover: expect.closeTo(morning.turnover + worth + covered),
    technicians: expect.closeTo(morning.technicians + worth + covered),
    stock: 10,
    owed: morning.owed,
    insured: morning.insured,
    cash: expect.closeTo(morning.cash + worth - BY_CARD - BOUGHT),
    bank: expect.closeTo(morning.bank + covered),
    card: expect.closeTo(morning.card - BY_CARD),
    history: morning.history + 2,
  })
})
