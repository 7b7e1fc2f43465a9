import type { Page } from '@playwright/test'
import { payByCard, WASHER_FLUID } from './support/counter'
import { expectTitle, field, option, pick, search, server, stockOf, where } from './support/forms'
import {
  button,
  changeReplies,
  cutNetwork,
  expect,
  expectToast,
  holdBack,
  hostAnswers,
  loseAnswer,
  openRoute,
  openShop,
  row,
  scannerReads,
  test,
} from './support/journey'
import { addOilChange, beginServiceBill, openBills } from './support/serviceBill'
import { answer, atRest, dialog, more, section, tap } from './support/steps'

const PAY_CODE = '134567890123456780'
const SLOW_PAY_CODE = '134567890123456782'

async function editLine(page: Page, name: string, entry: string) {
  await section(page, name).getByRole('button', { name: '更多操作' }).first().click()
  await option(page, entry).click()
  await expectTitle(page, entry)
}

test('a service bill goes from the scanned plate to its payment and back, and no lost answer doubles anything', async ({
  page,
}) => {
  await openShop(page, 'owner', '/service')
  const stock = () => stockOf(page, WASHER_FLUID.PartID)
  const before = await stock()

  await scannerReads(page, '浙A7M302')
  await tap(page, '扫描车牌')
  await expect(section(page, '车辆')).toContainText('浙A7M302')
  await tap(page, '保存')
  await expectToast(page, '请检查必填项内容')
  const fault = page.getByText('业务类别不能为空')
  await expect.poll(async () => (await fault.boundingBox())!.y, 'above the toast').toBeLessThan(300)
  await pick(page, '业务类别', '保养')
  await field(page, '本次里程').fill('86000')

  await addOilChange(page)
  await editLine(page, '项目', '修改项目')
  await button(page, '添加维修工').click()
  await page.getByText('王建国').click()
  await page.getByText('刘强').click()
  await button(page, '确定').click()
  await field(page, '金额').fill('100')
  await button(page, '修完').click()
  await button(page, '确定').click()
  await expect(section(page, '项目')).toContainText(/修理完毕.*100\.00.*王建国,刘强/s)

  await hostAnswers(page, 'ScanCode', WASHER_FLUID.barCode)
  await tap(page, '扫码')
  await expect(page.getByText(WASHER_FLUID.code)).toBeVisible()

  const firstSave = await loseAnswer(page, 'FW02005')
  await tap(page, '出库')
  await firstSave.lost
  const wayOut = await loseAnswer(page, 'FW02009')
  await tap(page, '出库')
  await wayOut.lost
  await tap(page, '出库')
  await expect(section(page, '材料')).toContainText('已出库')
  const [{ ID, BillNo }, ...twins] = await openBills(page, '浙A7M302')
  expect(twins).toEqual([])
  expect(await stock()).toBe(before - 1)

  await more(page, '完工')
  await field(page, '质检结果').click()
  await page.getByRole('option', { name: '合格', exact: true }).click()
  await tap(page, '保存')
  await expectTitle(page, '服务单')

  await field(page, '本次里程').fill('86001')
  const reconnect = await cutNetwork(page, 'FW02005')
  const unanswered = page.waitForEvent('requestfailed', (request) => request.url().includes('FW02005'))
  await tap(page, '结算')
  await unanswered
  await reconnect()
  await tap(page, '结算')
  await expectTitle(page, '服务结算')
  await field(page, '优惠金额').fill('5')
  await pick(page, '结算方式', '微信')
  await hostAnswers(page, 'ScanCode', PAY_CODE)
  await loseAnswer(page, 'FW02008')
  await tap(page, '扫码收款')
  await expectTitle(page, '结算成功')

  const { master, Repairer } = await server(page, 'FW02004', { ID, BillNo })
  const due = master.BillMoneySum - 5
  expect(master).toMatchObject({ BillState: 1, CheckQAPassed: 2, ThisMileage: 86001, ThisRecvMoney: due })
  expect(Repairer[0].AssignItemMoney + Repairer[1].AssignItemMoney).toBe(100)
  expect(await stock()).toBe(before - 1)

  await button(page, '返回首页').click()
  await expect(button(page, '全部应用')).toBeVisible()

  await openRoute(page, '/serviceInquiry')
  await page.getByText(BillNo).click()
  await button(page, '项目明细').click()
  await page.getByText('派工信息').click()
  await expect(page.getByText('刘强')).toBeVisible()
  await tap(page, '返回')
  await more(page, '重新结算')
  await answer(page, '确定')
  await expect(page.getByText('按单据')).toBeVisible()
  await expect(page.getByText(BillNo)).toHaveCount(0)
  expect((await server(page, 'FW02004', { ID })).master).toMatchObject({ BillState: 0, FlagUnSettle: 1 })
})

