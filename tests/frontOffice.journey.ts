import type { Page } from '@playwright/test'
import { expectTitle, field, notices, option, pick, server, where } from './support/forms'
import {
  button,
  expect,
  expectToast,
  holdBack,
  hostAnswers,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  row,
  test,
} from './support/journey'
import { answer, dialog, tap } from './support/steps'

const messages = async (page: Page) => JSON.stringify(await notices(page))

test('a WeChat booking becomes a reservation, is confirmed once, and goes on as a service bill', async ({ page }) => {
  await openShop(page, 'owner', '/reserveWXList?routerType=replace')
  await page.getByText('浙A2W518').click()
  await tap(page, '受理')
  await expectTitle(page, '预约单')
  await expect(row(page, '预约方式')).toContainText('微信')

  await tap(page, '确认预约')
  await answer(page, '确定')
  await expect(page.getByText('预约成功')).toBeVisible()
  await expect.poll(async () => (await messages(page)).split('的预约服务已经生效').length - 1).toBe(1)
  expect(await server(page, 'WGV02002', { BillNo: 'WX0101' })).toMatchObject({ State: 2 })

  await tap(page, '导入')
  await answer(page, '服务单')
  await page.getByRole('dialog', { name: '客户提醒信息' }).getByRole('button', { name: '关闭' }).click()
  await expectTitle(page, '服务单')
  await tap(page, '保存')
  await expect(page.getByText('开单成功')).toBeVisible()
  const { rows } = await server(page, 'FW01012', where({ WeiXinOrderNo: 'WX0101' }))
  expect(rows).toMatchObject([{ InState: 1, ClientSource: '微信', opBillNo: expect.stringMatching(/^FW/) }])
})

test('a reservation begins with the chosen car, and asks for what it still lacks', async ({ page }) => {
  await launch(page, '预约单')
  await page.getByText('浙A5T668').click()
  await expect(page.getByText('服务顾问 赵敏')).toBeVisible()
  await tap(page, '保存')
  await expectToast(page, '请选择预约方式')
})

test('a confirmed reservation is moved and then ended, and its list follows', async ({ page }) => {
  await openShop(page, 'owner', '/reserveSearch')
  await page.getByText('浙A1R286').click()
  await tap(page, '改期')
  // Meanwhile another car is booked for the same hours.
  const { master } = await server(page, 'FW01001', { ID: 'reservation-2' })
  await server(page, 'FW01020', { BillID: 'reservation-1', OrderDate: master.OrderDate })
  await row(page, '预约时间').click()
  await dialog(page).last().getByRole('button', { name: '确定' }).click()
  await expect(page.getByText('请适当调整预约时间！')).toBeVisible()
  await dialog(page).last().getByRole('button', { name: '确定' }).click()
  await expect(dialog(page)).toHaveCount(1)
  await dialog(page).getByLabel('预约详情').fill('改做四轮定位')
  await dialog(page).getByLabel('单据备注').fill('下午来')
  await answer(page, '确定')
  await expect(dialog(page)).toHaveCount(0)
  await expect(page.getByRole('main').getByText('改做四轮定位')).toBeVisible()
  await tap(page, '编辑')
  await dialog(page).getByLabel('手工单号').fill('A-7')
  await answer(page, '确定')
  await expect(page.getByRole('main').getByText('A-7')).toBeVisible()
  await expect(page.getByRole('main').getByText('下午来')).toBeVisible()

  await tap(page, '终止预约')
  await expect(dialog(page)).toBeVisible()
  await page.goBack()
  await expect(dialog(page)).toHaveCount(0)
  await tap(page, '终止预约')
  await answer(page, '确定')
  await expect(button(page, '改期')).toHaveCount(0)
  await expect(dialog(page)).toHaveCount(0)
  await tap(page, '返回')
  await expect(page.getByText('浙A1R286')).toBeVisible()
  await expect(page.getByText('已终止')).toBeVisible()
})

test('a reminder is handled, and leaves its list and the count', async ({ page }) => {
  await openShop(page, 'owner', '/warnIndex')
  await expect(row(page, '生日提醒')).toHaveText(/生日提醒\s*1/)
  await row(page, '生日提醒').click()
  await page.getByText('提醒处理').click()
  await tap(page, '微信提醒')
  await expectToast(page, '发送成功')
  expect(await messages(page)).toContain('恭祝您生日快乐')

  await pick(page, '是否提醒', '下次提醒')
  await tap(page, '提醒处理')
  await expectToast(page, '请检查必填项内容')
  await pick(page, '是否提醒', '不再提醒')
  await tap(page, '提醒处理')
  await expect(page.getByText('暂无数据...')).toBeVisible()
  await tap(page, '返回')
  await expect(row(page, '生日提醒')).toHaveText('生日提醒')
})

