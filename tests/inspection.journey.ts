/*
 * Follows a car through the workshop's documents: an inspection that turns into a service bill,
 * work that is due, faults with their solutions, an estimate, and a detection run in another app.
 * The helpers choose a car or a part and record one worn brake pad, and the tests then check that
 * such findings reach the lines of the right bill without being doubled. Server totals, sent
 * notices and host calls are read beside the screen, so what was stored or sent is checked too.
 * Later steps rely on the documents that earlier ones left.
 */
import type { Page } from '@playwright/test'
import { expectTitle, field, notices, option, pick, search, server } from './support/forms'
import {
  button,
  changeReplies,
  cutNetwork,
  expect,
  expectToast,
  holdBack,
  hostCalls,
  launch,
  loseAnswer,
  openRoute,
  row,
  tab,
  test,
} from './support/journey'
import { addOilChange, beginServiceBill } from './support/serviceBill'
import { answer, more, section, tap } from './support/steps'

/**
 * Compared with a list of texts, these rows must match in number and order too, so an extra or
 * doubled line fails the test.
 */
const lines = (page: Page, name: string) => section(page, name).getByRole('listitem')
/**
 * Without `exact`, a longer name that contains this one would match as well.
 */
const check = (page: Page, name: string) => page.getByRole('group', { name, exact: true })

async function chooseCar(page: Page, plate: string) {
  await search(page, plate)
  await page.getByText(plate).first().click()
}

async function choosePart(page: Page, name: string) {
  await search(page, name)
  // Waits until the search has narrowed the list to one part. Before that, the plus button could
  // belong to several parts, and the click would be refused as ambiguous.
  await expect(page.locator('.van-stepper__plus')).toHaveCount(1)
  await page.locator('.van-stepper__plus').click()
  await button(page, '确定').click()
}

/**
 * Needs an open inspection form, and leaves the finding's popup open: the caller adds more to it
 * or closes it with 确定.
 */
async function findWornPads(page: Page) {
  await field(page, '检查人').click()
  await page.getByText('王建国').click()
  await pick(page, '体检模板', '全车健康体检')
  await check(page, '前刹车片').getByRole('button', { name: '急需处理' }).click()
  // The score button also opens the finding's details, and pressing it again later brings them
  // back.
  await check(page, '前刹车片').getByRole('button', { name: '0分' }).click()
  await field(page, '检测描述').first().fill('剩余 2mm')
  // The repair item and its part are filled in only after this switch is on. They are what a
  // service bill later takes over as its lines.
  await page.getByRole('switch', { name: '是否需要维修' }).click()
  await field(page, '项目名称').click()
  await search(page, '更换前刹车片')
  await page.getByText('更换前刹车片').first().click()
  await field(page, '配件名称').click()
  await choosePart(page, '前刹车片 大众')
  await expect(field(page, '配件名称')).toContainText('前刹车片')
}

