import type { Page } from '@playwright/test'
import { scanGoods } from './support/counter'
import { expectTitle, field, input, joinWeChatPlatform, option, pick, search, server, stockOf } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  heading,
  holdBack,
  hostAnswers,
  launch,
  loseAnswer,
  openRoute,
  openShop,
  row,
  test,
} from './support/journey'
import { answer, atRest, dialog, more, tap } from './support/steps'

const lines = (page: Page) => page.getByRole('listitem')
const group = (page: Page, name: string) => page.getByRole('group', { name })

async function choose(page: Page, name: string) {
  await search(page, name)
  await page.getByText(name).first().click()
}

/** Ties an outside line to the first part of that code. */
async function tie(page: Page, goods: string, code: string) {
  await row(page, goods).getByText('请选择').click()
  await search(page, code)
  await expect(page.getByRole('spinbutton')).toHaveCount(1)
  await page.locator('.van-stepper__plus').click()
  await tap(page, '确定')
  await expect(row(page, goods)).toContainText(`(${code})`)
}

/** The next mall order comes without the fields whose names begin so: its seller need not be a supplier of the shop yet. */
const orderLacks = (page: Page, ...fields: string[]) =>
  page.route(
    /GYL01009/,
    async (route) => {
      const response = await route.fetch()
      const body = fields.reduce((text, name) => text.replaceAll(`"${name}`, `"No${name}`), await response.text())
      await route.fulfill({ response, body })
    },
    { times: 1 },
  )

test('a delivery is received in two goes, and the stock rises once for each', async ({ page }) => {
  await launch(page, '商城收货')
  const before = await stockOf(page, 'part-16')
  await hostAnswers(page, 'ScanCode', 'FH0')
  await tap(page, '扫码')
  await expectToast(page, '暂无此发货单')
  await page.getByText('FH260001').click()
  await expect(lines(page).first()).toContainText('可入库数量:10')
  await orderLacks(page, 'Client')
  await button(page, '收货').first().click()
  await expectTitle(page, '商城收货')
  await row(page, '供应商名称/电话').click()
  await choose(page, '杭州众联')
  await expect(heading(page, '杭州众联原厂配件有限公司')).toBeVisible()

  const amount = lines(page).first().getByRole('spinbutton')
  await amount.fill('6')
  await hostAnswers(page, 'ScanCode', 'P0016')
  await tap(page, '扫码')
  await expect(amount).toHaveValue('7')
  await lines(page).first().getByText('主仓库').click()
  await page.getByRole('option').last().click()
  await lines(page).nth(1).getByText('单价').click()
  await row(page, '仓库').click()
  await page.getByText('油品仓').click()
  await expect(row(page, '仓库')).toContainText('油品仓')
  await answer(page, '确定')
  await expect(lines(page).nth(1)).toContainText('油品仓')
  await tap(page, '审核')
  await answer(page, '确定')
  await expectToast(page, '非全部签收时,必须上传物流签字凭证')
  await tap(page, '点击添加物流凭证')
  await expect(button(page, '查看第1张')).toBeVisible()
  await tap(page, '审核')
  const told = page.waitForRequest(/GYL01018/)
  await answer(page, '确定')
  await told
  await expect(page.getByText('部分收货')).toBeVisible()
  expect(await stockOf(page, 'part-16')).toBe(before + 7)

  await button(page, '收货').first().click()
  await expect(lines(page)).toHaveCount(1)
  await loseAnswer(page, 'GYL01012')
  await tap(page, '审核')
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('结果未知')
  await answer(page, '确定')
  expect(await stockOf(page, 'part-16')).toBe(before + 10)
})

test('a WeChat order is tied, becomes a sale at its own prices, and leaves the list when settled', async ({ page }) => {
  await launch(page, '微信订单')
  const before = await stockOf(page, 'part-20')
  await page.getByText('山间清风').click()
  await tap(page, '生成销售单')
  await expectToast(page, '请匹配本地客户')
  await row(page, '对应本地客户').click()
  await choose(page, '陈静')
  await expect(row(page, '对应本地客户')).toContainText('陈静')
  await tap(page, '生成销售单')
  await expectToast(page, '[大众空气滤芯]请匹配商品')
  await tie(page, '大众空气滤芯', 'P0020')
  await tap(page, '生成销售单')
  await expect(lines(page)).toHaveCount(2)
  await expect(page.locator('.ot-action-bar')).toContainText('117.00')

  await tap(page, '结算')
  await expectTitle(page, '销售结算')
  await pick(page, '结算方式', '现金')
  const reported = page.waitForRequest(/WGV02014/)
  await tap(page, '结算')
  await answer(page, '确定')
  await reported
  expect(await stockOf(page, 'part-20')).toBe(before - 1)
  await button(page, '返回首页').click()
  await expect(page.getByText('WM660002')).toBeVisible()
  await expect(page.getByText('山间清风')).toHaveCount(0)
})

