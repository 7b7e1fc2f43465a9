import type { Page } from '@playwright/test'
import { expectTitle, field, option, pick, search, server, where } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  holdBack,
  hostAnswers,
  hostCalls,
  loseAnswer,
  openRoute,
  openShop,
  row,
  test,
} from './support/journey'
import { answer, atRest, dialog, more } from './support/steps'

const PAY_CODE = { pays: '134567890123456780', hesitates: '134567890123456782', isBroke: '134567890123456789' }
const ID = 'journey-sale'

/** Opens the settlement of a sale to a customer with coupons and an advance. */
async function openSettlement(page: Page, Amount = 1, TaxInPrice = 200.5, more = {}) {
  await openShop(page)
  const { master, details } = await server(page, 'XS01010', { ID: 'sale-8' })
  const price = { Amount, TaxInPrice, TaxInMoney: Amount * TaxInPrice }
  const line = { ...details[0], ID: 'journey-line', BillID: ID, ...price }
  const head = { ...master, ID, BillNo: '', ClientID: 'client-1', SettleName: '微信', CashBankCode: '', ...more }
  const { BillNo } = await server(page, 'XS01011', { flag: 1, master: head, details: [line] })
  await openRoute(page, `/saleIndex?id=${ID}&billno=${BillNo}`)
  await expect(page.getByText(line.PartName).first()).toBeVisible()
  await settleInEditor(page)
}

async function settleInEditor(page: Page) {
  await button(page, '结算').click()
  await expectTitle(page, '销售结算')
}

const saved = (page: Page) => server(page, 'XS01010', { ID })
const charges = async (page: Page) =>
  (await server(page, 'ZJ20003', { pageSize: -1, ...where({ BillID: ID }) })).rows.map(
    ({ PayMoney }: { PayMoney: number }) => PayMoney,
  )

async function choose(page: Page, from: ReturnType<typeof row>, text: string) {
  await from.click()
  await option(page, text).click()
}

async function payByCard(page: Page, password = '123456') {
  await row(page, '储值卡').click()
  await row(page, '会员卡号').click()
  await search(page, 'VIP8804')
  await row(page, '保养套餐卡').click()
  await field(page, '支付金额').fill('50')
  await field(page, '支付密码').fill(password)
  await answer(page, '确定')
}

/** Begins a scan payment, and goes on while the customer still hesitates. */
async function leaveWaiting(page: Page) {
  await hostAnswers(page, 'ScanCode', PAY_CODE.hesitates)
  await button(page, '扫码收款').click()
  await expect(dialog(page)).toContainText('等待用户支付')
  await answer(page, '关闭')
}

test('a sale is paid by card, coupon, advance and two accounts', async ({ page }) => {
  const couponsArrive = await holdBack(page, 'WGV03012')
  await openSettlement(page)
  const cardMoney = async () => (await server(page, 'HY02012', { ID: 'card-4' })).card.CurrMoney
  const before = await cardMoney()

  const discount = field(page, '优惠金额')
  await discount.fill('50')
  await expect(field(page, '收款金额')).toHaveValue('200.5')
  await discount.blur()
  await expectToast(page, '优惠金额不能大于40.1')
  await expect(discount).toHaveValue('40.1')
  await button(page, '抹零').click()
  await expect(field(page, '收款金额')).toHaveValue('200')

  await payByCard(page, '000000')
  await expectToast(page, '支付密码有误')
  await expect(page.getByText('支付密码不能为空')).toBeHidden()
  await field(page, '支付密码').fill('123456')
  await answer(page, '确定')

  await row(page, '优惠券').click()
  await expectTitle(page, '优惠券')
  await couponsArrive()
  await expect(page.getByRole('radio', { name: '满300元可用' })).toBeDisabled()
  await page.getByRole('radio', { name: '无门槛' }).click()
  await button(page, '确定').click()
  await row(page, '储值卡').click()
  await expect(field(page, '支付金额')).toHaveValue('200')
  await answer(page, '取消')
  await row(page, '预收款').click()
  await page.getByText('单据编号').first().click()
  await field(page, '冲减金额').first().fill('40')
  await button(page, '确定').click()
  await row(page, '预收款').click()
  await expect(field(page, '冲减金额').first()).toHaveValue('40')
  await button(page, '确定').click()
  await expect(field(page, '收款金额')).toHaveValue('100')

  await button(page, '新增').click()
  const second = page.getByRole('group', { name: '账户2' })
  await second.getByRole('textbox').fill('25')
  await choose(page, second.getByRole('button', { name: '结算账户' }), '微信账户')
  await button(page, '结算').click()
  await expectToast(page, '收款总金额不能大于应收金额!')
  await field(page, '收款金额').first().fill('70')
  await button(page, '结算').click()
  await expectToast(page, '结算账户不能重复')
  await choose(page, second.getByRole('button', { name: '结算账户' }), '现金账户')
  await button(page, '结算').click()
  await expect(dialog(page)).toContainText('本次欠款5元,确定结算该单据？')
  await answer(page, '确定')

  await expectTitle(page, '结算成功')
  const { master, Accounts } = await saved(page)
  expect(master).toMatchObject({ BillState: 1, ShouldMoney: 200, ThisRecvMoney: 95, CashBankCode: '多账户结算' })
  expect(Accounts).toMatchObject([
    { CashBankCode: '微信账户', TaxInMoney: 70 },
    { CashBankCode: '现金账户', TaxInMoney: 25 },
  ])
  expect(await cardMoney()).toBe(before - 50)

  await button(page, '打印单据').click()
  await option(page, '80mm 小票').click()
  await expectToast(page, '已成功发送打印指令')

  // The phone's own key does not lead into the editor of the settled bill.
  await page.evaluate(() => history.back())
  await expect(button(page, '全部应用')).toBeVisible()
})

