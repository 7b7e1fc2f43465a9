import type { Page } from '@playwright/test'
import { button, cutNetwork, expect, expectToast, openRoute, openShop, test } from './support/journey'
import { openTrade } from './support/trade'

/** From now on the replies to such requests hold null in these fields. */
const nullIn = (page: Page, request: RegExp, ...fields: string[]) =>
  page.route(request, async (route) => {
    const text = await (await route.fetch()).text()
    await route.fulfill({ json: JSON.parse(text, (key, value) => (fields.includes(key) ? null : value)) })
  })

test('a list tells a refusal from a lost connection, and both from having no rows', async ({ page }) => {
  await openShop(page)
  await page.route(/JC16003/, (route) => route.fulfill({ json: { code: 1, msg: '系统正在结账' } }), { times: 1 })
  await openRoute(page, '/carList')
  await expectToast(page, '系统正在结账')
  const restore = await cutNetwork(page, 'JC16003')
  await button(page, '重新加载').click()
  await expectToast(page, '请检查网络')
  await restore()
  await page.getByRole('searchbox').fill('查无此车')
  await button(page, '搜索').click()
  await expect(page.locator('.ot-empty')).toHaveText('暂无数据...')
})

test('a bill that is gone is no blank page, whatever the server answers', async ({ page }) => {
  await openShop(page)
  for (const data of [null, { master: null, details: null }]) {
    await page.route(/FY01010/, (route) => route.fulfill({ json: { code: 0, data } }))
    await openRoute(page, '/feeExamine?id=gone')
    await expect(page.getByText('加载失败')).toBeVisible()
    await page.goBack()
  }
})

test("the shop app's pickers bear null fields", async ({ page }) => {
  await openShop(page)
  await nullIn(page, /action=/, 'StorageCode', 'text')
  for (const path of ['/storagePicker', '/areaPicker']) {
    await openRoute(page, path)
    await expect(page.locator('.ot-pick-row').first()).toBeVisible()
    await expect(page.getByText('null')).toHaveCount(0)
  }
})

test('the sign-in history bears null fields', async ({ page }) => {
  await openTrade(page)
  await nullIn(page, /lookHistory/, 'clockDate', 'count')
  await openRoute(page, '/signHistory')
  await expect(page.getByText('今日签到0次').first()).toBeVisible()
})
