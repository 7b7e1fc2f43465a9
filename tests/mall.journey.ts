/*
 * Drives the buying side of the app in a browser: cart and checkout, cancelled and unpaid orders,
 * flash sales, dealer favourites, posts and addresses. A test opens the app as some account,
 * through openTrade or by way of openMall, and then acts on what is shown by its label. Where the
 * screen alone proves too little, it asks the server itself, through orderCount or askTradeServer,
 * and compares with a figure taken beforehand. Requests that are to be refused, delayed or lost
 * are set up before the tap that sends them, since a later set-up would miss them.
 */
import type { Page } from '@playwright/test'
import { expectTitle, field, input, search } from './support/forms'
import {
  button,
  changeReplies,
  cutNetwork,
  expect,
  expectToast,
  holdBack,
  loseAnswer,
  openRoute,
  row,
  tab,
  test,
} from './support/journey'
import { answer } from './support/steps'
import { askTradeServer, openTrade } from './support/trade'

const back = (page: Page) => button(page, '返回').click()
/**
 * The text may stand anywhere in the row, so a state such as 距开始 finds one as well as a name does.
 * It must single out one row, for Playwright refuses to act on several.
 */
const goodsRow = (page: Page, name: string) => page.locator('.goods-row', { hasText: name })

/** The phone is in Hangzhou, and the mall starts in Beijing. */
async function openMall(page: Page, account = 'owner', route = '/index/trade') {
  await openTrade(page, account, route)
  await answer(page, '确定')
  // Waits until the switch of city shows, so that the caller's next step does not run against the
  // goods of the first city.
  await expect(button(page, '杭州市')).toBeVisible()
}

/**
 * Takes the server's total and not the rows on screen, so paging cannot distort it. The page must
 * be signed in already, because the request uses the token and client id in its localStorage.
 */
const orderCount = (page: Page) =>
  page.evaluate(async () => {
    const headers = { token: localStorage.token, clientid: localStorage.clientid }
    return (await (await fetch('/ortavnet-client/v1/xbj/bill/selectAll', { method: 'POST', headers })).json()).page
      .total
  })

test('goods go through the cart, with a red packet, into one order that is paid', async ({ page }) => {
  await openMall(page)
  const before = await orderCount(page)
  await row(page, '商品编码').click()
  await search(page, '04E115561H')
  await expectTitle(page, '在线采购')
  await row(page, '04E115561H').click()
  await expectTitle(page, '搜索')
  await back(page)
  // The double tap must add one piece only: the amount in the cart is expected to be 1 further
  // down.
  await goodsRow(page, '机油滤清器').getByLabel('加入购物车').dblclick()
  await expectToast(page, '加入购物车成功！')
  await back(page)
  await search(page, '陶瓷')
  await goodsRow(page, '陶瓷前刹车片').getByRole('heading').click()
  await expectTitle(page, '商品详情')
  // The next toast has the same words. Unless the first is gone, the check after the second tap
  // could be met by the old one.
  await expect(page.getByText('加入购物车成功！')).toBeHidden()
  await button(page, '加入购物车').click()
  await expectToast(page, '加入购物车成功！')
  await expect(button(page, '购物车')).toContainText('2')
  await button(page, '购物车').click()

  // Nothing is ticked yet, so this tap has to be refused and leave the cart open for the steps
  // below.
  await button(page, '结算').click()
  await expectToast(page, '请选择结算商品')
  const amount = goodsRow(page, '机油滤清器').getByRole('spinbutton')
  await expect(amount).toHaveValue('1')
  await amount.fill('9999')
  await expectToast(page, '数量超过最大限制！')
  await amount.fill('3')
  await page.getByRole('checkbox', { name: '全选' }).click()
  // The number counts kinds of goods and not pieces, for the filter alone stands at 3.
  await button(page, '结算 (2)').click()

  await expect(field(page, '收货地址')).toContainText('浙江省杭州市滨江区 江南大道588号')
  await field(page, '收货地址').click()
  await row(page, '13805710002').click()
  await expect(field(page, '收货地址')).toContainText('文三西路')
  await button(page, '红包').click()
  await button(page, '使用推荐优惠').click()
  // Picking a packet changes nothing until it is confirmed: the bar still reads 227.97 here, and
  // 207.97, which is 20 less, after the answer.
  await expect(page.locator('.ot-screen .ot-action-bar')).toContainText('￥227.97')
  await answer(page, '确定')
  await expect(page.locator('.ot-screen .ot-action-bar')).toContainText('￥207.97')

  // Keeps insertDirect waiting until arrive is called, so the second tap of the double click falls
  // while the first order is still under way. The count of before + 1 shows that it made no second
  // order.
  const arrive = await holdBack(page, 'insertDirect')
  await button(page, '提交订单').dblclick()
  await arrive()
  await expectToast(page, '下单成功')
  await expectTitle(page, '在线支付')
  await expect(page.getByText('207.97').first()).toBeVisible()
  expect(await orderCount(page)).toBe(before + 1)
  await button(page, '确认支付').click()
  await button(page, '支付成功').click()
  await expectTitle(page, '商品详情')

  // The order must also have taken its goods out of the cart and used up the red packet.
  await openRoute(page, '/cart')
  await expect(page.getByText('暂无数据')).toBeVisible()
  await openRoute(page, '/hongbao')
  await tab(page, '已使用').click()
  await expect(page.getByText('老客户回馈')).toBeVisible()
})

