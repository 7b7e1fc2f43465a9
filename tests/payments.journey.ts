import type { Page } from '@playwright/test'
import { payByCard } from './support/counter'
import { expectTitle, field, option, pick, search, server } from './support/forms'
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
  row,
  test,
} from './support/journey'
import { answer, atRest, dialog, more, tap } from './support/steps'

async function narrow(page: Page, change: () => Promise<void>) {
  await button(page, '高级').click()
  await change()
  await button(page, '确定').click()
}

async function approve(page: Page, centre: string, account: string, BillNo: string) {
  await launch(page, centre, account)
  await narrow(page, () => field(page, '单据编号').fill('-'))
  await expect(page.getByText(BillNo)).toBeHidden()
  await narrow(page, () => button(page, '重置').click())
  await page.getByText(BillNo).click()
  await button(page, '审核').click()
  await answer(page, '审核')
  await expect(button(page, '反审核')).toBeVisible()
}

test('a purchase on account is paid through two approvals, and is owed again after the reversal', async ({ page }) => {
  test.slow()
  await openShop(page)
  // From ￥20,000 on even the manager needs approval, so the sample is bought twice more, for just under that.
  const ID = 'journey-purchase'
  const sample = await server(page, 'CG02016', { ID: 'purchase-2' })
  const sums = { BillMoneySum: 19_000, ShouldMoney: 19_000 }
  const bought: string[] = []
  for (const id of [`${ID}-1`, `${ID}-2`]) {
    const details = [
      { ...sample.details[0], ID: `${id}-line`, BillID: id, Amount: 1, TaxInPrice: 19_000, TaxInMoney: 19_000 },
    ]
    const key = await server(page, 'CG02017', { master: { ...sample.master, ...sums, ID: id }, details })
    await server(page, 'CG02006', key)
    bought.push(key.BillNo)
  }
  const debt = async () => (await server(page, 'ZJ01012', { ClientID: 'client-22' })).PayAccLeftMoney
  const isFirst = ({ OpBillNo }: { OpBillNo: string }) => OpBillNo === bought[0]
  const before = await debt()

  await launch(page, '付款单')
  await page.getByText('杭州宏发汽配商行').click()
  await expectTitle(page, '付款单')
  await pick(page, '结算方式', '银行转账')
  await button(page, '结算').click()
  await expectToast(page, '请添加要付款的单据明细！')
  await button(page, '添加').click()
  for (const BillNo of bought) await page.getByText(BillNo).click()
  await button(page, '确定').click()

  await page.getByRole('listitem').first().click()
  await field(page, '免付金额').fill('500')
  await dialog(page).getByLabel('付款金额').fill('18600')
  await answer(page, '确定')
  await expectToast(page, '付款金额不能大于应付款')
  await dialog(page).getByLabel('付款金额').fill('18500')
  await answer(page, '确定')
  await button(page, '结算').click()
  await expectToast(page, '该单据需要审核请提交审核')
  await more(page, '提交审核')
  await answer(page, '确定')
  await expect(page.getByText('审核中')).toBeVisible()
  await button(page, '结算').click()
  await expectToast(page, '该单据审核未完成！')
  const { rows } = await server(page, 'TY01015', { billType: 20101, pageSize: 1 })
  const { BillNo } = rows[0]

  await approve(page, '付款单审核', 'accountant', BillNo)
  await expect(button(page, '结算')).toHaveCount(0)
  await approve(page, '付款单审核', 'owner', BillNo)
  await button(page, '结算').click()
  await expect(page.getByText('已审核')).toBeVisible()
  await changeReplies(page, /ZJ01009/, ({ data }) => (data.rows.find(isFirst).RemainMoney = 1))
  await button(page, '结算').click()
  await expect(dialog(page)).toContainText(`单据${bought[0]}的未付金额现为1元，您确定要结算单据吗？`)
  await loseAnswer(page, 'ZJ01004')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect(await debt()).toBeCloseTo(before - 38_000)

  await launch(page, '付款查询')
  await page.getByText(BillNo).click()
  await button(page, '审核记录').click()
  await expect(dialog(page).getByRole('listitem')).toContainText(['陈远 提交审核', '吴芳 审核', '陈远 审核'])
  await dialog(page).getByRole('button', { name: '关闭' }).click()
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expect(page.getByRole('searchbox')).toBeVisible()
  await expect(page.getByText(BillNo)).toHaveCount(0)
  expect(await debt()).toBeCloseTo(before)
})

