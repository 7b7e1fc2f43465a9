import type { Page } from '@playwright/test'
import { pickCustomer } from './support/counter'
import { expectTitle, field, pick, server } from './support/forms'
import {
  button,
  changeReplies,
  cutNetwork,
  expect,
  expectToast,
  hostAnswers,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  test,
} from './support/journey'
import { answer, dialog, tap } from './support/steps'

const [MAIN_STORE, OIL_STORE, BRANCH_STORE] = ['HZ01-store-1', 'HZ01-store-2', 'HZ02-store-1']

const line = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text })

const stock = async (page: Page, part: number, StorageID: string) => {
  const { Amount, CostMoney } = await server(page, 'TY01008', { PartID: `part-${part}`, StorageID })
  return { Amount, CostMoney }
}
const newest = async (page: Page, list: string) => (await server(page, list, { pageSize: 1 })).rows[0]

async function scan(page: Page, part: number, shows: RegExp) {
  await hostAnswers(page, 'ScanCode', `69012345000${part}`)
  await tap(page, '扫码')
  await expect(line(page, `P00${part}`)).toContainText(shows)
}

async function setQuantity(page: Page, code: string, amount: number) {
  await line(page, code).getByText(code).click()
  await dialog(page).getByRole('spinbutton').first().fill(String(amount))
  await answer(page, '确定')
  await expect(dialog(page)).toHaveCount(0)
}

async function settle(page: Page, done: string) {
  await tap(page, '结算')
  await answer(page, '确定')
  await expectToast(page, done)
}

test('a transfer runs from the request to the receiving warehouse, and is undone from its end', async ({ page }) => {
  test.slow()
  await launch(page, '请调单')
  const stocks = async () => [await stock(page, 20, BRANCH_STORE), await stock(page, 20, MAIN_STORE)]
  const before = await stocks()
  await tap(page, '扫码')
  await expectToast(page, '请选择调出公司')
  await field(page, '调出公司').click()
  await page.getByText('西湖店').click()
  await expectTitle(page, '请调单')
  await scan(page, 20, /数量\s*1/)
  await setQuantity(page, 'P0020', 3)
  const told = page.waitForRequest(/JC19013/)
  await settle(page, '结算完成')
  expect((await told).postData()).toContain('emp-13')
  const request = await newest(page, 'KC05005')

  await openShop(page, 'branch', `/outBill?paramName=chatItem&billNo=${request.BillNo}`)
  await expect(field(page, '调出性质')).toHaveText('有源调出')
  // Whoever has only looked at the kinds keeps the source and its goods.
  await pick(page, '调出性质', '有源调出')
  await scan(page, 20, /数量\s*4/)
  await tap(page, '结算')
  await expectToast(page, '的调出数量4不可大于源单剩余数量3')
  await setQuantity(page, 'P0020', 2)
  await loseAnswer(page, 'KC06004')
  await settle(page, '结算完成')
  const sent = await newest(page, 'KC06005')

  await launch(page, '调入单')
  await hostAnswers(page, 'ScanCode', '6901234500021')
  await field(page, '源业务单据').click()
  await page.getByText(sent.BillNo).click()
  await expect(line(page, 'P0020')).toContainText(/数量\s*2/)
  await tap(page, '扫码')
  await expectToast(page, '源单中没有此条码的商品')
  await settle(page, '结算完成')
  const after = await stocks()
  expect(after.map(({ Amount }, index) => Amount - before[index]!.Amount)).toEqual([-2, 2])
  expect(after[0]!.CostMoney + after[1]!.CostMoney).toBeCloseTo(before[0]!.CostMoney + before[1]!.CostMoney)
  await button(page, '调拨查询').last().click()
  await page.getByText(request.BillNo).click()
  await expect(line(page, 'P0020')).toContainText(/数量\s*3\s*已调出\s*2/)
  await button(page, '返回').click()

  async function reverse(tab: string, BillNo: string) {
    await button(page, tab).click()
    await line(page, BillNo).click()
    await button(page, '重新结算').click()
    await answer(page, '确定')
  }
  await reverse('调出单', sent.BillNo)
  await expectToast(page, '已有后续单据')
  await button(page, '返回').click()
  await reverse('调入单', (await newest(page, 'KC07009')).BillNo)
  await reverse('调出单', sent.BillNo)
  await expectTitle(page, '调拨查询')
  await expect(page.getByText(sent.BillNo)).toHaveCount(0)
  expect(await stocks()).toEqual(before)

  await button(page, '请调单').click()
  await line(page, request.BillNo).click()
  await button(page, '请调强制完成').click()
  await answer(page, '确定')
  await expect(button(page, '请调强制完成')).toHaveCount(0)
  await button(page, '返回').click()
  await expect(line(page, request.BillNo)).toContainText('强制完成')
})

