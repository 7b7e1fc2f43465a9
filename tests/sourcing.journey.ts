/*
 * Drives the trade app in a browser as a shop and its dealers do, from looking up a car by its VIN
 * to an inquiry, quotes, an order, payment, shipping and a review. The first test is one long
 * chain: its steps share a page and build on what earlier steps stored, so their order matters and
 * the account changes in between. The other three tests cover a saved inquiry, the request that is
 * really sent, and the catalogue. Along the way answers are delayed, requests aborted and buttons
 * pressed twice, to show that the user's entries survive and nothing is filed double.
 */
import type { Page } from '@playwright/test'
import { compose } from './support/forms'
import {
  button,
  expect,
  expectToast,
  heading,
  holdBack,
  hostAnswers,
  hostCalls,
  openRoute,
  row,
  tab,
  test,
} from './support/journey'
import { answer, dialog } from './support/steps'
import { openTrade } from './support/trade'

const back = (page: Page) => button(page, '返回').click()
/**
 * The exact match keeps a part whose name merely contains this one out of the group, so prices and
 * remarks go to the right part.
 */
const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true })
/**
 * May match several items. That suits the count checks, but a click needs exactly one match,
 * because Playwright refuses to act on an ambiguous locator.
 */
const cards = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text })
/**
 * The child selector takes the bar directly under the screen, not one nested deeper.
 */
const bar = (page: Page) => page.locator('.ot-screen > .ot-action-bar')

async function openSourcing(page: Page, account: string) {
  await openTrade(page, account)
  // The region is written after the app has been opened, since localStorage belongs to the page's
  // origin, and before the route change, so that it is in place when the sourcing page starts.
  await page.evaluate(() => (localStorage.localInfo = JSON.stringify({ province: '浙江省', city: '杭州市' })))
  await openRoute(page, '/resolve')
}

/**
 * Quotes as one dealer on the open inquiry that holds 自定义卡扣. The outer keys of prices are part
 * names and the inner ones qualities, so one part can be offered in several qualities. Parts left
 * out of prices stay unquoted, which the app accepts as long as one part has a price.
 */
async function quote(page: Page, dealer: string, prices: Record<string, Record<string, string>>) {
  await openSourcing(page, dealer)
  await button(page, '我的报价').click()
  await cards(page, '自定义卡扣').click()
  // Submitting with no price at all must be refused, and must leave the form open for the prices
  // that follow.
  await button(page, '提交报价').click()
  await expectToast(page, '请至少为一个配件报价')
  for (const [part, byQuality] of Object.entries(prices)) {
    await group(page, part).getByRole('button', { name: '价格' }).click()
    for (const [quality, price] of Object.entries(byQuality))
      await page.getByLabel(quality, { exact: true }).fill(price)
    await button(page, '确定').click()
  }
  await button(page, '提交报价').click()
  await expect(heading(page, '报价单查询')).toBeVisible()
  // An inquiry that this dealer has answered leaves the list. The heading is awaited first, so the
  // count is not taken on the form that is being left.
  await expect(cards(page, '自定义卡扣')).toHaveCount(0)
}

