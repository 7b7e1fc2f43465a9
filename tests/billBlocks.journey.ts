import type { Page } from '@playwright/test'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  holdBack,
  hostCalls,
  openRoute,
  openShop,
  row,
  scannerReads,
  test,
} from './support/journey'

const carBlock = (page: Page) => page.getByRole('region', { name: '车辆' })

test('a bill gets its car with all that is known of it, and only ever the newest car', async ({ page }) => {
  await openShop(page, 'owner', '/billDemo')
  await button(page, '输入车牌号/客户名称/电话').click()
  await row(page, '浙A8K21F').click()
  await expectToast(page, '监测到车辆【浙A8K21F】已在厂')
  await expectToast(page, '上次维修建议：前刹车片')
  await expect(page.getByText('该车辆有预约记录')).toBeVisible()
  await button(page, '确定').click()
  await expect(page).toHaveURL(/queryTemp.*type=importYuyue/)
  await page.goBack()
  await expect(page.getByLabel('上次建议')).toHaveValue(/前刹车片/)

  await page.getByLabel('备注').fill('等客户来电')
  await button(page, '编辑').click()
  await expect(page.getByLabel('客户名称')).not.toBeEmpty()
  await page.getByLabel('客户名称').fill('张先生')
  await button(page, '提交').click()
  await expect(page.getByLabel('车主', { exact: true })).toHaveValue('张先生')
  await expect(page.getByLabel('备注')).toHaveValue('等客户来电')

  const reconnect = await cutNetwork(page, 'JC06028')
  await button(page, '更换车辆').click()
  await row(page, '浙A7M302').click()
  await expectToast(page, '网络连接失败')
  await expect(carBlock(page)).toContainText('浙A8K21F')
  await expect(page.getByLabel('上次建议')).toHaveValue(/前刹车片/)
  await reconnect()

  const answerFirst = await holdBack(page, 'JC06028')
  for (const plate of ['浙A5T668', '浙A0Q935']) {
    await button(page, '更换车辆').click()
    await row(page, plate).click()
    await expect(carBlock(page)).toContainText(plate)
  }
  await expect(page.getByLabel('备注')).toBeEmpty()
  const owner = await page.getByLabel('车主', { exact: true }).inputValue()
  await answerFirst()
  await carBlock(page)
    .getByRole('button', { name: /\s\d{11}$/ })
    .click()
  await button(page, '确定').click()
  await expect.poll(() => hostCalls(page, 'Mobile')).toHaveLength(1)
  await expect(carBlock(page)).toContainText('浙A0Q935')
  await expect(page.getByLabel('车主', { exact: true })).toHaveValue(owner)
})

test('a technician scans a car and picks a party, sees no numbers and edits neither', async ({ page }) => {
  await openShop(page, 'tech', '/billDemo')
  await scannerReads(page, '浙A5T668')
  await button(page, '扫描车牌').click()
  await expect(page.getByLabel('车主', { exact: true })).not.toBeEmpty()
  await expect(carBlock(page).getByRole('button', { name: /\d{3}\*{4}\d{4}/ })).toBeDisabled()

  await openRoute(page, '/partyDemo')
  let loads = 0
  page.on('request', (request) => request.url().includes('JC06028') && loads++)
  await button(page, '客户名称/电话').click()
  await page.getByRole('listitem').getByRole('button').first().click()
  await expect(page.getByLabel('结算折扣')).toBeVisible()
  await page.getByRole('region', { name: '客户' }).getByRole('button', { name: '编辑' }).click()
  await expectToast(page, '您没有权限做此操作')
  await button(page, '清空').click()
  await expect(button(page, '客户名称/电话')).toBeVisible()
  expect(loads).toBe(1)
})

test('a party that is edited from its bill comes back as it is now', async ({ page }) => {
  await openShop(page, 'owner', '/partyDemo')
  await button(page, '客户名称/电话').click()
  await page.getByRole('listitem').getByRole('button').first().click()
  const block = page.getByRole('region', { name: '客户' })
  const contact = await block.getByRole('button', { name: /\d{11}$/ }).textContent()

  await block.getByRole('button', { name: '编辑' }).click()
  await expect(page.getByLabel('客户名称')).not.toBeEmpty()
  await page.getByLabel('客户名称').fill('新开的车队')
  await button(page, '提交').click()
  await expect(page.getByText('手机号已被其他客户使用')).toBeVisible()
  await button(page, '确定').click()
  await expect(block.getByRole('heading')).toHaveText('新开的车队')
  await expect(block).toContainText(contact!)
})
