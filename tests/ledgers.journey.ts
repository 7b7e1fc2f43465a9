import type { Locator, Page } from '@playwright/test'
import { moneyText } from '@shared/ui/figures/money'
import { expectTitle, field, pick, search, server } from './support/forms'
import { button, expect, expectToast, launch, loseAnswer, openRoute, openShop, row, test } from './support/journey'
import { answer, dialog, more } from './support/steps'

const card = (page: Page, text: string) => page.locator('.card').filter({ hasText: text })

/** The figure that stands after a label. */
async function figure(within: Locator, label: string) {
  const pattern = new RegExp(`${label}:?\\s*￥?(-?[\\d,]+\\.\\d\\d)`)
  await expect(within).toContainText(pattern)
  return Number((await within.textContent())!.match(pattern)![1]!.replaceAll(',', ''))
}

test('ledgers, statement and balance agree on a debt, also after a receipt and a reversal', async ({ page }) => {
  const ClientID = 'client-1'
  await openShop(page)
  const { ClientName } = (await server(page, 'JC06028', { ID: ClientID })).master
  const balance = async () => (await server(page, 'ZJ03001', { ClientID })).RecvAccLeftMoney
  const before = await balance()

  async function owe(ID: string, ShouldMoney: number) {
    const key = await server(page, 'ZJ05002', { ID, BillType: 0, ClientID, ShouldMoney })
    await server(page, 'ZJ05004', key)
    return key.BillNo as string
  }
  const [partlyPaid, mistaken] = [await owe('paid', 1000.3), await owe('mistaken', 77)]
  const master = { ID: 'receipt', ClientID, CashBankCode: '现金账户', ThisRecvMoney: 400.1, RecvMoneySum: 400.1 }
  const details = [{ OpBillID: 'paid', RecvMoney: 400.1, CheapMoney: 50 }]
  const receipt = await server(page, 'ZJ03015', { master, details })
  await server(page, 'ZJ03004', receipt)
  const owed = await balance()
  expect(owed).toBeCloseTo(before + 627.2)

  await openRoute(page, '/ocurRecvAccTotal')
  await search(page, ClientName)
  await expect(page.locator('.card')).toHaveCount(1)
  const total = (label: string) => figure(card(page, ClientName), label)
  const [opening, due, met] = [await total('期初余额'), await total('本期应收'), await total('本期实收')]
  expect([await total('期末余额'), await total('应收欠款')]).toEqual([owed, owed])
  expect(opening + due - met).toBeCloseTo(owed)

  await card(page, ClientName).click()
  await expect(page.getByPlaceholder('单据编号')).toBeVisible()
  await page.getByText('按汇总').click()
  const screen = page.locator('body')
  await expect
    .poll(async () => [await figure(screen, '应收金额'), await figure(screen, '实收金额')])
    .toEqual([due, met])
  const open = await figure(screen, '本笔余额')
  await page.getByText('按单据').click()

  await card(page, receipt.BillNo).click()
  await button(page, '重新结算').click()
  await expectToast(page, '只有应收款录入单允许重新结算')
  await page.goBack()
  await card(page, partlyPaid).click()
  expect(await figure(screen, '本笔余额')).toBe(550.2)
  await button(page, '结算历程').click()
  await expect(card(page, receipt.BillNo)).toContainText(/实收金额\s*400.10\s*免付金额\s*50.00/)
  await page.goBack()
  await expectTitle(page, '应收款明细详情')
  await page.goBack()

  await card(page, mistaken).click()
  // Reversed on the bill's own screen, the line's detail closes as well.
  await button(page, '查看原单').click()
  await expectTitle(page, '应收款录入详情')
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expect(card(page, partlyPaid)).toBeVisible()
  await expect(card(page, mistaken)).toHaveCount(0)

  await openRoute(page, '/clientAccountCheck')
  await expectTitle(page, '客户对账单')
  await search(page, ClientName)
  expect(await total('欠款总额')).toBeCloseTo(owed - 77)
  expect(await total('本期欠款')).toBeCloseTo(open - 77)
  await card(page, ClientName).click()
  await expect(card(page, partlyPaid)).toContainText('￥550.20')
  await expect(card(page, receipt.BillNo)).toHaveCount(0)

  await launch(page, '应收款录入')
  await search(page, ClientName)
  await page.getByText(ClientName).click()
  await expect(field(page, '此前欠款总额')).toHaveValue(`￥${moneyText((owed - 77).toFixed(2))}`)

  await openRoute(page, '/occurRecvAccList')
  await card(page, partlyPaid).click()
  await button(page, '结算历程').click()
  await card(page, receipt.BillNo).click()
  await expectTitle(page, '收款单详情')
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expectTitle(page, '结算历程')
  await expect(card(page, receipt.BillNo)).toHaveCount(0)
})

