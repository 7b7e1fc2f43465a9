import type { Page } from '@playwright/test'
import {
  anotherPhone,
  button,
  changeReplies,
  expect,
  expectToast,
  heading,
  holdBack,
  hostAnswers,
  hostCalls,
  loseAnswer,
  openRoute,
  row,
  tab,
  test,
} from './support/journey'
import { compose } from './support/forms'
import { answer, dialog } from './support/steps'
import { openTrade } from './support/trade'

const back = (page: Page) => button(page, '返回').click()
const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true })
const cards = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text })
const bar = (page: Page) => page.locator('.ot-screen > .ot-action-bar')

async function openSourcing(page: Page, account: string) {
  await openTrade(page, account)
  await page.evaluate(() => (localStorage.localInfo = JSON.stringify({ province: '浙江省', city: '杭州市' })))
  await openRoute(page, '/resolve')
}

/** From now on the list shows its inquiries in this state. Resolves with the way back. */
async function moveInquiries(page: Page, staus: number) {
  const list = '**/xunjia/selectAll'
  await changeReplies(page, list, (reply) => {
    for (const inquiry of reply.page.records) inquiry.staus = staus
  })
  return () => page.unroute(list)
}

/** From now on the quotes for a part come in another order at each reading. */
function turnQuotes(page: Page) {
  let isTurned = false
  return changeReplies(page, '**/getBjInfo', ({ data }) => {
    isTurned = !isTurned
    if (isTurned) for (const part of data.bjList) part.bjPartList?.reverse()
  })
}

async function quote(page: Page, dealer: string, prices: Record<string, Record<string, string>>) {
  await openSourcing(page, dealer)
  await button(page, '我的报价').click()
  await cards(page, '自定义卡扣').click()
  await button(page, '提交报价').click()
  await expectToast(page, '请至少为一个配件报价')
  for (const [part, byQuality] of Object.entries(prices)) {
    await group(page, part).getByRole('button', { name: '价格' }).click()
    for (const [quality, price] of Object.entries(byQuality))
      await page.getByLabel(quality, { exact: true }).fill(price)
    await button(page, '确定').click()
  }
  await loseAnswer(page, 'baojia/baojia')
  await button(page, '提交报价').click()
  await expect(heading(page, '报价单查询')).toBeVisible()
  await expect(cards(page, '自定义卡扣')).toHaveCount(0)
}