test("a chat opens its customer's reminders alone, also before the customer is known", async ({ page }) => {
  await openShop(page)
  const answerOwner = await holdBack(page, 'getCarOwner')
  await openRoute(page, '/warnIndex?type=chat&clientid=wx1002')
  await row(page, '体检项目到期').click()
  await answerOwner()
  await expect(page.getByText('暂无数据...')).toBeVisible()
})

test('the days allowed for a payment must be given, and decide who is overdue', async ({ page }) => {
  await openShop(page, 'owner', '/warnList?type=11')
  await tap(page, '展开')
  await field(page, '规定还款天数').fill('')
  await tap(page, '确定')
  await expectToast(page, '规定还款天数不能为空')

  await field(page, '规定还款天数').fill('0')
  const asked = page.waitForRequest(/KH03014/)
  await tap(page, '确定')
  expect((await asked).postDataJSON().data.param).toContainEqual({ f: 'DeadLine', t: 'int', o: '=', v: 0 })
  await expect(page.getByText('杭州顺达出行服务有限公司')).toBeVisible()
})

test('a departure is filed once, even without a position and with a lost answer, and moves its order on', async ({
  page,
}) => {
  await openShop(page, 'owner', '/myWaipai')
  await hostAnswers(page, 'LatAndLon', '')
  await page.getByText('浙AD30517').click()
  await tap(page, '更多')
  await option(page, '签到').click()
  await expect(page.getByText('无法获取当前位置')).toBeVisible()
  await page.getByRole('button', { name: /^签到 \d/ }).click()
  await field(page, '距离').fill('4.5')

  const { lost } = await loseAnswer(page, 'JC10020')
  await tap(page, '提交')
  await lost
  await expect(page.getByRole('alert')).toBeVisible()
  await expect(button(page, '提交')).toBeEnabled()
  await tap(page, '提交')
  await expectTitle(page, '外派单详情')
  await tap(page, '返回')
  await expectTitle(page, '我的外派单')
  await expect(page.getByRole('listitem').getByText('已出发')).toBeVisible()
  expect((await server(page, 'JC10022', where({ OpBillNo: 'WP0031' }))).rows).toMatchObject([
    { CheckInType: 1, FeeMoney: 0 },
  ])
})

test('a visit begins anew with another customer, is filed once and found again', async ({ page }) => {
  await launch(page, '拜访')
  for (const name of ['李娜', '刘洋']) {
    await row(page, '拜访对象').click()
    await page.getByText(name).first().click()
    await expect(field(page, '受访人')).toHaveValue(name)
    await expect(field(page, '主要事宜')).toHaveValue('')
    await field(page, '主要事宜').fill('谈年度保养合同')
  }
  await pick(page, '拜访方式', '电话拜访')
  await button(page, '提交记录').dblclick()
  await button(page, '拜访查询').click()
  await page.getByText('刘洋').click()
  await expect(page.getByText('谈年度保养合同')).toBeVisible()
})

test('a dispatch order begins an inspection, and one service bill with its fault', async ({ page }) => {
  await openShop(page, 'owner', '/myWaipai')
  // The edition with dispatch orders has the fault block.
  await page.evaluate(() => (localStorage.ProductVersion = 'garviomrev'))
  await page.getByText('浙AD30517').click()
  await tap(page, '体检单')
  await field(page, '检查人').click()
  await page.getByText('王建国').click()
  await pick(page, '体检模板', '全车健康体检')
  await tap(page, '生成体检报告')
  await expect(button(page, '查看体检报告')).toBeVisible()
  await expect(button(page, '导入')).toHaveCount(0)
  await tap(page, '返回首页')

  await tap(page, '服务单')
  await expect(field(page, '故障诊断')).toHaveText('1')
  await pick(page, '业务类别', '保养')
  await field(page, '本次里程').fill('186000')
  await tap(page, '保存')
  await expect(page.getByText('开单成功')).toBeVisible()
  const [{ ServiceBillNo }] = (await server(page, 'FW22001', where({ BillNo: 'WP0031' }))).rows

  await openRoute(page, '/waipaiDetail?ID=order-WP0031&BillNo=WP0031')
  await tap(page, '服务单')
  await expect(field(page, '单号')).toHaveValue(ServiceBillNo)
  await expect(field(page, '故障诊断')).toHaveText('1')
})
