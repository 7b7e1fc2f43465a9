import type { Page } from '@playwright/test'
import { field } from './support/forms'
import { button, cutNetwork, expect, expectToast, heading, openRoute, openShop, row, test } from './support/journey'

async function chooseFromMenu(page: Page, entry: string) {
  await button(page, '更多').click()
  await button(page, entry).click()
}

test('a field that the user switches off stays off, also without a connection', async ({ page }) => {
  await openShop(page, 'owner', '/cardAdd')
  const brand = page.getByRole('textbox', { name: '品牌' })
  await expect(brand).toBeVisible()

  await chooseFromMenu(page, '页面设置')
  await expect(page.getByRole('switch', { name: '车牌号' })).toBeDisabled()
  await page.getByRole('switch', { name: '品牌' }).click()
  await button(page, '返回').click()
  await expect(brand).toBeVisible()

  await chooseFromMenu(page, '页面设置')
  await page.getByRole('switch', { name: '品牌' }).click()
  await cutNetwork(page, 'YY05009')
  await button(page, '保存配置').click()
  await expect(page.getByRole('textbox', { name: '排量' })).toBeVisible()
  await expect(brand).toBeHidden()
})

test('a form tells a screen reader what is wrong, leads it into a popup and back, and counts emoji as one', async ({
  page,
}) => {
  await openShop(page, 'owner', '/cardAdd')
  const plate = page.getByRole('textbox', { name: '车牌号' })
  await plate.fill('浙')
  await plate.blur()
  await expect(plate).toHaveAccessibleDescription('车牌号不能少于3个字符')
  await plate.fill('浙A1')
  await expect(plate).toHaveAccessibleDescription('')

  await button(page, '机油等级').click()
  await expect(page.getByRole('dialog')).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(button(page, '机油等级')).toBeFocused()

  const remark = page.getByRole('textbox', { name: '备注' })
  await remark.fill('😀'.repeat(499))
  await page.keyboard.insertText('👍👍')
  await expect(page.getByText('500/500')).toBeVisible()
})

test("the wash machine is stopped from any screen's menu", async ({ page }) => {
  await openShop(page, 'branch', '/cardAdd')
  await page.waitForFunction(() => localStorage.openwash === '1')
  await chooseFromMenu(page, '洗车机')
  await expect(page.getByText('浙A6K218正在洗车,要停止吗？')).toBeVisible()
  await button(page, '确定').click()
  await expectToast(page, '洗车机停止成功!')

  await button(page, '更多').click()
  await expect(button(page, '页面设置')).toBeVisible()
  await expect(button(page, '洗车机')).toBeHidden()
})

test('the editor shows formatted text and runs none of it', async ({ page }) => {
  const content = '<b>刹车片</b><img src="x" onerror="window.ran = true">'
  await openShop(page, 'owner', `/complexEditor?content=${encodeURIComponent(content)}`)
  const area = page.getByRole('textbox', { name: '编辑' })
  await expect(area.locator('.needsclick b')).toHaveText('刹车片')
  expect(await area.innerHTML()).not.toContain('onerror')
})

test('a screen reader is led to a new screen and back, hears toasts, and finds only the top popup', async ({
  page,
}) => {
  await openShop(page)
  await button(page, '全部应用').click()
  await expect(heading(page, '全部应用')).toBeFocused()
  await page.goBack()
  await expect(button(page, '全部应用')).toBeFocused()

  await openRoute(page, '/addCar')
  await button(page, '提交').click()
  await expect(page.locator('.van-toast')).toHaveRole('alert')
  await row(page, '购车日期').click()
  await expect(page.getByRole('heading')).toHaveText(['选择日期'])
  const years = page.getByRole('radiogroup', { name: '年' })
  const lastYear = `${new Date().getFullYear() - 1}年`
  await years.getByRole('radio', { name: lastYear }).click()
  await expect(years.getByRole('radio', { checked: true })).toHaveAccessibleName(lastYear)
  await button(page, '确定').click()
  await expect(row(page, '购车日期')).toBeFocused()

  await openRoute(page, '/xunDian')
  await field(page, '主要事宜').fill('续保')
  await button(page, '返回').click()
  await expect(page.getByRole('dialog', { name: /离开/ })).toBeFocused()
  await expect(page.getByRole('button')).toHaveCount(2)
  await button(page, '取消').click()
  await expect(button(page, '返回')).toBeFocused()
})

test('a chosen theme colours the app, also after the next start', async ({ page }) => {
  const accent = () => page.evaluate(() => getComputedStyle(document.body).getPropertyValue('--ot-accent').trim())
  await openShop(page, 'owner', '/index/mine')
  await page.getByText('主题颜色').click()
  await button(page, '少女粉').click()
  await expect.poll(accent).toBe('#c52b6d')
  await page.reload()
  await expect.poll(accent).toBe('#c52b6d')
})
