// What no bill may suffer: a colleague's phone, a server that does not answer, an answer that never comes.
import type { Page } from '@playwright/test'
import { expectTitle, field, pick, server } from './support/forms'
import { pickCustomer } from './support/counter'
import { anotherPhone, button, cutNetwork, expect, launch, openRoute, openShop, row, test } from './support/journey'
import { answer, atRest, dialog, more, settleUnheard, tap } from './support/steps'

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
  return total.toLocaleString('en', { minimumFractionDigits: 2 })
}

/** In the bottom bar; the lines have a total too. */
const totalOf = (page: Page) => page.locator('.total').last()

async function openDraft(page: Page) {
  await launch(page, '采购查询')
  await tap(page, '草稿单')
  const { BillNo } = (await load(page)).master
  await page.getByText(`单号：${BillNo}`).click()
}

test('what a colleague has added meanwhile stays, and no money moves before it was seen', async ({ page }) => {
  await openDraft(page)
  const total = totalOf(page)
  await expect(total).toBeVisible()

  const added = await addElsewhere(page)
  await tap(page, '保存')
  await expect(total).toContainText(added)

  await addElsewhere(page)
  await field(page, '手工单号').fill('A-7')
  await tap(page, '结算')
  await expectTitle(page, '采购结算')
  const { master, details } = await load(page)
  expect(master.SelfNo).toBe('A-7')

  const addedLate = await addElsewhere(page)
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText(`“${details[0].PartName.trim()}”`)
  await answer(page, '确定')
  await expectTitle(page, '采购单')
  await expect(total).toContainText(addedLate)

  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('确定结算该单据')
  const addedLast = await addElsewhere(page)
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('单据尚未结算')
  await answer(page, '确定')
  await expectTitle(page, '采购单')
  await expect(total).toContainText(addedLast)
  expect((await load(page)).master.BillState).toBe(0)
})