test('goods are sorted by price, and those of a cancelled order can be bought again', async ({ page }) => {
  await openTrade(page, 'owner', '/search')
  // Reads the first number after ￥ in each row, so "￥19.99" gives 19.99; a row without a price
  // gives NaN and fails the comparison. The texts are read without waiting, hence the poll.
  const prices = async () =>
    (await page.locator('.goods-row').allTextContents()).map((text) => Number(/￥([\d.]+)/.exec(text)?.[1]))
  const byPrice = page.getByRole('button', { name: '价格' })
  await byPrice.click()
  await expect.poll(prices).toEqual([16.5, 19.99, 28, 29, 32, 32, 36, 39.9, 45, 54])
  await byPrice.click()
  // 4680 is not among the ten prices above, so turning round the rows already shown would not do:
  // that would put 54 first.
  await expect(page.locator('.goods-row').first()).toContainText('4680')

  const token = await page.evaluate(() => localStorage.token)
  const stock = async () => {
    const form = { id: 'goods-1', companyId: 'store-3' }
    return (await askTradeServer(page, 'v1/client/goods/selectGoodsDetail', form, token)).data.goodsAmount
  }
  const before = await stock()
  await openRoute(page, '/goodInfo?id=goods-1&companyId=store-3')
  await button(page, '立即购买').click()
  await expect(field(page, '收货地址')).toContainText('江南大道')
  await button(page, '提交订单').click()
  await expectTitle(page, '在线支付')
  // The piece leaves the stock with the order, before any payment, and comes back when the order
  // is cancelled.
  expect(await stock()).toBe(before - 1)
  await openRoute(page, '/orderList?staus=3')
  await row(page, '未指定车型').first().click()
  await button(page, '撤销订单').click()
  await answer(page, '确定')
  await expectToast(page, '撤销成功')
  expect(await stock()).toBe(before)
})

test('only an order that the server made is a success, and a lost answer is told', async ({ page }) => {
  await openTrade(page, 'owner', '/goodInfo?id=goods-1&companyId=store-3')
  const before = await orderCount(page)
  await button(page, '立即购买').click()
  await expect(field(page, '收货地址')).toContainText('江南大道')

  // The refusal travels with HTTP status 200 and has its 402 only in the body, so the app must go
  // by that code. This request never reaches the server, and times: 1 lets the next one through.
  await page.route('**/insertDirect', (route) => route.fulfill({ json: { code: 402, msg: '账户待审核' } }), {
    times: 1,
  })
  await button(page, '提交订单').click()
  await expectToast(page, '账户待审核')
  await expectTitle(page, '确认订单')

  // This time the server does make the order and only its answer is lost. The dialog may therefore
  // claim neither success nor failure, while the count has gone up by one.
  await loseAnswer(page, 'insertDirect')
  await button(page, '提交订单').click()
  await expect(page.getByRole('dialog')).toContainText('结果未知')
  expect(await orderCount(page)).toBe(before + 1)
})

test('an order is a success, whatever becomes of the cart behind it', async ({ page }) => {
  await openTrade(page, 'owner', '/goodInfo?id=goods-1&companyId=store-3')
  await button(page, '加入购物车').click()
  await button(page, '购物车').click()
  await page.getByRole('checkbox', { name: '全选' }).click()
  await button(page, '结算 (1)').click()
  // Both requests are cut while insertDirect still goes through, so the app has to move on to the
  // order although the cart cannot be cleared.
  for (const part of ['xbjCart/deleteBatch', 'bill/selectByBillNo']) await cutNetwork(page, part)
  await button(page, '提交订单').click()
  await expect(page).toHaveURL(/xjOrder/)
})

