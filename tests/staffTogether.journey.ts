import type { Page } from '@playwright/test'
import dayjs from 'dayjs'
import type { GoalRow } from '../plugins/vezarizid/staffory/targets/records'
import { field, input, option } from './support/forms'
import { button, changeReplies, cutNetwork, expect, expectToast, openRoute, row, test } from './support/journey'
import { appoint, colleague, openStaff } from './support/staff'
import { answer, dialog } from './support/steps'

const launch = (page: Page, entry: string) =>
  page.getByRole('button', { name: new RegExp(`^(\\d+ )?${entry}$`) }).click()
const firstCard = (page: Page) => page.getByRole('listitem').first()

test('two people change one target: both changes stay, and who meets the other is asked', async ({ page }) => {
  const post = await colleague(page, 'adviser')
  const [{ ID }] = await post('/MonthlyPlan/GetMonthlyPlanSettingList', {
    pagesize: 1,
    pageindex: 1,
    orderby: 'GoalDate desc',
  })
  const read = () => post('/MonthlyPlan/GetMonthlyPlanSettingByMainID', { nameOrID: ID })
  const goalOf = ({ details }: { details: GoalRow[] }, type: string) =>
    details.find(({ UserName, PlanType }) => UserName === '王建国' && PlanType === type)!
  async function setGoal(type: string, GoalNum: number) {
    const target = await read()
    goalOf(target, type).GoalNum = GoalNum
    await post('/MonthlyPlan/SaveMonthlyPlanSettings', { ...target, GoalDate: target.GoalDate.slice(0, 10) })
  }
  async function goals() {
    const target = await read()
    return ['业务', '产品'].map((type) => goalOf(target, type).GoalNum)
  }
  const type = async (name: string, num: string) => {
    await page.getByRole('row', { name }).click()
    await input(page, '请输入数量').fill(num)
    await answer(page, '确定')
  }

  await openStaff(page, 'adviser')
  await launch(page, '月度目标制定')
  await firstCard(page).click()
  await button(page, '编辑').click()
  await type('王建国 业务', '41')
  await setGoal('产品', 77)
  await button(page, '保存').click()
  await expectToast(page, '保存成功')
  expect(await goals()).toEqual([41, 77])

  await button(page, '编辑').click()
  await type('王建国 业务', '42')
  await setGoal('业务', 50)
  await button(page, '保存').click()
  await expect(dialog(page)).toContainText(/其他人刚刚也修改了王建国.+的目标数量。/)
  await answer(page, '看对方的')
  await expect(page.getByRole('row', { name: '王建国 业务' })).toContainText('50')
  await type('王建国 业务', '45')
  await button(page, '保存').click()
  await expectToast(page, '保存成功')
  expect(await goals()).toEqual([45, 77])
})

test('points are granted for what the auditor saw, not for what the request has become', async ({ page }) => {
  const post = await colleague(page, 'tech')
  const apply = (path: string, ScoreItem: string, ScoreType: string, ID?: string) =>
    post(path, { detail: { ID, UserID: 'emp-3', ScoreType, ScoreItem, Remark: '' }, imgs: [] })
  await apply('/Score/AddScoreApply', '加班支援', '团队协作')
  const list = { pagesize: 1, pageindex: 1, orderby: 'CreateTime desc' }
  const newest = async () => (await post('/Score/GetScoreDetailList', list))[0]

  await openStaff(page, 'adviser')
  await launch(page, '积分审核')
  await firstCard(page).filter({ hasText: '加班支援' }).click()
  await button(page, '通过').click()
  await apply('/Score/EditScoreApply', '查出安全隐患', '服务质量', (await newest()).ID)
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('申请积分：5 → 15')
  await answer(page, '确定')
  expect(await newest()).toMatchObject({ Step: 0, ScoreStatus: 0 })

  await button(page, '通过').click()
  await answer(page, '确定')
  await expectToast(page, '操作成功！')
  expect(await newest()).toMatchObject({ Step: 1, ScoreDetail: 15 })
})

test('a report is passed at once where its server gives the lines in another order each time', async ({ page }) => {
  let isReversed = false
  await changeReplies(page, /GetCheckDailyDetailByID/, ({ data }) => {
    isReversed = !isReversed
    if (isReversed) data.details.reverse()
  })
  await openStaff(page, 'adviser')
  await launch(page, '日报审核')
  await firstCard(page).click()
  await expect(page.getByRole('button', { name: /^项目: / }).nth(1)).toBeVisible()
  await button(page, '通过').click()
  await answer(page, '确定')
  await expectToast(page, '操作成功！')
})