test('a draft that does not come is no new bill, and its sums are those of its lines', async ({ page }) => {
  await openDraft(page)
  await expect(button(page, '保存')).toBeVisible()
  await tap(page, '返回')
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

test('a settlement in a dead spot is called unknown, and is found done later', async ({ page }) => {
  await openDraft(page)
  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('确定结算该单据')
  const reconnect = await settleUnheard(page, 'CG02006', 'CG02016')

  await tap(page, '返回')
  await expect(dialog(page)).toContainText('确定要离开此页吗')
  await answer(page, '取消')
  await reconnect()
  await tap(page, '结算')
  await expectTitle(page, '结算成功')
  expect((await load(page)).master.BillState).toBe(1)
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
 * Who else has the draft open, how one saves there, what he changes, and what is booked. The third action takes a settled
 * sample back. A `flat` bill is saved as its bare head; a `quiet` one ends without a success page. A `desk` has no drafts,
 * and is handed its bill. One that `asksTwice` also asks before its settlement screen.
 */
const SHARED = [
  {
    name: '销售单',
    at: '/saleIndex',
    actions: 'XS01010 XS01011',
    ID: 'sale-9',
    by: 'adviser',
    inMenu: true,
    ThisRecvMoney: 360,
  },
  {
    name: '采购单',
    at: '/purchaseIn',
    actions: 'CG02016 CG02017',
    ID: 'purchase-5',
    by: 'storekeeper',
    ThisPayMoney: 480,
  },
  { name: '服务单', at: '/service', actions: 'FW02004 FW02005', ID: 'work-2', by: 'adviser', ThisRecvMoney: 160 },
  { name: '洗车单', at: '/washIndex', actions: 'FW08004 FW08005', ID: 'wash-5', by: 'adviser', ThisRecvMoney: 88 },
  {
    name: '开卡单',
    at: '/cardOpening',
    actions: 'HY03020 HY03021',
    ID: 'opening-9',
    by: 'adviser',
    inMenu: true,
    ThisRecvMoney: 1680,
  },
  {
    name: '会员充值单',
    at: '/vipRecharge',
    actions: 'HY03026 HY03027',
    ID: 'recharge-2',
    by: 'adviser',
    inMenu: true,
    changed: { IncCardMoney: 800, BillMoneySum: 880, ShouldMoney: 880, ThisRecvMoney: 880 },
    said: '增加储值金额',
    ThisRecvMoney: 880,
  },
  {
    name: '结算单',
    desk: '/majorSettleInfo',
    actions: 'FW07001 FW07002',
    ID: 'work-7',
    by: 'adviser',
    ThisRecvMoney: 160,
  },
  {
    name: '付款单',
    at: '/payBill',
    actions: 'ZJ01002 ZJ01006',
    ID: 'payment-3',
    by: 'accountant',
    way: '',
    PayMoneySum: 1062,
  },
  { name: '收款单', at: '/receBill', actions: 'ZJ03014 ZJ03015 ZJ03026', ID: 'receipt-1', by: 'accountant' },
  {
    name: '保险项目处理单',
    at: '/insuranceBill',
    actions: 'BX01010 BX01009 BX01017',
    ID: 'insurance-1',
    by: 'adviser',
    way: '',
    asksAtOnce: false,
  },
  {
    name: '销退单',
    at: '/refundIndex',
    actions: 'XS02010 XS02011 XS02008',
    ID: 'sale-return-1',
    by: 'adviser',
    inMenu: true,
    quiet: true,
  },
  {
    name: '采退单',
    at: '/purchaseOut',
    actions: 'CG05011 CG05012 CG05016',
    ID: 'purchaseReturn-1',
    by: 'storekeeper',
    quiet: true,
  },
  {
    name: '应收款录入',
    at: '/occurRecvAccIndex',
    actions: 'ZJ05001 ZJ05002',
    ID: 'entry-5',
    by: 'accountant',
    way: '',
    flat: true,
    ShouldMoney: 180,
  },
  {
    name: '现金银行账录入',
    at: '/cashBankInput',
    actions: 'ZJ06001 ZJ06002',
    ID: 'cash-4',
    by: 'accountant',
    way: '',
    flat: true,
    quiet: true,
    changed: { CashBankCode: '现金账户' },
    said: '账户',
  },
  {
    name: '请调单',
    at: '/pleasebill',
    actions: 'KC05001 KC05002',
    ID: 'request-3',
    by: 'storekeeper',
    way: '',
    quiet: true,
    line: { Amount: 3 },
    said: '“',
  },
  {
    name: '服务退单',
    at: '/serviceChargebackIndex',
    actions: 'FW02004 FW02041',
    ID: 'return-1',
    by: 'adviser',
    ThisRecvMoney: -168,
  },
  {
    name: '费用申报',
    at: '/feeApply',
    actions: 'FY01004 FY01005',
    ID: 'claim-5',
    by: 'accountant',
    way: '',
    asksAtOnce: false,
    asksTwice: true,
    inMenu: true,
    quiet: true,
    changed: { CashBankCode: '现金账户' },
    said: '账户',
    CashBankCode: '现金账户',
  },
]

for (const kind of SHARED)
  test(`${kind.name}: the cashier settles what he has seen, whatever a colleague does with the same draft`, async ({
    page,
    browser,
    baseURL,
  }) => {
    test.slow()
    const { name, at, desk, actions, ID, by, inMenu, way, asksAtOnce, asksTwice, flat, quiet, line, ...rest } = kind
    const { changed = line ? {} : { SettleName: '支付宝' }, said = '结算方式', ...booked } = rest
    const colleague = await anotherPhone(browser, baseURL)
    await Promise.all([openShop(page, 'owner', at), openShop(colleague, by, at)])
    const [load, save, reverse] = actions.split(' ') as [string, string, string?]
    const saved = () => server(page, load, { ID })
    const headOf = ({ master, card, ...head }: Awaited<ReturnType<typeof saved>>) => master ?? card ?? head
    const { BillNo } = headOf(await saved())
    if (reverse) await server(page, reverse, { ID, BillNo })
    for (const phone of [page, colleague])
      await (desk ? openRoute(phone, `${desk}?id=${ID}&billno=${BillNo}`) : takeUp(phone, BillNo))

    await askToSettle(page, way, asksAtOnce, asksTwice)
    const { master, card, details, ...lists } = await saved()
    const head = { ...(master ?? card ?? lists), ...changed }
    const lines = line ? [{ ...details[0], ...line }, ...details.slice(1)] : details
    await server(page, save, flat ? head : { ...lists, details: lines, flag: 2, [card ? 'card' : 'master']: head })
    await answer(page, '确定')
    await expect(dialog(page)).toContainText(said)
    await answer(page, '确定')
    await expectTitle(page, name)

    await askToSettle(page, way, asksAtOnce, asksTwice)
    const writes: string[] = []
    colleague.on('request', (request) => void (request.url().includes(save) && writes.push(save)))
    await (inMenu ? more : tap)(colleague, '保存')
    await atRest(colleague)
    expect(writes).toEqual([])
    await answer(page, '确定')
    if (!quiet) await expectTitle(page, '结算成功')
    await expect.poll(async () => headOf(await saved())).toMatchObject({ BillState: 1, ...booked })
    await colleague.close()
  })

test('after a lost answer screen and customer hear what was booked, and a new start of the app still knows of it', async ({
  page,
}) => {
  test.slow()
  await openShop(page, 'owner', '/saleIndex')
  const settleDraft = async (BillNo: string) => {
    await takeUp(page, BillNo)
    await askToSettle(page)
    const reconnect = await settleUnheard(page, 'XS01006', 'XS01010')
    await reconnect()
  }

  const { master, ...lists } = await server(page, 'XS01010', { ID: 'sale-8' })
  const boundToWeChat = { ClientID: 'client-1' }
  await server(page, 'XS01011', { ...lists, flag: 2, master: { ...master, ...boundToWeChat } })
  await settleDraft(master.BillNo)
  await pick(page, '结算方式', '微信')
  await field(page, '收款金额').click()
  await page.keyboard.type('12')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('结算方式 微信 → 现金')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  await expect(page.getByRole('main')).toContainText(/106.*现金/)
  const notices = async () => JSON.stringify(await (await page.request.get('/sandbox/notices')).json())
  await expect.poll(notices).toContain('本次现收:106元,信用额度')

  await openRoute(page, '/saleIndex')
  await settleDraft((await server(page, 'XS01010', { ID: 'sale-9' })).master.BillNo)
  await openShop(page, 'owner', '/saleIndex')
  await row(page, '客户名称/电话').click()
  await pickCustomer(page, '孙悦')
  await more(page, '保存')
  await expect(dialog(page)).toContainText('已结算')
  await answer(page, '不再保存')
})

test('a settlement that a colleague has corrected and taken anew is not reversed unseen', async ({ page }) => {
  await openShop(page, 'owner', '/salelist')
  const [{ ID, BillNo }] = (await server(page, 'XS01022', { pageSize: 1, pageIndex: 1 })).rows
  await page.getByText(BillNo).click()
  await more(page, '重新结算')
  await expect(dialog(page)).toContainText('确定要重新结算')
  await server(page, 'XS01008', { ID, BillNo })
  const { master, ...lists } = await server(page, 'XS01010', { ID })
  const paidInCash = { SettleName: '现金', CashBankCode: '现金账户', Accounts: [] }
  await server(page, 'XS01011', { ...lists, flag: 2, master: { ...master, ...paidInCash } })
  await server(page, 'XS01006', { ID, BillNo })

  await answer(page, '确定')
  await expect(dialog(page)).toContainText('其他人已修改此单据（结算方式')
  await answer(page, '确定')
  expect((await server(page, 'XS01010', { ID })).master.BillState).toBe(1)
  await more(page, '重新结算')
  await answer(page, '确定')
  await expect.poll(async () => (await server(page, 'XS01010', { ID })).master.BillState).toBe(0)
})
