/*
 * Follows staff records through the people who handle them: daily reports, points requests,
 * evening meetings, monthly targets and the settings that decide who audits whom. Most tests
 * change accounts on one page, so what one person files is what the next one finds, and the steps
 * cannot be reordered. Figures such as turnover and rank are read beforehand and compared by
 * difference, which makes the tests independent of the stored data. Delayed answers, cut
 * connections and double clicks check that forms neither mix up data nor file it twice.
 */
import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import { expectTitle, field, input, option } from './support/forms'
import {
  button,
  cutNetwork,
  expect,
  expectToast,
  heading,
  holdBack,
  openRoute,
  row,
  tab,
  test,
} from './support/journey'
import { colleague, openStaff } from './support/staff'
import { answer, dialog } from './support/steps'

/**
 * Takes the first match, so a click works even when several records contain the text. Where the
 * number of records matters, the tests count the items themselves.
 */
const card = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text }).first()
/**
 * A menu entry may show a number of waiting items before its name, as in "3 积分审核". The anchors
 * keep 积分审核 from also matching 积分审核设置. The entry goes into the pattern as it is, so it must not
 * contain characters that are special there.
 */
const launch = (page: Page, entry: string) =>
  page.getByRole('button', { name: new RegExp(`^(\\d+ )?${entry}$`) }).click()
const levels = (page: Page) => page.getByRole('list', { name: '审核流程' }).getByRole('listitem')
/**
 * Thousands separators are removed first, because Number("1,600") would be NaN.
 */
const figureIn = async (text: Promise<string>) => Number((await text).replace(/,/g, ''))

async function choose(page: Page, label: string, choice: string) {
  await field(page, label).first().click()
  await option(page, choice).click()
}

async function decide(page: Page, decision: string) {
  await button(page, decision).click()
  await answer(page, '确定')
  // Waiting for the message ensures that the decision has been stored before the caller goes on as
  // someone else.
  await expectToast(page, '操作成功！')
}

async function openToAudit(page: Page, account: string, list: string, text: string) {
  await openStaff(page, account)
  await launch(page, list)
  await card(page, text).click()
}

/** Adds one person to each of these fields. */
async function appoint(page: Page, people: Record<string, string>) {
  // The fields are filled in the order in which the caller lists them.
  for (const [label, name] of Object.entries(people)) {
    await field(page, label).click()
    await button(page, '添加人员').click()
    await page.getByRole('checkbox', { name }).click()
    await button(page, '确定').click()
    // The first 确定 closes the choice of people and the second one the field's own list. Waiting
    // for the new entry between them keeps the second click from hitting the first dialog again.
    await expect(button(page, `删除${name}`)).toBeVisible()
    await button(page, '确定').click()
  }
}