test('the cart is emptied', async ({ page }) => {
  await openTrade(page, 'owner', '/goodInfo?id=goods-1&companyId=store-3')
  await button(page, '加入购物车').click()
  await button(page, '购物车').click()
  await button(page, '管理').click()
  await button(page, '全部清空').click()
  await answer(page, '确定')
  await expectToast(page, '清空成功')
  // Drops what the page held in memory, so an emptiness that was only on screen would not last.
  await page.reload()
  await expect(page.getByText('暂无数据')).toBeVisible()
})

test('a dealer finds what he has ordered himself', async ({ page }) => {
  await openTrade(page, 'dealer', '/goodInfo?id=goods-3&companyId=store-4')
  await button(page, '立即购买').click()
  await expect(field(page, '收货地址')).toContainText('石祥路')
  await button(page, '提交订单').click()
  await expectTitle(page, '在线支付')
  await openRoute(page, '/orderList')
  await button(page, '我的采购').click()
  await row(page, '未指定车型').click()
  await expect(page.getByText('双铱金火花塞')).toBeVisible()
  await expect(button(page, '去支付')).toBeVisible()
})

test('an order is not paid twice on one visit, though the host said nothing of the first payment', async ({ page }) => {
  await openTrade(page, 'owner', '/orderList?staus=3')
  await row(page, '.*浙A5T339').click()
  await button(page, '去支付').click()
  let payments = 0
  // The unary plus turns the comparison into 1 or 0. The listener has to be in place before the
  // first confirmation, or that payment would go uncounted.
  page.on('request', (request) => void (payments += +request.url().endsWith('bill/pay')))
  await button(page, '确认支付').click()
  await expect(button(page, '支付成功')).toBeVisible()
  // A tap in the corner closes the question without an answer, so the app has not been told the
  // outcome when the payment is confirmed again.
  await page.mouse.click(20, 30)
  await button(page, '确认支付').click()
  await expect(button(page, '去支付')).toBeHidden()
  expect(payments).toBe(1)
})

test('after a payment that came to nothing another way is open, whatever the host says of it', async ({ page }) => {
  await openTrade(page, 'owner', '/goodInfo?id=goods-1&companyId=store-3')
  await button(page, '立即购买').click()
  await button(page, '提交订单').click()
  await expectTitle(page, '在线支付')
  await page.evaluate(() => {
    // The old function is taken out first, so that the wrapper calls it and not itself. TlAliPay
    // gets false and never reaches the host; other calls pass unchanged.
    const { call } = window.hostBridge!
    window.hostBridge!.call = (name, ...rest) => name !== 'TlAliPay' && call(name, ...rest)
  })
  await button(page, '确认支付').click()
  await page.getByText('微信', { exact: true }).click()
  // Alters only what the page reads from now on; the order on the server stays as it is.
  await changeReplies(page, '**/bill/selectByBillNo', ({ data }) => (data.payStatus = '2'))
  await button(page, '确认支付').click()
  await expect(button(page, '支付成功')).toBeVisible()
  await page.mouse.click(20, 30)
  await expect(button(page, '支付成功')).toBeHidden()
})

test("a flash sale starts with the server, also when the phone's clock is ahead", async ({ page }) => {
  const wait = 600_000
  const begin = Date.now() + wait
  // Gives local time without a zone. At UTC+8 the offset is -480 minutes, so eight hours are added
  // before toISOString writes UTC, and the slice cuts off the milliseconds and the Z.
  const date = (time: number) => new Date(time - new Date().getTimezoneOffset() * 60_000).toISOString().slice(0, 19)
  let status = '0'
  // The function runs for each reply and reads status at that moment, so setting it to '1' later
  // changes the later replies.
  await changeReplies(page, '**/sk/get/sale-1', ({ data }) =>
    Object.assign(data, { beginDate: date(begin), endDate: date(begin + 3_600_000), status }),
  )
  // Must come before the page is opened, so that its timers run on the clock that the test moves.
  await page.clock.install()
  await openTrade(page, 'owner', '/goodInfo?id=goods-5&companyId=store-3&spikeId=sale-1')
  await expect(page.getByRole('timer')).toContainText('距开始')

  // The wait starts before the clock jumps, or the answer could arrive unnoticed. Ten minutes on,
  // the countdown has turned to 距结束, but with status still '0' the button stays disabled.
  const readAgain = page.waitForResponse('**/sk/get/sale-1')
  await page.clock.fastForward(wait)
  await readAgain
  await expect(page.getByRole('timer')).toContainText('距结束')
  await expect(button(page, '立即秒杀')).toBeDisabled()
  status = '1'
  await page.clock.fastForward(5000)
  await expect(button(page, '立即秒杀')).toBeEnabled()
})

