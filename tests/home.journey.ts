/*
 * Drives the app's home screen in a browser, from the tiles an account may see to arranging them,
 * searching, scanning, the back key, launch codes, notices and commission. Each test opens the
 * home through openHome and then steers what surrounds the page: it cuts or holds back requests,
 * answers for the phone's host, or changes localStorage. Steps build on one another, because the
 * page and its storage carry over within a test.
 */
import type { Page } from '@playwright/test'
import { finger } from './support/finger'
import { field } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  heading,
  holdBack,
  hostAnswers,
  hostCalls,
  openRoute,
  openShop,
  row,
  scannerReads,
  test,
} from './support/journey'
import { answer, dialog } from './support/steps'

const launcher = (page: Page) => page.getByRole('region', { name: '我的应用' })
const shortcuts = (page: Page) => page.getByRole('group', { name: '置顶应用' }).getByRole('button')
const chosen = (page: Page) => page.getByRole('region', { name: '已选应用' }).getByRole('button')
/** Found only once it shows a figure above zero. */
const counter = (page: Page, label: string) => page.getByRole('button', { name: new RegExp(`^${label} [1-9]`) })

/**
 * The wait for 商品管理 keeps later steps from starting on a half-loaded home, so the account passed
 * in must have that tile.
 */
async function openHome(page: Page, account?: string) {
  await openShop(page, account)
  await expect(button(page, '商品管理')).toBeVisible()
}

/**
 * A goto that changes only the part after # doesn't load the document again, so the blank page in
 * between makes every call a real launch.
 */
async function launchAt(page: Page, route: string) {
  await page.goto('/sandbox/blank')
  await page.goto(`/plugins/vezarizid/index.html#${route}`)
}

