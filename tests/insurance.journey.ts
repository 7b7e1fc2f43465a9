import type { Page } from '@playwright/test'
import { expectTitle, field, option, search, server } from './support/forms'
import {
  anotherPhone,
  button,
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
import { answer } from './support/steps'

const panel = (page: Page, title: string) =>
  page.locator('section').filter({ has: page.getByRole('heading', { name: title, exact: true }) })
const owedToInsurer = async (page: Page) =>
  ((await server(page, 'ZJ01012', { ClientID: 'client-25' })) as { PayAccLeftMoney: number }).PayAccLeftMoney

test('an insurance bill goes from the car to its reversal, and what the insurer is owed follows', async ({ page }) => {
  await launch(page, '保险项目处理单')
  await search(page, '浙A4B390')
  await page.getByText('浙A4B390').click()
  await expectTitle(page, '保险项目处理单')
  const before = await owedToInsurer(page)

  await row(page, '更多信息').first().click()
  await row(page, '业务员').click()
  await page.getByText('王建国').click()
  await button(page, '编辑').click()
  await button(page, '提交').click()
  await expectTitle(page, '保险项目处理单')
  await expect(row(page, '业务员')).toContainText('王建国')

  await row(page, '商业险公司').click()
  await page.getByText('安澜财产保险').click()
  await button(page, '保存').click()
  await expectToast(page, '已选择商业险公司后，相关信息必须填写完整')
  await expect(panel(page, '商业险').getByRole('alert')).toBeInViewport()
  for (const date of ['开始时间', '截止时间']) {
    await panel(page, '商业险').getByRole('button', { name: date }).click()
    await answer(page, '确定')
    await expect(page.getByRole('dialog')).toBeHidden()
  }
  await field(page, '商业险单号').fill('SY0001')
  await button(page, '保存').click()
  await expectToast(page, '已选择商业险公司后，必须添加商业险项目')

  await button(page, '添加').click()
  await page.getByRole('checkbox', { name: '机动车损失险' }).click()
  await button(page, '确定').click()
  await page.getByRole('heading', { name: '机动车损失险' }).click()
  await field(page, '保费').fill('2000')
  const rate = page.getByRole('dialog').getByLabel('返点比例')
  await rate.fill('15')
  await answer(page, '确定')
  await expectToast(page, '返点比例不能大于1')
  await rate.fill('0.15')
  await answer(page, '确定')
  await expect(page.getByText('返点金额:￥300.00')).toBeVisible()

  await button(page, '结算').click()
  await expectTitle(page, '结算')
  await page.getByRole('checkbox', { name: '返点冲减应付款' }).click()
  const commercial = panel(page, '商业险付费信息')
  await expect(commercial.getByLabel('实付金额')).toHaveValue('1700')
  await button(page, '结算').click()
  await expectToast(page, '客户收费 结算方式不能为空')
  for (const [party, way] of [
    [panel(page, '客户收费信息'), '现金'],
    [commercial, '挂账'],
  ] as const) {
    await party.getByRole('button', { name: '结算方式' }).click()
    await option(page, way).click()
    await expect(page.getByRole('dialog')).toBeHidden()
  }
  await field(page, '实收金额').click()
  for (const key of ['Control+A', 'Backspace', ...'1500.5']) await page.keyboard.press(key)
  // The discount is only looked at.
  await field(page, '优惠金额').click()
  await loseAnswer(page, 'BX01013')
  const saving = page.waitForRequest(/BX01009/)
  await button(page, '结算').click()
  await answer(page, '确定')
  expect(Number((await saving).postDataJSON().data.master.ThisRecvMoney)).toBe(1500.5)
  await expect(page).toHaveURL(/paySuccess/)
  expect(await owedToInsurer(page)).toBe(before + 1700)

  await openRoute(page, '/insuranceBillList')
  await page.getByRole('heading', { name: '浙A4B390' }).click()
  await expect(panel(page, '商业险')).toContainText('商业险金额￥2000.00')
  await button(page, '重新结算').click()
  await answer(page, '确定')
  await expect(page).toHaveURL(/insuranceBillList/)
  await expect(page.getByRole('heading', { name: '浙A4B390' })).toBeHidden()
  expect(await owedToInsurer(page)).toBe(before)

  // A reload loses the bill. The settlement then steps back, and that is no fault.
  await openRoute(page, '/insuranceSettle')
  await expect(page).toHaveURL(/insuranceBillList/)
})

test('a warranty is sold, and a failed payment can be made again but never twice', async ({
  page,
  browser,
  baseURL,
}) => {
  await launch(page, '保险质保')
  await button(page, '新增').click()
  for (const name of ['发动机质保 · 半年', '发动机质保 · 一年']) await page.getByRole('checkbox', { name }).click()
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1)
  await button(page, '下一步').click()
  for (const label of [
    '车牌号',
    '客户名称',
    '联系电话',
    '车辆型号',
    '本次保养里程',
    '油品品牌',
    '油品类型',
    '本次换油量',
    'API质量等级',
    'SAE粘度等级',
  ])
    await field(page, label).fill('1')
  await button(page, '去支付').click()
  await expectToast(page, '请补全身份证信息')

  for (const [title, label] of [
    ['身份证信息', '身份证号'],
    ['车架号信息', '车架号'],
    ['行驶里程信息', '行驶里程'],
  ] as const) {
    await row(page, title).click()
    await expectTitle(page, title)
    await field(page, label).fill('330100')
    for (const photo of await page.getByRole('button', { name: '清晰照片' }).all()) {
      await photo.click()
      await expect(photo.getByRole('presentation')).toBeVisible()
    }
    await button(page, '完成').click()
  }

  await hostAnswers(page, 'Pay', '-1')
  await button(page, '去支付').click()
  await page.getByRole('checkbox', { name: '微信支付' }).click()
  await button(page, '支付').click()
  await expect(page.getByText('支付失败')).toBeVisible()
  await button(page, '点击查看订单').click()
  await button(page, '下一步').click()
  await button(page, '去支付').click()
  const colleague = await anotherPhone(browser, baseURL)
  await openShop(colleague, 'adviser', '/insurancePay?billNo=ZB00000001')
  await colleague.getByRole('checkbox', { name: '微信支付' }).click()
  await page.getByRole('checkbox', { name: '支付宝支付' }).click()
  await button(page, '支付').click()
  await expect(page.getByText('支付成功')).toBeVisible()
  await button(colleague, '支付').click()
  await expect(colleague).toHaveURL(/insuranceDetail/)
  await colleague.close()

  for (const screen of ['insurance', 'insurancePay']) {
    await openRoute(page, `/${screen}?billNo=ZB00000001`)
    await expect(page).toHaveURL(/insuranceDetail/)
  }
  await expect(page.getByText('发动机质保 · 一年 x1')).toBeVisible()
})
