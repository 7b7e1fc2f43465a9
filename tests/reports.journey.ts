import type { Page } from '@playwright/test'
import { server } from './support/forms'
import { button, cutNetwork, expect, heading, launch, openRoute, openShop, row, tab, test } from './support/journey'

/** NaN while a figure is still blank. */
const amountOf = async (text: Promise<string>) => Number(/￥(-?[\d,.]+)/.exec(await text)?.[1]?.replaceAll(',', ''))
const figure = (page: Page, label: string) =>
  amountOf(page.locator('.ot-figure', { hasText: label }).first().innerText())

test("a sale moves the day's report by its amount", async ({ page }) => {
  await launch(page, '经营报表')
  await expect.poll(() => figure(page, '营业收入')).toBeGreaterThan(0)
  const before = await figure(page, '营业收入')

  const { rows } = (await server(page, 'TY01015', { billType: 10202, pageSize: -1 })) as {
    rows: { ID: string; BillNo: string; ShouldMoney: number }[]
  }
  const { ID, BillNo, ShouldMoney } = rows[0]!
  await server(page, 'XS01006', { ID, BillNo })
  await page.getByRole('heading', { name: '经营报表' }).click()
  await button(page, '确定').click()
  await expect.poll(() => figure(page, '营业收入')).toBeCloseTo(before + ShouldMoney)
})

test('the reports agree with each other, and a total with its parts', async ({ page }) => {
  await launch(page, '经营报表(新)')
  const turnover = await figure(page, '营业收入')

  await openRoute(page, '/turnoverList')
  await row(page, '本期营业总额').click()
  expect(await amountOf(row(page, '本期营业总额').innerText())).toBe(turnover)
  const parts = await Promise.all((await page.locator('.part').all()).map((part) => amountOf(part.innerText())))
  expect(parts.reduce((sum, part) => sum + part)).toBeCloseTo(turnover)
  const services = await amountOf(page.locator('.part', { hasText: '服务业务金额' }).innerText())

  for (const report of ['/serviceReport', '/valueList', '/adviserList']) {
    await openRoute(page, report)
    await expect.poll(() => figure(page, '产值'), { message: report }).toBeCloseTo(services)
  }
})

test('the panel keeps what its picker screens answer, and only 确定 reaches the report', async ({ page }) => {
  await launch(page, '库存报表')
  const shares = page.getByRole('tabpanel').first()
  await expect(shares).toContainText('%')
  const ofAll = await shares.innerText()
  await tab(page, '统计报表').click()
  async function chooseWarehouse() {
    await page.getByRole('heading', { name: '库存报表' }).click()
    await expect(row(page, '仓库')).toContainText('请选择仓库')
    await row(page, '仓库').click()
    await page.getByText('油品仓').click()
    await button(page, '确定').click()
    await expect(row(page, '仓库')).toContainText('油品仓')
  }

  await chooseWarehouse()
  await button(page, '取消').click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(tab(page, '统计报表')).toHaveAttribute('aria-selected', 'true')
  await tab(page, '库存金额分布图').click()
  await chooseWarehouse()
  await button(page, '确定').click()
  await expect(shares).toContainText('%')
  await expect.poll(() => shares.innerText()).not.toBe(ofAll)
  await expect(row(page, '油品仓 · ')).toBeVisible()
})

test("one period's figures never stand under another, also when no answer comes", async ({ page }) => {
  await openShop(page)
  const askAnew = {
    '/serviceReport': heading(page, '服务报表'),
    '/ticheng': page.getByRole('button', { name: ' 至 ' }),
  }
  for (const [route, way] of Object.entries(askAnew)) {
    await openRoute(page, route)
    await expect(page.locator('.ot-figure').first()).toBeVisible()
    const restore = await cutNetwork(page, '/web?')
    await way.click()
    await button(page, '确定').click()
    await expect(button(page, '重新加载')).toBeVisible()
    await expect(page.locator('.ot-figure')).toHaveCount(0)
    await restore()
  }
})

test('a new query leaves the chosen tab, and the row that was open', async ({ page }) => {
  await launch(page, '业务类别统计')
  await tab(page, '统计报表').click()
  await row(page, '保养').click()
  const answered = page.waitForResponse((response) => response.url().includes('BB01011'))
  await heading(page, '业务类别统计').click()
  await button(page, '确定').click()
  await answered
  await expect(row(page, '保养')).toHaveAttribute('aria-expanded', 'true')
})