test('a receipt that is reversed on its own screen leaves the journal below, and its balances', async ({ page }) => {
  await openShop(page)
  async function receive(ID: string, ThisRecvMoney: number) {
    const master = {
      ID,
      ClientID: 'client-1',
      CashBankCode: '现金账户',
      ThisRecvMoney,
      RecvMoneySum: ThisRecvMoney,
      FlagPreRecv: 1,
    }
    const key = await server(page, 'ZJ03015', { master, details: [] })
    await server(page, 'ZJ03004', key)
    return key.BillNo as string
  }
  const [mistaken, later] = [await receive('mistaken', 40), await receive('later', 60)]

  await openRoute(page, '/cashBankDaily')
  const balance = await figure(card(page, later), '余额')
  await card(page, mistaken).click()
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expectTitle(page, '日记账查询')
  await expect(card(page, mistaken)).toHaveCount(0)
  expect(await figure(card(page, later), '余额')).toBeCloseTo(balance - 40)
})

test('a debt is reversed from its ledger line', async ({ page }) => {
  await openShop(page)
  const key = await server(page, 'ZJ05002', { ID: 'mistaken', BillType: 0, ClientID: 'client-1', ShouldMoney: 77 })
  await server(page, 'ZJ05004', key)
  await openRoute(page, '/occurRecvAccList')
  await card(page, key.BillNo).click()
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expect(page.getByPlaceholder('单据编号')).toBeVisible()
  await expect(card(page, key.BillNo)).toHaveCount(0)
  expect((await server(page, 'ZJ05001', key)).master.BillState).toBe(0)
})

test('a transfer is booked once in both companies, and an entry is audited and reversed in the journal', async ({
  page,
}) => {
  await launch(page, '现金银行转账')
  const balances = async () => {
    const { rows } = await server(page, 'ZJ07003', { param: [] })
    const of = (company: string, account: string) =>
      rows.find((one: Record<string, string>) => one.EntInnerCode === company && one.CashBankCode === account)
    return [of('001', '银行转账账户').RemainMoney, of('001001', '现金账户').RemainMoney] as [number, number]
  }
  const [bank, branch] = await balances()
  expect(bank).toBeGreaterThan(0)

  await pick(page, '转出账号', '银行转账账户')
  await row(page, '转入公司').click()
  await page.getByText('西湖店').click()
  await page.getByRole('button', { name: /^确定/ }).click()
  await pick(page, '转入账号', '现金账户')
  await button(page, '结算').click()
  await expectToast(page, '收入支出金额均为0，没有意义！')
  await field(page, '转账金额').fill('1234.5')
  await field(page, '摘要').fill('门店备用金')
  await button(page, '结算').click()
  await expect(dialog(page)).toContainText('确定结算该单据')
  await loseAnswer(page, 'ZJ06009')
  await answer(page, '确定')
  await expectToast(page, '结算成功')
  await expectTitle(page, '全部应用')
  expect(await balances()).toEqual([expect.closeTo(bank - 1234.5), expect.closeTo(branch + 1234.5)])

  await button(page, '现金银行账录入').last().click()
  await button(page, '保存').click()
  await expectToast(page, '收入支出金额均为0，没有意义！')
  await more(page, '打开')
  await card(page, '银行转账账户').click()
  await expect(field(page, '摘要')).toHaveValue('存款利息')
  await page.route(/ZJ06004/, (route) => route.fulfill({ json: { code: 1, msg: '本月已结账' } }), { times: 1 })
  await button(page, '结算').click()
  await answer(page, '确定')
  await expectToast(page, '本月已结账')
  await answer(page, '确定')
  await expectToast(page, '结算成功')
  await expectTitle(page, '全部应用')

  await button(page, '现金银行查询').last().click()
  expect(await figure(card(page, '银行转账账户'), '期末余额')).toBeCloseTo(bank - 1234.5 + 128.6)
  await card(page, '银行转账账户').click()
  expect(await figure(card(page, '门店备用金'), '减少')).toBe(1234.5)
  await expect(card(page, '合计')).toHaveCount(0)

  async function command(summary: string, name: string) {
    await card(page, summary).getByRole('button', { name: '更多操作' }).click()
    await page.getByRole('option', { name, exact: true }).click()
  }
  await command('门店备用金', '审核')
  await expect(card(page, '门店备用金')).toContainText('已审核')
  await command('门店备用金', '重新结算')
  await expectToast(page, '只能重新结算现金银行录入单')
  await command('存款利息', '重新结算')
  await expect(card(page, '存款利息')).toHaveCount(0)
  expect((await balances())[0]).toBeCloseTo(bank - 1234.5)
  await expect.poll(() => figure(card(page, '门店备用金'), '余额')).toBeCloseTo(bank - 1234.5)
  await card(page, '门店备用金').click()
  await expectTitle(page, '现金银行转账详情')

  // The accounts below the journal no longer count the entry.
  await page.goBack()
  await page.goBack()
  await expect.poll(() => figure(card(page, '银行转账账户'), '期末余额')).toBeCloseTo(bank - 1234.5)
})