test('the board opens a bill, whose fault marks are saved with it, and drops it once it has left the tab', async ({
  page,
}) => {
  await openShop(page, 'owner', '/workShop?searchType=1')
  const card = page.getByRole('listitem').filter({ hasText: '浙A9P043' })
  await card.getByRole('button', { name: '服务单', exact: true }).click()
  await expect(section(page, '项目')).toContainText('四轮定位')

  await more(page, '故障图')
  await page.getByRole('img', { name: '凹陷' }).dragTo(page.getByText('车头'))
  await page.getByRole('img', { name: '划痕' }).dragTo(page.getByText('拖动标示按钮'))
  await tap(page, '保存')
  await tap(page, '保存')
  await expect(page.getByText('开单成功')).toBeVisible()
  const { master, Img } = await server(page, 'FW02004', { ID: 'work-2' })
  expect(Img).toMatchObject([{ ImageType: 1, ImageY: expect.closeTo(150, -1) }])

  await server(page, 'FW02006', { ID: master.ID, BillNo: master.BillNo })
  await button(page, '返回首页').click()
  await expect(page.getByText('浙AD12086')).toBeVisible()
  await expect(card).toHaveCount(0)
})

test('a customer who pays only after the adviser has left the cash desk is found when the bill is opened', async ({
  page,
}) => {
  await openShop(page)
  const bill = async () => (await server(page, 'FW02004', { ID: 'work-2' })).master
  const editor = `/service?id=work-2&billno=${(await bill()).BillNo}`
  await openRoute(page, editor)
  await expect(section(page, '项目')).toContainText('四轮定位')
  // Whoever has only looked at the settlement leaves without a question.
  await tap(page, '结算')
  await expectTitle(page, '服务结算')
  await tap(page, '返回')
  await expectTitle(page, '服务单')
  await tap(page, '返回')
  await expect(button(page, '全部应用')).toBeVisible()

  await changeReplies(page, /JC06028/, ({ data }) => (data.ClientOpenID = 'wx-owner'))
  await openRoute(page, editor)
  await expect(section(page, '项目')).toContainText('四轮定位')
  await tap(page, '保存')
  await tap(page, '去结算')
  await pick(page, '结算方式', '微信')
  await field(page, '优惠金额').fill('5')
  await hostAnswers(page, 'ScanCode', SLOW_PAY_CODE)
  await tap(page, '扫码收款')
  await answer(page, '关闭')
  await openRoute(page, editor)

  await expect(dialog(page)).toContainText('此单据已经扫码收款成功')
  const notice = page.waitForRequest(/WGV03008/)
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect(await bill()).toMatchObject({ BillState: 1, BillCheapMoney: 5 })
  expect((await notice).postData()).toMatch(/优惠金额：5元,如有疑问/)
})

test('what a card pays is entered at each settlement', async ({ page }) => {
  await beginServiceBill(page, '浙A5T668', '80000')
  await addOilChange(page)
  await tap(page, '结算')
  await payByCard(page, 30)
  await expect(field(page, '收款金额')).toHaveValue('58')
  await page.goBack()
  await tap(page, '结算')
  await expect(field(page, '收款金额')).toHaveValue('88')
})