test('a request that was passed meanwhile is not written over, whatever the server takes', async ({ page }) => {
  const [post, auditor] = [await colleague(page, 'tech'), await colleague(page, 'adviser')]
  const detail = { UserID: 'emp-3', ScoreType: '团队协作', ScoreItem: '加班支援' }
  await post('/Score/AddScoreApply', { detail, imgs: [] })
  const list = { pagesize: 1, pageindex: 1, orderby: 'CreateTime desc' }
  const [{ ID }] = await post('/Score/GetScoreDetailList', list)
  const written: string[] = []
  page.on('request', (request) => /EditScoreApply/.test(request.url()) && written.push(request.url()))

  await openStaff(page, 'tech')
  await launch(page, '申请积分')
  await firstCard(page).click()
  await button(page, '编辑').click()
  await field(page, '具体描述').fill('两次')
  await auditor('/Score/CheckScoreApply', { nameOrID: ID, status: 1, remark: '' })
  await button(page, '提交审核').click()
  await expectToast(page, '审核已开始，不能修改或删除')
  await button(page, '返回').click()
  await expect(page.getByText('已通过').first()).toBeVisible()
  await expect(button(page, '删除')).toHaveCount(0)
  expect(written).toEqual([])
})

const meantForLastYear = async (page: Page) => {
  await field(page, '日期').click()
  const year = page.getByRole('dialog').getByRole('radiogroup').first()
  await year.getByText(String(new Date().getFullYear() - 1)).click()
  await answer(page, '确定')
}

async function addTires(page: Page) {
  await button(page, '添加明细').click()
  await field(page, '类型').first().click()
  await option(page, '产品').click()
  await field(page, '项目').first().click()
  await option(page, '轮胎').click()
  await answer(page, '确定')
}

test('a daily report that was begun for the wrong day takes along whole lines that were written, and no proposal', async ({
  page,
}) => {
  const repairs = { TypeName: '业务', FieldName: '机修', FinishNum: 2, FinishMoney: 200, GrossProfit: 0 }
  await page.route(/GetDailyDetails/, (route) => {
    const isThisYear = route.request().postDataJSON().remark.startsWith(new Date().getFullYear())
    const data = isThisYear ? [repairs, { ...repairs, FieldName: '洗车' }] : [{ ...repairs, FinishMoney: 700 }]
    return route.fulfill({ json: { code: 1, msg: '', data } })
  })
  const lines = page.getByRole('button', { name: /^项目: / })
  await openStaff(page, 'tech')
  await launch(page, '日报填写')
  await button(page, '新增').click()
  await expect(lines).toHaveText([/机修/, /洗车/])
  await lines.first().click()
  await input(page, '请输入数量').fill('3')
  await answer(page, '确定')
  await addTires(page)
  await meantForLastYear(page)
  await expect(lines).toHaveText([/机修数量: 3.+200\.00/, /轮胎/])
  await button(page, '提交审核').click()
  await expectToast(page, '提交成功')
})

test('a stored daily report keeps its lines through a check that fails, and on its way to another day', async ({
  page,
}) => {
  const post = await colleague(page, 'tech')
  const line = { TypeName: '业务', FinishNum: 1, FinishMoney: 100, GrossProfit: 10 }
  const report = { UserID: 'emp-3', DailyDate: dayjs().format('YYYY-MM-DD') }
  const details = ['机修', '保养'].map((FieldName) => ({ ...line, FieldName }))
  await post('/DailyReport/AddDailyReport', { ...report, details })
  const lines = page.getByRole('button', { name: /^项目: / })

  await openStaff(page, 'tech')
  await launch(page, '日报填写')
  await firstCard(page).click()
  await expect(lines).toHaveCount(2)
  const restore = await cutNetwork(page, '/GetAllDailyReportList')
  await button(page, '编辑').click()
  await expect(button(page, '保存')).toBeDisabled()
  await restore()
  await field(page, '日期').click()
  await answer(page, '确定')
  await expect(lines).toHaveCount(2)
  await addTires(page)
  await meantForLastYear(page)
  await button(page, '提交审核').click()
  await expectToast(page, '提交成功')
  await expect(lines).toHaveCount(3)
})

test('two managers change one audit flow: the people of both stay, and of its levels the user decides', async ({
  page,
}) => {
  const post = await colleague(page, 'owner')
  const stored = async () => (await post('/ModuleSetting/GetAuditSettingList', { nameOrID: '1' }))[0]
  const { SetID, users, flows, Steps } = await stored()
  const nameIn = (rows: { UserName: string }[]) => rows.map(({ UserName }) => UserName)

  await openStaff(page, 'owner')
  await openRoute(page, '/dailyReportSettingList?optType=1')
  await row(page, '.*王建国').click()
  await appoint(page, { 员工姓名: '唐宁', '1级审核': '吴芳' })
  const levels = flows.map(({ Step: step, ...auditor }: { Step: number }) => ({ ...auditor, step }))
  const second = { ...levels[0], step: Steps + 1 }
  await post('/ModuleSetting/SaveAuditSetting', {
    SetID,
    detailType: '1',
    users: users.slice(1),
    steps: Steps + 1,
    flows: [...levels, second],
  })
  await button(page, '保存').click()
  await expect(dialog(page)).toContainText('其他人刚刚也修改了审核流程。')
  await answer(page, '看对方的')
  await button(page, '保存').click()
  await expectToast(page, '保存成功')
  const kept = await stored()
  expect(kept.Steps).toBe(Steps + 1)
  expect(nameIn(kept.users)).toEqual([...nameIn(users.slice(1)), '唐宁'])
})
