import type { Page } from '@playwright/test'
import { pickCustomer, scanGoods, WASHER_FLUID } from './support/counter'
import { expectTitle, field, notices, pick, search, server, where } from './support/forms'
import {
  button,
  changeReplies,
  expect,
  expectToast,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  row,
  test,
} from './support/journey'
import { answer, dialog, more, tap } from './support/steps'

const cardOf = async (page: Page, CardCode: string) =>
  (await server(page, 'HY02001', { flag: 1, ...where({ CardCode }) })).rows[0]

async function settle(page: Page, title: string, way: string) {
  await button(page, '结算').click()
  await expectTitle(page, title)
  await pick(page, '结算方式', way)
}

async function confirm(page: Page) {
  await button(page, '结算').dblclick()
  await answer(page, '确定')
}

test('a card is opened with its own password, recharged once under a lost answer, and pays a sale', async ({
  page,
}) => {
  await launch(page, '开卡单')
  await pickCustomer(page, '刘洋')
  await button(page, '结算').click()
  await expectToast(page, '请检查必填项内容')
  await field(page, '卡类型').click()
  await button(page, '储值金卡').click()
  await expect(field(page, '储值金额')).toHaveValue('3000')
  await field(page, '会员卡号').fill('VIP9001')
  await tap(page, '更多信息')
  await field(page, '支付密码').fill('731942')
  await field(page, '联 系 人').fill('刘洋')
  await more(page, '保存')
  await expectToast(page, '保存成功')
  await settle(page, '开卡结算', '现金')
  await page.route(/HY03023/, (route) => route.fulfill({ json: { code: 1, msg: '卡号已被使用' } }), { times: 1 })
  await confirm(page)
  await expectToast(page, '卡号已被使用')
  // A refused settlement leaves its question open.
  await answer(page, '确定')
  await button(page, '返回首页').click()
  expect(await cardOf(page, 'VIP9001')).toMatchObject({ CurrMoney: 3000, CurrIntegral: 300, PartAgio: 0.95 })

  await button(page, '会员充值').last().click()
  await expectTitle(page, '会员卡选择')
  await search(page, 'VIP9001')
  await page.getByText('VIP9001').click()
  await expect(field(page, '会员卡号')).toHaveValue('VIP9001')
  await field(page, '增加储值金额').fill('500')
  await settle(page, '会员充值结算', '现金')
  await field(page, '充值应收').fill('480')
  await loseAnswer(page, 'HY03029')
  await button(page, '结算').click()
  await expect(dialog(page)).toContainText('确定结算该单据')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect((await cardOf(page, 'VIP9001')).CurrMoney).toBe(3500)
  await button(page, '返回首页').click()

  await button(page, '销售单').last().click()
  await pickCustomer(page, '刘洋')
  await expect(page.getByText('VIP9001')).toBeVisible()
  await scanGoods(page)
  await settle(page, '销售结算', '现金')
  await row(page, '储值卡').click()
  await field(page, '支付密码').fill('731942')
  await answer(page, '确定')
  await expect(field(page, '收款金额')).toHaveValue('0')
  await confirm(page)
  await expectTitle(page, '结算成功')

  const { ID, CurrMoney } = await cardOf(page, 'VIP9001')
  const { rows } = await server(page, 'HY02008', { Param: where({ 'A.CardID': ID }).param })
  const [sale] = (await server(page, 'XS01022', where({ SCardID: ID }))).rows
  expect(CurrMoney).toBeCloseTo(3500 - sale.ShouldMoney)
  expect(rows.map(({ OpBillType }: { OpBillType: number }) => OpBillType)).toEqual([31001, 31002, 10202])
  expect(await page.evaluate(() => JSON.stringify([location.href, localStorage, sessionStorage]))).not.toContain(
    '731942',
  )
})