test('a platform order and a head-office order come into the sale editor', async ({ page }) => {
  await openShop(page, 'owner', '/saleIndex')
  await scanGoods(page)
  await more(page, 'Partavo订单')
  await expect(dialog(page)).toContainText('数据未保存')
  await answer(page, '否')
  await page.getByText('PT510003').click()
  await expectTitle(page, '客户选择')
  await choose(page, '陈静')
  await expectToast(page, '匹配成功')
  await page.getByText('PT510003').click()
  await tie(page, '机油格', 'P0016')
  await tap(page, '导入')
  await expect(lines(page)).toContainText(['236.00', '96.00'])
  await more(page, '保存')
  await expect.poll(async () => (await server(page, 'GYL02002', {})).rows[2].FlagImport).toBe(1)

  await joinWeChatPlatform(page)
  await openRoute(page, '/zbWxOrder')
  await page.getByText('WX88003').click()
  // At its mark: a tap in the middle would come as the second half of a double tap on the order.
  await page.getByRole('checkbox', { checked: true }).click({ position: { x: 20, y: 20 } })
  await expect(row(page, '对应本地客户')).not.toContainText('未匹配')
  await tap(page, '导入订单')
  await expectToast(page, '未选择订单商品')
  await page.getByRole('checkbox').click()
  await tap(page, '导入订单')
  await expect(lines(page)).toContainText(['268.00'])
  const saved = page.waitForRequest(/XS01011/)
  await more(page, '保存')
  const { details, WXWriteOff } = (await saved).postDataJSON().data
  expect(WXWriteOff).toMatchObject([{ DetailID: details[0].ID, OpBillNo: 'WX88003', OpDetailPrice: 268 }])
})

test('a purchase takes a platform order, a mall order or a traced bill', async ({ page }) => {
  await openShop(page, 'owner', '/purchaseIn')
  const drafts = async () => (await server(page, 'TY01015', { billType: 10102 })).total
  const before = await drafts()
  await row(page, '供应商名称/电话').click()
  await choose(page, '杭州众联')
  await scanGoods(page)
  await more(page, 'Partavo订单')
  // What has been typed is saved, and stays as it was: the order becomes a purchase of its own.
  await answer(page, '是')
  await expectToast(page, '保存成功！')
  await page.getByText('PT510001').click()
  await tap(page, '导入')
  await expectToast(page, '请匹配本地供应商')
  await row(page, '对应本地供应商').click()
  await choose(page, '杭州众联')
  await tie(page, '机油格', 'P0016')
  await tap(page, '导入')
  await expect(lines(page)).toContainText(['296.00', '190.00'])
  await tap(page, '添加')
  await expectToast(page, 'Partavo订单不可添加商品')
  await tap(page, '保存')
  await expectToast(page, '保存成功!')
  expect(await drafts()).toBe(before + 2)

  // The order names no warehouse and no known supplier, and the request for the stock in the purchase's warehouse fails.
  await openShop(page, 'parts', '/purchaseIn')
  await orderLacks(page, 'StorageID', 'ClientID')
  await more(page, '商城订单')
  await page.getByText('FH260002').click()
  const reconnect = await cutNetwork(page, 'TY01008')
  await tap(page, '签收')
  await expect(lines(page)).toContainText(['2664.00', '216.00'])
  await atRest(page)
  await reconnect()
  await tap(page, '保存')
  await expectToast(page, '请选择供应商!')
  await row(page, '供应商名称/电话').click()
  await choose(page, '杭州众联')
  await tap(page, '保存')
  await expectToast(page, '保存成功!')
  const [received] = (await server(page, 'TY01015', { billType: 10102 })).rows
  const { master, details } = await server(page, 'CG02016', received)
  expect(details).toMatchObject(Array(2).fill({ StorageID: received.StorageID }))
  // Nor does the order say whether its goods come into stock.
  expect(master.FlagSettleStorageIn).toBe(1)

  await openShop(page, 'owner', '/purchaseIn')
  await row(page, '供应商名称/电话').click()
  await choose(page, '宁波锐驰')
  await scanGoods(page)
  await openRoute(page, '/zhuiSuBillList')
  await tap(page, '未匹配')
  await expectTitle(page, '供应商')
  await choose(page, '杭州众联')
  await expect(button(page, '已匹配')).toHaveCount(2)
  // Lower down: on the number, it would come as the second half of a double tap on the supplier.
  await row(page, 'ZS900001').getByText('本地:').click()
  await tap(page, '导入')
  await expectToast(page, '【机油滤芯】请匹配商品')
  await tie(page, '机油滤芯', 'P0016')
  await tap(page, '导入')
  await expect(lines(page)).toContainText(['', '304.00', '120.00'])
})

test('the trace numbers of a service return are recorded, and cannot be wiped unseen', async ({ page }) => {
  await launch(page, '服务退单')
  const { master: source } = await server(page, 'FW02004', { ID: 'work-9' })
  await choose(page, source.CarCode)
  await field(page, '原单号').click()
  await page.getByText(source.BillNo).click()
  const parts = page.getByRole('region', { name: '用料' })
  await expect(parts.getByRole('listitem').first()).toBeVisible()

  async function openNumbers() {
    await parts.getByRole('button', { name: '更多', exact: true }).click()
    await option(page, '追溯码').click()
    await expectTitle(page, '商品追溯码')
  }
  const number = input(page, '请输入追溯码').first()
  await openNumbers()
  await number.fill('ZS123')
  await tap(page, '确定')
  await expectToast(page, '操作成功！')

  const answered = await holdBack(page, 'XS01030')
  await openNumbers()
  await expect(button(page, '确定')).toBeHidden()
  await answered()
  await expect(number).toHaveValue('ZS123')
})

