import type { Page } from '@playwright/test'
import { expectTitle, field, option, pick, search, server, where } from './support/forms'
import {
  anotherPhone,
  button,
  expect,
  expectToast,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  row,
  storedText,
  tab,
  test,
} from './support/journey'
import { answer, dialog, section, tap } from './support/steps'

const PLATE = '浙A7M302'

const messages = (page: Page) => page.getByRole('list', { name: '消息' })

async function more(page: Page, entry: string) {
  await tap(page, '更多')
  await page.getByRole('option', { name: entry, exact: true }).or(button(page, entry)).last().click()
}

async function addItem(page: Page, name: string) {
  await section(page, '项目').getByRole('button', { name: '添加', exact: true }).first().click()
  await page.getByText(name).first().click()
  await button(page, '确定').click()
  await expect(section(page, '项目')).toContainText(name)
}

async function openCard(page: Page, from: string, title: string) {
  await openRoute(page, '/index/work')
  await tab(page, '消息').click()
  await row(page, from).click()
  await expect(messages(page).getByText(title)).toHaveCount(1)
  // A tap on the title would come as the second half of a double tap on the row.
  await row(page, title).getByText('点击查看').click()
}

test('a full repair goes from desk to desk by its notices', async ({ page: owner, browser, baseURL }) => {
  test.slow()
  const [adviser, technician] = [await anotherPhone(browser, baseURL), await anotherPhone(browser, baseURL)]
  await Promise.all([openShop(owner), launch(adviser, '接待单', 'adviser'), openShop(technician, 'tech')])

  await adviser.getByRole('searchbox').fill(PLATE)
  await adviser.keyboard.press('Enter')
  await adviser.getByText(PLATE).first().click()
  await expect(section(adviser, '车辆')).toContainText(PLATE)
  await tap(adviser, '进厂')
  await expect(adviser.getByText('请检查必填项内容')).toBeVisible()
  await field(adviser, '业务类别').click()
  await option(adviser, '保养').first().click()
  await addItem(adviser, '更换机油机滤')
  await tap(adviser, '进厂')
  await expectTitle(adviser, '全部应用')

  await openCard(owner, '林晓雯', '接待进厂')
  await expectTitle(owner, '调度派工')
  await tap(owner, '整体派工')
  await owner.getByText('王建国').click()
  await button(owner, '确定').click()
  await expectTitle(owner, '调度派工')
  await expect(section(owner, '项目')).toContainText('王建国')
  await tap(owner, '保存')
  await expect(owner.getByText('保存成功')).toBeVisible()

  await openCard(technician, '陈远', '调度派工')
  const job = technician.getByRole('listitem').filter({ hasText: PLATE })
  await job.getByRole('button', { name: '开工' }).click()
  await answer(technician, '确定')
  await expect(job).toContainText('正在维修')
  await job.getByRole('button', { name: '修完' }).click()
  await answer(technician, '确定')
  await expect(job).toHaveCount(0)
  await technician.close()

  await openCard(owner, '林晓雯', '接待进厂')
  await expect(section(owner, '项目')).toContainText('修理完毕')
  await more(owner, '完工')
  await tap(owner, '完工')
  await expect(messages(owner)).toBeVisible()

  await openCard(adviser, '陈远', '完工结算')
  await expect(section(adviser, '项目')).toContainText('更换机油机滤')
  await tap(adviser, '结算')
  await expectTitle(adviser, '服务结算')
  await field(adviser, '结算方式').click()
  await option(adviser, '现金').click()
  await tap(adviser, '结算')
  await answer(adviser, '确定')
  await expectTitle(adviser, '结算成功')

  const newest = where({ CarCode: PLATE })
  const { master, Item } = await server(owner, 'FW07001', (await server(owner, 'FW02002', newest)).rows[0])
  const due = Item[0].TaxInMoney
  expect(master).toMatchObject({ BillKind: 1, BillState: 1, BillMoneySum: due, ThisRecvMoney: due })
  await adviser.close()
})

