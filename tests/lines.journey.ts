import type { Page } from '@playwright/test'
import { WASHER_FLUID } from './support/counter'
import { expectTitle, field, option, pick, search, server } from './support/forms'
import {
  button,
  expect,
  expectToast,
  holdBack,
  hostAnswers,
  openShop,
  SAMPLE_PASSWORD,
  scannerReads,
  test,
} from './support/journey'
import { addOilChange, beginServiceBill, openBills } from './support/serviceBill'
import { atRest, section } from './support/steps'

const lines = (page: Page, name: string) => section(page, name).getByRole('listitem')
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name })
const confirm = (page: Page, name: string) => sheet(page, name).getByRole('button', { name: '确定' }).click()
const choose = (page: Page, name: string) => page.getByRole('option', { name, exact: true }).click()

async function batch(page: Page, name: string, entry: string) {
  await section(page, name).getByRole('button', { name: '更多', exact: true }).click()
  await choose(page, entry)
}

async function scanPart(page: Page) {
  await hostAnswers(page, 'ScanCode', WASHER_FLUID.barCode)
  await section(page, '材料').getByRole('button', { name: '扫码' }).click()
  await expect(lines(page, '材料')).toHaveText([/玻璃水/])
}

async function authorise(page: Page, title: string, factor: string, password = SAMPLE_PASSWORD) {
  await sheet(page, title).getByLabel('授权折扣').fill(factor)
  await sheet(page, title).getByLabel('授权密码').fill(password)
  await confirm(page, title)
}

test('lines are discounted within the limit or by an authoriser, replaced, and saved so', async ({ page }) => {
  await beginServiceBill(page, '浙A7M302', '86000')
  await addOilChange(page)
  await scanPart(page)

  await lines(page, '材料').getByText('玻璃水').click()
  await field(page, '折扣').fill('0.9')
  await sheet(page, '编辑商品').getByRole('spinbutton').fill('99999999999')
  await field(page, '单价').fill('999999999999')
  await field(page, '金额').focus()
  await sheet(page, '编辑商品').getByRole('spinbutton').fill('3')
  await field(page, '单价').fill('')
  await confirm(page, '编辑商品')
  await expectToast(page, '商品最大折扣不能超过0.8!')
  await field(page, '折扣').fill('0.95')
  await confirm(page, '编辑商品')
  await expect(lines(page, '材料')).toHaveText([/折扣0\.95/])

  await batch(page, '材料', '批量设置折扣')
  await sheet(page, '设置折扣').getByLabel('折扣').fill('0.5')
  await confirm(page, '设置折扣')
  await expectToast(page, '输入折扣不能小于0.8')
  await sheet(page, '设置折扣').getByLabel('折扣').fill('0.85')
  await confirm(page, '设置折扣')
  await expect(lines(page, '材料')).toHaveText([/折扣0\.85/])

  await batch(page, '项目', '项目折扣授权')
  await field(page, '授权人').click()
  await page.getByRole('option').first().click()
  await authorise(page, '项目折扣授权', '0.6', 'wrong')
  await expectToast(page, '授权密码不正确')
  await authorise(page, '项目折扣授权', '0.6')
  await expect(lines(page, '项目')).toHaveText([/折扣0\.6/])

  await lines(page, '材料').getByText('玻璃水').click()
  await pick(page, '状态', '保险')
  await confirm(page, '编辑商品')
  await lines(page, '材料').getByRole('button', { name: '更多操作' }).click()
  await choose(page, '替换件')
  await page.getByText('防冻液').first().click()
  await button(page, '确定').click()
  await expect(lines(page, '材料')).toHaveText([/防冻液/])
  await lines(page, '材料').getByRole('button', { name: '更多操作' }).click()
  await choose(page, '参考价格')
  await sheet(page, '价格参考').getByText('进价一').click()
  await expectToast(page, '超过了最大折扣0.8')
  await sheet(page, '价格参考').getByText('销价二').click()
  await expect(lines(page, '材料')).toHaveText([/折扣0\.9/])

  await batch(page, '材料', '适用配件')
  await button(page, '选择分类').click()
  await page.getByText('小保养').click()
  await sheet(page, '分类').getByRole('button', { name: '关闭' }).click()
  await page.getByText('全合成机油 5W-40').click()
  await button(page, '确定').click()
  await expect(lines(page, '材料')).toHaveText([/防冻液/, /5W-40/])

  await batch(page, '材料', '折扣授权')
  await field(page, '授权人').click()
  await page.getByRole('option').first().click()
  await authorise(page, '商品折扣授权', '0.7')
  for (const name of ['项目', '材料']) {
    await batch(page, name, '批量设置销售人')
    await button(page, '林晓雯').click()
  }

  const saving = page.waitForResponse(/FW02005/)
  await button(page, '保存').click()
  const { Part, Item } = await server(page, 'FW02004', (await (await saving).json()).data)
  const granted = { AuthorizerName: expect.stringMatching(/./), SellerName: '林晓雯' }
  expect(Item).toMatchObject([{ ...granted, Agio: 0.6, MaxAgio: 0.6 }])
  expect(Part).toMatchObject([
    { ...granted, Agio: 0.7, Amount: 3 },
    { ...granted, Agio: 0.7, Amount: 1 },
  ])
})