test('points pay a share of a sale until they are taken off again', async ({ page }) => {
  await openSettlement(page, 1, 200, { MCardID: 'card-2', MCardCode: 'VIP8802' })
  await row(page, '卡积分').click()
  await field(page, '支付金额').fill('3')
  await answer(page, '确定')
  await expect(field(page, '收款金额')).toHaveValue('197')
  await button(page, '清除').click()
  await expect(field(page, '收款金额')).toHaveValue('200')
})

test('a sale that goes on account after all brings nothing into the two accounts of before', async ({ page }) => {
  await openSettlement(page)
  const received = field(page, '收款金额')
  await received.fill('100')
  await button(page, '新增').click()
  await received.last().fill('100.5')
  await choose(page, page.getByRole('group', { name: '账户2' }).getByRole('button', { name: '结算账户' }), '现金账户')
  await pick(page, '结算方式', '挂账')
  await button(page, '结算').click()
  await expect(dialog(page)).toContainText('本次欠款200.5元')

  // Then the customer pays a part of it after all: that part is not what goes on account.
  await answer(page, '取消')
  await received.fill('100')
  await pick(page, '结算账户', '现金账户')
  await button(page, '结算').click()
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect((await saved(page)).master).toMatchObject({ ThisRecvMoney: 100, CashBankCode: '现金账户' })
})

test('a scan payment whose answers are lost is charged once, and settled as it was saved', async ({ page }) => {
  await openSettlement(page)
  await hostAnswers(page, 'ScanCode', PAY_CODE.pays)
  const { lost } = await loseAnswer(page, 'ZJ20001')
  const reconnect = await cutNetwork(page, 'ZJ20002')
  await button(page, '扫码收款').click()
  await lost
  await atRest(page)

  const unanswered = page.waitForEvent('requestfailed')
  await button(page, '扫码收款').click()
  await unanswered
  await atRest(page)

  await reconnect()
  await field(page, '优惠金额').fill('20')
  await loseAnswer(page, 'XS01006')
  await button(page, '扫码收款').click()
  await expectTitle(page, '结算成功')
  expect(await hostCalls(page, 'ScanCode')).toHaveLength(1)
  expect(await charges(page)).toEqual([200.5])
  expect((await saved(page)).master).toMatchObject({ BillState: 1, ThisRecvMoney: 200.5, BillCheapMoney: 0 })
})

test('a sale that was paid by scan and that a colleague has settled since is called settled, without a question', async ({
  page,
}) => {
  await openSettlement(page)
  await leaveWaiting(page)
  await server(page, 'XS01006', { ID, BillNo: (await saved(page)).master.BillNo })
  await button(page, '结算').click()
  await answer(page, '查询支付结果')
  await expectToast(page, '单据已结算')
})

test('a sale that was paid by scan and reversed is corrected and paid anew', async ({ page }) => {
  await openSettlement(page, 4, 77.5)
  await hostAnswers(page, 'ScanCode', PAY_CODE.pays)
  await button(page, '扫码收款').click()
  await expectTitle(page, '结算成功')
  const { BillNo } = (await saved(page)).master
  await server(page, 'XS01008', { ID, BillNo })

  await openRoute(page, '/saleIndex')
  await more(page, '打开')
  await page.getByText(BillNo).click()
  await page.getByText('￥77.50 * 4').click()
  await page.getByRole('spinbutton').fill('1')
  await answer(page, '确定')
  await more(page, '保存')
  await expectToast(page, '操作成功')

  await settleInEditor(page)
  await pick(page, '结算方式', '现金')
  await button(page, '结算').click()
  // Some servers have dropped the payment by now.
  if ((await charges(page)).length) {
    await expect(dialog(page)).toContainText('此单据反结算过')
    await answer(page, '已退还')
  }
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect((await saved(page)).master).toMatchObject({ BillState: 1, ThisRecvMoney: 77.5, CashBankCode: '现金账户' })
})

test('a new scan follows a refusal and a charge that never arrived; a waiting one is looked up', async ({ page }) => {
  await openSettlement(page)
  await page.route(/XS01006/, (route) => route.fulfill({ json: { code: 1, msg: '已月结' } }), { times: 1 })
  await button(page, '结算').click()
  await answer(page, '继续结算')
  await expectToast(page, '已月结')

  await hostAnswers(page, 'ScanCode', PAY_CODE.isBroke)
  await button(page, '结算').click()
  await answer(page, '扫码收款')
  await expect(dialog(page)).toContainText('余额不足')
  await answer(page, '关闭')

  const reconnect = await cutNetwork(page, 'ZJ20001')
  const failed = page.waitForEvent('requestfailed')
  await button(page, '扫码收款').click()
  await failed
  await answer(page, '关闭')
  await reconnect()

  await hostAnswers(page, 'ScanCode', PAY_CODE.hesitates)
  await button(page, '扫码收款').click()
  await expect(dialog(page)).toContainText('等待用户支付')
  await answer(page, '关闭')
  await button(page, '结算').click()
  await expect(dialog(page)).toContainText('等待用户支付')
  expect((await saved(page)).master.BillState).toBe(0)

  await answer(page, '查询支付结果')
  await expectTitle(page, '结算成功')
  expect(await charges(page)).toEqual([200.5, 200.5])
  expect(await hostCalls(page, 'ScanCode')).toHaveLength(3)
})