test('work that the workshop proposes is added once by the adviser, despite a lost answer', async ({
  page: owner,
  browser,
  baseURL,
}) => {
  test.slow()
  const adviser = await anotherPhone(browser, baseURL)
  await Promise.all([openShop(owner), openShop(adviser, 'adviser')])
  const repair = () => server(owner, 'FW05001', { ID: 'repair-1' })
  const before = await repair()

  await openRoute(owner, `/majorDiaoDu?id=repair-1&billno=${before.master.BillNo}`)
  await more(owner, '完工')
  await tap(owner, '完工')
  await expect(dialog(owner)).toContainText('尚未派工')
  await answer(owner, '确定')
  await tap(owner, '返回')
  await expectTitle(owner, '调度派工')
  await more(owner, '追加单')
  await expectTitle(owner, '追加单')
  await expect(section(owner, '车辆')).toContainText(before.master.CarCode)
  await addItem(owner, '更换空气滤清器')
  await more(owner, '提交给服务顾问')
  await answer(owner, '确定')
  await expectToast(owner, '提交成功！')

  await openCard(adviser, '陈远', '维修追加')
  await expect(section(adviser, '项目')).toContainText('更换空气滤清器')
  await loseAnswer(adviser, 'FW13004')
  await tap(adviser, '确认')
  await answer(adviser, '确定')
  await expect(messages(adviser)).toBeVisible()
  await adviser.close()
  expect((await repair()).Item).toHaveLength(before.Item.length + 1)
})

test('proposed work that was entered before its repair was chosen is not left without a question', async ({ page }) => {
  await openShop(page)
  await openRoute(page, '/ZhuiJiaBill')
  await addItem(page, '更换空气滤清器')
  await tap(page, '请选择单据')
  await page.getByText(/浙A/).first().click()
  await expect(section(page, '车辆')).toContainText(/浙A/)
  await expect(section(page, '项目')).toContainText('更换空气滤清器')
  await tap(page, '返回')
  await expect(dialog(page)).toContainText('确定要离开此页吗？')
})

test('a repair goes back from the cash desk, gains confirmed work, and returns to the reception', async ({ page }) => {
  test.slow()
  await openShop(page)
  const repair = () => server(page, 'FW05001', { ID: 'work-7' })
  const before = await repair()
  const key = `id=work-7&billno=${before.master.BillNo}`

  await openRoute(page, `/majorSettleInfo?${key}`)
  await expect(section(page, '项目')).toContainText('四轮定位')
  await more(page, '返调度')
  await answer(page, '确定')
  await expect(button(page, '全部应用')).toBeVisible()

  await openRoute(page, `/majorDiaoDu?${key}`)
  await expect(section(page, '项目')).toContainText('四轮定位')
  await more(page, '追加单')
  await expectTitle(page, '追加单')
  await tap(page, '确认')
  await expectToast(page, '请添加数据明细')
  await addItem(page, '更换机油机滤')
  await addItem(page, '更换空调滤清器')
  await section(page, '项目').getByRole('listitem').last().getByRole('checkbox').click()
  await tap(page, '确认')
  await answer(page, '确定')
  await expectTitle(page, '调度派工')
  await expect(section(page, '项目').getByRole('listitem')).toHaveText([/四轮定位/, /更换机油机滤/])
  const { master, Item } = await repair()
  expect(master.BillMoneySum).toBe(before.master.BillMoneySum + Item[1].TaxInMoney)

  expect(await storedText(page, 'currentClientInfo')).toContain(master.ClientID)
  await more(page, '返回接待')
  await answer(page, '确定')
  await expect(button(page, '全部应用')).toBeVisible()
  expect(await storedText(page, 'currentClientInfo'), 'a card that is sold next has other prices').toBeNull()

  await openRoute(page, '/majorService')
  await more(page, '打开')
  await page.getByText(master.BillNo).click()
  await tap(page, '项目与用料明细')
  await page.getByRole('button', { name: /^合计/ }).click()
  await expect(page.getByText('管理费合计')).toBeVisible()
  await tap(page, '进厂')
  await expect(button(page, '全部应用')).toBeVisible()
  expect((await repair()).master.Process).toBeGreaterThanOrEqual(0)
})

