/*
 * Checks the home from its pure parts up to the whole composable. The menu, text and bar cases
 * call their functions directly, and the chart case fixes the clock because the labels count back
 * from today. The last case runs `useHome` against a faked server. There the session, the answers
 * and the store must be ready first, since `useHome` reads the picked company once and starts
 * loading at once.
 */
import { expect, it, vi } from 'vitest'
import { serverAnswers, shopSession } from '../../../../../tests/support/wire'
import { staffProfile } from '../profile'
import { type Permissions, userOf } from '../records'
import { staffStore } from '../staffStore'
import { changeText, getWidth, trendsOf } from './figures'
import { menusFor } from './menus'
import { useHome } from './useHome'

/**
 * The flags go through `userOf` like a real reply, so '0' and 1 are converted on the way. Without
 * a `Kind` the user is no administrator.
 */
const userWith = (flags: Partial<Permissions>) =>
  userOf({ UserId: 'u', UserName: 'n', EntInnerCode: '001', PentID: 'P', ...flags })

/** The first card by its title, the others by their entries. */
const outline = ([first, ...others]: ReturnType<typeof menusFor>) => [
  first!.title,
  ...others.map(({ entries }) => entries.map(({ linkeName }) => linkeName).join(' ')),
]

it.each([
  [{ Kind: 2, IsBoss: '0' }, ['员工的一天']],
  [
    { IsBoss: '1', IsAgency: 1, IsAuthority: 1 },
    ['老板的一天', '收入表 支出表 利润表 项目饱和度 员工贡献表 公司信息 员工工资表', '设置 分析'],
  ],
  [{ Kind: -1 }, ['员工的一天', '月度目标制定 积分审核 日报审核 业务分类统计 工单复查', '设置']],
  [{ IsCheckScore: 1, IsCheckReport: 1 }, ['员工的一天', '日报审核 积分审核']],
  [{ IsCheckScore: 1, IsFrontAuthority: 1 }, ['员工的一天', '积分审核 月度目标制定 业务分类统计 工单复查']],
])('offers the menus of %j', (flags, menus) => expect(outline(menusFor(userWith(flags)))).toEqual(menus))

it.each([
  [5, 0, '+0%'],
  [5, 5, '+0.00%'],
  [96.9, 100, '-3.10%'],
  [999_999.99, 1_000_000, '+0.00%'],
])('calls %d after %d "%s"', (present, previous, text) => expect(changeText(present, previous)).toBe(text))

it.each([
  ['50', 200, 25],
  [300, 200, 100],
  [50, 0, 0],
  [null, 200, 0],
])('fills a bar for %s of %d to %d percent', (FinishGoalMoney, GoalMoney, width) =>
  expect(getWidth({ FinishGoalMoney, GoalMoney })).toBe(width),
)

it('counts months back from 2 and days from 1, and takes a missing figure for 0', () => {
  // From 31 March, one month back has no such day. The labels must still name 2024-02 once and
  // skip no month.
  vi.setSystemTime('2024-03-31 10:00')
  const [day, , month] = trendsOf({ DateMoney: '12.5', DateMoney1: 10, MonthlyMoney: 30, MonthlyMoney2: 40 })
  // The real clock returns before the checks, so that a failed one cannot leave it fixed for later
  // tests.
  vi.useRealTimers()
  expect(day!.info).toEqual({ numbers: '12.50', percent: '+25.00%' })
  expect(day!.list[0]).toEqual({ date: '2024-03-25', value: 0 })
  expect(month!.list.map(({ date, value }) => `${date} ${value}`).join()).toBe(
    '2023-10 0,2023-11 0,2023-12 0,2024-01 0,2024-02 40,2024-03 30',
  )
})

it("shows another company with one request, and none of the user's own rights", async () => {
  shopSession(staffProfile)
  const sent = serverAnswers({ code: 1, data: { DateMoney: 7 } })
  // This user alone would be offered 设置, 分析 and 月度目标制定. None of them may show during the visit.
  staffStore.userInfo = userWith({ Kind: 1, IsAgency: 1 })
  staffStore.setOtherCompanyInfo({ EntInnerCode: '002', PentID: 'Q', EntName: '西湖店' })

  const home = useHome()
  await expect.poll(() => home.cards.value.trends).toEqual({ DateMoney: 7 })
  // A single body proves that neither the audit counts nor the user's own points were asked for.
  // `Name` carries the company's code and `ID` its `PentID`.
  expect(sent.map(({ body }) => body)).toEqual(['{"Name":"002","ID":"Q"}'])
  expect(outline(home.menus.value)).toEqual(['老板的一天', '收入表 支出表 利润表 项目饱和度', '业务分类统计 工单复查'])
})