test('from a VIN to a reviewed order', async ({ page }) => {
  // Triples the timeout, as this one test walks through several accounts and the whole life of an
  // order.
  test.slow()
  await test.step('the shop writes an inquiry with parts of the catalogue', async () => {
    await openSourcing(page, 'owner')
    await button(page, '我要询价').click()
    // The host's answer has to be in place before the scan button is pressed, because the press is
    // what asks for it.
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
    // The price answer is kept waiting until the remark has been typed. When it then arrives, it
    // must add the price to the part without wiping 急用.
    const answerPrices = await holdBack(page, 'getOEPrice')
    await button(page, '添加至询价').click()
    const remark = group(page, '前制动盘').getByPlaceholder('请输入备注')
    await remark.fill('急用')
    await answerPrices()
    await expect(group(page, '前制动盘')).toContainText('4S价格:390')
    await expect(remark).toHaveValue('急用')
    // One part was typed by hand and one came from the catalogue, which makes two.
    await expect(bar(page)).toContainText('共2件配件')

    await button(page, '下一页').click()
    await page.getByRole('checkbox', { name: '品牌' }).click()
    // Going back a page and forward again shows that the chosen quality is kept outside the page
    // that displays it.
    await button(page, '上一页').click()
    await button(page, '下一页').click()
    await expect(page.getByRole('checkbox', { name: '品牌' })).toBeChecked()
    // A second click must not publish a second inquiry. A duplicate would show up later, where
    // clicking the card of 自定义卡扣 needs a single match.
    await button(page, '发布').dblclick()
    await expect(heading(page, '发布成功')).toBeVisible()
    await back(page)
    await expect(heading(page, 'Fenquor')).toBeVisible()
  })

  // The totals further down rest on these prices. Only the first dealer offers the clip and the 品牌
  // disc, while the 原厂 disc comes from both, at 320 and 300.
  await quote(page, 'dealer', { 自定义卡扣: { 原厂: '5.5' }, 前制动盘: { 原厂: '320', 品牌: '210' } })
  await quote(page, 'dealer2', { 前制动盘: { 原厂: '300' } })

  await test.step('the shop compares, orders and pays', async () => {
    await openSourcing(page, 'owner')
    await button(page, '询价历史').click()
    await cards(page, '自定义卡扣').click()
    await expect(bar(page)).toContainText('已选 2 家供应商')
    await button(page, '下一步').click()
    // The preselection takes the cheaper 原厂 disc from the second dealer and the clip from the
    // first: 300 + 5.50 = 305.50.
    await expect(bar(page)).toContainText('￥305.50')
    await row(page, '品牌').click()
    // Listening starts before the chat is opened, so the reply cannot slip by. It is awaited after
    // the return, when the quotes have been read again.
    const readAgain = page.waitForResponse((reply) => reply.url().includes('getBjInfo'))
    await button(page, '聊天').first().click()
    await expect(heading(page, '沈国栋')).toBeVisible()
    await back(page)
    await readAgain
    // The 品牌 disc chosen before the chat must survive the new reading: 210 + 5.50 = 215.50. A
    // reset to the preselection would show 305.50.
    await expect(bar(page)).toContainText('￥215.50')
    // Only the first attempt to place the order is cut off. The shop cannot know whether it
    // arrived, so the app points to the order list before a second attempt goes through.
    await page.route('**/bill/insert', (route) => route.abort(), { times: 1 })
    await button(page, '生成订单').click()
    await page.getByRole('option', { name: '生成供应商订单' }).click()
    await expect(dialog(page)).toContainText('请先到订单查询查看')
    await answer(page, '确定')
    await button(page, '生成订单').click()
    await page.getByRole('option', { name: '生成供应商订单' }).click()
    // Both chosen offers, the clip and the 品牌 disc, belong to the same dealer, hence a single
    // order.
    await expect(page.getByText('合计 1 张订单')).toBeVisible()
    await page.goBack()
    // Once ordered, the offers are no longer selected, so going back cannot easily order them
    // again.
    await expect(bar(page)).toContainText('￥0.00')

    await openRoute(page, '/orderList')
    await cards(page, '自定义卡扣').click()
    await expect(page.getByText('未支付', { exact: true })).toBeVisible()
    await button(page, '去支付').click()
    // The host reports success although nothing was paid. The app must not take its word for it,
    // and the order stays payable.
    await hostAnswers(page, 'TlAliPay', 'success')
    await button(page, '确认支付').click()
    await button(page, '支付成功').click()
    await expectToast(page, '未检测到支付成功')
    await page.goBack()

    // With the preset answer gone, the next attempt really pays.
    await page.evaluate(() => delete window.sandboxHost.answers.TlAliPay)
    await button(page, '去支付').click()
    await button(page, '确认支付').dblclick()
    await button(page, '支付成功').click()
    await expect(heading(page, '支付信息')).toBeVisible()
    await expect(page.getByText('未支付')).toHaveCount(0)
    // One call comes from the unpaid attempt and one from the double click, which therefore
    // started a single payment.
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
    await button(page, '确认收货').click()
    await button(page, '确定').click()
    await expect(page.getByRole('dialog', { name: '红包' })).toContainText('10')
    await button(page, '关闭').click()
    await button(page, '评价').click()
    const speed = page.getByRole('radiogroup', { name: '物流速度' })
    await speed.getByLabel('5星').click()
    // After the click on 5星 the form still counts the speed as unrated and refuses. Choosing 4星
    // completes it.
    await bar(page).getByRole('button').click()
    await expectToast(page, '请完成物流速度评分')
    await speed.getByLabel('4星').click()
    await bar(page).getByRole('button').click()
    await expectToast(page, '提交成功!')
  })
})

