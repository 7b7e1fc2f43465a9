import { button, expect, hostCalls, openShop, test } from './support/journey'

test('the host learns of the message login, and a login elsewhere leads to the login page', async ({
  page,
  browser,
  baseURL,
}) => {
  await openShop(page, 'adviser')
  await expect
    .poll(() => hostCalls(page, 'LoginComplete'))
    .toEqual([{ code: '{"uid":"100286_emp-2","sdktoken":"im-token-emp-2"}' }])

  const otherPhone = await browser.newPage({ baseURL })
  await openShop(otherPhone, 'adviser')
  await expect(page.getByRole('dialog')).toContainText('被网页版踢出下线，请确定帐号信息安全!')
  await otherPhone.close()
  await button(page, '确定').click()
  await expect(page).toHaveURL(/login\.html/)
})