test('a service bill is settled at what its lines say, with what a colleague has added', async ({ page }) => {
  test.slow()
  await openShop(page)
  const load = () => server(page, 'FW02004', { ID: 'work-2' })
  /** A colleague's phone charges more for the first item, and stores a wrong sum. Gives what the lines come to. */
  async function changeElsewhere() {
    const bill = await load()
    bill.Item[0].TaxInMoney += 10
    await server(page, 'FW02005', { ...bill, flag: 2, master: { ...bill.master, BillMoneySum: 11.11 } })
    const lines: { TaxInMoney: number }[] = [...bill.Item, ...bill.Part, ...bill.Other]
    return lines.reduce((sum, { TaxInMoney }) => sum + TaxInMoney, 0)
  }
  const expectTotal = (sum: number) => expect(page.locator('.total').last()).toContainText(sum.toFixed(2))

  const first = await changeElsewhere()
  await openRoute(page, `/service?id=work-2&billno=${(await load()).master.BillNo}`)
  await expectTotal(first)
  // The own signature is no colleague's change.
  await more(page, '签名')
  await tap(page, '保存')
  await tap(page, '查看单据')
  const second = await changeElsewhere()
  await tap(page, '保存')
  await tap(page, '查看单据')
  await expectTotal(second)

  await tap(page, '结算')
  await pick(page, '结算方式', '现金')
  const due = await changeElsewhere()
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('本次欠款10元')
  await answer(page, '确定')
  await expectTitle(page, '结算成功')
  expect((await load()).master).toMatchObject({ BillState: 1, BillMoneySum: due, ThisRecvMoney: second })
})

test('a part whose way out was not heard of is taken once, and shows as taken after the next tap', async ({ page }) => {
  await openShop(page)
  const { BillNo } = (await server(page, 'FW02004', { ID: 'work-3' })).master
  await openRoute(page, `/service?id=work-3&billno=${BillNo}`)
  await editLine(page, '材料', '修改商品')
  const { lost } = await loseAnswer(page, 'FW02009')
  await tap(page, '出库')
  await lost
  await tap(page, '出库')
  await expectToast(page, '出库成功!')
  await expect(button(page, '退库')).toBeVisible()
})

test("a head office's WeChat order becomes a bill once its services are matched to the cent", async ({ page }) => {
  await openShop(page, 'owner', '/repairZbWxOrder?frompage=service')
  await page.getByText('WX88001').click()
  await expect(field(page, '对应本地车辆')).toContainText('浙A4B390')
  await page.getByText('小保养特惠').click()
  await tap(page, '导入订单')
  await expectToast(page, '[小保养特惠]未匹配本地明细')

  await field(page, '匹配明细').first().click()
  await tap(page, '添加项目')
  await page.getByText('更换机油机滤').click()
  await tap(page, '确定')
  await expectTitle(page, '匹配明细')
  await tap(page, '确定')
  await expectToast(page, '订单金额不等于明细金额')
  await field(page, '金额').fill('99')
  await tap(page, '确定')
  await tap(page, '导入订单')

  const work = section(page, '项目')
  await expect(work).toContainText(/更换机油机滤.*99\.00/s)
  await work.getByRole('button', { name: '更多', exact: true }).click()
  await option(page, '批量设置状态').click()
  await option(page, '三包').click()
  await pick(page, '业务类别', '保养')
  await tap(page, '保存')
  await expect(page.getByText('开单成功')).toBeVisible()
  const [{ ID }] = await openBills(page, '浙A4B390')
  const { Item, WXWriteOff } = await server(page, 'FW02004', { ID })
  expect(WXWriteOff).toMatchObject([{ DetailID: Item[0].ID, OpBillNo: 'WX88001', FlagPart: 2 }])
  expect(Item).toMatchObject([{ TaxInMoney: 99, State: 'sanbao' }])
})

