import type { Page } from '@playwright/test'
import { expectTitle, field, option, pick, server, watchPicture, where } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  launch,
  loseAnswer,
  row,
  scannerReads,
  tab,
  test,
} from './support/journey'
import { answer, dialog } from './support/steps'

const stored = async (page: Page, plate: string) => (await server(page, 'KH06007', where({ CarCode: plate }))).rows

async function scan(page: Page, plate: string) {
  await scannerReads(page, plate)
  await button(page, '扫描车牌号').click()
}

test('a scanned car becomes a lead at the place where it stands, and gets its coupons', async ({ page }) => {
  await launch(page, '商机管理')
  await button(page, '新增').click()
  await expect(field(page, '录入地址')).toHaveValue(/杭州/)
  await scan(page, '浙A1D472')
  await expectToast(page, '没有匹配成功的客户')
  await button(page, '匹配').click()
  await expectToast(page, '该车已由林晓雯录入商机')
  await scan(page, '浙A8K21F')
  await expectToast(page, '该车在系统中已存在')
  await expect(field(page, '客户姓名')).toHaveValue('张伟')
  await button(page, '解析').click()
  await option(page, '大众,朗逸,1.6L,2021').first().click()
  await pick(page, '跟进人', '林晓雯')
  await button(page, '发放券包').click()
  await expectToast(page, '请先保存信息')
  await button(page, '保存').dblclick()
  await expectToast(page, '保存成功')
  expect(await stored(page, '浙A8K21F')).toMatchObject([
    { CarType: '大众,朗逸,1.6L,2021', FollowerID: 'emp-2', MapLng: expect.closeTo(120.22, 1) },
  ])

  await button(page, '发放券包').click()
  await expect(page.getByText('领到券30天有效')).toBeVisible()
  await row(page, '保养立减券').click()
  await button(page, '确定').click()
  await expectToast(page, '发送成功')

  await tab(page, '其它优惠券').click()
  await button(page, '发放其它优惠券').click()
  await field(page, '编号').fill('HB-001')
  await pick(page, '性质', '红包')
  await button(page, '确定').click()
  await expect(page.getByText('性质: 红包')).toBeVisible()

  await button(page, '返回').click()
  await button(page, '券包查询').click()
  await expect(page.getByRole('heading', { level: 3 })).toHaveText(['洗车体验券', '保养立减券'])
  await tab(page, '其它优惠券').click()
  await expect(page.getByRole('heading', { level: 3 })).toHaveText(['HB-001'])

  await button(page, '返回').click()
  await expectTitle(page, '潜客录入')
  await button(page, '返回').click()
  await expect(row(page, '浙A8K21F 待分配')).toBeVisible()

  const asksAnew = page.waitForRequest(/KH06007/)
  await page.getByRole('button', { name: ' 至 ' }).click()
  await answer(page, '确定')
  await asksAnew
})

test('who gets no answer to a gift is told to look before giving another', async ({ page }) => {
  await launch(page, '商机管理')
  await row(page, '浙A2W518').click()
  await button(page, '发放券包').click()
  await row(page, '保养立减券').click()
  await loseAnswer(page, 'send_couponAccount')
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('请先到车主的优惠券查看')
})

test('保存 says why a new lead is not saved', async ({ page }) => {
  await launch(page, '商机管理')
  await button(page, '新增').click()
  await button(page, '保存').click()
  await expect(page.getByRole('alert').first()).toHaveText('车牌号是必须的')
  await scan(page, '浙B3R556')
  await expectToast(page, '没有匹配成功的客户')

  const restore = await cutNetwork(page, 'KH06017')
  await button(page, '保存').click()
  await expectToast(page, '网络连接失败')
  await restore()

  await field(page, '备注').fill('周末再联系')
  await button(page, '保存').click()
  await expectToast(page, '保存成功')
  expect(await stored(page, '浙B3R556')).toMatchObject([{ Remark: '周末再联系' }])
})

test('a saved lead keeps its address; a picture goes only after the save that drops it', async ({ page }) => {
  await launch(page, '商机管理')
  await row(page, '浙A6H208').click()
  await button(page, '点击添加图片').click()
  const isStored = await watchPicture(page, '图片信息第1张')
  await button(page, '图片信息第1张').click()
  await option(page, '删除').click()

  const restore = await cutNetwork(page, 'KH06002')
  await button(page, '保存').click()
  await expectToast(page, '网络连接失败')
  expect(await isStored()).toBe(true)
  await restore()

  await button(page, '保存').click()
  await expectToast(page, '保存成功')
  await expect.poll(isStored).toBe(false)
  expect(await stored(page, '浙A6H208')).toMatchObject([
    { CarImg1: expect.stringMatching(/./), CarImg2: '', MapAddr: expect.stringContaining('星光广场') },
  ])
})
