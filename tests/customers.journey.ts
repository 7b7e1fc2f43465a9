import type { Page } from '@playwright/test'
import { expectTitle, field, joinWeChatPlatform, option, partnersNamed, pick, search, server } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  hostCalls,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  row,
  tab,
  test,
} from './support/journey'

const popup = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true })
const answer = (page: Page, name: string) => page.locator('.van-dialog').getByRole('button', { name }).click()

async function addContact(page: Page, name: string, mobile: string) {
  await button(page, '新增联系人').click()
  await field(page, '姓名').fill(name)
  await field(page, '手机').fill(mobile)
  await popup(page, '联系人').getByRole('button', { name: '确定' }).click()
  await expect(popup(page, '联系人')).toBeHidden()
}

async function chooseType(page: Page, name: string) {
  await field(page, '所属类别').click()
  await button(page, `选中${name}`).click()
}

async function addSalesman(page: Page, name: string) {
  await button(page, '添加业务员').click()
  await page.getByRole('button', { name }).click()
  await expect(page.getByRole('switch', { name: `默认业务员：${name}` })).toBeAttached()
}

test('a new customer survives every refusal and a lost answer, and is filed once', async ({ page }) => {
  await launch(page, '客户管理')
  await button(page, '新增').click()
  await field(page, '客户名称').fill('顾明')
  await button(page, '提交').click()
  await expectToast(page, '请检查必填项内容')
  await chooseType(page, '个人客户')
  await expect(field(page, '客户编码')).toHaveValue('KH00027')
  await page.getByRole('switch', { name: '客户&供应商' }).click()
  await field(page, '结算折扣').fill('0.9')
  await addContact(page, '顾明', '13905710002')
  await addContact(page, '顾太太', '13905710002')
  await addSalesman(page, '林晓雯')
  await addSalesman(page, '赵敏')
  await page.getByRole('switch', { name: '默认业务员：赵敏' }).click()
  await button(page, '新增账户').click()
  await pick(page, '账户类型', '现金')
  await field(page, '账号').fill('6222 0001')
  await popup(page, '新增账户').getByRole('button', { name: '确定' }).click()

  // Where the mobiles could not be checked, the user decides.
  const restore = await cutNetwork(page, 'JC06036')
  await button(page, '提交').click()
  await expect(page.getByText('有联系人的手机号相同')).toBeVisible()
  await answer(page, '确定')
  await expect(page.getByText('网络连接失败')).toBeVisible()
  await answer(page, '取消')
  await restore()

  async function submitDespiteMobiles(outcome: string) {
    await button(page, '提交').click()
    await expect(page.getByText('有联系人的手机号相同')).toBeVisible()
    await answer(page, '确定')
    await expect(page.getByText('李娜 13905710002')).toBeVisible()
    await answer(page, outcome)
    await expect(page.locator('.van-dialog')).toBeHidden()
  }
  await submitDespiteMobiles('取消')
  expect((await partnersNamed(page, '顾明')).total).toBe(0)

  const { lost } = await loseAnswer(page, 'JC06029')
  await submitDespiteMobiles('确定')
  await lost
  expect((await partnersNamed(page, '顾明')).total).toBe(1)
  await expectTitle(page, '新增客户')
  await submitDespiteMobiles('确定')

  await expect(row(page, '顾明 个人客户')).toHaveCount(1)
  const [{ ID }] = (await partnersNamed(page, '顾明')).rows
  expect(await server(page, 'JC06028', { ID })).toMatchObject({
    master: { ClientNameSpell: 'GM', AccountDirection: 3, TypeInnerCode: '001', ClientItemAgio: 0 },
    clientd: { EmpName: '赵敏', SettleAgio: 0.9 },
    emps: [{ IsDefaultEmp: 0 }, { IsDefaultEmp: 1 }],
    links: [
      { ClientID: ID, FlagMain: 1 },
      { ClientID: ID, FlagMain: 0 },
    ],
    banks: [{ ClientID: ID, CashBankKind: 0 }],
  })
})

test('an edit shows in the detail and the list', async ({ page }) => {
  await launch(page, '客户管理')
  await button(page, '拨打 13905710003').click()
  await expect.poll(() => hostCalls(page, 'Mobile')).toEqual([{ code: '13905710003' }])
  await row(page, '杭州顺达').click()
  await expect(row(page, '浙A0Q935')).toBeVisible()
  await button(page, '编辑').click()
  await field(page, '客户名称').fill('顺达车队')
  await row(page, '沈洁').click()
  await page.getByRole('switch', { name: '首选' }).click()
  await popup(page, '联系人').getByRole('button', { name: '确定' }).click()
  await button(page, '提交').dblclick()
  await expect(page.getByText('沈洁 13757100333')).toBeVisible()
  expect(await server(page, 'JC06028', { ID: 'client-3' })).toMatchObject({
    master: { ClientNameSpell: 'SDCD' },
    clientd: { SettleAgio: 0.875 },
  })
  await button(page, '返回').click()
  await expect(row(page, '顺达车队')).toHaveCount(1)
})

