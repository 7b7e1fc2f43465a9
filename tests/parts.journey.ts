import type { Page } from '@playwright/test'
import { expectTitle, field, option, pick, search, server, where } from './support/forms'
import {
  button,
  expect,
  expectToast,
  heading,
  hostAnswers,
  launch,
  loseAnswer,
  openRoute,
  row,
  test,
} from './support/journey'
import { section } from './support/steps'

async function scan(page: Page, code: string) {
  await hostAnswers(page, 'ScanCode', code)
  await button(page, '更多').click()
  await page.getByText('扫码识别').click()
}

const partsNamed = async (page: Page, name: string) => (await server(page, 'JC08007', where({ PartName: name }))).rows

test('a storekeeper finds a part by a scan, sees its stock and prices, and files a new one', async ({ page }) => {
  await launch(page, '商品管理')
  await expectTitle(page, '商品管理')
  await scan(page, 'no such code')
  await expectToast(page, '条码不存在')

  // The code on the box.
  await scan(page, '6911234500005')
  await expect(heading(page, '全合成机油 5W-30 小瓶')).toBeVisible()
  const { Amount } = await server(page, 'TY01008', { PartID: 'part-5', StorageID: 'HZ01-store-2' })
  await expect(page.locator('.van-cell', { hasText: '油品仓' })).toContainText(`${Amount}瓶`)
  await expect(page.getByText('￥98.00')).toBeVisible()
  await button(page, '基本单位:瓶').click()
  await option(page, '第二单位').click()
  await expect(page.getByText('￥1176.00')).toBeVisible()
  await button(page, '返回').click()

  await button(page, '新增').click()
  await button(page, '提交').click()
  await expectToast(page, '请检查必填项内容')
  await row(page, '商品类别').click()
  await button(page, '选中06:轮胎').click()
  await expect(field(page, '商品编码')).toHaveValue(/^P\d+$/)
  await field(page, '商品名称').fill('雪地胎')
  await field(page, '基本单位').fill('条')
  // A slip is cleared before the price is known.
  for (const price of ['4000', '', '400']) {
    await field(page, '进价一').blur()
    await field(page, '进价一').fill(price)
  }

  const { lost } = await loseAnswer(page, 'JC08045')
  // On some phones the input keeps the focus when a button is tapped.
  await expect(button(page, '提交')).toBeEnabled()
  await button(page, '提交').dispatchEvent('click')
  await lost
  await expect(field(page, '销价一')).toHaveValue('600')
  await button(page, '提交').click()
  await expect(heading(page, '商品管理')).toBeVisible()
  expect(await partsNamed(page, '雪地胎')).toHaveLength(1)
  await search(page, 'xdt')
  await expect(row(page, '雪地胎')).toBeVisible()
})

test('a new part keeps the prices that are typed from the top down', async ({ page }) => {
  await launch(page, '商品管理')
  await button(page, '新增').click()
  await row(page, '商品类别').click()
  await button(page, '选中06:轮胎').click()
  const prices = page.getByRole('textbox', { name: /价一$/ })
  await prices.first().fill('400')
  await prices.last().tap()
  await prices.last().fill('650')
  await prices.last().blur()
  await expect(field(page, '进价一')).toHaveValue('400')
  await expect(field(page, '销价一')).toHaveValue('650')
})

test('a price that the operator may not see is masked, and outlives an edit', async ({ page }) => {
  await launch(page, '商品管理')
  await expectTitle(page, '商品管理')
  await page.evaluate(
    () => (localStorage.priceRight = JSON.stringify({ ...JSON.parse(localStorage.priceRight), inP1: 0 })),
  )
  await search(page, '玻璃水')
  await row(page, '玻璃水').click()
  await expect(page.locator('.ot-figure', { hasText: '进价一' })).toContainText('***')
  await button(page, '编辑').click()
  await expect(field(page, '进价一').first()).toHaveValue('***')
  await field(page, '规格').fill('4L')
  await button(page, '提交').click()
  await expectTitle(page, '商品管理')
  expect(await partsNamed(page, '玻璃水')).toMatchObject([{ Spec: '4L', Unit1InPrice1: 5 }])
})

test('a new service item takes code and commission from its category', async ({ page }) => {
  await launch(page, '项目管理')
  await search(page, '差速器')
  await expect(page.getByText('暂无数据...')).toBeVisible()
  await button(page, '新增').click()
  await row(page, '项目类别').click()
  await button(page, '选中01:保养').click()
  await expect(field(page, '项目编码')).toHaveValue(/^X\d+$/)
  await expect(field(page, '施工提成比例')).toHaveValue('0.1')
  await pick(page, '销售提成方式', '按固定金额提成')
  await expect(field(page, '销售提成金额')).toHaveValue('0')
  await pick(page, '项目类型', '洗车')
  await expect(field(page, '收费方式')).toHaveText('金额')
  await pick(page, '项目类型', '底盘')
  await expect(field(page, '收费方式')).toHaveText('金额')
  await field(page, '项目名称').fill('更换差速器油')
  await button(page, '提交').click()
  // Who did not see it there would enter it again.
  await expectTitle(page, '项目')
  await row(page, '更换差速器油').click()
  await expect(page.getByText('按固定金额提成')).toBeVisible()
})

test('the next bill charges the price that an item on file was raised to', async ({ page }) => {
  await launch(page, '项目管理')
  await search(page, '标准洗车')
  await row(page, '标准洗车').click()
  await button(page, '编辑').click()
  // The company's own amount, which its bills are charged by.
  await field(page, '项目金额').last().tap()
  for (const key of ['Backspace', 'Backspace', '4', '0']) await page.keyboard.press(key)
  await button(page, '提交').click()
  await expectToast(page, '保存成功')
  await openRoute(page, '/washIndex')
  await expect(section(page, '项目明细')).toContainText(/标准洗车\s*￥\s*40\.00/)
})