test('from a VIN to a reviewed order, with answers lost on the way', async ({ page }) => {
  test.slow()
  await test.step('the shop writes an inquiry with parts of the catalogue', async () => {
    await openSourcing(page, 'owner')
    await button(page, '我要询价').click()
    await hostAnswers(page, 'VINCode', { vin_result: 'LSVNV2182E2100001' })
    await page.getByRole('button', { name: /(扫描|识别).*VIN/ }).click()
    await button(page, '不准确?').click()
    await page.getByRole('option', { name: /1\.4T/ }).click()
    await page.getByPlaceholder('请输入或选择配件').fill('自定义卡扣')
    await button(page, '添加配件').click()
    await button(page, '选择').last().click()
    await button(page, '底盘').click()
    await row(page, '制动及悬架').click()
    await row(page, '前制动器及减震').click()
    await page.getByRole('checkbox', { name: '前制动盘' }).click()
    await button(page, '继续添加').click()
    await button(page, 'EPC购物车').click()
    const answerPrices = await holdBack(page, 'getOEPrice')
    await button(page, '添加至询价').click()
    const remark = group(page, '前制动盘').getByPlaceholder('请输入备注')
    await remark.fill('急用')
    await answerPrices()
    await expect(group(page, '前制动盘')).toContainText('4S价格:390')
    await expect(remark).toHaveValue('急用')
    await expect(bar(page)).toContainText('共2件配件')

    await button(page, '下一页').click()
    await page.getByRole('checkbox', { name: '品牌' }).click()
    await button(page, '上一页').click()
    await button(page, '下一页').click()
    await expect(page.getByRole('checkbox', { name: '品牌' })).toBeChecked()
    await loseAnswer(page, 'xunjia/insert')
    await button(page, '发布').dblclick()
    await expect(heading(page, '发布成功')).toBeVisible()
    await back(page)
    await expect(heading(page, 'Fenquor')).toBeVisible()
  })

  await quote(page, 'dealer', { 自定义卡扣: { 原厂: '5.5' }, 前制动盘: { 原厂: '320', 品牌: '210' } })
  await quote(page, 'dealer2', { 前制动盘: { 原厂: '300' } })

  await test.step('the shop compares, orders and pays', async () => {
    await openSourcing(page, 'owner')
    await turnQuotes(page)
    await button(page, '询价历史').click()
    await cards(page, '自定义卡扣').click()
    await expect(bar(page)).toContainText('已选 2 家供应商')
    await button(page, '下一步').click()
    await expect(bar(page)).toContainText('￥305.50')
    await row(page, '品牌').click()
    const readAgain = page.waitForResponse((reply) => reply.url().includes('getBjInfo'))
    await button(page, '聊天').first().click()
    await expect(heading(page, '沈国栋')).toBeVisible()
    await back(page)
    await readAgain
    await expect(bar(page)).toContainText('￥215.50')
    await loseAnswer(page, 'bill/insert')
    await button(page, '生成订单').click()
    await page.getByRole('option', { name: '生成供应商订单' }).click()
    await expect(page.getByText('合计 1 张订单')).toBeVisible()
    await page.goBack()
    await expect(bar(page)).toContainText('￥0.00')

    await openRoute(page, '/orderList')
    await cards(page, '自定义卡扣').click()
    await button(page, '去支付').click()
    await hostAnswers(page, 'TlAliPay', 'success')
    await button(page, '确认支付').click()
    await button(page, '支付成功').click()
    await expectToast(page, '未检测到支付成功')
    await page.goBack()

    await page.evaluate(() => delete window.sandboxHost.answers.TlAliPay)
    await button(page, '去支付').click()
    await button(page, '确认支付').dblclick()
    await button(page, '支付成功').click()
    await expect(heading(page, '支付信息')).toBeVisible()
    expect(await hostCalls(page, 'TlAliPay')).toHaveLength(2)
  })

  await test.step('the dealer ships', async () => {
    await openTrade(page, 'dealer', '/orderList')
    await expect(tab(page, '待确认')).toHaveCount(0)
    await cards(page, '自定义卡扣').click()
    await button(page, '确认发货').click()
    await expectToast(page, '发货成功')
  })

  await test.step('the shop receives and reviews', async () => {
    await openTrade(page, 'owner', '/index/session')
    await page.getByText('沈国栋').click()
    await page.getByText('发货通知').click()
    await loseAnswer(page, 'bill/takeOver')
    await button(page, '确认收货').click()
    await button(page, '确定').click()
    await expectToast(page, '网络连接失败')
    await button(page, '确定').click()
    await expect(page.getByRole('dialog', { name: '红包' })).toContainText('10')
    await button(page, '关闭').click()
    await button(page, '评价').click()
    const speed = page.getByRole('radiogroup', { name: '物流速度' })
    await speed.getByLabel('5星').click()
    await bar(page).getByRole('button').click()
    await expectToast(page, '请完成物流速度评分')
    await speed.getByLabel('4星').click()
    await bar(page).getByRole('button').click()
    await expectToast(page, '提交成功!')
  })
})

test('who goes back while an order is on its way hears that it was placed', async ({ page }) => {
  await openTrade(page, 'owner', '/inquiryindex')
  await cards(page, '浙A1R088').click()
  await button(page, '下一步').click()
  const answer = await holdBack(page, 'bill/insert')
  const sent = page.waitForRequest(/bill\/insert$/)
  await button(page, '生成订单').click()
  await page.getByRole('option', { name: '生成供应商订单' }).click()
  await sent
  await page.goBack()
  await expect(heading(page, '供应商选择')).toBeVisible()
  await answer()
  await expectToast(page, '下单成功')
})