test('a part whose lookup is lost stands on a transfer-out only once it is there, so no second scan doubles it', async ({
  page,
}) => {
  await openShop(page, 'owner', '/outBill')
  await field(page, '调入公司').click()
  await page.getByText('西湖店').click()
  const reconnect = await cutNetwork(page, 'TY01008')
  await hostAnswers(page, 'ScanCode', '6901234500020')
  const failure = page.waitForEvent('requestfailed', (request) => request.url().includes('TY01008'))
  await tap(page, '扫码')
  await failure
  await expect(page.getByText('暂无商品信息')).toBeVisible()
  await reconnect()
  await scan(page, 20, /数量\s*1个/)
  await setQuantity(page, 'P0020', 4)
  await scan(page, 20, /数量\s*5个/)
})

test('lines are imported by conditions, and take no discount of the customer before', async ({ page }) => {
  await openShop(page)
  await page.evaluate(() => (localStorage.currentClientInfo = JSON.stringify({ master: { ClientPartAgio: 0.5 } })))
  await openRoute(page, '/outBill')
  await field(page, '调入公司').click()
  await page.getByText('西湖店').click()
  await tap(page, '从单据导入')
  await page.getByRole('heading', { level: 1 }).getByText('从单据导入').click()

  const { master: bought } = await server(page, 'CG02016', { ID: 'purchase-1' })
  await field(page, '经手人').click()
  await expect(dialog(page)).toHaveCount(0)
  await page.getByText(bought.PersonName).first().click()
  await expect(field(page, '经手人')).toHaveText(bought.PersonName)
  await answer(page, '确定')
  await page.getByText(bought.BillNo).click()
  await page.getByText('P0030').click()
  const priced = page.waitForResponse(/TY01016/)
  await button(page, '添加').click()
  const [{ DefaultPrice }] = (await (await priced).json()).data
  await tap(page, '更多信息')
  await field(page, '输入调出价格').click()
  expect(Number(DefaultPrice)).toBeGreaterThan(0)
  await expect(line(page, 'P0030')).toContainText(new RegExp(`单价\\s*￥${Number(DefaultPrice)}\\b`))
})

test('a stock-taking books a gain and a loss, against the figures of its own warehouse', async ({ page }) => {
  await launch(page, '盘点单')
  const [gained, lost] = [await stock(page, 20, MAIN_STORE), await stock(page, 21, MAIN_STORE)]
  await field(page, '商品编码').fill('P002')
  await button(page, '确定').click()
  await scan(page, 20, new RegExp(`实际数量\\s*${gained.Amount + 1}`))
  await line(page, 'P0021').getByText('P0021').click()
  await dialog(page)
    .getByRole('spinbutton')
    .first()
    .fill(`${lost.Amount - 2}`)
  await answer(page, '确定')

  async function countIn(warehouse: string) {
    await pick(page, '盘点仓库', warehouse)
    await expect(dialog(page)).toHaveCount(0)
  }
  const reconnect = await cutNetwork(page, 'TY01008')
  await countIn('油品仓')
  await expect(field(page, '盘点仓库')).toHaveText('主仓库')
  await reconnect()
  await countIn('油品仓')
  await expect(line(page, 'P0020')).toContainText(new RegExp(`账面数量\\s*0.*实际数量\\s*${gained.Amount + 1}`))
  await countIn('主仓库')

  await tap(page, '结算')
  await expect(dialog(page)).toContainText('未盘点的商品')
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('确定结算该盘点单吗？')
  await answer(page, '确定')
  await expectToast(page, '结算成功')
  const now = [await stock(page, 20, MAIN_STORE), await stock(page, 21, MAIN_STORE), await stock(page, 20, OIL_STORE)]
  expect(now.map(({ Amount }) => Amount)).toEqual([gained.Amount + 1, lost.Amount - 2, 0])

  await button(page, '盘点查询').last().click()
  await page.getByText((await newest(page, 'KC04022')).BillNo).click()
  await expect(page.getByRole('listitem')).toHaveText([/盈亏数量\s*1/, /盈亏数量\s*-2/])
})