test('a flash sale whose answer is lost is bought once', async ({ page }) => {
  await openTrade(page, 'owner', '/supplierDetail?id=store-3')
  const before = await orderCount(page)
  await button(page, '立即使用').click()
  await goodsRow(page, '距开始').click()
  await expect(button(page, '立即秒杀')).toBeDisabled()
  await back(page)
  await goodsRow(page, '距结束').click()
  // With the addresses held back, 提交秒杀 is tapped before they are there. The tap must not get lost:
  // the dialog is expected once they arrive.
  const addressesArrive = await holdBack(page, 'address/selectAll')
  await button(page, '立即秒杀').click()

  await loseAnswer(page, 'sk/seckill')
  await button(page, '提交秒杀').click()
  await addressesArrive()
  await expect(page.getByRole('dialog')).toContainText('结果未知')
  await answer(page, '确定')
  // The server's refusal of a second try shows that the first one had counted, though its answer
  // was lost.
  await button(page, '提交秒杀').click()
  await expectToast(page, '请勿重复秒杀')
  expect(await orderCount(page)).toBe(before + 1)
})

test('a repair shop finds dealers by brand and city, and a favourite brings a red packet', async ({ page }) => {
  await openMall(page, 'owner', '/index/shop')
  await row(page, '顺通汽配总店').getByLabel('收藏').click()
  await expect(page.getByRole('dialog', { name: '红包' })).toContainText('￥8')
  await answer(page, '关闭')
  await tab(page, '我的收藏').click()
  await row(page, '恒达').getByLabel('收藏').click()
  // An array with one pattern demands exactly one item, so 恒达 must have left the favourites: the
  // same 收藏 button adds and removes.
  await expect(page.getByRole('listitem')).toHaveText([/顺通/])

  await tab(page, '乘用车').click()
  await button(page, '分类').click()
  await row(page, '奥迪').click()
  await expect(page.getByRole('listitem')).toHaveCount(2)
  await button(page, '浙江省').click()
  await button(page, '北京').click()
  await expectTitle(page, '供应商列表')
  await expect(page.getByText('暂无数据')).toBeVisible()
})

test('a post is published, commented on and deleted', async ({ page }) => {
  await openTrade(page, 'owner', '/supplyList')
  await openRoute(page, '/supplyEdit')
  await input(page, '请输入标题').fill('求购朗逸后视镜')
  await input(page, '输入详情').fill('左侧，白色')
  await field(page, '范围').click()
  await button(page, '宁波市').first().click()
  await expect(field(page, '范围')).toContainText('浙江省,宁波市')
  await button(page, '保存').click()

  await page.getByText('求购朗逸后视镜').click()
  await input(page, '说点什么呢').fill('仍在求购')
  await button(page, '发送').click()
  await expect(page.getByText('仍在求购')).toBeVisible()
  await button(page, '编辑').click()
  await expectTitle(page, '修改供求')

  const restore = await cutNetwork(page, 'gq/delete')
  await button(page, '删除').click()
  await answer(page, '确认')
  await expectToast(page, '网络连接失败')
  await restore()
  // The question stays open after the failed attempt, so it is confirmed again without another tap
  // on 删除.
  await answer(page, '确认')
  await expectTitle(page, '我的供求')
  await expect(page.getByRole('listitem')).toHaveText([/途观/])
})

test('a new default address takes the place of the old one', async ({ page }) => {
  await openTrade(page, 'owner', '/address')
  await button(page, '添加').click()
  await button(page, '保存').click()
  await expect(page.getByRole('alert').first()).toHaveText('收货人不能为空')
  await field(page, '收货人').fill('王建国')
  await field(page, '联系电话').fill('13805710003')
  await field(page, '地址选择').click()
  for (const name of ['浙江省', '杭州市', '上城区']) await page.getByRole('menuitemradio', { name }).click()
  await field(page, '详细地址').fill('秋涛路1号')
  await page.getByRole('switch').click()
  await button(page, '保存').click()
  // Exactly one address may be ticked; if the old default kept its tick, two articles would match
  // and the check would fail.
  await expect(page.getByRole('article').filter({ has: page.getByRole('checkbox', { checked: true }) })).toHaveText([
    /浙江省杭州市上城区秋涛路1号/,
  ])
})
