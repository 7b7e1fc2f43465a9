// What all bills have in common, from the draft to the settlement.
import type { Page } from '@playwright/test'
import { expectTitle, field, pick, server } from './support/forms'
import { button, cutNetwork, expect, launch, loseAnswer, openRoute, openShop, test } from './support/journey'
import { answer, dialog, more, tap } from './support/steps'

const DRAFT = { ID: 'purchase-5' }
const load = (page: Page) => server(page, 'CG02016', DRAFT)

/** Orders another piece of the first line on a colleague's phone; gives what the bill then comes to. */
async function addElsewhere(page: Page) {
  const bill = await load(page)
  const [line] = bill.details
  line.Amount += 1
  line.TaxInMoney = line.Amount * line.TaxInPrice
  await server(page, 'CG02017', { ...bill, flag: 2 })
  const total: number = bill.details.reduce((sum: number, { TaxInMoney }: typeof line) => sum + TaxInMoney, 0)
  return total.toFixed(2)
}

/** In the bottom bar; the lines have a total too. */
const totalOf = (page: Page) => page.locator('.total').last()

async function openDraft(page: Page) {
  await launch(page, '采购查询')
  await tap(page, '草稿单')
  const { BillNo } = (await load(page)).master
  await page.getByText(`单号：${BillNo}`).click()
}

test('a draft that does not come is no new bill, and its sums are those of its lines', async ({ page }) => {
  await openDraft(page)
  await expect(button(page, '保存')).toBeVisible()
  await tap(page, '返回')
  await answer(page, '确定')
  const bill = await load(page)
  const total = await addElsewhere(page)
  await server(page, 'CG02017', { ...(await load(page)), flag: 2, master: { ...bill.master, BillMoneySum: 11.11 } })

  const reconnect = await cutNetwork(page, 'CG02016')
  await page.getByText(`单号：${bill.master.BillNo}`).click()
  await expect(page.getByText('加载失败')).toBeVisible()
  await expect(button(page, '保存')).toHaveCount(0)
  await reconnect()
  await tap(page, '重新加载')
  await expect(totalOf(page)).toContainText(total)
})

test('a settlement whose answer is lost goes on as after a success', async ({ page }) => {
  await openDraft(page)
  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await loseAnswer(page, 'CG02006')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect((await load(page)).master.BillState).toBe(1)
})

test('what the store enters on a repair order while its adviser writes stays on it', async ({ page }) => {
  const ID = 'work-2'
  const saved = () => server(page, 'FW02004', { ID })
  await openShop(page, 'owner', '/service')
  await takeUp(page, (await saved()).master.BillNo)
  const { master, Item, ...lists } = await saved()
  await server(page, 'FW02005', {
    ...lists,
    flag: 2,
    master,
    Item: Item.map((line: object) => ({ ...line, Process: 4 })),
  })
  await field(page, '本次里程').fill('80123')
  await tap(page, '保存')
  await expect.poll(async () => (await saved()).master.ThisMileage).toBe(80123)
  expect((await saved()).Item.map(({ Process }: { Process: number }) => Process)).toEqual(Item.map(() => 4))
})

/**
 * Ends at the question whether to settle. Without a `way`, none is to be chosen; a bill that moves no money through a
 * settlement screen asks at once.
 */
async function askToSettle(page: Page, way = '现金', asksAtOnce = !way, asksTwice = false) {
  await tap(page, '结算')
  if (asksTwice) await answer(page, '确定')
  if (way) await pick(page, '结算方式', way)
  if (!asksAtOnce) await tap(page, '结算')
  await expect(dialog(page)).toContainText(/确[定认].*结算/)
}

async function takeUp(page: Page, BillNo: string) {
  await more(page, '打开')
  await page.getByText(BillNo).click()
  await expect(page.getByRole('textbox', { name: '单号', exact: true })).toHaveValue(BillNo)
}

/**
 * How one is loaded, and what is booked. The second action takes a settled sample back. A `quiet` bill ends without a success
 * page. A `desk` has no drafts, and is handed its bill. One that `asksTwice` also asks before its settlement screen.
 */
