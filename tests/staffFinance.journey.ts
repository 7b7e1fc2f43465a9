/*
 * Plays the finance side of the staff app: income, expense and profit sheets, monthly analyses,
 * salaries, bills of the day and contributions. Each test signs in through openStaff with the
 * account whose rights it needs, then works through the menus as that person would. Expected
 * figures follow from the amounts typed in, or are compared with the body of the request that is
 * sent. Several tests cut the network or listen for a request, and this has to be set up before
 * the click that triggers it.
 */
import type { Page } from '@playwright/test'
import type { Statistic } from '../plugins/vezarizid/staffory/business/records'
import { sumOf } from '../plugins/vezarizid/staffory/core/formats'
import { field, option } from './support/forms'
import { button, cutNetwork, expect, expectToast, heading, row, tab, test } from './support/journey'
import { openStaff } from './support/staff'
import { answer, dialog } from './support/steps'

const back = (page: Page) => button(page, '返回').click()
/**
 * Finds the value that stands beside a label in a definition list. The label has to match as a
 * whole, so 保养收入 does not also catch a longer label that contains it.
 */
const figure = (page: Page, label: string) =>
  page
    .locator('dl > div')
    .filter({ has: page.getByText(label, { exact: true }) })
    .locator('dd')

test('income and expense sheets give the profit sheet, and a day has only one of each', async ({ page }) => {
  await openStaff(page, 'branch')
  // Three decimals are entered on purpose, to see where the rounding takes place. Each sheet is
  // saved for the date that the picker offers, so both fall on the same day and meet in one profit
  // sheet.
  for (const [list, label, amount] of [
    ['收入表', '保养收入', '1000.456'],
    ['支出表', '保养材料费', '250'],
  ] as const) {
    await button(page, list).click()
    await button(page, '新增').click()
    await row(page, '统计日期').click()
    await answer(page, '确定')
    await field(page, label).fill(amount)
    await button(page, '保存').click()
    await expect(page.getByRole('listitem')).toHaveCount(1)
    await back(page)
  }

  await button(page, '利润表').click()
  await page.getByRole('listitem').click()
  // 1000.456 - 250 = 750.456, shown as 750.46. The cost rate is 250 / 1000.456 = 0.24989, shown as
  // 24.99%.
  await expect(figure(page, '总利润')).toHaveText('750.46元')
  await expect(figure(page, '保养成本率')).toHaveText('24.99%')
  await button(page, '收').click()
  await expect(figure(page, '保养收入')).toHaveText('1000.46元')
  // Three steps back must pass through the very pages that led here, without skipping or repeating
  // one.
  for (const title of ['利润及财务数据', '利润表', 'Staffory']) {
    await back(page)
    await expect(heading(page, title)).toBeVisible()
  }

  await button(page, '收入表').click()
  await button(page, '新增').click()
  await row(page, '统计日期').click()
  await answer(page, '确定')
  // The day already has an income sheet, so the app offers to open it instead of starting another.
  // Deleting it from there empties the list, which proves that it was the stored sheet and not a
  // new one.
  await button(page, '是').click()
  await button(page, '删除').click()
  await answer(page, '确定')
  await expect(heading(page, '收入表')).toBeVisible()
  await expect(page.getByRole('listitem')).toHaveCount(0)
})

test('a saturation sheet is looked up when its month is chosen', async ({ page }) => {
  await openStaff(page, 'owner')
  await button(page, '项目饱和度').click()
  await button(page, '新增').click()
  await button(page, '保存').click()
  await expectToast(page, '提交成功')
  await button(page, '新增').click()
  // The new form can be saved at first, since the month is only looked up once it is chosen.
  // Confirming the month that the picker proposes finds the sheet saved above, and declining to
  // view it leaves saving blocked.
  await expect(button(page, '保存')).toBeEnabled()
  await field(page, '统计月份').click()
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('项目饱和度分析已存在，是否查看？')
  await answer(page, '否')
  await expect(button(page, '保存')).toBeDisabled()
})

test('a salary whose save failed is sent when its field is left again', async ({ page }) => {
  await openStaff(page, 'owner')
  await button(page, '员工工资表').click()
  await button(page, '前一个月').click()
  const salary = page.getByRole('textbox', { name: '王建国' })
  // A salary is saved when its field loses focus. The failed attempt must leave the value marked
  // as unsent.
  const restore = await cutNetwork(page, '/SaveEmployeeSalary')
  await salary.fill('7000')
  await salary.blur()
  await expectToast(page, '网络连接失败，请检查网络')
  await restore()
  // The text is not changed this time. If leaving the field only compared it with what was typed
  // before, 7000 would never reach the server.
  await salary.focus()
  await salary.blur()
  await expectToast(page, '保存成功')
})

