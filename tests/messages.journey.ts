/*
 * Checks that the host is told of the message login, and that a login on a second phone throws out
 * the first. An ordinary page then goes to login.html, whereas a plug-in returns to the
 * application list, because its session belongs to the host.
 */
import { anotherPhone, button, expect, hostCalls, openShop, SAMPLE_PASSWORD, test } from './support/journey'

test('the host learns of the message login, and a login elsewhere leads to the login page', async ({
  page,
  browser,
  baseURL,
}) => {
  await openShop(page, 'adviser')
  await expect
    .poll(() => hostCalls(page, 'LoginComplete'))
    .toEqual([{ code: '{"uid":"100286_emp-2","sdktoken":"im-token-emp-2"}' }])

  const otherPhone = await anotherPhone(browser, baseURL)
  await openShop(otherPhone, 'adviser')
  await expect(page.getByRole('dialog')).toContainText('被网页版踢出下线，请确定帐号信息安全!')
  await otherPhone.close()
  await button(page, '确定').click()
  await expect(page).toHaveURL(/login\.html/)
})

test("a login elsewhere is told to a plug-in too, whose session stays the host's", async ({
  page,
  browser,
  baseURL,
}) => {
  await page.goto(`/plugins/vezarizid/index.html#/?loginCode=adviser&passWord=${SAMPLE_PASSWORD}&version=garviomr`)
  // The second phone may log in only after this one has, since the later login is the one that
  // stays.
  await expect.poll(() => hostCalls(page, 'LoginComplete')).toHaveLength(1)

  const otherPhone = await anotherPhone(browser, baseURL)
  await openShop(otherPhone, 'adviser')
  await expect(page.getByRole('dialog')).toContainText('踢出下线')
  await otherPhone.close()
  await button(page, '确定').click()
  await button(page, '全部应用').click()
  await expect(page).toHaveURL(/index\.html#\/application/)
})