test('a purchase is paid by its parts', async ({ page }) => {
  await launch(page, '付款单')
  await page.getByText('杭州宏发汽配商行').click()
  await pick(page, '付款方式', '按商品')
  await button(page, '添加').click()
  const { master, details } = await server(page, 'CG02016', { ID: 'purchase-2' })
  await page.getByText(master.BillNo).click()
  await page.getByText(details[0].PartName).click()
  await button(page, '确定').click()
  await page.getByRole('listitem').click()
  await field(page, '支付数量').fill('1')
  await answer(page, '确定')
  await expect(page.getByRole('listitem')).toContainText(`￥${Number(details[0].TaxInPrice).toFixed(2)}`)
})

/** Gives the way to ask what the receipt's customer owes. */
async function beginReceipt(page: Page) {
  await launch(page, '收款单')
  const { master } = await server(page, 'JC06028', { ID: 'client-3' })
  await page.getByRole('searchbox').fill(master.ClientName)
  await page.getByRole('searchbox').press('Enter')
  await page.getByText(master.ClientName).click()
  await expectTitle(page, '收款单')
  await pick(page, '结算方式', '现金')
  return async () => (await server(page, 'ZJ03001', { ClientID: 'client-3' })).RecvAccLeftMoney
}

/** Writes off 100 by itself, and goes on to the settlement. */
async function toReceiptSettlement(page: Page) {
  await more(page, '自动核销')
  await field(page, '核销金额').fill('100')
  await answer(page, '确定')
  await expect(page.getByRole('listitem')).toHaveCount(1)
  await button(page, '结算').click()
}

test('a bill gives way without a question while it has no more than its customer and card', async ({ page }) => {
  for (const [entry, drafts] of [
    ['收款单', '收款查询'],
    ['会员充值', '会员充值草稿单'],
  ] as const) {
    await launch(page, entry)
    await page.getByRole('listitem').getByText('李娜').first().click()
    await more(page, '打开')
    await expectTitle(page, drafts)
  }

  await page.goBack()
  await field(page, '增加储值金额').pressSequentially('50')
  await page.goBack()
  await expect(dialog(page)).toContainText('确定要离开此页吗')
})

test('who pays a deposit reads what others have paid of the order', async ({ page }) => {
  await openShop(page, 'accountant')
  const { BillNo, ClientID, ClientCode, ClientName } = (await server(page, 'CG01001', { ID: 'purchaseOrder-2' })).master
  const order = { id: 'purchaseOrder-2', billNo: BillNo, clientCode: ClientCode, clientName: ClientName }
  const card = new URLSearchParams({ ...order, clientID: ClientID, orderMoney: '500', paramName: 'chat' })
  for (const question of ['您确定要结算单据吗？', `采购订单${BillNo}已付款500元，您确定要结算单据吗？`]) {
    await openRoute(page, `/payBill?${card}`)
    await expect(field(page, '付款金额')).toHaveValue('500')
    await pick(page, '结算方式', '现金')
    await tap(page, '结算')
    await expect(dialog(page).getByText(question, { exact: true })).toBeVisible()
    await answer(page, '确定')
    await expectTitle(page, '结算成功')
  }
})