test('a reservation becomes a bill, which is saved on leaving, taken up again and voided', async ({ page }) => {
  await openShop(page, 'owner', '/service')
  // The wrong car is left without a question, though it has brought its card.
  await scannerReads(page, '浙A5T668')
  await tap(page, '扫描车牌')
  await expect(page.getByText('VIP8804')).toBeVisible()
  await tap(page, '返回')
  await expect(button(page, '全部应用')).toBeVisible()

  await openRoute(page, '/service')
  const before = (await openBills(page, '浙A8K21F')).length
  await more(page, '预约导入')
  await page.getByText('浙A8K21F').first().click()
  await expect(dialog(page)).toContainText('只用全合成机油')
  await answer(page, '关闭')
  await expect(section(page, '材料').getByRole('listitem')).toHaveCount(2)

  await editLine(page, '材料', '修改商品')
  await page.getByRole('switch', { name: '不打印' }).click()
  await tap(page, '出库')
  await expectToast(page, '出库成功!')
  await tap(page, '退库')
  await expectToast(page, '退库成功!')
  await tap(page, '确定')

  await more(page, '佣金分配')
  await button(page, '添加人员').click()
  await page.getByText('林晓雯').click()
  await button(page, '确定').click()
  await expectTitle(page, '佣金分配')
  await button(page, '确定').click()
  await expectToast(page, '分配比例合计应为100')
  await field(page, '分配比例').fill('100')
  await button(page, '确定').click()
  await expectTitle(page, '服务单')

  await tap(page, '返回')
  await answer(page, '是')
  await expect(section(page, '车辆')).toHaveCount(0)
  const bills = await openBills(page, '浙A8K21F')
  expect(bills).toHaveLength(before + 1)
  const { BillNo } = bills.at(-1)
  expect(await server(page, 'FW02004', { BillNo })).toMatchObject({
    master: { OpBillType: 0, OpBillID: 'reservation-1', OrderType: '来电' },
    Part: [{ FlagNoPrint: 1, FlagOut: 0 }, {}],
    Perf: [{ EmpName: '林晓雯', PerfRate: 100, BillNo }],
  })

  await openRoute(page, '/service')
  await more(page, '打开')
  await page.getByText(BillNo).click()
  await expect(section(page, '材料').getByRole('listitem')).toHaveCount(2)
  await tap(page, '保存')
  await expect(page.getByText('开单成功')).toBeVisible()
  await button(page, '查看单据').click()
  await more(page, '作废')
  await answer(page, '确定')
  await expect(section(page, '车辆')).toHaveCount(0)
  expect(await openBills(page, '浙A8K21F')).toHaveLength(before)
})

test("an owner's only card prices every line, whether its data or the lines are quicker", async ({ page }) => {
  await openShop(page)
  const { CarID, CarCode, ClientID } = (await server(page, 'TY04001', where({ CarCode: '浙A5T668' }))).rows[0]
  const { master, ...lists } = await server(page, 'FW01001', { ID: 'reservation-1' })
  const booked = { ...master, ID: 'booked', BillNo: '', CarID, CarCode, ClientID }
  const { BillNo } = await server(page, 'FW01002', { ...lists, flag: 1, master: booked })
  await server(page, 'FW01014', { BillNo, flag: 1 })

  await openRoute(page, '/service')
  const answerItems = await holdBack(page, 'TY04002')
  const card = page.waitForResponse(/HY02012/)
  await more(page, '预约导入')
  await page.getByText(CarCode).first().click()
  await card
  await answerItems()
  await expect(section(page, '项目')).toContainText(/更换机油机滤.*折扣0\.8.*￥64\.00/s)
  await tap(page, '返回')
  await answer(page, '否')

  await openRoute(page, '/service')
  await scannerReads(page, CarCode)
  const answerCard = await holdBack(page, 'HY02012')
  const asked = page.waitForRequest(/HY02012/)
  await tap(page, '扫描车牌')
  await asked
  const add = section(page, '项目').getByRole('button', { name: '添加', exact: true }).first()
  // Steps wait while a bill is being filled; a hasty finger does not.
  await add.click({ force: true })
  await answerCard()
  await add.click()
  await page.getByText('更换机油机滤').click()
  await button(page, '确定').click()
  const work = section(page, '项目')
  await expect(work).toContainText(/更换机油机滤.*折扣0\.8.*￥88\.00/s)

  // The first save may give the bill another id. That is no reason to price it anew by its card.
  await work.getByRole('button', { name: '更多', exact: true }).click()
  await option(page, '批量设置折扣').click()
  await dialog(page).getByLabel('折扣').fill('0.9')
  await answer(page, '确定')
  await pick(page, '业务类别', '保养')
  await field(page, '本次里程').fill('50000')
  await tap(page, '结算')
  await expectTitle(page, '服务结算')
  await expect(page.getByRole('main').last()).toContainText('￥99.00')
})

