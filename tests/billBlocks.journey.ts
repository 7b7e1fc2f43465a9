import { expectTitle, field } from './support/forms'
import { button, expect, expectToast, hostCalls, openShop, row, scannerReads, test } from './support/journey'
import { answer, dialog, section, tap } from './support/steps'

test('a bill gets its car with all that is known of it, and its owner as he is now', async ({ page }) => {
  await openShop(page, 'owner', '/service')
  await button(page, '输入车牌号/客户名称/电话').click()
  await row(page, '浙A8K21F').click()
  await expectToast(page, '监测到车辆【浙A8K21F】已在厂')
  await expectToast(page, '上次维修建议：前刹车片')
  await expect(page.getByText('该车辆有预约记录')).toBeVisible()
  await button(page, '确定').click()
  await expect(page).toHaveURL(/queryTemp.*type=importYuyue/)
  await page.goBack()
  await page.getByRole('button', { name: '更多接待信息' }).click()
  await expect(field(page, '上次建议')).toHaveValue(/前刹车片/)

  await field(page, '本次里程').fill('86000')
  await tap(page, '编辑')
  await expect(page.getByLabel('客户名称')).not.toBeEmpty()
  await page.getByLabel('客户名称').fill('张先生')
  await tap(page, '提交')
  await expectTitle(page, '服务单')
  await expect(dialog(page)).toContainText('客户提醒信息')
  await answer(page, '关闭')
  await expect(field(page, '本次里程')).toHaveValue('86000')

  await section(page, '车辆')
    .getByRole('button', { name: /\s\d{11}$/ })
    .click()
  await button(page, '确定').click()
  await expect.poll(() => hostCalls(page, 'Mobile')).toHaveLength(1)
})

test('a technician scans a car, sees no number and may not edit it', async ({ page }) => {
  await openShop(page, 'tech', '/service')
  await scannerReads(page, '浙A5T668')
  await tap(page, '扫描车牌')
  const block = section(page, '车辆')
  await expect(block.getByRole('button', { name: /\d{3}\*{4}\d{4}/ })).toBeDisabled()
  await block.getByRole('button', { name: '编辑' }).click()
  await expectToast(page, '您没有权限做此操作')
})

test('a party that is edited from its bill comes back as it is now', async ({ page }) => {
  let loads = 0
  page.on('request', (request) => request.url().includes('JC06028') && loads++)
  await openShop(page, 'owner', '/saleOrderIndex')
  await button(page, '客户名称/电话').click()
  await page.getByRole('listitem').getByRole('button').first().click()
  await expect(dialog(page)).toContainText('客户提醒信息')
  await answer(page, '关闭')
  const block = section(page, '客户')
  const contact = await block.getByRole('button', { name: /\d{11}$/ }).textContent()
  expect(loads).toBe(1)

  await block.getByRole('button', { name: '编辑' }).click()
  await expect(page.getByLabel('客户名称')).not.toBeEmpty()
  await page.getByLabel('客户名称').fill('新开的车队')
  await button(page, '提交').click()
  await expect(page.getByText('手机号已被其他客户使用')).toBeVisible()
  await button(page, '确定').click()
  await expect(block.getByRole('heading')).toHaveText('新开的车队')
  await expect(block).toContainText(contact!)
})