test('the home shows what the rights and the edition allow', async ({ page }) => {
  await openHome(page, 'tech')
  await expect(shortcuts(page)).toHaveText(['服务单', '车间管理', '车辆管理', '车牌识别'])
  await expect(button(page, '服务查询')).toBeHidden()
  await counter(page, '今日进店').click()
  await expectToast(page, '您没有权限做此操作')
  // Going by route passes over the hidden tile, which shows that the rights hold for the address
  // too.
  await openRoute(page, '/serviceInquiry')
  await expect(page).toHaveURL(/#\/Error/)
  await openHome(page, 'tech')
  await counter(page, '维修中').click()
  await expect(heading(page, '车间管理')).toBeVisible()
  await expect(page.getByText(/浙A/).first()).toBeVisible()

  await openHome(page, 'branch')
  await expect(counter(page, '今日出店')).toBeVisible()
  await expect(page.getByText('维修中')).toBeHidden()
  await button(page, '全部应用').click()
  await expect(button(page, '预约单')).toBeVisible()
  await expect(button(page, '接待单')).toBeHidden()

  await button(page, '我的二维码').click()
  await expectToast(page, '当前登录人不是客户管家,不能使用此功能')
  await page.evaluate(() => localStorage.removeItem('autoxToken'))
  await button(page, 'AutoX3检测').click()
  await expectToast(page, 'AutoX3配置信息不准确')
  // Nothing here has put the token back, so the different message comes from the host's null
  // answer.
  await hostAnswers(page, 'startAutoX3Check', null)
  await button(page, 'AutoX3检测').click()
  await expectToast(page, '请安装AutoX3专用版本')
})

test('an arrangement counts once the server has it, and follows the operator to another phone', async ({ page }) => {
  await openHome(page)
  await button(page, '更多').click()
  await button(page, '页面设置').click()
  await chosen(page).first().click()
  await button(page, '添加采购单审核').click()

  // Only the first save is cut. The local copy is read beforehand to show that a failed save
  // leaves it as it was.
  const restore = await cutNetwork(page, 'TY05002')
  const before = await page.evaluate(() => localStorage.menudetail_list)
  await button(page, '完成').click()
  await expectToast(page, '网络连接失败')
  expect(await page.evaluate(() => localStorage.menudetail_list)).toBe(before)
  await restore()

  const touch = await finger(page)
  // Picked up and put down again, an entry stays.
  await touch('touchStart', chosen(page).first())
  await touch('touchEnd', undefined, 0.4)
  await expect(chosen(page).first()).toHaveText('项目管理')
  await touch('touchStart', chosen(page).first())
  await expect(page.locator('.lifted')).toBeVisible()
  // The place that a dragged entry will drop into is kept by an invisible tile.
  const places = page.getByRole('region', { name: '已选应用' }).locator('button')
  // `places` searches by tag, since a search by role passes over hidden elements and would not
  // count the invisible tile.
  await touch('touchMove', places.nth(2))
  await expect(page.locator('.gap')).toBeAttached()
  // Indexes start at 0: the tile taken from the first place goes over the third and back to the
  // second, so 车辆管理 moves up to the first.
  await touch('touchMove', places.nth(1))
  await expect(places.first()).toHaveText('车辆管理')
  await touch('touchEnd')
  await button(page, '完成').click()
  await expectToast(page, '保存成功')
  await expect(launcher(page).getByRole('button').first()).toHaveText('车辆管理')

  // With the local copy gone, the reload has to take the arrangement from the server, as a second
  // phone would.
  await page.evaluate(() => localStorage.removeItem('menudetail_list'))
  await page.reload()
  await expect(button(page, '2 采购单审核')).toBeVisible()
  await expect(button(page, '商品管理')).toBeHidden()
})

test('shortcuts are edited also without the saved file, and there is no fifth', async ({ page }) => {
  await openHome(page)
  await button(page, '全部应用').click()
  const restore = await cutNetwork(page, 'YY05003')
  await page.getByRole('region', { name: '置顶应用' }).getByRole('button', { name: '编辑' }).click()
  await expect(chosen(page)).toHaveCount(4)
  await restore()

  // The editor accepts a fifth entry, and the limit is checked only on 完成. Taking one out makes 5
  // - 1 = 4, which saves, with the new entry last.
  await button(page, '添加客户管理').click()
  await button(page, '完成').click()
  await expectToast(page, '置顶应用最多设置4个，请确认！')
  await chosen(page).first().click()
  await button(page, '完成').click()
  await expectToast(page, '保存成功')
  await button(page, '返回').click()
  await expect(shortcuts(page)).toHaveText(['车间管理', '车辆管理', '车牌识别', '客户管理'])
})

test('a car and a function are found by searching', async ({ page }) => {
  await openHome(page)
  await page.getByLabel('搜索车辆').fill('没有这辆车')
  await page.keyboard.press('Enter')
  await expectToast(page, '暂无数据')
  await page.getByLabel('搜索车辆').fill('浙A8K21F')
  await button(page, '搜索').click()
  await page.getByText('浙A8K21F').click()
  // The pattern leaves out 浙 because a URL may carry it percent-encoded.
  await expect(page).toHaveURL(/CarDetail\?carCode=.*8K21F/)
  await page.goBack()

  await button(page, '全部应用').click()
  // The letters are the pinyin initials of 数据迁移, so this finds the function by its short name.
  await page.getByPlaceholder('菜单检索(名称/简称)').fill('SJQY')
  await button(page, '数据迁移').click()
  await expect(page.getByRole('heading', { name: '数据迁移' })).toBeVisible()
})

test('a scanned plate opens its car or a new one, a scanned coupon its write-off', async ({ page }) => {
  await openHome(page)
  await scannerReads(page, '浙A8K21F')
  await button(page, '扫描车牌').click()
  await expect(page).toHaveURL(/CarDetail\?carCode=.*8K21F/)
  await page.goBack()

  await button(page, '全部应用').click()
  await hostAnswers(page, 'ScanCode', 'YHQ20')
  // Both clicks run in one go inside the page, closer together than two Playwright clicks could
  // be. A single ScanCode call shows that the second is ignored while the first is under way.
  await button(page, '优惠券核销').evaluate((tile: HTMLElement) => [tile.click(), tile.click()])
  await expectToast(page, '优惠券已过期')
  expect(await hostCalls(page, 'ScanCode')).toHaveLength(1)
  await hostAnswers(page, 'ScanCode', 'YHQ50')
  await button(page, '优惠券核销').click()
  await expect(page).toHaveURL(/cancelCoupon\?code=YHQ50/)
  await page.goBack()

  await scannerReads(page, '浙A00000')
  await button(page, '车牌识别').click()
  await expect(page).toHaveURL(/addCar\?CarCode=.*00000&RouterFrom=index/)
})

test('a second touch of the back key closes the question, and leaves neither the form nor the app', async ({
  page,
}) => {
  await openHome(page)
  await openRoute(page, '/xunDian')
  // The typed text is what makes the form ask before it is left.
  await field(page, '主要事宜').fill('续保')
  await page.goBack()
  await expect(dialog(page)).toContainText('确定要离开此页吗')
  await page.goBack()
  await expect(dialog(page)).toBeHidden()
  await expect(field(page, '主要事宜')).toHaveValue('续保')
  await page.goBack()
  await answer(page, '确定')
  await expect(button(page, '扫描车牌')).toBeVisible()
  // A count of zero is stricter than hidden: the form must be gone from the page altogether.
  await expect(field(page, '主要事宜')).toHaveCount(0)
})

test('a launch with a scanned code goes to its screen, or home when the lookup fails', async ({ page }) => {
  await openHome(page)
  await launchAt(page, '/?carcode=浙A8K21F')
  await expect(page).toHaveURL(/CarDetail\?carCode=/)
  // Encoding keeps the inner ? and = from being read as the route's own query. Only the code
  // inside the scanned address reaches the next screen.
  await launchAt(page, `/?cancelcode=${encodeURIComponent('https://wx.example/p?code=A1B2')}`)
  await expect(page).toHaveURL(/cancelZNFW\?code=A1B2/)

  await cutNetwork(page, 'JC16003')
  await launchAt(page, '/?carcode=浙A8K21F')
  await expect(button(page, '商品管理')).toBeVisible()
})

test('the newest notice is offered once, on the home only, and shown without its scripts', async ({ page }) => {
  await openHome(page)
  await page.waitForFunction(() => localStorage.getnewstime)
  // A stamp this old makes the server's notice count as new after the reload.
  await page.evaluate(() => (localStorage.getnewstime = '2000-01-01 00:00:00'))
  // The markup arrives escaped, and its picture has a handler that would wipe out the page if it
  // ran.
  const detail = '&lt;b&gt;须知&lt;/b&gt;&lt;img src="/upload/none.png" onerror="document.body.remove()"&gt;'
  await page.route('**/getAdJsonInfo', (route) => route.fulfill({ json: { success: true, data: { detail } } }))
  // Held back before the reload, so that the answer comes when the operator has already left the
  // home.
  const answerNews = await holdBack(page, 'getNews')
  await page.reload()
  await button(page, '全部应用').click()
  await expect(page).toHaveURL(/application/)
  await answerNews()
  // The changed stamp proves that the answer was handled. Checking for the notice sooner would
  // pass even if it were about to appear.
  await page.waitForFunction(() => !localStorage.getnewstime.startsWith('2000'))
  await expect(page.getByText('最新公告')).toBeHidden()
  await page.goBack()
  await button(page, '查看详情').click()
  await expect(page.locator('article b')).toHaveText('须知')
  const picture = await page.locator('article img').evaluate((img) => img.outerHTML)
  // Comparing the whole tag shows that the handler is gone, and also that the address became
  // absolute and the width was set.
  expect(picture).toBe(`<img src="${new URL(page.url()).origin}/upload/none.png" style="width:100%">`)
  await page.goBack()
  // This click would be blocked if the notice were offered again over the home.
  await button(page, '全部应用').click()
})

test("today's commission leads to the lines of each kind", async ({ page }) => {
  await openHome(page)
  await counter(page, '今日提成').click()
  await row(page, '施工提成').click()
  await expect(page.getByText('商品名称')).toHaveText(['商品名称：清洗空调系统'])
  await page.getByText('商品名称').click()
  // The \b keeps a longer parameter name that merely ends in ID from matching.
  await expect(page).toHaveURL(/serviceDetail\?.*\bID=work-10/)
})