test('what a colleague has ordered from an inquiry is not ordered again unseen', async ({ page, browser, baseURL }) => {
  const colleague = await anotherPhone(browser, baseURL)
  const order = async (phone: Page) => {
    await button(phone, '生成订单').click()
    await phone.getByRole('option', { name: '生成供应商订单' }).click()
  }
  for (const phone of [page, colleague]) {
    await openTrade(phone, phone === page ? 'owner' : 'adviser', '/inquiryindex')
    await cards(phone, '浙A1R088').click()
    await button(phone, '下一步').click()
    await expect(bar(phone)).toContainText('￥2680.00')
  }
  await button(page, '聊天').first().click()
  await expect(heading(page, '沈国栋')).toBeVisible()
  for (const left of ['中网', '左前大灯']) await group(colleague, left).getByRole('button', { pressed: true }).click()
  await order(colleague)
  await expect(colleague.getByText('合计 1 张订单')).toBeVisible()
  await back(page)
  await expect(bar(page)).toContainText('￥1656.00')

  await colleague.goBack()
  await group(colleague, '中网').getByRole('button', { name: '原厂' }).first().click()
  await order(colleague)
  await expect(colleague.getByText('合计 2 张订单')).toBeVisible()
  await colleague.close()
  await order(page)
  await expectToast(page, '本询价单的订单已变化，请核对')
  await expect(bar(page)).toContainText('￥1320.00')
})

test('who comes back for the parts that are still missing does not order the others again', async ({ page }) => {
  for (const [left, sum, orders] of [
    [['中网', '左前大灯'], '1024.00', 1],
    [[], '1656.00', 2],
  ] as const) {
    await openTrade(page, 'owner', '/inquiryindex')
    await cards(page, '浙A1R088').click()
    await button(page, '下一步').click()
    for (const part of left) await group(page, part).getByRole('button', { pressed: true }).click()
    await expect(page.getByText(`合计￥${sum}`)).toBeVisible()
    await button(page, '生成订单').click()
    await page.getByRole('option', { name: '生成供应商订单' }).click()
    await expect(page.getByText(`合计 ${orders} 张订单`)).toBeVisible()
  }
})

test('a saved inquiry keeps its terms, and an unanswered one is not made twice', async ({ page }) => {
  await openSourcing(page, 'owner')
  await button(page, '我要询价').click()
  await button(page, '下一页').click()
  await button(page, '保存').click()
  await expectToast(page, '请输入或选择需要询价的配件')
  await button(page, '批量添加').click()
  await page.getByPlaceholder(/逗号分隔/).fill('水泵，节温器')
  await button(page, '添加至询价').click()
  await page.getByRole('radio', { name: '指定', exact: true }).click()
  await button(page, '发布').click()
  await expectToast(page, '请选择期望供应商')
  await button(page, '期望供应商').click()
  await page.getByRole('checkbox', { name: /顺通/ }).click()
  await button(page, '完成').click()

  // The inquiry arrives, but neither its answer nor the look for it does.
  await page.route('**/xunjia/insert', async (route) => {
    await route.fetch()
    await page.route('**/xunjia/selectAll', (look) => look.abort(), { times: 1 })
    await route.abort()
  })
  await button(page, '保存').click()
  await expect(page.getByRole('dialog')).toContainText('结果未知')
  await answer(page, '确定')
  await page.getByPlaceholder('备注').fill('急用')
  const withdraw = await moveInquiries(page, 1)
  await button(page, '保存').click()
  await expectToast(page, '该询价单已有报价')
  await withdraw()
  await button(page, '保存').click()
  await expect(cards(page, '节温器')).toHaveCount(1)

  await cards(page, '节温器').getByRole('button', { name: '编辑', exact: true }).click()
  await button(page, '下一页').click()
  const remark = page.getByPlaceholder('备注')
  await expect(remark).toHaveValue('急用')
  // Corrected while the inquiry is on its way.
  await page.route('**/xunjia/update', (route) => remark.fill('今天要用').then(() => route.abort()), { times: 1 })
  await button(page, '发布').click()
  await expectToast(page, '网络连接失败')
  await expect(remark).toHaveValue('今天要用')
  await button(page, '发布').click()
  await expect(heading(page, '发布成功')).toBeVisible()

  for (const [dealer, count] of [
    ['dealer2', 1],
    ['dealer', 0],
  ] as const) {
    await openTrade(page, dealer, '/fqroffersheet')
    await expect(cards(page, '空气滤清器')).toBeVisible()
    await expect(cards(page, '节温器')).toHaveCount(count)
  }
})