test('a new customer is shared as the shop has set until its maker decides otherwise, whatever the network does', async ({
  page,
}) => {
  await launch(page, '客户管理')
  await page.evaluate(() => {
    localStorage.operatorData = JSON.stringify({ pub: [{ OptionNo: 400060, OptionValue1: '2' }] })
  })
  const restore = await cutNetwork(page, 'JC10017')
  await button(page, '新增').click()
  await expect(field(page, '客户名称')).toBeEditable()
  await restore()
  await button(page, '返回').click()

  await button(page, '新增').click()
  await field(page, '客户名称').fill('顾明')
  await chooseType(page, '个人客户')
  await expect(field(page, '客户编码')).toHaveValue(/^KH/)

  await button(page, '更多').click()
  await button(page, '共享设置').click()
  await button(page, '删除远行汽车服务·西湖店').click()
  await button(page, '新增').click()
  for (const company of ['滨江总店', '萧山店']) await page.getByText(company).click()
  await button(page, '确定').click()
  await expect(page.getByRole('button', { name: /^删除/ })).toHaveCount(2)
  await button(page, '确定').click()

  await button(page, '提交').click()
  await expectTitle(page, '客户管理')
  const [{ ID }] = (await partnersNamed(page, '顾明')).rows
  const { master, shared } = await server(page, 'JC06028', { ID })
  expect(master.FlagShare).toBe(2)
  expect(shared.map(({ EntInnerCode }: { EntInnerCode: string }) => EntInnerCode)).toEqual(['001002', '001'])
})

test('a customer whom the WeChat platform knows is taken over', async ({ page }) => {
  await launch(page, '客户管理')
  await joinWeChatPlatform(page)
  await button(page, '新增').click()
  await addContact(page, '许', '13588880001')
  await answer(page, '确定')
  await expect(field(page, '客户名称')).toHaveValue('许文博')
  await chooseType(page, '个人客户')
  await expect(field(page, '客户编码')).toHaveValue(/^KH/)
  await button(page, '提交').click()
  await expectTitle(page, '客户管理')
  expect((await partnersNamed(page, '许文博')).rows).toMatchObject([
    { ID: expect.not.stringContaining('platform'), LinkMan: '许文博' },
  ])
})

test('the picker gives way to a bill from the launcher, and hands back to other screens', async ({ page }) => {
  await launch(page, '销售单')
  await expect(row(page, '杭州顺达出行服务有限公司 \\| 顺达出行')).toBeVisible()
  await page.getByRole('heading', { name: '客户选择' }).click()
  await button(page, '选中物流公司').click()
  await expect(row(page, '张伟')).toBeHidden()
  await row(page, '钱塘速运').click()
  await expect(page).toHaveURL(/#\/saleIndex/)
  await expect(page.getByRole('region', { name: '客户' })).toContainText('钱塘速运')
  await page.goBack()
  await answer(page, '确定')
  await expect(page).toHaveURL(/#\/application/)

  await button(page, '车辆管理').last().click()
  await button(page, '更多').click()
  await button(page, '高级查询').click()
  await button(page, '选择客户名称').click()
  await search(page, 'LN')
  await expect(row(page, '张伟')).toBeHidden()
  await row(page, '李娜').dblclick()
  await expectTitle(page, '高级查询')
  await expect(field(page, '客户名称')).toHaveValue('李娜')
})

test('without the rights, numbers stay hidden and nothing can be changed', async ({ page }) => {
  await launch(page, '客户管理', 'tech')
  await button(page, '新增').click()
  await expectToast(page, '您没有权限做此操作')
  await expect(row(page, '张伟')).toBeVisible()
  await expect(page.getByText('1390571')).toHaveCount(0)
  await row(page, '张伟').click()
  await expect(page.getByText('张伟 139****0001')).toBeVisible()
  await expect(button(page, '拨打电话')).toBeHidden()
  await expect(page.getByText('您没有权限做此操作')).toBeHidden()
  await button(page, '编辑').click()
  await expectToast(page, '您没有权限做此操作')
  await expectTitle(page, '客户详情')
})

test("a car's consumption follows the period", async ({ page }) => {
  await openShop(page)
  await openRoute(page, '/ClientDetail?id=client-1')
  await row(page, '浙A8K21F').click()
  await button(page, '消费模型').click()
  await expect(page.locator('.ot-figure .value')).toHaveText(['2', '￥869.00', '￥434.50', /^3\d/])
  await button(page, '近3个月').click()
  await option(page, '近24个月').click()
  await tab(page, '业务类别').click()
  await expect(page.getByText('保养 ￥1429.00')).toBeVisible()
})