test("a reservation scans a part at its customer's factor; another unit brings its own price, but not over a typed one", async ({
  page,
}) => {
  await openShop(page, 'owner', '/reserve')
  await atRest(page)
  await page.evaluate(() => (localStorage.currentClientInfo = JSON.stringify({ master: { ClientPartAgio: 0.9 } })))
  await scanPart(page)
  await lines(page, '材料').getByText('玻璃水').click()
  await expect(field(page, '单价')).toHaveValue('13.5')
  const answerPrice = await holdBack(page, 'TY01016')
  await pick(page, '单位', '箱')
  const held = sheet(page, '编辑商品').locator('[aria-busy=true]')
  await expect(held, 'the answer would replace what is typed now').toContainText('单价')
  await Promise.all([field(page, '单价').tap(), answerPrice()])
  await field(page, '单价').fill('170')
  await field(page, '备注').tap()
  await expect(field(page, '单价')).toHaveValue('170')
  await confirm(page, '编辑商品')
  await expect(lines(page, '材料')).toHaveText([/170\.00 \* 1箱/])
})

test('a part that is chosen by the box comes by the box, however soon the choice is confirmed', async ({ page }) => {
  await openShop(page, 'owner', '/reserve')
  await section(page, '材料').getByRole('button', { name: '添加', exact: true }).click()
  await expect(page.getByRole('spinbutton').first()).toBeEnabled()
  const answerPrices = await holdBack(page, 'TY01016')
  await search(page, '玻璃水')
  // The price of a bottle, when it comes, would become that of the box.
  await expect(button(page, '/瓶')).toBeDisabled()
  await answerPrices()
  await page.getByRole('listitem').getByRole('spinbutton').fill('1')
  await button(page, '/瓶').click()
  const answerPrice = await holdBack(page, 'TY01016')
  await option(page, '箱').click()
  await button(page, '确定').click()
  await answerPrice()
  await expect(lines(page, '材料')).toHaveText([/180\.00 \* 1箱/])
})

test('an amount typed after its quantity or price replaces what they brought', async ({ page }) => {
  await openShop(page, 'owner', '/reserve')
  await scanPart(page)
  await lines(page, '材料').getByText('玻璃水').click()
  const amount = field(page, '金额')
  await field(page, '单价').fill('33.33')
  await amount.tap()
  await amount.fill('120')
  await sheet(page, '编辑商品').getByRole('spinbutton').fill('2')
  await expect(amount).toHaveValue('240')
  await amount.fill('200')
  await field(page, '单价').fill('110')
  await amount.tap()
  for (const key of ['Backspace', 'Backspace', '5', '0']) await page.keyboard.press(key)
  await confirm(page, '编辑商品')
  await expect(lines(page, '材料')).toHaveText([/￥250\.00/])
})

test('a bill takes parts out of a card, from the customer, and straight from a supplier', async ({ page }) => {
  await openShop(page, 'owner', '/service')
  await scannerReads(page, '浙A5T668')
  await button(page, '扫描车牌').click()
  await expect(section(page, '车辆')).toContainText('浙A5T668')
  await pick(page, '业务类别', '保养')

  await section(page, '材料').getByRole('button', { name: '卡商品' }).click()
  await page.getByRole('spinbutton').fill('2')
  await button(page, '确定').click()
  await expect(lines(page, '材料')).toHaveText([/520\.00.*卡内商品/s])
  await batch(page, '材料', '添加自备配件')
  await search(page, '5W-40')
  await expect(page.getByRole('listitem')).toHaveText([/5W-40/])
  await hostAnswers(page, 'ScanCode', WASHER_FLUID.barCode)
  await button(page, '扫码').click()
  await expect(page.getByRole('listitem')).toHaveText([/玻璃水/])
  await search(page, '5W-40')
  await page.getByRole('listitem').filter({ hasText: '5W-40' }).getByRole('spinbutton').fill('1')
  await button(page, '确定').click()
  await expect(lines(page, '材料')).toHaveText([/5W-30/, /5W-40/])

  for (const tick of await lines(page, '材料').getByRole('checkbox').all()) await tick.click()
  await section(page, '材料').getByRole('button', { name: '随进随出' }).click()
  await page.getByText('萧山永固轮胎经营部').click()
  await expectTitle(page, '随进随出')
  await button(page, '扫码').click()
  await expect(page.getByText('玻璃水')).toBeVisible()
  const buying = page.waitForRequest(/CG02017/)
  await button(page, '结算').click()
  const bought = (await buying).postDataJSON().data.master.BillDate
  await pick(page, '结算方式', '现金')
  await button(page, '结算').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(lines(page, '材料')).toHaveText([/5W-30/, /5W-40/, /玻璃水/])

  const saving = page.waitForResponse(/FW02005/)
  await button(page, '保存').click()
  const { master, Part } = await server(page, 'FW02004', (await (await saving).json()).data)
  expect(master).toMatchObject({ UseMCardItemPartMoney: 520 })
  // The repair is under way, so what it needs is bought now.
  expect(bought >= master.BillDate).toBe(true)
  expect(Part).toMatchObject([
    { FlagCard: 1, Amount: 2, TaxInMoney: 520 },
    { FlagCard: 0, State: 'zibei' },
    { State: 'zifei', Amount: 1, ClientName: '萧山永固轮胎经营部' },
  ])
})