test('a part that only its remark describes is not left out of the inquiry unseen', async ({ page }) => {
  await openSourcing(page, 'owner')
  await button(page, '我要询价').click()
  await page.getByPlaceholder('请输入或选择配件').fill('水泵')
  await button(page, '添加配件').click()
  await page.getByPlaceholder('请输入备注').last().fill('如图，左边的')
  await button(page, '下一页').click()
  await button(page, '发布').click()
  await expect(dialog(page)).toContainText('有1件配件未填写名称')
  await answer(page, '取消')
  await button(page, '上一页').click()
  await page.getByPlaceholder('请输入或选择配件').last().fill('卡扣')
  await button(page, '下一页').click()
  const sent = page.waitForRequest('**/xunjia/insert')
  await button(page, '发布').click()
  expect((await sent).postDataJSON().xunJiaPartParams).toMatchObject([{ partName: '水泵' }, { partName: '卡扣' }])
})

test('two colleagues edit one saved inquiry, one publishes it, and both keep what they have changed', async ({
  page,
  browser,
  baseURL,
}) => {
  const colleague = await anotherPhone(browser, baseURL)
  for (const phone of [page, colleague]) {
    await openTrade(phone, phone === page ? 'owner' : 'adviser', '/inquiryindex')
    await cards(phone, '离合器压盘').getByRole('button', { name: '编辑', exact: true }).click()
    await expect(phone.getByPlaceholder('请输入或选择配件')).toHaveValue('离合器压盘')
  }
  await button(colleague, '添加配件').click()
  await colleague.getByPlaceholder('请输入或选择配件').last().fill('离合器片')
  await button(colleague, '下一页').click()
  await colleague.getByPlaceholder('备注').fill('加急')
  await button(colleague, '发布').click()
  await expectToast(colleague, '发布询价成功')
  await colleague.close()

  await button(page, '下一页').click()
  await page.getByRole('radio', { name: '开发票', exact: true }).click()
  await page.getByPlaceholder('备注').fill('不急')
  await button(page, '保存').click()
  await expect(page.getByRole('dialog')).toContainText('其他人刚刚也修改了备注')
  await answer(page, '保存我的')
  await expectToast(page, '保存询价成功')
  await expect(cards(page, '离合器片')).toContainText('未报价')
  await cards(page, '离合器片').getByRole('button', { name: '编辑', exact: true }).click()
  await expect(group(page, '离合器压盘')).toHaveCount(1)
  await button(page, '下一页').click()
  await expect(page.getByRole('radio', { name: '开发票', exact: true })).toBeChecked()
  await expect(page.getByPlaceholder('备注')).toHaveValue('不急')
})

test('an inquiry that was published or quoted since the list showed it is not deleted, nor a quoted one changed', async ({
  page,
}) => {
  await openTrade(page, 'owner', '/inquiryindex')
  const remove = async (text: string) => {
    await cards(page, text).getByRole('button', { name: '删除', exact: true }).click()
    await answer(page, '确认操作')
  }
  await expect(cards(page, '离合器压盘')).toContainText('待发布')
  await moveInquiries(page, 0)
  await remove('离合器压盘')
  await expectToast(page, '询价单状态已变化，请核对')
  await expect(cards(page, '离合器压盘')).toContainText('未报价')

  await moveInquiries(page, 1)
  await remove('空气滤清器')
  await expectToast(page, '该询价单已有报价')
  await cards(page, '空气滤清器').getByRole('button', { name: '编辑', exact: true }).click()
  await expect(page.getByRole('button', { name: '重新加载' })).toBeVisible()
})