test("a technician's daily report passes two levels, is corrected on the way, and counts toward the target", async ({
  page,
}) => {
  // Goes from the label up to its parent, and from there to the number beside it.
  const finished = () => figureIn(page.getByText('业务完成金额进度').locator('..').locator('b').innerText())
  await openStaff(page, 'tech')
  const before = await finished()
  await launch(page, '日报填写')
  await button(page, '新增').click()
  await expect(levels(page)).toHaveText(['林晓雯,吴芳', '陈远'])

  // A colleague's day is taken, and the late answer about it does not block the writer's own.
  const arrive = await holdBack(page, '/GetAllDailyReportList')
  // The first name is a colleague whose answer is held back, and the second is the writer.
  for (const name of ['刘强', '王建国']) {
    await field(page, '员工姓名').click()
    await button(page, name).click()
  }
  // The button must be free before the colleague's answer is let go. If that answer blocked the
  // form afterwards, the submission further down would never find the button enabled.
  await expect(button(page, '提交审核')).toBeEnabled()
  await arrive()

  // A type whose items cannot be loaded never offers another type's.
  await button(page, '添加明细').click()
  await choose(page, '类型', '业务')
  await choose(page, '项目', '机修')
  // The list of the second type fails to load. 重新加载 has to fetch the items of 产品, not bring back
  // those of 业务, from which 机修 was chosen a moment ago.
  const restore = await cutNetwork(page, '/GetMonthlyPlanByTypeName')
  await choose(page, '类型', '产品')
  await field(page, '项目').click()
  await restore()
  await button(page, '重新加载').click()
  await option(page, '轮胎').click()
  // The line being added is dropped, so the row opened next is one that the report already had.
  await answer(page, '取消')

  await row(page, '项目: 机修').click()
  await input(page, '请输入数量').fill('3')
  await input(page, '请输入金额').fill('100')
  await answer(page, '确定')
  // The average is worked out from the two entries: 100 / 3 = 33.33.
  await expect(row(page, '项目: 机修')).toContainText('33.33')
  // Two clicks may file only one report, which the count of waiting items confirms.
  await button(page, '提交审核').dblclick()
  await expectToast(page, '提交成功')
  await expect(page.getByRole('listitem').filter({ hasText: '待审核' })).toHaveCount(1)

  // A second report for the same day is not started. The app leads to the one on file instead.
  await button(page, '新增').click()
  await expect(page.getByText(/王建国的.*日报已存在，是否查看？/)).toBeVisible()
  await answer(page, '是')
  await expect(button(page, '编辑')).toBeVisible()

  await openToAudit(page, 'adviser', '日报审核', '王建国')
  await input(page, '请输入审核意见').fill('金额不对')
  await decide(page, '拒绝')
  await openStaff(page, 'tech')
  await launch(page, '日报填写')
  await tab(page, '未通过').click()
  await card(page, '未通过').click()
  await expect(levels(page).first()).toContainText(/已拒绝\s*金额不对/)
  await button(page, '编辑').click()
  await button(page, '提交审核').click()
  // Submitting the corrected report puts the refused level back to waiting, so the audit begins
  // again.
  await expect(levels(page).first()).toContainText('待审核')

  await openToAudit(page, 'adviser', '日报审核', '王建国')
  await row(page, '项目: 机修').click()
  // The auditor changes the amount from 100 to 600 before approving. The next level is told of the
  // change, and 600 is what counts in the end.
  await input(page, '请输入金额').fill('600')
  await answer(page, '确定')
  await decide(page, '通过')
  const turnover = () => figureIn(page.getByRole('region', { name: '本月业绩' }).locator('b').innerText())
  await openStaff(page, 'owner')
  // The figure arrives after the page does, so it is polled until it is there. Reading it at once
  // could take a zero as the starting value.
  await expect.poll(turnover).toBeGreaterThan(0)
  const counted = await turnover()
  await launch(page, '日报审核')
  await card(page, '王建国').click()
  await expect(levels(page).first()).toContainText('已通过 并进行了修改')
  await decide(page, '通过')
  await openStaff(page, 'owner')
  // The turnover was read after the first approval and rises by 600 only now, so a report counts
  // once its last level has passed.
  await expect.poll(turnover).toBe(counted + 600)

  await openStaff(page, 'tech')
  expect(await finished()).toBe(before + 600)
})

test('a stored daily report keeps its lines on its way to another day', async ({ page }) => {
  const post = await colleague(page, 'tech')
  const line = { TypeName: '业务', FinishNum: 1, FinishMoney: 100, GrossProfit: 10 }
  const report = { UserID: 'emp-3', DailyDate: dayjs().format('YYYY-MM-DD') }
  const details = ['机修', '保养'].map((FieldName) => ({ ...line, FieldName }))
  // The report is stored by a direct request and not through the form, so the two lines are known
  // exactly: 机修 and 保养.
  await post('/DailyReport/AddDailyReport', { ...report, details })
  const lines = page.getByRole('button', { name: /^项目: / })

  await openStaff(page, 'tech')
  await launch(page, '日报填写')
  await page.getByRole('listitem').first().click()
  await expect(lines).toHaveCount(2)
  // The cut request is the one that tells whether a day is taken. As long as it is unanswered the
  // form cannot know, and saving stays blocked.
  const restore = await cutNetwork(page, '/GetAllDailyReportList')
  await button(page, '编辑').click()
  await expect(button(page, '保存')).toBeDisabled()
  await restore()
  await field(page, '日期').click()
  // The first column of the date picker holds the years. Moving back one year changes the day
  // while the lines should stay as they are.
  const year = page.getByRole('dialog').getByRole('radiogroup').first()
  await year.getByText(String(new Date().getFullYear() - 1)).click()
  await answer(page, '确定')
  await button(page, '提交审核').click()
  await expectToast(page, '提交成功')
  // Checking the new day must not load fresh lines over the stored ones, so both are still there.
  await expect(lines).toHaveCount(2)
})