test('a receipt writes off by itself, and is paid into two accounts', async ({ page }) => {
  const debt = await beginReceipt(page)
  const before = await debt()

  await more(page, '自动核销')
  await field(page, '核销金额').fill('0.3')
  await answer(page, '确定')
  await expect(page.getByRole('listitem')).toHaveText([/收款金额\s*￥0.30/])

  await button(page, '结算').click()
  await expectTitle(page, '收款结算')
  await row(page, '红包').click()
  await field(page, '红包码').fill(' HB2000 ')
  await button(page, '验证').click()
  await field(page, '支付金额').fill('0.3')
  await answer(page, '确定')
  await row(page, '储值卡').click()
  await row(page, '会员卡号').click()
  await search(page, 'VIP8804')
  await page.getByText('VIP8804').click()
  await expect(field(page, '支付金额')).toHaveValue('0.3')
  await field(page, '支付密码').fill('123456')
  await answer(page, '确定')
  await button(page, '结算').click()
  await expectToast(page, '收款金额不能小于0')
  await button(page, '清除').first().click()
  await button(page, '清除').click()
  await field(page, '收款金额').fill('0.1')
  await button(page, '扫码收款').click()
  await expectToast(page, '现收金额和单据金额不等不能结算!')
  await button(page, '新增').click()
  const second = page.getByRole('group', { name: '账户2' })
  await second.getByRole('textbox').fill('0.2')
  await second.getByRole('button', { name: '结算账户' }).click()
  await option(page, '银行转账账户').click()
  await button(page, '结算').click()
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect(await debt()).toBeCloseTo(before - 0.3)

  await button(page, '查看单据').click()
  await expectTitle(page, '收款单详情')
  await expect(button(page, '重新结算')).toHaveCount(0)
  await button(page, '￥0.30').click()
  await expect(dialog(page)).toContainText(/现金账户\s*￥0.10.*银行转账账户\s*￥0.20/)
})

test('a card that is taken off a receipt after all pays none of it', async ({ page }) => {
  await openShop(page)
  const entry = { ID: 'journey-debt', BillType: 0, ClientID: 'client-2', SettleName: '挂账', ShouldMoney: 100 }
  const { BillNo } = await server(page, 'ZJ05002', entry)
  await server(page, 'ZJ05004', { ID: entry.ID, BillNo })
  await launch(page, '收款单')
  await search(page, '李娜')
  await page.getByRole('listitem').getByText('李娜').first().click()
  await pick(page, '结算方式', '现金')
  await button(page, '添加').click()
  await page.getByText(BillNo).click()
  await button(page, '确定').click()
  await tap(page, '保存')
  await expectToast(page, '保存成功')

  // The card has paid elsewhere meanwhile: that is no change of the user's to save.
  await changeReplies(page, /HY02012/, ({ data }) => (data.card.CurrMoney -= 50))
  for (let times = 0; times < 2; times++) {
    await more(page, '打开')
    await expectTitle(page, '收款查询')
    await page.getByRole('listitem').filter({ hasText: '李娜' }).click()
    await expect(page.getByText('VIP8804')).toBeVisible()
  }

  await tap(page, '结算')
  await expectTitle(page, '收款结算')
  await payByCard(page, 30)
  await expect(field(page, '收款金额')).toHaveValue('70')
  await tap(page, '结算')
  await answer(page, '取消')

  await button(page, '返回').click()
  await button(page, '删除会员卡').click()
  await answer(page, '确定')
  await tap(page, '结算')
  await expectTitle(page, '收款结算')
  await expect(field(page, '收款金额')).toHaveValue('100')
})

/** Leaves a receipt of 100 that is paid by scan, but not settled, since the connection is lost. */
async function chargeUnsettled(page: Page) {
  await toReceiptSettlement(page)
  await hostAnswers(page, 'ScanCode', '134567890123456780')
  const reconnect = await cutNetwork(page, 'ZJ03004')
  await button(page, '扫码收款').click()
  const failed = page.waitForEvent('requestfailed')
  await answer(page, '继续结算')
  await failed
  await atRest(page)
  await reconnect()
  await button(page, '返回').click()
}

test('a receipt that was paid by scan is settled as it was paid', async ({ page }) => {
  const debt = await beginReceipt(page)
  const before = await debt()
  await chargeUnsettled(page)
  await button(page, '结算').click()
  await expectTitle(page, '收款结算')
  await button(page, '结算').click()
  await button(page, '查看单据').click()
  await expect(page.getByText('微信账户')).toBeVisible()
  expect(await debt()).toBeCloseTo(before - 100)
})