test('an inspection is scored, reported to the owner, and its findings begin a service bill', async ({ page }) => {
  await launch(page, '体检单')
  await chooseCar(page, '浙A2W518')
  await expect(section(page, '车辆')).toContainText('浙A2W518')
  // Tried before findWornPads picks a template, to show that a report is refused without one.
  await tap(page, '生成体检报告')
  await expectToast(page, '请选择体检模板')

  await findWornPads(page)
  await field(page, '下次提醒').click()
  await button(page, '快速录入').click()
  await option(page, '三月').click()
  await field(page, '体检报告').click()
  await page.getByRole('textbox', { name: '体检报告' }).fill('内侧已磨到报警片')
  await button(page, '保存').click()
  // Keeps the picture under way while the popup is closed, so the test can show that a late
  // picture still lands on its finding.
  const arrive = await holdBack(page, '/img/')
  await button(page, '上传图片').click()
  await answer(page, '确定')
  await page.mouse.click(20, 30) // Beside the popup, which waits for the picture.
  await arrive()
  await expect(check(page, '前刹车片')).toContainText('有图')
  await check(page, '前刹车片').getByRole('button', { name: '0分' }).click()
  await expect(button(page, '体检图片第2张')).toBeVisible()
  await answer(page, '确定')
  await check(page, '雨刮').getByRole('button', { name: '择期提醒' }).click()
  await expect(page.getByText('88分')).toBeVisible()
  await field(page, '检查结论').fill('前刹车片需要立即更换。')

  const count = async () => (await server(page, 'FW02052', {})).total
  const before = await count()
  // The first save gets no answer, so the operator presses again. The total may grow by one only:
  // the repeat must not leave a second inspection.
  const { lost } = await loseAnswer(page, 'FW02022')
  await tap(page, '生成体检报告')
  // The second press has to wait for the loss, or it would overlap with the first request.
  await lost
  await tap(page, '生成体检报告')
  await expect(page.getByText('总得分： 88')).toBeVisible()
  expect(await count()).toBe(before + 1)
  await button(page, '发微信消息').click()
  await expectToast(page, '微信消息发送成功')
  expect((await notices(page))[0]).toMatchObject({ tid: 23, template: { keyword1: { value: '浙A2W518' } } })

  await button(page, '查看体检报告').click()
  await expect(page.getByText(/88\.00\s*%/)).toBeVisible()
  await expect(page.getByText('不合格')).toBeVisible()
  await page.getByRole('table').getByRole('button', { name: '前刹车片' }).click()
  // Being in the viewport, and not merely on the page, shows that the button in the table scrolled
  // to the finding.
  await expect(page.getByText('内侧已磨到报警片')).toBeInViewport()
  await button(page, '分享').click()
  await expectToast(page, '分享成功！')
  await page.goBack()

  await button(page, '导入').click()
  await answer(page, '服务单')
  await page.getByRole('dialog', { name: '客户提醒信息' }).getByRole('button', { name: '关闭' }).click()
  await expect(section(page, '车辆')).toContainText('浙A2W518')
  // The one finding gives one line of work and one of material, matching the item and the part
  // chosen in findWornPads.
  await expect(lines(page, '项目')).toHaveText([/更换前刹车片/])
  await expect(lines(page, '材料')).toHaveText([/前刹车片 大众/])
  await pick(page, '业务类别', '保养')
  await tap(page, '保存')
  await button(page, '返回首页').click()
  await expect(page.getByText('体检完成')).toBeVisible()

  await openRoute(page, '/examInquiry')
  await expect(row(page, '浙A2W518').first()).toBeVisible()
  await button(page, '按明细').click()
  await row(page, '浙A2W518 急需处理').first().click()
  await expect(check(page, '前刹车片')).toContainText('有图')
  await check(page, '前刹车片').getByRole('button', { name: '0分' }).click()
  await expect(button(page, '体检图片第2张')).toBeVisible()
  await answer(page, '确定')
  // This change is not saved. Choosing another inspection from the heading must replace it with
  // that one's own car and score.
  await check(page, '雨刮').getByRole('button', { name: '正常' }).click()
  await page.getByRole('heading', { name: '体检单' }).click()
  await row(page, '浙A5T668').click()
  await expect(section(page, '车辆')).toContainText('浙A5T668')
  await expect(page.getByText('98分')).toBeVisible()
})

test('a service bill takes the findings of its own inspection once, and the work that the model is due for', async ({
  page,
}) => {
  async function adviseOilChange() {
    await more(page, '保养建议')
    // Also makes sure that the list has loaded, because `all()` below doesn't wait and would
    // return nothing too early.
    await expect(page.getByRole('checkbox', { name: '更换机油机滤' })).toBeChecked()
    await field(page, '已行驶').click()
    // Leaves only the first ticked box. Each locator is a position among the boxes still ticked
    // and is looked up again on its click, so unticking from the end keeps the other positions
    // valid. With three ticked, positions 2 and 1 are clicked and 0 stays.
    for (const ticked of (await page.getByRole('checkbox', { checked: true }).all()).slice(1).reverse())
      await ticked.click()
  }

  await beginServiceBill(page, '浙A7M302', '86000')
  await adviseOilChange()
  await tab(page, '油液信息').click()
  await expect(page.getByText('5W-30')).toBeVisible()
  await button(page, '导入').click()
  await expect(lines(page, '项目')).toHaveText([/更换机油机滤/])

  // What the bill has already comes ticked again, and is not charged twice.
  await adviseOilChange()
  await button(page, '导入').click()
  await expect(lines(page, '项目')).toHaveText([/更换机油机滤/])

  await tap(page, '保存')
  await button(page, '去体检').click()
  await findWornPads(page)
  // Closes the popup that findWornPads left open, so that the report can be made.
  await answer(page, '确定')
  await tap(page, '生成体检报告')
  // The editor comes back, not the saved bill's own screen: there the bill could be settled without the findings.
  await expect(lines(page, '项目')).toHaveText([/更换机油机滤/, /更换前刹车片/])
  await expect(lines(page, '材料')).toHaveCount(1)

  // Looking at the inspection again and going back must not bring its findings in a second time:
  // the bill stays at two lines of work and one of material.
  await more(page, '体检')
  await expect(check(page, '前刹车片')).toContainText('剩余 2mm')
  await page.goBack()
  await expect(lines(page, '项目')).toHaveCount(2)
  await expect(lines(page, '材料')).toHaveCount(1)
})

