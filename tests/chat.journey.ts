import type { Page } from '@playwright/test'
import { formatDate } from '../plugins/shared/helpers/date'
import { finger } from './support/finger'
import { compose } from './support/forms'
import {
  anotherPhone,
  button,
  cutNetwork,
  expect,
  expectToast,
  heading,
  holdBack,
  hostAnswers,
  openRoute,
  openShop,
  row,
  tab,
  test,
} from './support/journey'
import { answer } from './support/steps'
import { openTrade } from './support/trade'

const messages = (page: Page) => page.getByRole('list', { name: '消息' })
const goBack = (page: Page) => button(page, '返回').first().click()

async function say(page: Page, text: string) {
  await page.getByLabel('消息内容').fill(text)
  await button(page, '发 送').click()
}

test('two people chat, and one recalls a message', async ({ page, browser, baseURL }) => {
  const adviser = await anotherPhone(browser, baseURL)
  await Promise.all([openShop(page), openShop(adviser, 'adviser')])
  await tab(adviser, '消息').click()
  await expect(row(adviser, '滨江总店工作群')).toBeVisible()

  await page.waitForFunction(() => localStorage.ssoUser)
  await tab(page, '通讯录').click()
  await row(page, '远行汽车服务·滨江总店').click()
  await row(page, '林晓雯').click()
  await say(page, '<img src=x onerror=alert(1)>[强]')
  await expect(row(adviser, '陈远')).toHaveAccessibleName(/<img src=x oner\.\.\. .+ 1$/)
  await row(adviser, '陈远').click()
  await expect(messages(adviser)).toContainText('<img src=x onerror=alert(1)>👍')
  await say(adviser, '看不懂')
  await expect(messages(page)).toContainText('看不懂')

  const touch = await finger(page)
  await touch('touchStart', page.getByText('onerror'))
  await expect(messages(page)).toContainText('你撤回了一条消息')
  await touch('touchEnd')
  await expect(messages(adviser)).toContainText('陈远撤回了一条消息')
  await expect(messages(adviser)).not.toContainText('onerror')

  // A chat that was deleted comes back with its next message, and shows in no other.
  await goBack(adviser)
  const swipe = await finger(adviser)
  await swipe('touchStart', row(adviser, '陈远').locator('time'))
  await swipe('touchMove', row(adviser, '陈远').locator('img'))
  await swipe('touchEnd')
  await button(adviser, '删除').first().click()
  await expect(row(adviser, '陈远')).toHaveCount(0)
  await row(adviser, '滨江总店工作群').click()
  await say(page, '发错了')
  await expect(messages(page)).toContainText('发错了')
  await expect(messages(adviser)).toContainText('机油到货了')
  await expect(messages(adviser)).not.toContainText('发错了')
  await goBack(adviser)
  await expect(row(adviser, '陈远')).toHaveAccessibleName(/发错了 .+ 1$/)
  await row(adviser, '陈远').click()
  await expect(messages(adviser)).toContainText('发错了')
  await adviser.close()

  await cutNetwork(page, '/im/call')
  await say(page, '还在吗')
  await button(page, '确定').click()
  await expect(page.getByRole('img', { name: '发送失败' })).toBeVisible()
})

test('a long chat opens at its end, older pages come in without a jump, and it keeps its place', async ({ page }) => {
  await page.request.post('/sandbox/longChat?count=2000')
  await openShop(page)
  await tab(page, '消息').click()
  await row(page, '林晓雯').click()
  await expect(page.getByText('第2000条消息')).toBeInViewport()
  await expect(messages(page).getByText(/条消息/)).toHaveCount(36)

  const oldest = page.getByText('第1965条消息')
  const before = await oldest.evaluate((bubble) => (bubble.scrollIntoView(), bubble.getBoundingClientRect().top))
  await expect(messages(page).getByText(/条消息/)).toHaveCount(72)
  expect(Math.abs((await oldest.boundingBox())!.y - before)).toBeLessThan(2)

  // Whoever looks something up finds the chat where it was.
  await button(page, '历史记录').click()
  await goBack(page)
  await expect(oldest).toBeInViewport()
})

test('each answer comes into sight, also below a full page', async ({ page }) => {
  await openShop(page)
  await tab(page, '消息').click()
  await row(page, '张伟').click()
  const answers = messages(page).getByText('我周六上午过来')
  for (let count = 1; count <= 5; count++) {
    await say(page, '您好，您的爱车已经完成保养，随时可以来店里取车。请问您周六上午方便过来吗？')
    await expect(answers).toHaveCount(count)
    await expect(answers.last()).toBeInViewport({ ratio: 0.9 })
  }
})