test('a part that was added at the cash desk can be replaced there, and can still be deleted', async ({ page }) => {
  await openShop(page)
  const repair = () => server(page, 'FW05001', { ID: 'work-7' })
  await openRoute(page, `/majorSettleInfo?id=work-7&billno=${(await repair()).master.BillNo}`)
  await more(page, '添加调整用料')
  await search(page, '玻璃水')
  await page.getByRole('spinbutton').fill('2')
  await button(page, '确定').click()
  const parts = section(page, '材料')
  const lines = parts.getByRole('listitem')
  await expect(lines).toHaveText([/玻璃水.*调整商品/s])

  await lines.getByRole('button', { name: '更多操作' }).click()
  await option(page, '替换件').click()
  await page.getByText('制动液').first().click()
  await button(page, '确定').click()
  await expect(lines).toHaveText([/制动液.*2瓶.*调整商品/s])
  await tap(page, '保存')
  await expectToast(page, '保存成功')
  // It has left no warehouse, and must not leave one with the settlement.
  expect((await repair()).Part).toMatchObject([{ FlagFalse: 1 }])

  await lines.getByText('制动液').click()
  await answer(page, '删除')
  await answer(page, '确定')
  await expect(lines).toHaveCount(0)
})

test('a red packet and a card that come to more than a repair pay no cash out', async ({ page }) => {
  await openShop(page)
  const { BillNo } = (await server(page, 'FW05001', { ID: 'work-7' })).master
  await openRoute(page, `/majorSettleInfo?id=work-7&billno=${BillNo}`)
  await expect(section(page, '项目')).toContainText('四轮定位')
  await tap(page, '结算')
  await row(page, '红包').click()
  await field(page, '红包码').fill('HB2000')
  await tap(page, '验证')
  await expect(field(page, '可用金额')).toHaveValue('20')
  await field(page, '支付金额').fill('20')
  await answer(page, '确定')

  await row(page, '储值卡').click()
  await row(page, '会员卡号').click()
  await search(page, 'VIP8802')
  await row(page, '储值金卡').click()
  await answer(page, '确定')
  await expect(field(page, '收款金额')).toHaveValue('-20')
  await pick(page, '结算方式', '现金')
  await tap(page, '结算')
  await expectToast(page, '收款金额不能小于0')
})

test('what is added after a stock move on the lines page reaches the reception', async ({ page }) => {
  await openShop(page)
  const { master } = await server(page, 'FW05001', { ID: 'repair-1' })
  await server(page, 'FW05003', { ID: 'repair-1' })
  await openRoute(page, '/majorService')
  await more(page, '打开')
  await page.getByText(master.BillNo).click()
  await expect(section(page, '车辆')).toContainText(master.CarCode)
  await tap(page, '项目与用料明细')
  await section(page, '材料').getByRole('button', { name: '更多' }).first().click()
  await option(page, '出库').click()
  await expectToast(page, '出库成功!')
  await addItem(page, '更换空调滤清器')
  await tap(page, '返回')
  await expect(button(page, '进厂')).toBeVisible()
  await expect(section(page, '材料').getByText('已出库')).toHaveCount(2)
  await expect(section(page, '项目')).toContainText('更换空调滤清器')
  // Without its line, it could neither come back nor be charged.
  await section(page, '材料').getByText('已出库').first().click()
  await answer(page, '删除')
  await expectToast(page, '已出库商品不能删除!')
})