test('a car that has changed hands is charged to its new owner, without the card of the former one', async ({
  page,
}) => {
  await beginServiceBill(page, '浙A5T668')
  await row(page, '更多接待信息').click()
  await field(page, '送 修 人').fill('老陈')
  const work = await addOilChange(page)
  await expect(work).toContainText(/折扣0\.8.*￥88\.00/s)

  async function sellCar(owner: string) {
    await page.getByText('选择已有客户').click()
    await search(page, owner)
    await page.getByRole('listitem').filter({ hasText: owner }).first().click()
    await expect(field(page, '客户名称')).toHaveValue(owner)
    await tap(page, '提交')
  }
  await tap(page, '编辑')
  await tap(page, '提交')
  await expect(field(page, '送 修 人')).toHaveValue('老陈')
  await expect(work).toContainText('￥88.00')
  await tap(page, '编辑')
  await sellCar('王芳')
  await expect(work).toContainText(/更换机油机滤.*￥110\.00/s)
  await tap(page, '详情')
  await tap(page, '编辑')
  await sellCar('刘洋')
  await expectTitle(page, '车辆详情')
  await tap(page, '返回')
  await expect(section(page, '车辆')).toContainText('刘洋')
  await tap(page, '保存')
  await expect(page.getByText('开单成功')).toBeVisible()
  const [{ ID }] = await openBills(page, '浙A5T668')
  const { master } = await server(page, 'FW02004', { ID })
  expect(master).toMatchObject({ ClientName: '刘洋', MCardID: '', SCardID: '', ShouldMoney: 110, SendPerson: '老陈' })
})

test('a bill that is first saved under 完工图片 keeps its prices and tells its technician, without the card that was taken off', async ({
  page,
}) => {
  await beginServiceBill(page, '浙A5T668')
  const work = await addOilChange(page)
  await expect(work).toContainText('￥88.00')
  await tap(page, '删除会员卡')
  await answer(page, '确定')
  await expect(work).toContainText('￥110.00')
  await tap(page, '整体派工')
  await page.getByText('王建国').click()
  await tap(page, '确定')
  await expectTitle(page, '服务单')
  await row(page, '维修工').click()
  await answer(page, '添加')
  await page.getByText('刘强').click()
  await tap(page, '确定')
  await expect(dialog(page)).toContainText(/王建国.*刘强/s)
  await answer(page, '确定')

  await more(page, '完工图片')
  await expectTitle(page, '完工图片')
  await tap(page, '保存')
  await expectTitle(page, '服务单')
  await atRest(page)
  await expect(work).toContainText('￥110.00')
  const told = page.waitForRequest(/JC19013/)
  await tap(page, '保存')
  await told
  await expect(page.getByText('开单成功')).toBeVisible()
  const [{ ID }] = await openBills(page, '浙A5T668')
  expect((await server(page, 'FW02004', { ID })).master).toMatchObject({ MCardID: '', BillMoneySum: 110 })
})

test('a card that was chosen for a voided bill does not come to the next customer', async ({ page }) => {
  await openShop(page, 'owner', '/service')
  await scannerReads(page, '浙A5T668')
  await tap(page, '扫描车牌')
  await row(page, '会员卡').click()
  await page.getByRole('listitem').first().click()
  await expect(row(page, '会员卡')).toContainText('VIP8804')
  await more(page, '作废')
  await answer(page, '确定')
  await scannerReads(page, '浙A7M302')
  await tap(page, '扫描车牌')
  await expect(row(page, '会员卡')).toContainText('去开卡')
})

test('a package is sold once its goods are named, also out of a card on the reception page', async ({ page }) => {
  await beginServiceBill(page, '浙A4B390')
  await expect(page.getByText('VIP8805')).toBeVisible()
  await tap(page, '保存')
  await expect(page.getByText('开单成功')).toBeVisible()
  const [{ ID, BillNo }] = await openBills(page, '浙A4B390')

  await changeReplies(page, /JC20005/, ({ data }) =>
    Object.assign(data.Parts[0], { PartID: '', PartCode: '', PartName: '', PartTypeName: '清洗用品' }),
  )
  await openRoute(page, `/workShopBill?id=${ID}&billno=${BillNo}`)
  await row(page, '接待信息').click()
  await tap(page, '卡内套餐')
  await page.getByText('洗车加玻璃水').click()
  await tap(page, '选择套餐')
  await expectToast(page, '商品类别"清洗用品"的商品名称不能为空')
  await tap(page, '添加商品')
  await page.getByRole('listitem').filter({ hasText: 'P0012' }).getByRole('button').last().click()
  await tap(page, '确定')
  await expectTitle(page, '套餐详情')
  await tap(page, '选择套餐')
  await expectTitle(page, '接待信息')
  await expect(page.getByText('洗车加玻璃水')).toBeVisible()
  await tap(page, '确定')
  await tap(page, '保存')
  await expectToast(page, '保存成功')
  expect((await server(page, 'FW02004', { ID })).Part).toMatchObject([{ PartID: WASHER_FLUID.PartID, FlagCard: 1 }])
})