test('a message outlives a slip of the back key, and is sent with the word that the keyboard is still composing', async ({
  page,
}) => {
  await openShop(page)
  await tab(page, '消息').click()
  await row(page, '张伟').click()
  const input = page.getByLabel('消息内容')
  await input.fill('车好了')
  await page.goBack()
  await row(page, '张伟').click()
  await expect(input).toHaveValue('车好了')
  await compose(input, 'OK')
  const deliver = await holdBack(page, '/im/call')
  await button(page, '发 送').click()
  await expect(page.getByText('发送中')).toBeVisible()
  await deliver()
  await expect(messages(page)).toContainText('车好了OK')
  await expect(messages(page)).not.toContainText('发送中')
  await expect(input).toHaveValue('')
})

test('发送 leaves the keyboard up, and 更多 opens the tools', async ({ page }) => {
  await openShop(page)
  await tab(page, '消息').click()
  await row(page, '张伟').click()
  const input = page.getByLabel('消息内容')
  await input.fill('车好了')
  await button(page, '发 送').click()
  await expect(messages(page)).toContainText('车好了')
  await expect(input).toBeFocused()
  await button(page, '更多').click()
  await expect(button(page, '优惠券')).toBeVisible()
})

test('the history tells whose a message was, also without the message service, and a reload leads back to the chat', async ({
  page,
}) => {
  await page.request.post('/sandbox/longChat?count=3')
  await cutNetwork(page, '/im/')
  await openShop(page)
  await page.waitForFunction(() => localStorage.ssoUser && localStorage.operatorInfo)
  await tab(page, '通讯录').click()
  await row(page, '远行汽车服务·滨江总店').click()
  await row(page, '林晓雯').click()
  await button(page, '确定').click()
  await button(page, '历史记录').click()
  await expect(page.locator('.chat-row.own')).toHaveText(['第2条消息'])
  await page.reload()
  await expect(page.getByLabel('消息内容')).toBeVisible()
})

test('the history opens with ten messages, and each swipe down brings the ten before', async ({ page }) => {
  await page.request.post('/sandbox/longChat?count=21')
  await openShop(page)
  await tab(page, '消息').click()
  await row(page, '林晓雯').click()
  await button(page, '历史记录').click()
  await expect(page.getByText('上拉加载更多')).toBeVisible()
  await expect(messages(page).getByText(/条消息/)).toHaveCount(10)

  const arrive = await holdBack(page, 'getMessageHistory')
  const touch = await finger(page)
  for (let swipes = 0; swipes < 2; swipes++) {
    await touch('touchStart', page.getByText('第15条消息'))
    await touch('touchMove', page.getByText('第19条消息'))
    await touch('touchEnd')
  }
  await arrive()
  await expect(messages(page).getByText(/条消息/)).toHaveCount(21)
  await expect(page.getByText('已无更多记录')).toBeVisible()
})

test('a coupon is given in the chat, scanned and written off once', async ({ page }) => {
  await openShop(page)
  await tab(page, '消息').click()
  await row(page, '张伟').click()
  await button(page, '更多').click()
  await button(page, '优惠券').click()
  await row(page, '保养立减券').click()
  await button(page, '确定').click()
  const code = (await messages(page).getByText(/券码/).innerText()).split('：')[1]!
  await expect(page.getByText('亲,赠送您1张【保养立减券】')).toHaveCount(1)

  await openTrade(page, 'owner', '/khManager')
  await hostAnswers(page, 'ScanCode', code)
  await button(page, '优惠券核销').click()
  await expect(page.getByText('满300元可用')).toBeVisible()
  await button(page, '确认核销').dblclick()
  await expect(heading(page, '核销成功')).toBeVisible()
  await button(page, '返回').last().click()
  await expect(heading(page, '客户管家')).toBeVisible()

  await openShop(page)
  await hostAnswers(page, 'ScanCode', code)
  await button(page, '全部应用').click()
  await button(page, '优惠券核销').last().click()
  await expectToast(page, '优惠券已使用')
})

interface Letter {
  from: string
  token: string
  to: string
}

/** Sends a message from another phone. */
async function send(page: Page, letter: Letter, msg: object) {
  const appKey = await page.evaluate(() => window.ortavSettings.imAppKey)
  const argument = { scene: 'p2p', to: letter.to, ...msg }
  const data = { appKey, account: letter.from, token: letter.token, operation: 'send', argument }
  await page.request.post('/im/call', { data })
}

