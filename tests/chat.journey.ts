import type { Page } from '@playwright/test'
import { finger } from './support/finger'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  heading,
  hostAnswers,
  openShop,
  row,
  tab,
  test,
} from './support/journey'
import { openTrade } from './support/trade'

const messages = (page: Page) => page.getByRole('list', { name: '消息' })
const goBack = (page: Page) => button(page, '返回').first().click()

async function say(page: Page, text: string) {
  await page.getByLabel('消息内容').fill(text)
  await button(page, '发 送').click()
}

test('two people chat, and one recalls a message', async ({ page, browser, baseURL }) => {
  const adviser = await browser.newPage({ baseURL })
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

  // A chat that was left counts again, and shows in no other.
  await goBack(adviser)
  await row(adviser, '滨江总店工作群').click()
  await say(page, '发错了')
  await expect(messages(page)).toContainText('发错了')
  await expect(messages(adviser)).toContainText('机油到货了')
  await expect(messages(adviser)).not.toContainText('发错了')
  await goBack(adviser)
  await expect(row(adviser, '陈远')).toHaveAccessibleName(/发错了 .+ 1$/)
  await adviser.close()

  await cutNetwork(page, '/im/call')
  await say(page, '还在吗')
  await button(page, '确定').click()
  await expect(page.getByRole('img', { name: '发送失败' })).toBeVisible()
})

test('a long chat opens at its end, and older pages come in without a jump', async ({ page }) => {
  await page.request.get('/sandbox/longChat?count=2000')
  await openShop(page)
  await tab(page, '消息').click()
  await row(page, '林晓雯').click()
  await expect(page.getByText('第2000条消息')).toBeInViewport()
  await expect(messages(page).getByText(/条消息/)).toHaveCount(36)

  const oldest = page.getByText('第1965条消息')
  const before = await oldest.evaluate((bubble) => (bubble.scrollIntoView(), bubble.getBoundingClientRect().top))
  await expect(messages(page).getByText(/条消息/)).toHaveCount(72)
  expect(Math.abs((await oldest.boundingBox())!.y - before)).toBeLessThan(2)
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

test("the trading app's cards open their bills, in this app or in the shop's", async ({ page }) => {
  await openTrade(page, 'owner', '/chat/p2p-trade_user-4')
  const appKey = await page.evaluate(() => window.ortavSettings.imAppKey)
  const dealer = { appKey, account: 'trade_user-4', token: 'im-token-user-4' }
  async function tapCard(msgType: string, msgTitle: string, msgData: string | object) {
    const content = JSON.stringify({ msgType, msgTitle, msg: msgTitle, msgData })
    const argument = { scene: 'p2p', to: 'trade_user-1', type: 'custom', content }
    await page.request.post('/im/call', { data: { ...dealer, operation: 'send', argument } })
    await row(page, msgTitle).click()
  }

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