test('the front desk corrects a bill of the day, and the statistic follows', async ({ page }) => {
  await openStaff(page, 'adviser')
  await button(page, '业务分类统计').click()
  await button(page, '新增').click()
  await tab(page, '按单据').click()
  await button(page, '添加单据').click()
  await expect(heading(page, '业务单据详情')).toBeVisible()
  // A bill without its required entries is refused and stays open to be filled in.
  await button(page, '保存').click()
  await expectToast(page, '请检查必填项内容')

  // The plate may be offered as a button or as a row, and either one leads to the entry.
  await button(page, '请输入车牌号').or(row(page, '车牌号')).first().click()
  await button(page, '普通录入').click()
  await page.getByPlaceholder('请输入车牌号').fill('浙A00001')
  await button(page, '添加项目').click()
  await row(page, '项目').click()
  await page.getByRole('option').first().click()
  await field(page, '金额').fill('12.5')
  await row(page, '员工').click()
  await page.getByText('刘强').click()
  await button(page, '确定').click()
  await expect(row(page, '员工')).toContainText('刘强')
  await answer(page, '确定')
  await button(page, '保存').click()
  await expect(page.getByText('员工：刘强', { exact: true })).toBeVisible()
  await tab(page, '按汇总').click()
  const total = page.locator('.ot-figure', { hasText: '单据总金额' })
  // The summary is worked out from the bills, here a single one of 12.5.
  await expect(total).toContainText('12.50')

  await button(page, '保存').click()
  await expectToast(page, '提交成功')
  // The statistic is listed as 不一致 after the hand-made bill, yet it opens with the figure that was
  // saved.
  await page.getByRole('listitem').filter({ hasText: '不一致' }).first().click()
  await expect(total).toContainText('12.50')

  // Fetched anew later in the day, it is saved with the figures that it shows.
  await button(page, '编辑').click()
  await tab(page, '按单据').click()
  await button(page, '同步单据信息').click()
  await answer(page, '确定')
  await tab(page, '按汇总').click()
  // Waits until the fetched bills have replaced the one made by hand. Read any earlier, shown
  // could still hold the old 12.50.
  await expect(total).not.toContainText('12.50')
  const shown = await total.innerText()
  const saving = page.waitForRequest(/\/AddBusinessDetail$/)
  await button(page, '保存').click()
  const { summarys }: Statistic = (await saving).postDataJSON()
  // The sent lines must add up to the total on the screen. If the bills were renewed but the
  // summary sent from before, the two would differ.
  expect(shown).toContain(sumOf(summarys.map(({ BillMoney }) => BillMoney)).toFixed(2))
})

test('rechecked bills of the day replace no line unasked', async ({ page }) => {
  await openStaff(page, 'adviser')
  // The menu entry may carry a number in front of its name, so an optional one is allowed for.
  await page.getByRole('button', { name: /^(\d+ )?工单复查$/ }).click()
  await button(page, '新增').click()
  await button(page, '添加明细').click()
  await row(page, '员工').click()
  await page.getByText('刘强').click()
  await button(page, '确定').click()
  await row(page, '车牌号').click()
  await button(page, '普通录入').click()
  await page.getByPlaceholder('请输入车牌号').fill('浙A00001')
  await answer(page, '确定')
  const lines = page.getByText(/^车牌号：/)
  await expect(lines).toHaveCount(1)
  await button(page, '同步单据信息').click()
  // The line added by hand is still there at this point and is only given up after the warning is
  // confirmed.
  await expect(dialog(page)).toContainText('同步将覆盖现有的单据信息')
  await answer(page, '确定')
  await expect(lines.filter({ hasText: '浙A00001' })).toHaveCount(0)
  // Fetched lines must have taken its place. Without this check an emptied list would pass as
  // well.
  await expect(lines.first()).toBeVisible()
})

test('the contributions are those of the chosen quarter', async ({ page }) => {
  await openStaff(page, 'owner')
  await button(page, '员工贡献表').click()
  await button(page, '全年').click()
  // Recognises the request of the third quarter by its first day, so one for the whole year is not
  // mistaken for it.
  const asked = page.waitForRequest((request) => !!request.postData()?.includes('-07-01'))
  await option(page, '第三季度').click()
  const year = new Date().getFullYear()
  // The range runs from the first day of the quarter to the first day of the next one, 1 July to 1
  // October, which spares working out the last day of September.
  expect((await asked).postDataJSON().conditionalModel).toEqual([
    { FieldName: 'dailyDate', ConditionalType: 3, FieldValue: `${year}-07-01` },
    { FieldName: 'dailyDate', ConditionalType: 4, FieldValue: `${year}-10-01` },
  ])
})

test("a month's goals never stand under another month", async ({ page }) => {
  await openStaff(page, 'branch')
  await button(page, '分析').click()
  // The rows of the current month must be there first. Only then does the empty table below show
  // that they were removed, and not that they had never loaded.
  await page.locator('tbody tr').first().waitFor()
  await cutNetwork(page, 'GetGoalList')
  await button(page, '前一个月').last().click()
  await expect(page.getByText('加载失败')).toBeVisible()
  await expect(page.locator('tbody tr')).toHaveCount(0)
})

test("another company's sheets are only read, and only until the analysis is left", async ({ page }) => {
  await openStaff(page, 'branch')
  await button(page, '分析').click()
  await page.locator('tbody tr').first().click()
  await button(page, '收入表').click()
  await page.getByRole('listitem').first().waitFor()
  await page.getByRole('listitem').first().click()
  await expect(figure(page, '保养收入')).toBeVisible()
  await expect(button(page, '编辑')).toHaveCount(0)
  // Each step back has to land on the page above: the list, the company's page, the table of goals
  // and at last the start page.
  for (const below of [
    heading(page, '收入表'),
    button(page, '收入表'),
    heading(page, '目标一览表'),
    button(page, '分析'),
  ]) {
    await back(page)
    await expect(below).toBeVisible()
  }
  await button(page, '收入表').click()
  // The same menu entry now shows the user's own sheets, of which there are none. Had the other
  // company still been in effect, its sheet would appear here.
  await expect(page.getByText('暂无数据')).toBeVisible()

  // A reload ends it, too.
  await back(page)
  await button(page, '分析').click()
  await page.locator('tbody tr').first().click()
  await button(page, '收入表').click()
  // One sheet is visible before the reload, so the empty list after it means that the app has
  // returned to the user's own company.
  await expect(page.getByRole('listitem')).toHaveCount(1)
  await page.reload()
  await expect(page.getByText('暂无数据')).toBeVisible()
})