/** Lets somebody else send a message, and taps it. */
async function tapMessage(page: Page, letter: Letter, title: string, msg: object) {
  await send(page, letter, msg)
  await row(page, title).click()
}

const notice = (msgType: string, msgTitle: string, msgData: string | object) => ({
  type: 'custom',
  content: JSON.stringify({ msgType, msgTitle, msg: msgTitle, msgData }),
})

test("the trading app's cards open their bills, in this app or in the shop's", async ({ page }) => {
  await openTrade(page, 'owner', '/chat/p2p-trade_user-4')
  const dealer = { from: 'trade_user-4', token: 'im-token-user-4', to: 'trade_user-1' }
  const tapCard = (msgType: string, title: string, data: string | object) =>
    tapMessage(page, dealer, title, notice(msgType, title, data))

  await tapCard('baojia', '报价通知', 'XJ0007')
  await expect(page.getByText('顺通汽配').first()).toBeVisible()
  await page.goBack()
  await tapCard('dingdan', '发货通知', 'DD0002')
  await expect(page.getByText('前制动盘').first()).toBeVisible()
  await page.goBack()
  await tapCard('lprjinchang', '车辆进厂', { carCode: '浙A8K21F', clientName: '张伟' })
  await expect(page).toHaveURL(/vezarizid.*CarDetail/)
  await expect(page.getByText('张伟').first()).toBeVisible()
})

test("a card that one has sent oneself opens one's own side of the deal", async ({ page }) => {
  const dealer = { from: 'trade_user-4', token: 'im-token-user-4', to: 'trade_user-1' }
  const buyer = { from: 'trade_user-1', token: 'im-token-user-1', to: 'trade_user-4' }
  await openTrade(page, 'dealer')
  await send(page, dealer, notice('baojia', '报价通知', 'XJ0007'))
  await send(page, buyer, notice('xunjia', '询价通知', 'XJ0008'))
  await send(page, buyer, notice('dingdan', '订单通知', 'DD0003'))

  await openRoute(page, '/chat/p2p-trade_user-1')
  await row(page, '报价通知').click()
  await expect(heading(page, '报价单选择')).toBeVisible()

  await openTrade(page, 'owner', '/chat/p2p-trade_user-4')
  await row(page, '询价通知').dblclick()
  await expect(heading(page, '供应商选择')).toBeVisible()
  await page.goBack()
  await row(page, '订单通知').click()
  await expect(button(page, '撤销订单')).toBeVisible()
})

test('a card that opens a bill of others says that the right is missing, and leads back to the chat', async ({
  page,
}) => {
  const chat = '/chat/p2p-trade_user-2'
  await openTrade(page, 'storekeeper', chat)
  const adviser = { from: 'trade_user-2', token: 'im-token-user-2', to: 'trade_user-8' }
  await tapMessage(page, adviser, '派工通知', notice('paigong_fw', '派工通知', { billId: 'work-7', billNo: 'FW1' }))
  await expect(page.getByText('您没有权限做此操作')).toBeVisible()
  await button(page, '我知道了').click()
  await expect(page).toHaveURL(new RegExp(`master.*${chat}`))
})

test("the shop app's cards open what they name, and only an editor asks on the way back", async ({ page }) => {
  await openShop(page, 'owner', '/chat/p2p-100286_emp-2')
  const adviser = { from: '100286_emp-2', token: 'im-token-emp-2', to: '100286_emp-1' }
  const requestNo = `QD${formatDate().replaceAll('-', '')}001`
  const order = { billID: 'purchaseOrder-2', billNo: 'CD1', clientCode: 'GY00023', orderMoney: 512.5 }
  const reminder = { type: 'text', text: '请审核', custom: 'ExamineMsg;purchase-3;CG1;10102' }

  for (const [title, msg, shown, asks] of [
    ['微信预约', notice('yuyue', '微信预约', { billNo: 'WX0102' }), '王芳', false],
    ['完工结算', notice('wangong', '完工结算', { billId: 'work-7', billNo: 'FW1' }), '四轮定位', false],
    ['请调消息', notice('entrequest', '请调消息', { billNo: requestNo }), '空气滤清器 本田', true],
    ['预付定金', notice('dingdandingjin', '预付定金', order), '￥512.50', true],
    ['审核提醒', reminder, '制动液 DOT4', true],
  ] as const) {
    await tapMessage(page, adviser, title, msg)
    await expect(page.getByText(shown).first()).toBeVisible()
    await page.goBack()
    if (asks) await answer(page, '确定')
    await expect(row(page, title)).toBeVisible()
  }
})