test('what was bought for a car comes onto its bill, and a line names the warehouse that was chosen', async ({
  page,
}) => {
  await beginServiceBill(page, '浙A5T668', '90000')

  // Bought for this car.
  const [bought] = (await server(page, 'CG04004', { param: [] })).rows
  const answerPurchases = await holdBack(page, 'CG04004')
  await section(page, '材料').getByRole('button', { name: '专采' }).click()
  await expect(button(page, '确定')).toBeDisabled()
  await answerPurchases()
  await button(page, '确定').click()
  await expect(lines(page, '材料')).toContainText([bought.PartName])

  await hostAnswers(page, 'ScanCode', WASHER_FLUID.barCode)
  await section(page, '材料').getByRole('button', { name: '扫码' }).click()
  const edit = async () => {
    await lines(page, '材料').nth(1).getByRole('button', { name: '更多操作' }).click()
    await choose(page, '修改商品')
  }
  await edit()
  await pick(page, '仓库', '轮胎仓')
  await expect(field(page, '仓库')).toHaveText('轮胎仓')
  await button(page, '确定').click()
  await edit()
  await expect(field(page, '仓库')).toHaveText('轮胎仓')
})

/** An impatient finger still taps when the button has just turned round. That must not undo the move. */
async function tapOn(page: Page, name: string, opposite: string) {
  const tapped = page.evaluate(async (opposite) => {
    const turned = () => [...document.querySelectorAll('button')].reverse().find((one) => one.textContent === opposite)
    const wait = (time: number) => new Promise((end) => setTimeout(end, time))
    while (!turned()) await wait(10)
    for (const start = Date.now(); Date.now() < start + 200; await wait(10)) turned()?.click()
  }, opposite)
  await button(page, name).last().click()
  await tapped
}

test('goods that a colleague has just handed out are not handed out again', async ({ page }) => {
  await beginServiceBill(page, '浙A5T668', '90000')
  await scanPart(page)
  await button(page, '保存').click()
  await button(page, '查看单据').click()

  const [{ ID }] = await openBills(page, '浙A5T668')
  const [{ ID: DetailID }] = (await server(page, 'FW02004', { ID })).Part
  await server(page, 'FW02009', { ID, DetailID, Flag: 0 })
  const moves: string[] = []
  page.on('request', (request) => void (request.url().includes('FW02009') && moves.push(request.url())))
  await tapOn(page, '出库', '退库')
  await expect(lines(page, '材料')).toContainText('已出库')
  await atRest(page)
  expect(moves).toEqual([])

  await lines(page, '材料').getByRole('button', { name: '更多操作' }).click()
  await choose(page, '修改商品')
  await tapOn(page, '退库', '出库')
  await atRest(page)
  await expect(button(page, '出库')).toBeVisible()
  expect(moves).toHaveLength(1)
})

test('all that was bought for a car comes onto its bill, also what the list has not shown yet', async ({ page }) => {
  await beginServiceBill(page, '浙A5T668', '90000')
  const { master, details } = await server(page, 'CG02016', { ID: 'purchase-6' })
  const part = details.find(({ CarCode }: { CarCode: string }) => CarCode)
  const total = 12 * part.TaxInMoney
  const owed = { SettleName: '挂账', ThisPayMoney: 0, BillMoneySum: total, ShouldMoney: total }
  const head = { ...master, ...owed, ID: 'repair-kit', BillNo: '' }
  const kit = Array.from({ length: 12 }, (_, index) => ({ ...part, ID: `kit-${index}`, Amount: 2 }))
  await server(page, 'CG02006', await server(page, 'CG02017', { flag: 1, master: head, details: kit }))

  await section(page, '材料').getByRole('button', { name: '专采' }).click()
  await button(page, '确定').click()
  await expect(lines(page, '材料')).toHaveCount(13)
})

test('a part that is bought for a repair brings its quantity and its supplier', async ({ page }) => {
  await beginServiceBill(page, '浙A5T668', '90000')
  await scanPart(page)
  await section(page, '材料').getByRole('button', { name: '随进随出' }).click()
  await page.getByText('萧山永固轮胎经营部').click()
  await lines(page, '商品').getByText('玻璃水').click()
  await sheet(page, '编辑商品').getByRole('spinbutton').fill('12')
  await confirm(page, '编辑商品')
  await button(page, '结算').click()
  await pick(page, '结算方式', '现金')
  await button(page, '结算').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(lines(page, '材料')).toHaveText([/12瓶.*180\.00/s])

  await button(page, '保存').click()
  await expect(page.getByText('开单成功')).toBeVisible()
  const [{ ID }] = await openBills(page, '浙A5T668')
  expect((await server(page, 'FW02004', { ID })).Part).toMatchObject([{ ClientName: '萧山永固轮胎经营部' }])
})