test('a points request is filed at the second try, and ends in the ranking', async ({ page }) => {
  const ranked = () => figureIn(page.getByRole('row').filter({ hasText: '我' }).locator('b').innerText())
  await openStaff(page, 'tech')
  const before = await ranked()
  await launch(page, '申请积分')
  await button(page, '新增').click()
  await button(page, '提交审核').click()
  await expectToast(page, '请检查必填项')
  await choose(page, '积分类型', '团队协作')
  await choose(page, '积分项', '加班支援')
  // The type is changed after an item was picked, so the request has to carry the second item. It
  // is the one the auditor opens later, and the one that earns 15 points.
  await choose(page, '积分类型', '服务质量')
  await expect(field(page, '申请积分')).toHaveValue('')
  await choose(page, '积分项', '查出安全隐患')
  await button(page, '添加图片').click()
  // One picture is removed, but the auditor still finds a first picture further down, so the
  // deletion must not take all of them.
  await button(page, '删除第1张').click()

  const restore = await cutNetwork(page, '/AddScoreApply')
  await button(page, '提交审核').click()
  await expectToast(page, '网络连接失败')
  await restore()
  // After the failed attempt the form is still filled in, and the double click may file only one
  // request.
  await button(page, '提交审核').dblclick()
  await expectToast(page, '提交成功')
  await expect(page.getByRole('listitem').filter({ hasText: '待审核' })).toHaveCount(1)

  await openStaff(page, 'adviser')
  // parseInt reads the leading number and stops at the space, so "3 积分审核" gives 3. The new request
  // is already included.
  const waiting = parseInt(await page.getByRole('button', { name: /^\d+ 积分审核/ }).innerText())
  await launch(page, '积分审核')
  await button(page, '高级').click()
  // Part of the name is enough to find the person.
  await input(page, '请选择或输入得分人').fill('建国')
  await input(page, '大于此输入值').click()
  // The sign is set before the digits, so the limit becomes -20. A request for 15 points lies
  // above it and stays in the list.
  await button(page, '正负号').click()
  await page.keyboard.type('20')
  await button(page, '确定').click()
  await expect(page.getByRole('listitem')).toHaveCount(1)
  await card(page, '查出安全隐患').click()
  await expect(button(page, '查看第1张')).toBeVisible()
  await decide(page, '通过')
  await openStaff(page, 'adviser')
  // The approved request no longer waits, so the number on the menu entry drops by one.
  await expect(button(page, `${waiting - 1} 积分审核`)).toBeVisible()

  await openStaff(page, 'tech')
  // The rank figure grows by the 15 points of the approved item, measured against the value read
  // at the start.
  expect(await ranked()).toBe(before + 15)
  await launch(page, '积分明细')
  await expect(card(page, '查出安全隐患')).toContainText('+15')
})

test('an evening meeting is held with roll call, place, picture and a rework record, and the owner reads it', async ({
  page,
}) => {
  await openStaff(page, 'tech')
  await launch(page, '夕会')
  await button(page, '新增').click()
  // The people of the first meeting are held back while the second meeting is chosen and its
  // people are ticked. Saving is blocked for as long as no list has arrived.
  const arrive = await holdBack(page, '/GetMeetingUserByGroup')
  await choose(page, '所属会议', '全店例会')
  await expect(button(page, '保存')).toBeDisabled()
  await choose(page, '所属会议', '机修班组会')
  await page.getByRole('checkbox', { name: '全选' }).click()
  // The late list belongs to the meeting that was left, and must neither replace the people shown
  // now nor undo their ticks.
  await arrive()
  // Everyone was ticked by 全选, so this click marks one person as absent. The owner later reads an
  // attendance of 3.
  await page.getByRole('checkbox', { name: '马骏' }).click()
  await expect(page.getByRole('row', { name: '马骏' })).toContainText('没有参加')
  await button(page, '添加佐证图片').click()
  await expect(button(page, '查看第1张')).toBeVisible()

  // Where the phone is does not count before it is confirmed.
  await button(page, '保存').click()
  await expectToast(page, '请检查必填项')
  await field(page, '位置').click()
  await expectTitle(page, '选择位置')
  // Confirming without having picked a place is refused, and the page stays open for the choice.
  await button(page, '确定').click()
  await expectToast(page, '请选择位置后再点击确定！')
  await page.locator('.ot-pick-row').first().click()
  await button(page, '确定').click()

  await button(page, '添加返修记录').click()
  for (const name of ['外返', '配件原因']) await page.getByRole('radio', { name }).click()
  for (const [label, name] of [
    ['返修责任人', '刘强'],
    ['返修维修人', '孙大伟'],
  ] as const) {
    await field(page, label).click()
    await button(page, name).click()
  }
  await input(page, '请输入返修台次').fill('2')
  await input(page, '请输入返修原因').fill('水泵渗漏')
  await answer(page, '确定')
  await button(page, '保存').click()
  await expectToast(page, '保存成功')

  await page.getByRole('listitem').first().click()
  await button(page, '编辑').click()
  // The people were called for this meeting, so it cannot be exchanged once the record is stored.
  await expect(field(page, '所属会议')).toBeDisabled()
  // Answers whether the tools are back in place. The owner's view below expects this later answer.
  await page.getByRole('radio', { name: '是' }).click()
  await button(page, '保存').click()
  await expect(button(page, '删除')).toBeVisible()

  await openStaff(page, 'owner')
  await launch(page, '夕会')
  await page.getByRole('listitem').first().click()
  // One pattern checks the order of the sections as well as their content, with any text allowed
  // between them.
  await expect(page.locator('main')).toContainText(
    /工具是否回家\s*是.*参加会议人数\s*3人.*返修台次：2台\s*外返\s*配件原因/,
  )
  // The content above has already been seen, so the missing button is a matter of rights and not
  // of a page still loading.
  await expect(button(page, '删除')).toHaveCount(0)
})