test('a branch orders from the central purchase, only at prices that it has seen', async ({ page }) => {
  await launch(page, '集采订单', 'parts')
  await row(page, 'JC1001').getByRole('button', { name: '加入购物车' }).click()
  await row(page, 'JC1001').getByRole('spinbutton').fill('4')
  await tap(page, '分类')
  await tap(page, '易损件')
  await tap(page, '刹车盘')
  await page.getByText('前刹车盘').click()
  await tap(page, '加入购物车')
  await expect(page.getByText('本品已购 1')).toBeVisible()
  await tap(page, '立即购买')
  await answer(page, '提交')
  await expect(page.getByText('购物车共1件商品')).toBeVisible()
  await page.goBack()
  await expectTitle(page, '商品详情')
  await page.goBack()

  await tap(page, '购物车')
  await page.getByText('全选').click()
  await tap(page, '提交订单')
  await expectToast(page, '【前刹车盘】的包装系数为2')
  await group(page, '前刹车盘').getByRole('spinbutton').fill('2')
  const reconnect = await cutNetwork(page, 'YW023')
  await tap(page, '提交订单')
  await expect(page.getByText('加载失败')).toBeVisible()
  await reconnect()
  await tap(page, '提交订单')
  await expect(page.locator('.ot-action-bar')).toContainText('1228.00')
  await button(page, '提交订单').dblclick()
  await expectTitle(page, '集采订单')

  await openRoute(page, '/centralizedSearch')
  await tap(page, '待审核')
  await expect(page.getByText('订单号:')).toHaveCount(2)
  await page.getByText('1228.00').click()
  await expect(lines(page)).toContainText(['全合成机油', '机油滤清器', '前刹车盘'])
})

test('an order without an answer may have been placed, so its buyer hears where to look', async ({ page }) => {
  await launch(page, '集采订单', 'parts')
  await row(page, 'JC1001').getByRole('button', { name: '加入购物车' }).click()
  await tap(page, '购物车')
  await page.getByText('全选').click()
  await tap(page, '提交订单')
  await expect(page.locator('.ot-action-bar')).toContainText('实付金额')
  await loseAnswer(page, 'YW003')
  await tap(page, '提交订单')
  await expect(dialog(page)).toContainText('请先到集采查询查看')
  await openRoute(page, '/centralizedSearch')
  await expect(page.getByText('订单号:JC80005')).toBeVisible()
})

test('an order for a customer is kept as a draft, reopened, and placed with its gift', async ({ page }) => {
  await launch(page, '代客下单', 'parts')
  await page.getByText('富阳顺达汽修').click()
  await tap(page, '添加')
  await lines(page).filter({ hasText: 'JC1001' }).getByRole('spinbutton').fill('4')
  await tap(page, '车型')
  await tap(page, '手动选择')
  await tap(page, '丰田')
  await row(page, '卡罗拉').click()
  await tap(page, '1.8L')
  await answer(page, '确定')
  await expect(page.getByText('大众 朗逸')).toHaveCount(0)
  await tap(page, '选好了')
  await lines(page).getByText('数量').click()
  await pick(page, '促销', '机油满4赠1')
  await button(page, '确定').click()
  await tap(page, '暂存')
  await expectToast(page, '暂存成功')

  await more(page, '切换门店')
  await page.getByText('MD001').click()
  await answer(page, '确定')
  await expect(lines(page)).toHaveCount(0)
  await more(page, '草稿列表')
  await page.getByText('JC80005').click()
  await expect(lines(page)).toContainText(['机油满4赠1'])
  await pick(page, '收货地址', '迎宾路')
  await tap(page, '下单')
  await expect(lines(page)).toContainText(['872.00', '赠品'])
  await tap(page, '确认提交')
  await answer(page, '确定')
  await expectToast(page, '提交成功')
  await expectTitle(page, '全部应用')
})

test('a mall opens under the title bar, and no typed address can frame a page of its own', async ({ page }) => {
  const frames = page.locator('iframe')
  await launch(page, '商城列表')
  await page.getByText('锐驰供应链').click()
  await expect(frames).toHaveAttribute('src', /supply\/mall/)
  expect(page.url()).not.toContain('authUrl')
  expect(await page.evaluate(() => JSON.stringify({ ...localStorage }))).not.toContain('supply/mall')
  await page.goBack()
  await expectTitle(page, '商城列表')
  await openRoute(page, '/thirdIframe?authUrl=https%3A%2F%2Felsewhere.example&title=登录')
  await expectTitle(page, '商城列表')
  await expect(frames).toHaveCount(0)
})