test('a reserved car is signed for, and goes through the stages of the health archive', async ({ page }) => {
  test.slow()
  await openShop(page, 'electric')
  await page.evaluate(() => {
    const { pub } = JSON.parse(localStorage.operatorData)
    localStorage.operatorData = JSON.stringify({ pub: [{ OptionNo: 400006, OptionValue1: 'shanghai2021' }, ...pub] })
  })
  await openRoute(page, '/majorService')
  await more(page, '预约导入')
  await page.getByText('浙A1R286').click()
  await expect(section(page, '材料').getByRole('listitem')).toHaveCount(2)
  await section(page, '工具').getByRole('button', { name: '添加' }).first().click()
  await page.getByRole('group', { name: '机油滤清器扳手' }).getByRole('spinbutton').fill('2')
  await page.getByRole('button', { name: /^已选/ }).click()
  for (const key of ['End', 'Backspace', '1']) await dialog(page).getByRole('spinbutton').press(key)
  // The bar is in reach below the list that it has opened.
  await page.getByText('已选:1').click()
  await button(page, '确定').click()
  await more(page, '签名')
  await expect(field(page, '接待签名')).toContainText('已签名')

  await tap(page, '进厂')
  await expectToast(page, '必须录入正确里程')
  await tap(page, '更多接待信息')
  await field(page, '本次里程').fill('52000')
  await field(page, '故障描述').fill('保养')
  await page.getByRole('switch', { name: '本次属于保养' }).click()
  await expect(field(page, '下次保养里程')).toHaveValue(/\d/)
  await tap(page, '进厂')
  await expectToast(page, '必须绑定项目')
  for (const line of await section(page, '材料').getByRole('listitem').all()) {
    await line.getByText('编码').click()
    await dialog(page).getByLabel('项目', { exact: true }).click()
    await option(page, '更换机油机滤').click()
    await button(page, '确定').last().click()
    await expect(dialog(page)).toHaveCount(0)
  }
  await tap(page, '进厂')
  await expectToast(page, '进厂成功！')

  const ofCar = where({ CarCode: '浙A1R286' })
  const { ID, BillNo } = (await server(page, 'FW05005', ofCar)).rows[0]
  const repair = () => server(page, 'FW05001', { ID })
  const stage = async () => (await repair()).master.FlagEHealth
  await expect.poll(stage).toBe(1)
  expect(await repair()).toMatchObject({ master: { OrderType: '来电' }, Tool: [{ Amount: 1 }], JDSignImg: [{}] })

  await server(page, 'FW05004', { ID })
  await openRoute(page, `/majorSettleInfo?id=${ID}&billno=${BillNo}`)
  await expect(section(page, '接待登记工具')).toContainText('机油滤清器扳手')
  await tap(page, '结算')
  await expectToast(page, '请先完成领料')
  await more(page, '完成领料')
  await expect.poll(stage).toBe(2)
  await more(page, '结算签名')
  await more(page, '查看签名')
  await dialog(page).getByText('关闭').click()
  await tap(page, '结算')
  await expectTitle(page, '服务结算')
  await pick(page, '结算方式', '现金')
  await tap(page, '结算')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  await expect.poll(stage).toBe(3)
  expect((await repair()).JSSignImg).toHaveLength(1)
})

test('what the adviser adds while a technician reads a question or takes pictures stays in the bill', async ({
  page,
}) => {
  const bill = () => server(page, 'FW02004', { ID: 'work-3' })
  const fee = (ItemName: string) => ({ ID: ItemName, ItemName, TaxInMoney: 50, CostMoney: 0 })
  async function adviserAdds(ItemName: string) {
    const { CarImg = [], Other = [], ...rest } = await bill()
    const lists = { CarImg: [...CarImg, { CarImage: `${ItemName}.jpg` }], Other: [...Other, fee(ItemName)] }
    await server(page, 'FW02005', { ...rest, ...lists, flag: 2 })
  }

  await openShop(page, 'tech')
  await page.evaluate(() => (localStorage.ProductVersion = 'garviomrev'))
  await openRoute(page, '/MyItem')
  const { master, CarImg = [] } = await bill()
  const job = page.getByRole('listitem').filter({ hasText: master.CarCode })
  await job.getByRole('button', { name: '开工' }).click()
  await expect(dialog(page)).toContainText('确定开工此项目吗？')
  await adviserAdds('拖车费')
  await answer(page, '确定')
  await expect(job).toContainText('正在维修')

  await job.getByRole('button', { name: '上传图片' }).click()
  await option(page, '接待图片').click()
  await page.getByRole('button', { name: '添加接待图片', exact: true }).click()
  await adviserAdds('停车费')
  await tap(page, '保存')
  await expectTitle(page, '我的项目')

  const now = await bill()
  expect(now.Item[0].Process).toBe(2)
  expect(now.Other.map((line: { ItemName: string }) => line.ItemName)).toEqual(['拖车费', '停车费'])
  expect(now.master.BillMoneySum).toBe(master.BillMoneySum + 100)
  expect(now.CarImg.length).toBeGreaterThan(CarImg.length + 2)
})