test('a saved inquiry keeps its terms', async ({ page }) => {
  await openSourcing(page, 'owner')
  await button(page, '我要询价').click()
  await button(page, '下一页').click()
  await button(page, '保存').click()
  await expectToast(page, '请输入或选择需要询价的配件')
  await button(page, '批量添加').click()
  // The full-width comma has to split the text into two parts, 水泵 and 节温器.
  await page.getByPlaceholder(/逗号分隔/).fill('水泵，节温器')
  await button(page, '添加至询价').click()
  await page.getByRole('radio', { name: '指定', exact: true }).click()
  await button(page, '期望供应商').click()
  await page.getByRole('checkbox', { name: /顺通/ }).click()
  await button(page, '完成').click()

  await page.getByPlaceholder('备注').fill('急用')
  await button(page, '保存').click()
  await expect(cards(page, '节温器')).toHaveCount(1)

  await cards(page, '节温器').getByRole('button', { name: '编辑', exact: true }).click()
  await button(page, '下一页').click()
  const remark = page.getByPlaceholder('备注')
  await expect(remark).toHaveValue('急用')
  // The first publishing fails on the network. The form must stay usable, so that the same button
  // succeeds at the next press.
  await page.route('**/xunjia/update', (route) => route.abort(), { times: 1 })
  await button(page, '发布').click()
  await expectToast(page, '网络连接失败')
  await button(page, '发布').click()
  await expect(heading(page, '发布成功')).toBeVisible()

  // Only the supplier picked above, the second dealer, may see the inquiry. The const assertion
  // keeps each pair a tuple, so that count is typed as a number.
  for (const [dealer, count] of [
    ['dealer2', 1],
    ['dealer', 0],
  ] as const) {
    await openTrade(page, dealer, '/fqroffersheet')
    // Another inquiry that both dealers can see is awaited first. Otherwise a list that has not
    // loaded yet would pass for one without 节温器.
    await expect(cards(page, '空气滤清器')).toBeVisible()
    await expect(cards(page, '节温器')).toHaveCount(count)
  }
})

test('an inquiry goes out in the quantity that was typed, and without the former car', async ({ page }) => {
  await openSourcing(page, 'owner')
  await button(page, '我要询价').click()
  const scan = page.getByRole('button', { name: /(扫描|识别).*VIN/ })
  await hostAnswers(page, 'VINCode', { vin_result: 'LSVNV2182E2100001' })
  await scan.click()
  await expect(page.getByText(/朗逸/).first()).toBeVisible()
  await page.getByPlaceholder('请输入或选择配件').fill('前制动盘')

  await hostAnswers(page, 'VINCode', { vin_result: 'LVZZZZZZZZZZ00001' })
  await scan.click()
  // The second VIN leads to no known car, so the name of the first must disappear instead of
  // staying beside the new number.
  await expect(page.getByText(/朗逸/)).toHaveCount(0)
  // Typed over as on a phone, where the box is empty for a moment.
  await page.getByRole('spinbutton').fill('3')
  // Backspace empties the box and 5 fills it. If the empty box were at once set back to 1, the
  // same keys could end in 15.
  for (const key of ['Backspace', '5']) await page.keyboard.press(key)
  await button(page, '下一页').click()
  const request = page.waitForRequest('**/xunjia/insert')
  await button(page, '发布').click()
  // Checks what is sent, not what is shown: the VIN of the second scan and a quantity of 5. Fields
  // not listed here are ignored.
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
  // One character short of the 17 that a VIN has, so it is turned down before any car is offered.
  await box.fill('LSVNV2182E210000')
  await box.press('Enter')
  await expectToast(page, '无效的VIN码')
  await box.fill('LSVNV2182E2100001')
  await box.press('Enter')
  await page.getByRole('button', { name: '朗逸 2014款 1.6L' }).click()

  await button(page, '机油').click()
  await expect(row(page, '博远 机油')).toBeVisible()
  await button(page, '5W-40').click()
  // Waiting for a part of the narrowed list makes sure the filter has worked before 博远 is counted
  // as gone.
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
  // The car found by VIN earlier in this test is remembered here together with that VIN.
  await expect(row(page, '朗逸 2014款 1.6L')).toContainText('LSVNV2182E2100001')
  await row(page, '不知道VIN码').click()
  // Without a VIN the car is narrowed down level by level, and each row appears only after the one
  // before it has been chosen.
  for (const choice of ['丰田', '卡罗拉', '2021', '卡罗拉 2021款']) await row(page, choice).click()
  await button(page, '配件搜索').click()
  await expect(button(page, '火花塞')).toBeVisible()
  await compose(page.getByPlaceholder('请输入商品名称'), '火花塞')
  await page.keyboard.press('Enter')
  await expect(row(page, '火花塞')).toContainText('51051-02B40')

  await openRoute(page, '/EPCSearch?plevelid=T2001&classtype=fqr')
  await page.getByRole('searchbox').fill('制动')
  // A match shows up while typing, before Enter opens the full result.
  await expect(row(page, '前制动片')).toBeVisible()
  await page.getByRole('searchbox').press('Enter')
  await expect(heading(page, '标准配件')).toBeVisible()
  await row(page, '前制动盘').click()
  await page.getByRole('checkbox', { name: '前制动盘' }).click()
  await button(page, '继续添加').click()
  await expect(button(page, 'EPC购物车')).toHaveText('1')
})
