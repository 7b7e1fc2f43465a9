import type { Page } from '@playwright/test'
import { button, expect, expectToast, hostAnswers, openRoute, openShop, test } from './support/journey'

const keyboard = (page: Page) => page.getByRole('dialog', { name: /键盘$/ })
const plate = (page: Page) => page.getByRole('button', { name: /^\W*车牌号/ }).and(page.locator('[aria-haspopup]'))
const vin = (page: Page) => page.getByRole('button', { name: /^\W*VIN/ }).and(page.locator('[aria-haspopup]'))

async function press(page: Page, keys: Iterable<string>) {
  for (const name of keys) await keyboard(page).getByRole('button', { name, exact: true }).tap()
}

async function paste(page: Page, text: string) {
  await press(page, ['粘贴'])
  await page.getByPlaceholder('点击，长按粘贴').fill(text)
  await page.getByRole('dialog', { name: '粘贴' }).getByRole('button', { name: '确定' }).tap()
  await expect(page.getByPlaceholder('点击，长按粘贴')).toBeHidden()
}

test.beforeEach(({ page }) => openShop(page, 'owner', '/addCar'))

test('a plate is typed on its own keys, whatever its kind', async ({ page }) => {
  await plate(page).tap()
  // The editor starts with the shop's own region.
  await press(page, ['删除', '删除', ...'苏E0231学'])
  await expect(plate(page)).toHaveText('苏E0231学')
  await expect(keyboard(page)).toBeHidden()

  await page.getByRole('radio', { name: '新能源车牌' }).tap()
  await press(page, ['删除', '7'])
  await expect(keyboard(page)).toBeVisible()
  await press(page, 'F')
  await expect(plate(page)).toHaveText('苏E02317F')

  await page.getByRole('radio', { name: '普通车牌' }).tap()
  await expect(plate(page)).toHaveText('苏E02317')

  // J follows W by itself, and the province adds an eighth cell.
  await press(page, [...Array<string>(7).fill('删除'), '其他', ...'W粤1234X'])
  await expect(plate(page)).toHaveText('WJ粤1234X')
  await expect(keyboard(page)).toBeHidden()
})

test('switching the kind of plate keeps the selected cell', async ({ page }) => {
  await plate(page).tap()
  await press(page, ['删除', '删除', ...'苏E02315'])
  await plate(page).locator('[data-index="2"]').tap()
  await page.getByRole('radio', { name: '新能源车牌' }).tap()
  await press(page, 'D')
  await expect(plate(page)).toHaveText('苏ED2315')
})

test('what is pasted, scanned or typed freely is tidied, and nothing of it is lost', async ({ page }) => {
  await plate(page).tap()
  await paste(page, ' 浙ａ·d1 23—45 ')
  await expect(plate(page)).toHaveText('浙AD12345')
  await expect(page.getByRole('radio', { name: '新能源车牌' })).toBeChecked()
  await plate(page).tap()
  await paste(page, '厂内浙A123456')
  const plain = page.getByPlaceholder('请输入车牌号')
  await expect(plain).toHaveValue('厂内浙A123456')
  await plain.clear()
  await plain.pressSequentially('浙a 8k9·99')
  await plain.blur()
  await expect(plain).toHaveValue('浙A8K999')

  await vin(page).tap()
  await paste(page, 'lfv2a21k0a3000001')
  await expect(vin(page)).toHaveText('LFV2A21K0A3000001')
  await vin(page).tap()
  await paste(page, 'LSVNV2182E21000012')
  await expectToast(page, '您复制的VIN格式错误！')
  await expect(vin(page)).toHaveText('LFV2A21K0A3000001')

  await hostAnswers(page, 'VINCode', { vin_result: 'lsvnv2182e2100001' })
  await button(page, '扫描VIN').tap()
  await page.getByRole('option', { name: '朗逸 2021款 1.6L 舒适版' }).tap()
  await expect(vin(page)).toHaveText('LSVNV2182E2100001')
})

test('one keyboard at a time, never over its field, and none on a covered screen', async ({ page }) => {
  await page.setViewportSize({ width: 375, height: 520 })
  await plate(page).tap()
  await press(page, '8')
  await vin(page).tap()
  await expect(keyboard(page)).toHaveAccessibleName('VIN键盘')
  await press(page, ['I', '完成'])

  await vin(page).evaluate((field) => field.scrollIntoView({ block: 'end' }))
  await vin(page).tap()
  await press(page, 'OQ')
  await expect(vin(page)).toHaveText('IOQ')
  const [field, keys] = [(await vin(page).boundingBox())!, (await keyboard(page).boundingBox())!]
  expect(field.y + field.height).toBeLessThanOrEqual(keys.y)

  await openRoute(page, '/carList')
  await expect(vin(page)).toBeHidden()
  await expect(keyboard(page)).toBeHidden()
  expect((await page.locator('#app').boundingBox())!.height).toBe(520)
  await page.goBack()
  await expect(plate(page)).toHaveText('浙A8')
  await expect(keyboard(page)).toBeHidden()
})