test('a card costs what its type does until something in it has changed', async ({ page }) => {
  await changeReplies(page, /HY01005/, ({ data }) => (data.cardtype.StandardSalePrice = 1500))
  await launch(page, '开卡单')
  await pickCustomer(page, '刘洋')
  await field(page, '卡类型').click()
  await button(page, '保养套餐卡').click()
  const total = page.locator('.ot-action-bar').first()
  await expect(total).toContainText('1500.00')

  // A look at the stored value and at a line.
  await field(page, '储值金额').click()
  await field(page, '会员卡号').click()
  await page.getByRole('listitem').first().getByText('可用次数').click()
  await answer(page, '确定')
  await expect(dialog(page)).toBeHidden()
  await expect(total).toContainText('1500.00')
  await field(page, '储值金额').fill('400')
  await field(page, '会员卡号').click()
  await expect(total).toContainText('1780.00')
})

test('a tap on 更多 arrives, though leaving the amount that was typed widens the total beside it', async ({ page }) => {
  await launch(page, '开卡单')
  await pickCustomer(page, '刘洋')
  await field(page, '储值金额').fill('12345.67')
  const { x, y, width, height } = (await button(page, '更多').boundingBox())!
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  await expect(dialog(page)).toContainText('保存')
})

test('a customer who has bound WeChat hears of the new card, and of its recharge', async ({ page }) => {
  const templates = async () => ((await notices(page)) as { tid?: number }[]).flatMap(({ tid }) => tid ?? [])
  await launch(page, '开卡单')
  await pickCustomer(page, '张伟')
  await field(page, '卡类型').click()
  await button(page, '储值金卡').click()
  await expect(field(page, '储值金额')).toHaveValue('3000')
  await field(page, '会员卡号').fill('VIP9007')
  await settle(page, '开卡结算', '现金')
  await confirm(page)
  await button(page, '返回首页').click()
  await expect.poll(templates).toEqual([6])

  await button(page, '会员充值').last().click()
  await search(page, 'VIP9007')
  await page.getByText('VIP9007').click()
  await expect(field(page, '会员卡号')).toHaveValue('VIP9007')
  await field(page, '增加储值金额').fill('500')
  await settle(page, '会员充值结算', '现金')
  await confirm(page)
  await expect.poll(templates).toEqual([7, 6])
})

/** Up to the settlement of the card. */
async function openCardFromSale(page: Page) {
  await launch(page, '销售单')
  await pickCustomer(page, '刘洋')
  await scanGoods(page)
  await page.getByText('去开卡').click()
  await expect(page.getByRole('heading', { name: '刘洋' })).toBeVisible()
  await field(page, '卡类型').click()
  await button(page, '洗车次卡').click()
  await expect(field(page, '标准售价')).toHaveValue('￥280.00')
  await field(page, '联 系 人').fill('刘洋')
  await settle(page, '开卡结算', '现金')
}

test('a card that a sale asked for leads back to that sale', async ({ page }) => {
  await openCardFromSale(page)
  await confirm(page)
  await expectTitle(page, '销售单')
  await expect(page.getByText('1张')).toBeVisible()
  await expect(page.getByText(WASHER_FLUID.code)).toBeVisible()
})

test('a card is activated and disabled, and its password is changed but never shown', async ({ page }) => {
  await openShop(page, 'owner', '/cardList')
  await page.getByText('VIP8806').click()
  await button(page, '禁用').click()
  await answer(page, '确定')
  await expect(button(page, '解禁')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('VIP8806')).toHaveCount(0)

  await openRoute(page, '/cardDetail?id=card-8')
  await button(page, '激活').click()
  await answer(page, '确定')
  await button(page, '禁用').click()
  await answer(page, '确定')
  await expect(button(page, '解禁')).toBeVisible()
  await button(page, '变更历史').click()
  await expect(page.getByRole('listitem')).toHaveText([/禁用会员卡/, /激活会员卡/])

  await openRoute(page, '/cardDetail?id=card-4')
  await button(page, '查看密码').click()
  await expectToast(page, '卡密码：******')
  await button(page, '修改密码').click()
  for (const label of ['原密码', '新密码', '确认密码']) await field(page, label).fill('654321')
  await button(page, '提交').click()
  await expectToast(page, '原密码不正确')
  await field(page, '原密码').fill('123456')
  await button(page, '提交').click()
  await expectTitle(page, '会员卡中心')
  await server(page, 'HY02031', { CardID: 'card-4', password: '654321' })
})