test("a car's corrected VIN and a new mileage reach the bill from the workshop's short view, too", async ({ page }) => {
  await openShop(page)
  const head = async () => (await server(page, 'FW02004', { ID: 'work-2' })).master
  const { BillNo, CarVIN } = await head()
  await openRoute(page, `/workShopBill?id=work-2&billno=${BillNo}`)
  await tap(page, '编辑')
  await row(page, 'VIN码').locator('[data-index="16"]').click()
  await dialog(page).getByRole('button', { name: '9', exact: true }).click()
  await tap(page, '提交')
  await row(page, '接待信息').click()
  await page.getByRole('switch', { name: '本次属于保养' }).setChecked(true)
  await field(page, '本次里程').fill('60000')
  await field(page, '下次保养里程').click()
  await tap(page, '确定')
  await tap(page, '保存')
  await expect.poll(head).toMatchObject({ CarVIN: `${CarVIN.slice(0, 16)}9`, NextMainTainMileage: 65000 })
})

test('a shop that reports to the health archive settles only what has entered, passed and been completed', async ({
  page,
}) => {
  await openShop(page)
  await page.evaluate(() => {
    const { pub } = JSON.parse(localStorage.operatorData)
    const strict = [
      { OptionNo: 400006, OptionValue1: 'shanghai2021' },
      { OptionNo: 400072, OptionValue1: '1' },
    ]
    localStorage.operatorData = JSON.stringify({ pub: [...strict, ...pub] })
  })
  const head = async () => (await server(page, 'FW02004', { ID: 'work-2' })).master
  await openRoute(page, `/service?id=work-2&billno=${(await head()).BillNo}`)
  await expect(section(page, '项目')).toContainText('四轮定位')

  await tap(page, '结算')
  await expectToast(page, '质检合格才能结算')
  await more(page, '完工')
  await expectToast(page, '已开启电子健康档案，请先完成进厂')
  await tap(page, '更多接待信息')
  await pick(page, '燃油类型', '柴油')
  await field(page, '承保公司').click()
  await page.getByText('安澜财产保险').click()
  await expect(field(page, '承保公司')).toContainText('安澜财产保险')
  await more(page, '进厂')
  await expectToast(page, '进厂成功')

  await more(page, '完工')
  await expectTitle(page, '完工')
  await tap(page, '保存')
  await expect(page.getByRole('alert')).toHaveText(['质检人不能为空', '质检日期不能为空', '质检结果不能为空'])
  await field(page, '质检人').click()
  await page.getByText('林晓雯').first().click()
  await field(page, '质检日期').click()
  await answer(page, '确定')
  await pick(page, '质检结果', '二次合格')
  await tap(page, '保存')
  await expectTitle(page, '服务单')

  await tap(page, '结算')
  await expectTitle(page, '服务结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('本次欠款')
  await answer(page, '确定')
  await expect.poll(head).toMatchObject({ BillState: 1, FlagEHealth: 3 })
})

test('a bill that is begun and saved before the invoice types have come is taxed like any other', async ({ page }) => {
  await openShop(page)
  await server(page, 'JC16010', [{ OptionNo: 300002, OptionValue1: '增值税专用发票' }])
  await page.evaluate(() => localStorage.removeItem('otherInfo'))
  await holdBack(page, 'JC03004')
  await beginServiceBill(page, '浙A7M302')
  await addOilChange(page)
  await hostAnswers(page, 'ScanCode', WASHER_FLUID.barCode)
  await tap(page, '扫码')
  await expect(page.getByText(WASHER_FLUID.code)).toBeVisible()
  await tap(page, '保存')
  await expect.poll(() => openBills(page, '浙A7M302')).toHaveLength(1)

  const [{ ID, BillNo }] = await openBills(page, '浙A7M302')
  expect(await server(page, 'FW02004', { ID, BillNo, flag: 0 })).toMatchObject({
    master: { BillMoneySum: 95, ZFItemTaxMoneySum: 9.2, ZFPartTaxMoneySum: 1.73 },
    Item: [{ TaxRate: 0.13, TaxInMoney: 80, TaxOutMoney: 70.8 }],
    Part: [{ TaxRate: 0.13, TaxInMoney: 15, TaxOutMoney: 13.27 }],
  })
})
