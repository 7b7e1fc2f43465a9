import type { Page } from '@playwright/test'
import { expectTitle, field, pick, search, server, stockOf, where } from './support/forms'
import {
  button,
  changeReplies,
  expect,
  expectToast,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  test,
} from './support/journey'
import { answer, more, section, tap } from './support/steps'

/** Settled today, and paid in full. */
const SOURCE = { ID: 'work-9', plate: '浙A7Y625' }

test('a settled bill is returned in two goes: each part comes back once, and no more is paid back than came in', async ({
  page,
}) => {
  test.slow()
  await launch(page, '服务退单')
  const { master: source, Item, Part } = await server(page, 'FW02004', SOURCE)
  const [oil, filter] = Part
  const stock = () => stockOf(page, oil.PartID)
  const before = await stock()
  const parts = section(page, '用料').getByRole('listitem')

  async function openSources() {
    await search(page, SOURCE.plate)
    await page.getByText(SOURCE.plate).first().click()
    await field(page, '原单号').click()
    await expect(page.getByText('业务单号').first()).toBeVisible()
  }
  async function toSettlement() {
    await tap(page, '结算')
    await expectTitle(page, '服务退单结算')
    await pick(page, '结算方式', '现金')
  }

  await openSources()
  await page.getByText(source.BillNo).click()
  await expect(parts).toHaveCount(2)
  await parts.filter({ hasText: filter.PartCode }).click()
  await answer(page, '删除')
  await answer(page, '确定')
  await expect(parts).toHaveCount(1)
  await toSettlement()
  const refund = source.ShouldMoney - filter.TaxInMoney
  await field(page, '收款金额').fill(String(-refund - 1))
  await tap(page, '结算')
  await expectToast(page, '收款金额不能小于应收金额!')
  await field(page, '收款金额').fill(String(-refund))
  await tap(page, '结算')
  await loseAnswer(page, 'FW02008')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect(await stock()).toBe(before + oil.Amount)

  await launch(page, '服务退单')
  await openSources()
  await page.getByText(source.BillNo).click()
  const items = section(page, '项目').getByRole('listitem')
  for (const cameBack of [parts.filter({ hasText: oil.PartCode }), ...Item.map(() => items.first())]) {
    await cameBack.click()
    await answer(page, '删除')
    await answer(page, '确定')
  }
  await toSettlement()
  await pick(page, '结算方式', '储值卡')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  const history = await server(page, 'TY04021', where({ BackBillID: SOURCE.ID }))
  expect(history.rows).toMatchObject([
    { BillKind: 2, ShouldMoney: -filter.TaxInMoney, RemainMoney: 0 },
    { BillKind: 2, ShouldMoney: -refund, RemainMoney: 0 },
  ])

  await launch(page, '服务退单')
  await openSources()
  await expect(page.getByText(source.BillNo)).toHaveCount(0)
})

/** Settles a bill with the source's first part on it, and opens its return. */
async function returnPartOf(
  page: Page,
  { master, Part }: { master: object; Part: object[] },
  sums: object,
  marks = {},
) {
  const ID = 'by-card'
  const line = { ...Part[0], ID: 'line', ...marks }
  const { BillNo } = await server(page, 'FW02005', { master: { ...master, ...sums, ID, BillNo: '' }, Part: [line] })
  await server(page, 'FW02008', { ID })
  await launch(page, '服务退单')
  await search(page, SOURCE.plate)
  await page.getByText(SOURCE.plate).first().click()
  await field(page, '原单号').click()
  await page.getByText(BillNo).click()
  await tap(page, '结算')
  await pick(page, '结算方式', '现金')
  await tap(page, '结算')
}

test('what a card had paid goes back to the card, and no money to the customer', async ({ page }) => {
  await openShop(page)
  const source = await server(page, 'FW02004', SOURCE)
  const uses = async () => (await server(page, 'HY02012', { ID: 'card-4' })).cardParts[0].Amount
  const before = await uses()
  const money = source.Part[0].TaxInMoney
  const sums = { BillMoneySum: money, ShouldMoney: money, UseMCardItemPartMoney: money, ThisRecvMoney: 0 }
  await returnPartOf(page, source, sums, { FlagCard: 1, CardID: 'card-4', CardPartID: 'opening-4-goods-1' })
  expect(await uses()).toBe(before - 1)
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect(await uses()).toBe(before)
})

test('what the cash desk had charged without moving stock brings back its money, and no goods', async ({ page }) => {
  await openShop(page)
  const source = await server(page, 'FW02004', SOURCE)
  const { PartID, TaxInMoney: money } = source.Part[0]
  const stock = () => stockOf(page, PartID)
  const before = await stock()
  const sums = { BillMoneySum: money, ShouldMoney: money, ThisRecvMoney: money }
  await returnPartOf(page, source, sums, { FlagFalse: 1 })
  await expect(field(page, '收款金额')).toHaveValue(String(-money))
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect(await stock()).toBe(before)
})

test('an adjustment is settled and reversed under the number of its service bill, which stays as it was', async ({
  page,
}) => {
  await openShop(page, 'owner', '/fakeService')
  const source = await server(page, 'FW02004', SOURCE)
  const { BillNo } = source.master

  await more(page, '打开')
  await button(page, '服务单').click()
  await page.getByText(BillNo).click()
  await tap(page, '增加调整项目')
  await search(page, '四轮定位')
  await page.getByText('四轮定位').first().click()
  await tap(page, '确定')
  await expect(page.getByText('调整项目', { exact: true })).toBeVisible()
  await tap(page, '结算')
  await expectTitle(page, '服务调整单结算')
  await pick(page, '结算方式', '现金')
  await tap(page, '保存')
  await expectTitle(page, '结算成功')
  expect(await server(page, 'FW02004', SOURCE)).toEqual({ ...source, master: { ...source.master, FlagFalseBill: 1 } })

  await openRoute(page, '/fakeServiceList')
  await page.getByText(BillNo).click()
  await tap(page, '查看服务原单')
  await expectTitle(page, '服务单详情')
  await more(page, '重新结算')
  await expectToast(page, '该单据已有服务调整单，不能重新结算')
  await more(page, '查看服务调整单')
  await tap(page, '重新结算')
  await answer(page, '确定')
  await expect(page.getByText('按单据')).toBeVisible()
  await expect(page.getByText(BillNo)).toHaveCount(0)
  expect((await server(page, 'FW02030', SOURCE)).master.BillState).toBe(0)
  expect((await server(page, 'FW02004', SOURCE)).master).toMatchObject({ BillState: 1, FlagFalseBill: 0 })
})

test('an oil level that has left its list hinders neither a return nor an adjustment, whose forms do not show it', async ({
  page,
}) => {
  await openShop(page)
  await changeReplies(page, /FW02004|TY04001/, ({ data }) => {
    for (const head of data.rows ?? [data.master]) head.EngineOilLevel = '旧级别'
  })
  const { BillNo } = (await server(page, 'FW02004', SOURCE)).master

  await openRoute(page, '/fakeService')
  await more(page, '打开')
  await button(page, '服务单').click()
  await page.getByText(BillNo).click()
  await tap(page, '保存')
  await expectToast(page, '保存成功！')

  await launch(page, '服务退单')
  await search(page, SOURCE.plate)
  await page.getByText(SOURCE.plate).first().click()
  await field(page, '原单号').click()
  await page.getByText(BillNo).click()
  await tap(page, '保存')
  await expect(page.getByText('保存成功')).toBeVisible()
})