test('an expense claim passes the step audit and closes its loan, until it is reversed', async ({ page }) => {
  test.slow()
  await launch(page, '费用申报')
  const loanLeft = async () => (await server(page, 'FY02001', { ID: 'loan-1' })).master.RemainMoney
  const lent = await loanLeft()

  await button(page, '申报').click()
  await expectToast(page, '请您添加报销项目...')

  await page.getByText('更多信息').click()
  const account = field(page, '收款账号')
  await account.fill('上一单位的账号')
  const restore = await cutNetwork(page, 'JC06028')
  await row(page, '对应单位').click()
  await search(page, '杭州宏发')
  await page.getByText('杭州宏发汽配商行').click()
  await expect(account).toHaveValue('')
  await restore()

  await button(page, '添加').click()
  await pick(page, '报销项目', '差旅费')
  await field(page, '金额').fill(String(lent + 100))
  await row(page, '分摊起初月').click()
  await page
    .getByRole('button', { name: /^确[定认]$/ })
    .last()
    .click()
  await field(page, '分摊周期\\(月\\)').fill('3')
  await dialog(page).filter({ hasText: '月均摊额' }).getByRole('button', { name: '确定' }).click()
  const linkLoan = async () => {
    await row(page, '原借款单').click()
    await page.getByText(/^JK/).click()
    await expect(field(page, '应补款')).toHaveValue('￥100.00')
  }
  await linkLoan()
  for (const applicant of ['林晓雯', '陈远']) {
    await row(page, '申报人').click()
    await page.getByText(applicant, { exact: true }).click()
  }
  await expect(row(page, '原借款单')).not.toContainText('JK')
  await linkLoan()
  await button(page, '申报').click()
  await answer(page, '确定')
  await expectToast(page, '申报成功')
  await expectTitle(page, '全部应用')

  const { ID, BillNo } = (await server(page, 'TY01015', { billType: 40101, pageSize: 1 })).rows[0]
  const detail = `/feeExamine?id=${ID}&billno=${BillNo}`
  for (const approver of ['accountant', 'owner']) {
    await openShop(page, approver, detail)
    await button(page, '审核').click()
    await answer(page, '审核')
    await answer(page, '确定')
    await expectToast(page, '操作成功')
  }

  await expect(button(page, '全部应用')).toBeVisible()
  await openRoute(page, detail)
  await button(page, '结算').click()
  await expectToast(page, '请选择结算日期')
  await row(page, '结算日期').click()
  await page
    .getByRole('button', { name: /^确[定认]$/ })
    .last()
    .click()
  await pick(page, '结算账户', '现金账户')
  await button(page, '结算').click()
  await expectTitle(page, '费用结算')
  await changeReplies(page, /FY02005/, ({ data }) => (data.rows[0].RemainMoney = 1))
  await button(page, '结算').click()
  await expect(dialog(page)).toContainText('原借款现余1元，确认结算此条费用申报单？')
  await answer(page, '确定')
  await expect(button(page, '全部应用')).toBeVisible()
  expect(await loanLeft()).toBe(0)
  expect((await server(page, 'FY01004', { ID })).details[0].feeDDlist).toHaveLength(3)

  await openRoute(page, '/feeList')
  await page.getByText(BillNo).click()
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expectTitle(page, '费用申报查询')
  await expect(page.getByText(BillNo)).toHaveCount(0)
  expect(await loanLeft()).toBe(lent)

  await button(page, '高级').click()
  await row(page, '申报公司').click()
  await page.getByRole('checkbox', { name: '滨江总店' }).click()
  await page.getByRole('checkbox', { name: '西湖店' }).click()
  await button(page, '确定').click()
  await row(page, '申报部门').click()
  await expectToast(page, '只能选择一个申报公司再选择')
})