const DRAFTS = [
  {
    name: '销售单',
    at: '/saleIndex',
    actions: 'XS01010',
    ID: 'sale-9',
    ThisRecvMoney: 360,
  },
  {
    name: '采购单',
    at: '/purchaseIn',
    actions: 'CG02016',
    ID: 'purchase-5',
    ThisPayMoney: 480,
  },
  { name: '服务单', at: '/service', actions: 'FW02004', ID: 'work-2', ThisRecvMoney: 160 },
  { name: '洗车单', at: '/washIndex', actions: 'FW08004', ID: 'wash-5', ThisRecvMoney: 88 },
  {
    name: '开卡单',
    at: '/cardOpening',
    actions: 'HY03020',
    ID: 'opening-9',
    ThisRecvMoney: 1680,
  },
  {
    name: '会员充值单',
    at: '/vipRecharge',
    actions: 'HY03026',
    ID: 'recharge-2',
    ThisRecvMoney: 580,
  },
  {
    name: '结算单',
    desk: '/majorSettleInfo',
    actions: 'FW07001',
    ID: 'work-7',
    ThisRecvMoney: 160,
  },
  {
    name: '付款单',
    at: '/payBill',
    actions: 'ZJ01002',
    ID: 'payment-3',
    way: '',
    PayMoneySum: 1062,
  },
  { name: '收款单', at: '/receBill', actions: 'ZJ03014 ZJ03026', ID: 'receipt-1' },
  {
    name: '保险项目处理单',
    at: '/insuranceBill',
    actions: 'BX01010 BX01017',
    ID: 'insurance-1',
    way: '',
    asksAtOnce: false,
  },
  {
    name: '销退单',
    at: '/refundIndex',
    actions: 'XS02010 XS02008',
    ID: 'sale-return-1',
    quiet: true,
  },
  {
    name: '采退单',
    at: '/purchaseOut',
    actions: 'CG05011 CG05016',
    ID: 'purchaseReturn-1',
    quiet: true,
  },
  {
    name: '应收款录入',
    at: '/occurRecvAccIndex',
    actions: 'ZJ05001',
    ID: 'entry-5',
    way: '',
    ShouldMoney: 180,
  },
  {
    name: '现金银行账录入',
    at: '/cashBankInput',
    actions: 'ZJ06001',
    ID: 'cash-4',
    way: '',
    quiet: true,
  },
  {
    name: '请调单',
    at: '/pleasebill',
    actions: 'KC05001',
    ID: 'request-3',
    way: '',
    quiet: true,
  },
  {
    name: '服务退单',
    at: '/serviceChargebackIndex',
    actions: 'FW02004',
    ID: 'return-1',
    ThisRecvMoney: -168,
  },
  {
    name: '费用申报',
    at: '/feeApply',
    actions: 'FY01004',
    ID: 'claim-5',
    way: '',
    asksAtOnce: false,
    asksTwice: true,
    quiet: true,
  },
]

for (const { name, at, desk, actions, ID, way, asksAtOnce, asksTwice, quiet, ...booked } of DRAFTS)
  test(`${name}: a draft is taken up and settled`, async ({ page }) => {
    await openShop(page, 'owner', at)
    const [load, reverse] = actions.split(' ') as [string, string?]
    const saved = () => server(page, load, { ID })
    const headOf = ({ master, card, ...head }: Awaited<ReturnType<typeof saved>>) => master ?? card ?? head
    const { BillNo } = headOf(await saved())
    if (reverse) await server(page, reverse, { ID, BillNo })
    await (desk ? openRoute(page, `${desk}?id=${ID}&billno=${BillNo}`) : takeUp(page, BillNo))

    await askToSettle(page, way, asksAtOnce, asksTwice)
    await answer(page, '确定')
    if (!quiet) await expectTitle(page, '结算成功')
    await expect.poll(async () => headOf(await saved())).toMatchObject({ BillState: 1, ...booked })
  })
