import { option } from './support/forms'
import {
  button,
  expect,
  expectToast,
  hostAnswers,
  hostCalls,
  openRoute,
  openShop,
  SAMPLE_PASSWORD,
  tab,
  test,
} from './support/journey'

test('an operator changes name and picture, and the personal centre shows them', async ({ page }) => {
  await openShop(page, 'adviser', '/index/mine')
  await button(page, '个人信息').click()
  await page.getByLabel('姓名').fill('一二三四五六七八')
  await page.getByLabel('头像').click()
  await expect(page.getByAltText('头像')).toBeVisible()
  await button(page, '保存').click()
  await expect(page.getByRole('heading', { name: '一二三四五六...' })).toBeVisible()
  await expect(page.getByAltText('头像')).toBeVisible()
})

test('after a change of password the next start still logs in', async ({ page }) => {
  await openShop(page, 'adviser', '/index/mine')
  await button(page, '修改密码').click()
  await page.getByLabel('旧密码').fill(SAMPLE_PASSWORD)
  await page.getByLabel('新密码').fill('fresh99')
  await page.getByLabel('确认密码').fill('fresh99')
  await button(page, '保存').click()
  await expect(button(page, '个人信息')).toBeVisible()
  await tab(page, '工作台').click()
  const login = page.waitForResponse(/action=LG001/)
  await page.reload()
  expect(await (await login).json()).toMatchObject({ code: 0 })
})

test('personal defaults survive a visit to the staff picker, and are saved', async ({ page }) => {
  await openShop(page, 'adviser', '/index/mine')
  await button(page, '个人设置').click()
  await page.getByLabel('仓库').click()
  await option(page, '油品仓').click()
  await page.getByLabel('业务员').click()
  await page.getByText('赵敏').click()
  await page.getByRole('switch', { name: '商品选择器按库存排序' }).click()
  await button(page, '提交').click()
  await expectToast(page, '保存成功')
  const cached: Record<string, string>[] = await page.evaluate(() => JSON.parse(localStorage.operatorData).pub)
  const options = cached.map(({ OptionNo, OptionValue1, EmpID = '' }) => `${OptionNo} ${OptionValue1} ${EmpID}`)
  expect(options).toEqual(expect.arrayContaining(['300044 1 emp-2', '102001 2 ']))

  await button(page, '个人设置').click()
  await expect(page.getByText('油品仓')).toBeVisible()
  await expect(page.getByText('赵敏')).toBeVisible()
})

test('the update check offers only a version that differs', async ({ page }) => {
  await openShop(page, 'adviser', '/index/mine')
  await button(page, '检测更新').click()
  await expect(page.getByText('不需要更新')).toBeVisible()
  await button(page, '确定').click()

  await page.route(/getLastVersion/, (route) => route.fulfill({ json: { code: 0, files: [{ versionname: '9.0' }] } }))
  await button(page, '检测更新').click()
  await expect(page.getByText('线上版本:9.0')).toBeVisible()
  await button(page, '确定').click()
  await expect.poll(() => hostCalls(page, 'Update4web')).toEqual([{ code: expect.stringMatching(/\/,4\.56$/) }])
})

test("another client's login code is good for one confirmation, and only from the scanner", async ({ page }) => {
  await openShop(page, 'adviser')
  await hostAnswers(page, 'ScanCode', 'pc-login')
  const scan = async () => {
    await button(page, '更多').click()
    await page.getByText('扫码登录').click()
    await button(page, '确认登录').click()
  }
  await scan()
  await expect(tab(page, '工作台')).toBeVisible()
  await scan()
  await expectToast(page, '二维码已失效')
  await expect(button(page, '确认登录')).toBeVisible()
  await button(page, '取消').click()

  await openRoute(page, '/scanLogin?token=pc-login')
  await expect(tab(page, '工作台')).toBeVisible()
  await expect(button(page, '确认登录')).toHaveCount(0)
})
