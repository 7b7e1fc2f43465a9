import { button, expect, openShop, test } from './support/journey'

test.use({ viewport: { width: 1280, height: 720 }, hasTouch: false, isMobile: false })

test('at a desk the app is a phone-sized column that holds its popups', async ({ page }) => {
  await page.goto('/')
  await page.getByRole('link', { name: 'Open' }).first().click()
  await expect(button(page, '登录')).toBeInViewport({ ratio: 1 })

  await page.goto('/')
  await page.getByRole('link', { name: 'A list and its form' }).click()
  await expect(page.getByText('浙A8K21F')).toBeVisible()
  await button(page, '更多').click()
  const { x, width } = (await page.locator('#app').boundingBox())!
  expect(await page.locator('.van-popup--bottom').boundingBox()).toMatchObject({ x, width })
})

test.describe('on a tablet that lies on its side', () => {
  test.use({ viewport: { width: 1024, height: 600 }, hasTouch: true, isMobile: true })

  test('a list has room for four rows', async ({ page }) => {
    await openShop(page, 'owner', '/supplierList')
    await expect(page.getByRole('listitem').nth(3)).toBeInViewport({ ratio: 0.9 })
  })
})