test('an expense claim that both approvers have passed is settled by its maker', async ({ page }) => {
  await openShop(page, 'adviser')
  const ID = 'journey-claim'
  const account = { CashBankCode: '现金账户', BillSettleDate: '2030-01-01 10:00:00' }
  const [{ ID: OpBillID, BillNo: OpBillNo, RemainMoney: OriginalMoney }] = (await server(page, 'FY02005', {})).rows
  const loan = { OpBillID, OpBillNo, OriginalMoney }
  const master = { ID, BillType: 40101, PersonID: 'emp-2', PersonName: '林晓雯', ...account, ...loan }
  const details = [{ ID: 'journey-fee', FeeItem: '差旅费', FeeMoney: OriginalMoney + 88 }]
  const { BillNo } = await server(page, 'FY01005', { flag: 1, master, details, Accounts: [], feeDIMGlist: [] })
  await server(page, 'FY01007', { ID })
  for (const [index, approver] of ['accountant', 'owner'].entries()) {
    await openShop(page, approver)
    await server(page, 'FY01011', { ID, step: index + 1, ...account, feeAudit: { AuditResult: '0' } })
  }

  await openShop(page, 'adviser', '/feeApply')
  await more(page, '打开')
  await page.getByText(BillNo).click()
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '费用结算')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectToast(page, '操作成功')
  expect((await server(page, 'FY01004', { ID })).master.BillState).toBe(1)
})

test('the months that an approver gives a claim go with his decision, and his vouchers before it', async ({ page }) => {
  await openShop(page)
  const ID = 'journey-claim'
  const master = { ID, BillType: 40101, PersonID: 'emp-2', PersonName: '林晓雯', BillMoneySum: 30_000 }
  const details = [{ ID: 'journey-fee', FeeItem: '差旅费', FeeMoney: 30_000, StartMonth: '2030-01' }]
  const { BillNo } = await server(page, 'FY01005', { flag: 1, master, details, Accounts: [], feeDIMGlist: [] })
  await server(page, 'TY03054', { Operate: 'tijiaoshenqing', BillID: ID, BillType: 40101 })

  await openShop(page, 'accountant', '/feeApply')
  await more(page, '打开')
  await page.getByText(BillNo).click()
  await page.getByText('差旅费').click()
  await field(page, '分摊周期\\(月\\)').fill('3')
  await answer(page, '确定')
  await button(page, '添加补充费用凭证').first().click()
  await button(page, '确认补充').click()
  await expect(button(page, '确认补充')).toBeHidden()
  await more(page, '审核')
  await answer(page, '审核')
  await expect.poll(() => server(page, 'TY03058', { BillID: ID })).toHaveLength(2)
  expect(await server(page, 'FY01004', { ID })).toMatchObject({
    details: [{ AllocationMonths: 3 }],
    feeDIMGlist: [{}, {}],
  })
})

test('without the right to view it, no typed address opens a payment, a receipt or a service bill', async ({
  page,
}) => {
  const data = [1715, 1755, 1630].map((FunctionCode) => ({ FunctionCode, OperRight: 0 }))
  await page.route(/JC09020/, (route) => route.fulfill({ json: { code: 0, data } }))
  await openShop(page)
  for (const bill of ['payDetail?id=payment-1', 'receDetail?id=receipt-1', 'serviceDetail?ID=work-9&own=1']) {
    await page.goto('/sandbox/blank')
    await page.goto(`/plugins/vezarizid/index.html#/${bill}`)
    await expectToast(page, '您没有权限做此操作')
  }
})

test('an approval page opens for the approvers of its bill and for those who may view it, and for no one else', async ({
  page,
}) => {
  const data = [1017, 1130].map((FunctionCode) => ({ FunctionCode, OperRight: 0 }))
  await page.route(/JC09020/, (route) => route.fulfill({ json: { code: 0, data } }))
  const typed = async (address: string) => {
    await page.goto('/sandbox/blank')
    await page.goto(`/plugins/vezarizid/index.html#/${address}`)
  }
  await openShop(page, 'adviser')
  for (const address of ['inCheckExamine?id=purchase-4', 'CheckList?BillType=10102']) {
    await typed(address)
    await expectToast(page, '您没有权限做此操作')
  }
  await openShop(page, 'owner')
  await typed('inCheckExamine?id=purchase-4')
  await expect(page.locator('.screen-stack')).toContainText('入库仓库')
})