test('a bill that lacks a mileage asks for its car’s data on the way to the work that is due', async ({ page }) => {
  await beginServiceBill(page, '浙B6H129', '')
  // With the mileage empty, the advice first asks for the car's data, and the work that is due is
  // offered after that.
  await more(page, '保养建议')
  await field(page, 'VIN').fill('LSVNV2182E2100129')
  await button(page, '解析').click()
  await field(page, '行驶里程').fill('52000')
  await field(page, '购车日期').click()
  await answer(page, '确定')
  // Limited to this dialog by name, since the date picker has a 确定 of its own.
  await page.getByRole('dialog', { name: '补全车辆信息' }).getByRole('button', { name: '确定' }).click()
  await button(page, '导入').click()
  await expect(lines(page, '项目')).toHaveText([/更换机油机滤/, /更换空调滤清器/])
  // The VIN entered on the way is kept on the bill as well.
  await expect(page.getByText('LSVNV2182E2100129')).toBeVisible()
})

test('a fault is adopted, and its solution and the parts that are due go to the bill that asked', async ({ page }) => {
  await beginServiceBill(page, '浙A7M302', '86000', 'electric')
  await field(page, '故障诊断').click()
  await expect(page.getByText('低速制动异响')).toBeVisible()
  await expect(page.getByText('高压系统绝缘故障')).toBeHidden()
  await page.getByRole('heading', { name: '故障诊断库' }).click()
  // A description can be chosen only within a fault system, so asking for it first gives a
  // message.
  await button(page, '选择故障描述').click()
  await expectToast(page, '请先选择故障系统！')
  await field(page, '故障系统').click()
  await button(page, '选中发动机').click()
  await button(page, '选择故障品牌').click()
  await option(page, '博世').click()
  await answer(page, '确定')
  // The brake fault was listed before, so its absence shows that the engine filter has taken
  // effect.
  await expect(page.getByText('低速制动异响')).toBeHidden()
  await button(page, '采用').click()
  await tab(page, '采用').click()
  await expect(button(page, '删除')).toBeVisible()
  await page.getByText('一缸失火').click()
  await expect(page.getByText('铱金火花塞')).toBeVisible()
  await button(page, '查看全部').click()
  await expectTitle(page, '适配车型')
  await page.goBack()
  await tab(page, '更换点火线圈').click()
  await button(page, '导入方案').click()
  await answer(page, '确定')
  // The bill shows the number of adopted faults, while the solution's work and material arrive as
  // lines.
  await expect(field(page, '故障诊断')).toHaveText('1')
  await expect(lines(page, '项目')).toHaveText([/电脑故障诊断/])
  await expect(lines(page, '材料')).toHaveText([/点火线圈/])

  await more(page, '保养建议')
  await page.getByRole('checkbox', { name: '发动机机油' }).click()
  await button(page, '下一步').click()
  await page.getByRole('checkbox', { name: '全合成机油 5W-40' }).click()
  await button(page, '导入').click()
  // The part that is due is added after the one from the solution and doesn't replace it.
  await expect(lines(page, '材料')).toHaveText([/点火线圈/, /5W-40/])
})

test('a bill keeps its faults while another one is begun above it', async ({ page }) => {
  await beginServiceBill(page, '浙A7M302', '86000', 'electric')
  await field(page, '故障诊断').click()
  await button(page, '采用').first().click()
  await page.goBack()
  await button(page, '详情').click()
  await button(page, '开单').click()
  await option(page, '服务单').click()
  await field(page, '故障诊断').click()
  await button(page, '采用').first().click()
  // The locator is looked up again, so this reaches the next fault that can still be adopted, and
  // the upper bill counts 2.
  await button(page, '采用').first().click()
  await page.goBack()
  await expect(field(page, '故障诊断')).toHaveText('2')
  await page.goBack()
  await answer(page, '否')
  await page.goBack()
  // The lower bill still has its single fault, so the two adopted above it stayed with their own
  // bill.
  await expect(field(page, '故障诊断')).toHaveText('1')
})