test('a stock-taking that is taken up again knows what was counted, and where the books were right', async ({
  page,
}) => {
  await launch(page, '盘点单')
  const { Amount } = await stock(page, 21, MAIN_STORE)
  await field(page, '商品编码').fill('P002')
  await button(page, '确定').click()
  await setQuantity(page, 'P0021', Amount)
  await tap(page, '保存')
  await expectToast(page, '保存成功')
  await page.getByRole('heading', { level: 1 }).getByText('盘点单').click()
  await page.getByRole('listitem').first().click()
  await expect(line(page, 'P0022')).toBeVisible()

  await tap(page, '结算')
  await expect(dialog(page)).toContainText('未盘点的商品')
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('确定结算该盘点单吗？')
  await answer(page, '取消')
  await expect(page.getByRole('listitem')).toHaveText([/P0021/])
})

test('a part that the books have below 0 is counted and priced as it is typed, also when its difference is corrected', async ({
  page,
}) => {
  await changeReplies(page, /action=KC04006/, ({ data }) => {
    for (const line of data)
      Object.assign(line, { OldAmount: -2, NewAmount: -2, OldMoney: 20, NewMoney: 20, NewPrice: -10 })
  })
  await launch(page, '盘点单')
  await field(page, '商品编码').fill('P0021')
  await button(page, '确定').click()
  await line(page, 'P0021').getByText('P0021').click()
  await dialog(page).getByRole('spinbutton').first().fill('13')
  await field(page, '实际单价').fill('10')
  await answer(page, '确定')
  await expect(line(page, 'P0021')).toContainText(/账面数量\s*-2.*实际数量\s*13/)
  await expect(line(page, 'P0021')).toContainText(/实际金额\s*￥\s*130/)
  await line(page, 'P0021').getByText('P0021').click()
  await dialog(page).getByRole('spinbutton').nth(1).fill('12')
  await answer(page, '确定')
  await expect(line(page, 'P0021')).toContainText(/实际数量\s*10/)
})

for (const [name, partner, change] of [
  ['出库', 'client-3', -2],
  ['入库', 'client-22', 2],
] as const) {
  test(`${name}单 moves what is left of a bill, and takes no line twice`, async ({ page }) => {
    await launch(page, `${name}单`)
    const before = await stock(page, 26, MAIN_STORE)
    const { master, links } = await server(page, 'JC06028', { ID: partner })
    const { ClientName } = master
    await pickCustomer(page, ClientName)
    await expect(field(page, `${name}仓库`)).toHaveText('主仓库')

    const [source] = (await server(page, change < 0 ? 'KC09026' : 'KC09002', {})).rows
    const { OpBillNo } = (await server(page, change < 0 ? 'KC09028' : 'KC09004', source)).details[0]
    for (let turn = 0; turn < 2; turn++) {
      await tap(page, '选择商品')
      await page.getByText(OpBillNo).click()
      await button(page, '添加').click()
      await expectTitle(page, `${name}单`)
    }
    await expect(page.getByRole('listitem')).toHaveText([new RegExp(`可${name}数\\s*2`)])
    await tap(page, '保存')
    await expectToast(page, '保存成功')
    await page.getByRole('heading', { level: 1 }).getByText(`${name}单`).click()
    await page.getByRole('listitem').getByText(ClientName).click()
    await expect(page.getByRole('region', { name: /客户|供应商/ })).toContainText(links[0].LinkMan)
    await settle(page, '结算成功')
    expect((await stock(page, 26, MAIN_STORE)).Amount).toBe(before.Amount + change)
  })
}