test("a colleague's choice of suppliers outlives a question about the remark", async ({ page }) => {
  await openTrade(page, 'owner', '/inquiryindex')
  await cards(page, '离合器压盘').getByRole('button', { name: '编辑', exact: true }).click()
  await button(page, '下一页').click()
  const chosen = { supplierType: '指定', supplierList: [{ id: 'store-3', name: '顺通汽配' }], billRemark: '加急' }
  await changeReplies(page, '**/xunjia/selectByBillNo', ({ data }) => Object.assign(data, chosen))
  await page.getByPlaceholder('备注').fill('不急')
  await button(page, '保存').click()
  await answer(page, '看对方的')
  await page.getByPlaceholder('备注').fill('不急')
  const update = page.waitForRequest('**/xunjia/update')
  await button(page, '保存').click()
  expect((await update).postDataJSON()).toMatchObject({ billRemark: '不急', supplierIds: ['store-3'] })
})

test('a draft of last week is not published for a day that has passed', async ({ page }) => {
  await openTrade(page, 'owner', '/inquiryindex')
  await changeReplies(page, '**/xunjia/selectByBillNo', ({ data }) => (data.expectTime = '2026-01-05 00:00:00'))
  await cards(page, '离合器压盘').getByRole('button', { name: '编辑', exact: true }).click()
  await button(page, '下一页').click()
  await button(page, '发布').click()
  await expectToast(page, '期望到货日期已过')
  await row(page, '期望到货').click()
  await button(page, '确定').click()
  await button(page, '发布').click()
  await expect(heading(page, '发布成功')).toBeVisible()
})

test('two sellers of one dealer do not quote one inquiry at two prices unseen', async ({ page, browser, baseURL }) => {
  const colleague = await anotherPhone(browser, baseURL)
  const sellers = { dealer: page, app: colleague }
  for (const [account, phone] of Object.entries(sellers)) {
    await openTrade(phone, account, '/fqroffersheet')
    await cards(phone, '空气滤清器').click()
    await button(phone, '价格').first().click()
    await phone.getByLabel('原厂', { exact: true }).fill(account === 'app' ? '60' : '50')
    await button(phone, '确定').click()
  }
  await button(colleague, '提交报价').click()
  await expectToast(colleague, '报价成功')
  await colleague.close()
  await button(page, '提交报价').click()
  await expectToast(page, '本企业的报价已变化，请核对')
  await button(page, '提交报价').click()
  await expectToast(page, '报价成功')
})

test('a price that was corrected after a lost answer reaches the buyer, whose list shows no quote yet', async ({
  page,
  browser,
  baseURL,
}) => {
  const buyer = await anotherPhone(browser, baseURL)
  await openTrade(buyer, 'owner', '/inquiryindex')
  await expect(cards(buyer, '空气滤清器')).toContainText('未报价')
  await openTrade(page, 'dealer', '/fqroffersheet')
  await cards(page, '空气滤清器').click()
  const price = async (yuan: string) => {
    await button(page, '价格').first().click()
    await page.getByLabel('原厂', { exact: true }).fill(yuan)
    await button(page, '确定').click()
  }
  await price('50')
  await page.route(
    '**/baojia/baojia',
    async (route) => {
      await route.fetch()
      await page.route('**/selectBjBill', (look) => look.abort(), { times: 1 })
      await route.abort()
    },
    { times: 1 },
  )
  await button(page, '提交报价').click()
  await expect(page.getByRole('dialog')).toContainText('结果未知')
  await answer(page, '确定')
  await price('60')
  await button(page, '提交报价').click()
  await tab(page, '已报价').click()
  await cards(page, '空气滤清器').click()
  await row(page, 'BJ').last().click()
  await button(page, '展开').first().click()
  await expect(page.getByText('60', { exact: true })).toBeVisible()

  await cards(buyer, '空气滤清器').click()
  await button(buyer, '下一步').click()
  await expect(button(buyer, '原厂 元 / 个 ￥60.00')).toBeVisible()
  await buyer.close()
})