test('an estimate is priced, saved, found, reopened and voided', async ({ page }) => {
  await launch(page, '估价单')
  await chooseCar(page, '浙A6E951')
  await expect(section(page, '车辆')).toContainText('浙A6E951')
  await addOilChange(page)
  await section(page, '项目').getByText('更换机油机滤').click()
  await field(page, '金额').fill('100')
  await answer(page, '确定')
  await section(page, '商品').getByRole('button', { name: '添加', exact: true }).first().click()
  await choosePart(page, '玻璃水')
  await section(page, '商品').getByRole('button', { name: '更多操作' }).click()
  await option(page, '修改商品').click()
  await field(page, '品牌').fill('自选')
  await field(page, '单价').fill('12.5')
  await button(page, '确定').click()
  // 100 for the work and 12.5 for one piece of the part make 112.50.
  await expect(page.getByText('￥112.50')).toBeVisible()
  await button(page, '添加图片').click()

  // The save fails while the network is cut. Answering 取消 on the way out stays on the form, so the
  // same entries can be saved once the connection is back.
  const restore = await cutNetwork(page, 'FW15002')
  await tap(page, '保存')
  await page.goBack()
  await answer(page, '取消')
  await restore()
  await tap(page, '保存')
  await expectToast(page, '保存成功')

  await openRoute(page, '/assessList')
  await expect(row(page, '浙A6E951')).toContainText('112.50')
  await button(page, '按商品').click()
  await button(page, '高级').click()
  await field(page, '公司名称').click()
  await button(page, '查询全部').click()
  // The brand was typed into the estimate above, so the filter should find that line alone.
  await field(page, '商品品牌').fill('自选')
  await button(page, '确定').click()
  await expect(page.getByText('单据单号')).toHaveCount(1)
  await row(page, '玻璃水').click()
  await expect(page.getByText('￥12.50').first()).toBeVisible()
  // Two steps back, out of the found document and then the list, return to the estimate that is
  // voided next.
  await page.goBack()
  await page.goBack()

  await more(page, '作废')
  await answer(page, '确定')
  await expectToast(page, '删除成功')
  await more(page, '打开')
  await expect(row(page, '浙A1R286')).toBeVisible()
  await expect(row(page, '浙A6E951')).toBeHidden()
  // Another client has left a sum that the lines don't come to.
  await changeReplies(page, /FW15001/, ({ data }) => (data.master.BillMoneySum = 7))
  await row(page, '浙A1R286').click()
  await expect(lines(page, '商品')).toHaveCount(3)
  // The total is worked out from the three lines, so the 7 in the reply doesn't show.
  await expect(page.getByText('￥1978.00')).toBeVisible()
})

test('a detection is run in its app, and its report reaches the list and the owner', async ({ page }) => {
  await launch(page, 'AutoX3检测')
  await chooseCar(page, '浙A2W518')
  await button(page, '新建').click()
  await row(page, '底盘专项检测').click()
  await expect(row(page, 'AX')).toContainText('{88.9分}')
  expect(await hostCalls(page, 'startAutoX3Check')).toHaveLength(1)
  await row(page, 'AX').click()
  // The report is a page of its own within a frame, which locators on the outer page don't look
  // into.
  await expect(page.frameLocator('iframe').getByText('底盘专项检测')).toBeVisible()
  await button(page, '发送微信').click()
  await expectToast(page, '发送成功')
  // The list shows points out of 100 and the notice carries a fraction: 88.9 / 100 = 0.889. The
  // comparison allows for floating-point rounding.
  expect((await notices(page))[0].detectionPercentage).toBeCloseTo(0.889)
  await answer(page, '关闭')

  // The same report must also be reachable from the car's own screen.
  await openRoute(page, '/CarDetail?carID=car-9')
  await button(page, '开单').click()
  await option(page, 'AutoX3检测').click()
  await row(page, 'AX').click()
  await expect(button(page, '发送微信')).toBeVisible()

  await launch(page, '车辆数字化')
  await expect(page.getByText('浙A7M302')).toBeVisible()
  await button(page, '同步').click()
  await expectToast(page, '数据获取中，请稍后进入查看！')
  await button(page, '近七天').click()
  await expect(page.getByText('底盘专项检测')).toBeVisible()
  await expect(page.getByText('浙A5T668')).toBeHidden()
  await button(page, '推送报告').last().click()
  // Here pushing the report brings up a binding code to scan, not a message that it was sent.
  await expect(page.getByRole('img', { name: '微信绑定码' })).toBeVisible()
})