test("next month's target is copied from this month's, changed and deleted", async ({ page }) => {
  await openStaff(page, 'adviser')
  await launch(page, '月度目标制定')
  await expect(page.getByRole('listitem')).toHaveCount(6)
  await button(page, '新增').click()
  await expect(dialog(page)).toContainText('目标已存在，是否要查看？')
  await answer(page, '否')
  // The current month has a target already. Declining to view it leaves the form without a valid
  // month, so it cannot be saved.
  await expect(button(page, '保存')).toBeDisabled()
  await button(page, '复制添加').click()
  await expectTitle(page, '月度目标选择')
  await page.getByRole('listitem').first().click()
  await button(page, '复制').click()
  await input(page, '请输入目标名称').fill('来年目标')
  await field(page, '目标月份').click()
  // The copy is moved to the same month of the next year, because the current month is taken.
  await page
    .getByRole('dialog')
    .getByText(String(new Date().getFullYear() + 1))
    .click()
  await answer(page, '确定')

  await page.getByRole('row', { name: '王建国 业务' }).click()
  await input(page, '请输入数量').fill('4')
  await input(page, '请输入金额').fill('1000')
  await answer(page, '确定')
  await button(page, '保存').click()
  await expectToast(page, '保存成功')

  await card(page, '来年目标').click()
  // The average follows from the two entries: 1000 / 4 = 250.00. With the quantity changed to 5 it
  // becomes 200.00 below.
  await expect(page.getByRole('row', { name: '王建国 业务' })).toContainText('250.00')
  await button(page, '编辑').click()
  await page.getByRole('row', { name: '王建国 业务' }).click()
  await input(page, '请输入数量').fill('5')
  await answer(page, '确定')
  await button(page, '保存').click()
  await expect(page.getByRole('row', { name: '王建国 业务' })).toContainText('200.00')
  await button(page, '删除').click()
  await answer(page, '确定')
  // Back to the six targets of the beginning, so the copy is gone and its source is untouched.
  await expect(page.getByRole('listitem')).toHaveCount(6)
})

test('settings are closed without the right, cannot be saved before they have loaded, and give a newcomer a flow', async ({
  page,
}) => {
  await openStaff(page, 'newcomer')
  await launch(page, '申请积分')
  await button(page, '新增').click()
  await button(page, '提交审核').click()
  // Without a flow there would be nobody to audit the request, so it is refused before it is
  // filed.
  await expectToast(page, '未设置审核流程，不能提交审核')
  // The owner's figures, and what leads on from a menu that is not hers.
  for (const address of ['/salarySetting', '/gainList', '/rightSettingList']) {
    await openRoute(page, address)
    // Entering the address by hand does not get past the menu: the app returns to its start page.
    await expect(page).toHaveURL(/#\/index$/)
  }
  await expectToast(page, '您没有权限做此操作')

  await openStaff(page, 'owner')
  await launch(page, '设置')
  await button(page, '权限设置').click()
  const restore = await cutNetwork(page, '/GeUsersByAuthorityName')
  await button(page, '老板权限').click()
  await expect(button(page, '重新加载')).toBeVisible()
  // The save button is absent while the list of holders is unknown. Saving at that moment could
  // replace the real holders with an empty list.
  await expect(button(page, '保存')).toHaveCount(0)
  await restore()
  for (const title of ['权限设置', '设置']) {
    await button(page, '返回').click()
    await expect(heading(page, title)).toBeVisible()
  }

  await button(page, '积分审核设置').click()
  await button(page, '新增').click()
  await button(page, '添加审核级数').click()
  // The first field names the person whose requests are audited, and the second the one who audits
  // them.
  await appoint(page, { 员工姓名: '唐宁', '1级审核': '王建国' })
  await button(page, '保存').click()
  await expect(row(page, '唐宁')).toContainText('王建国')

  await openStaff(page, 'tech')
  // Being named as auditor is enough to get the audit entry in the menu.
  await expect(button(page, '积分审核')).toBeVisible()
})