test('an inquiry goes out in the quantity that was typed, and without the former car and its part numbers', async ({
  page,
}) => {
  await openSourcing(page, 'owner')
  await button(page, '我要询价').click()
  const scan = page.getByRole('button', { name: /(扫描|识别).*VIN/ })
  await hostAnswers(page, 'VINCode', { vin_result: 'LSVNV2182E2100001' })
  await scan.click()
  await expect(page.getByText(/朗逸/).first()).toBeVisible()
  await page.getByPlaceholder('请输入或选择配件').fill('前制动盘 ')
  await page.getByPlaceholder('请输入原厂编码').fill('18D615301')

  await hostAnswers(page, 'VINCode', { vin_result: 'LVZZZZZZZZZZ00001' })
  await scan.click()
  await expect(page.getByRole('dialog')).toContainText('上一辆车的原厂编码')
  await answer(page, '清除')
  await expect(page.getByText(/朗逸/)).toHaveCount(0)
  // Typed over as on a phone, where the box is empty for a moment.
  await page.getByRole('spinbutton').fill('3')
  for (const key of ['Backspace', '5']) await page.keyboard.press(key)
  await button(page, '下一页').click()
  const request = page.waitForRequest('**/xunjia/insert')
  await button(page, '发布').click()
  expect((await request).postDataJSON()).toMatchObject({
    vin: 'LVZZZZZZZZZZ00001',
    carType: '',
    plevelid: '',
    xunJiaPartParams: [{ partName: '前制动盘', partCode: '', num: 5 }],
  })
})

test('the catalogue leads from a VIN to a part and its replacements', async ({ page }) => {
  await openTrade(page, 'owner', '/searchResult')
  const box = page.getByPlaceholder('17位车架号查询')
  await box.fill('LSVNV2182E210000')
  await box.press('Enter')
  await expectToast(page, '无效的VIN码')
  await box.fill('LSVNV2182E2100009')
  await box.press('Enter')
  await expectToast(page, '未查询到该VIN码的车型')
  await box.fill('lsvnv2182e2100001')
  await box.press('Enter')
  await row(page, '朗逸 2014款 1.6L').click()

  await button(page, '机油').click()
  await expect(row(page, '博远 机油')).toBeVisible()
  await button(page, '5W-40').click()
  await expect(button(page, '无件号')).toBeVisible()
  await expect(row(page, '博远')).toHaveCount(0)
  await tab(page, '机油滤清器').click()
  await button(page, '18D 104 222').click()
  await expect(page.getByText('发动机 / 润滑及进气')).toBeVisible()
  await tab(page, '适用车型').click()
  await row(page, '大众 朗逸').click()
  await expect(heading(page, '车型明细')).toBeVisible()
  await expect(page.getByText('朗逸 2014款')).toHaveCount(2)

  await openRoute(page, '/vavivave')
  await expect(row(page, '朗逸 2014款 1.6L')).toContainText('LSVNV2182E2100001')
  await row(page, '不知道VIN码').click()
  for (const choice of ['丰田', '卡罗拉', '2021', '卡罗拉 2021款']) await row(page, choice).click()
  await button(page, '配件搜索').click()
  await expect(button(page, '火花塞')).toBeVisible()
  await compose(page.getByPlaceholder('请输入商品名称'), '火花塞')
  await page.keyboard.press('Enter')
  await expect(row(page, '火花塞')).toContainText('51051-02B40')

  await openRoute(page, '/EPCSearch?plevelid=T2001&classtype=fqr')
  await page.getByRole('searchbox').fill('制动')
  await expect(row(page, '前制动片')).toBeVisible()
  await page.getByRole('searchbox').press('Enter')
  await expect(heading(page, '标准配件')).toBeVisible()
  await row(page, '前制动盘').click()
  await page.getByRole('checkbox', { name: '前制动盘' }).click()
  await button(page, '继续添加').click()
  await expect(button(page, 'EPC购物车')).toHaveText('1')
  await expect(heading(page, '标准配件')).toBeVisible()
})
