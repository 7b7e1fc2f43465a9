// What a company's administrators keep. Everybody may read what the entry screens offer.
import dayjs from 'dayjs'
import { type Fields, refuse } from '../../core/http'
import { daysAgo, now } from '../../core/time'
import { collection, register } from '../../core/world'
import { figure } from '../shop/books/bills'
import { companies, HEAD_OFFICE, type Person } from '../shop/people'
import { colleague, forRoles, holders, nameOf, staffOf, userRow } from './account'
import { auditFlows, SAMPLE_STAFF } from './auditFlows'
import {
  companyPage,
  type CompanyRecord,
  keepOnce,
  ofOwnCompany,
  removeRecord,
  stampOf,
  writable,
} from './companyRecords'
import { USUAL_WORK } from './samples'
import { pageOf, staffActions } from './server'

const OURS = stampOf(HEAD_OFFICE)
/**
 * The keys double as the list of types whose goal fields may be saved; `SaveMonthlyPlanByTypeName`
 * refuses others.
 */
const PROPOSED: Record<string, string[]> = {
  业务: ['保养', '机修', '钣喷', '美容', '洗车'],
  产品: ['机油', '轮胎', '电瓶', '雨刮', '刹车片'],
  卡券: ['洗车卡', '保养卡', '储值卡'],
  销售: ['精品', '保险', '延保'],
}

/**
 * A function, so that each company gets objects of its own. `figuresIn` changes them in place, and
 * shared ones would carry one company's figures into another.
 */
const blankSettings = () => ({
  goalFields: {} as Record<string, string[]>,
  scoreTypes: [] as string[],
  meetingScores: { MorningHostScore: 0, MorningAttendScore: 0, NightHostScore: 0, NightAttendScore: 0 },
  planScores: [] as { TypeName: string; PlanScore: number }[],
  info: { StaffsNum: 0, DeskNum: 0, StoreSpace: 0 },
})

/**
 * The head office's entry must follow the spread, because it replaces the blank one made for the
 * same code. Of its plan scores the first type gets 50 and the others 20.
 */
const settings = register<ReturnType<typeof blankSettings>>(() => ({
  ...Object.fromEntries(companies.map(({ EntInnerCode }) => [EntInnerCode, blankSettings()])),
  [OURS.EntInnerCode]: {
    goalFields: Object.fromEntries(USUAL_WORK.map(({ type, items }) => [type, items])),
    scoreTypes: ['服务质量', '团队协作', '现场纪律'],
    meetingScores: { MorningHostScore: 3, MorningAttendScore: 2, NightHostScore: 3, NightAttendScore: 1 },
    planScores: USUAL_WORK.map(({ type }, place) => ({ TypeName: type, PlanScore: place ? 20 : 50 })),
    info: { StaffsNum: 12, DeskNum: 8, StoreSpace: 680 },
  },
}))
/**
 * The `!` presumes a code from `companies`, as only those are seeded.
 */
export const settingsOf = (company: string) => settings.get(company)!
const own = ({ EntInnerCode }: Person) => settingsOf(EntInnerCode)

const ITEMS = [
  ['服务质量', '客户点名表扬', 10, '客户当面或在回访中点名表扬', '审核通过即发放'],
  ['服务质量', '查出安全隐患', 15, '在工单之外查出制动、转向或轮胎的隐患', '审核通过即发放'],
  ['团队协作', '带教新人', 8, '带教满半天', ''],
  ['团队协作', '加班支援', 5, '', ''],
  ['现场纪律', '工位未清理', -3, '下班时工位有油污或杂物', '审核通过即扣除'],
] as const

/**
 * The position in ITEMS sets both the ID and the age: the first is item-0 from 200 days back, the
 * fifth item-4 from 204.
 */
export const scoreItems = collection<CompanyRecord>(() =>
  ITEMS.map(([ScoreType, ScoreItem, ScoreDetail, ScoreExplain, ScoreGrant], place) => {
    return {
      ID: `item-${place}`,
      ...OURS,
      ScoreType,
      ScoreItem,
      ScoreDetail,
      ScoreExplain,
      ScoreGrant,
      CreateTime: daysAgo(200 + place, '09:00:00'),
    }
  }),
)

export const meetingGroups = collection(() => [
  { ID: 'group-1', ...OURS, GroupName: '全店例会', members: SAMPLE_STAFF },
  { ID: 'group-2', ...OURS, GroupName: '机修班组会', members: ['emp-3', 'emp-5', 'emp-6', 'emp-11'] },
])

/**
 * By role. A new role needs an entry, as `salaryOf` falls back on this table and its `!` hides a
 * missing one from the compiler.
 */
const USUAL_SALARY: Record<string, number> = { 店长: 12_000, 服务顾问: 5_600, 技师: 6_800, 库管: 4_800, 财务: 5_500 }
/** By person and month. */
const correctedSalaries = register<number>()
/**
 * A corrected salary wins over the role's usual one, even when it is 0, because `??` passes over
 * only null and undefined.
 */
export const salaryOf = ({ ID, role }: Person, month: string) =>
  correctedSalaries.get(ID + month) ?? USUAL_SALARY[role]!

/**
 * Splits a comma-separated list, dropping blanks and repeats: 'emp-3,,emp-5,emp-3' gives emp-3 and
 * emp-5. Null or undefined gives an empty list.
 */
const namesIn = (joined: unknown) => [
  ...new Set(
    String(joined ?? '')
      .split(',')
      .filter(Boolean),
  ),
]
/**
 * Requests that store people's IDs pass each through `colleague` first, together with the person
 * who asks.
 */
const colleaguesIn = (ids: string[], person: Person) => ids.map((id) => colleague(id, person).ID)
export const rowsOf = (ids: string[]) => ids.map((UserID) => ({ UserID, UserName: nameOf(UserID) }))

/**
 * Flattens the nested levels into numbered rows: [[a], [b, c]] gives Steps 2 and three rows with
 * Step 1, 2 and 2. `saveFlow` does the reverse, though it reads the number from `step` in lower
 * case.
 */
const storedFlow = ({ ID, users, levels }: (typeof auditFlows)[number]) => ({
  SetID: ID,
  users: rowsOf(users),
  Steps: levels.length,
  flows: levels.flatMap((auditors, place) =>
    auditors.map((id) => ({ Step: place + 1, AuditPersonID: id, AuditPerson: nameOf(id) })),
  ),
})

/**
 * Turns the form's flat auditor rows into levels and stores the flow. The checks come before
 * `keepOnce`, so a refused flow changes nothing.
 */
function saveFlow({ SetID, detailType, steps, users, flows }: Fields, person: Person) {
  const covered = colleaguesIn(
    users.map(({ UserID }: Fields) => UserID),
    person,
  )
  // The flow being saved is left out, or its own people would clash with themselves. Someone may
  // still be in flows of different detail types.
  const others = auditFlows.filter((flow) => flow.ID !== SetID && flow.detailType === detailType)
  const twice = covered.find((id) => others.some((flow) => flow.users.includes(id)))
  if (twice) refuse(`${nameOf(twice)}已在其他审核流程中`)
  const auditorsOf = (level: number) =>
    (flows as Fields[]).filter(({ step }) => step === level).map(({ AuditPersonID }) => AuditPersonID)
  // Levels count from 1 in the request and from 0 in the array. With `steps` 2, rows of step 1 and
  // 2 are taken and a row of step 3 is ignored. The match is strict, so `step` must be a number.
  const levels = Array.from({ length: steps }, (_level, place) => colleaguesIn(auditorsOf(place + 1), person))
  // A gap in the numbering shows up here as an empty level and is refused.
  if (!covered.length || !levels.length || levels.some((auditors) => !auditors.length)) refuse('审核流程不完整')
  keepOnce(auditFlows, { ID: SetID, detailType, users: covered, levels }, person, ({ ID }) => ID, '审核流程已存在')
}

const RIGHTS = { 管理员权限: 'IsAuthority', 前台权限: 'IsFrontAuthority', 查看老板前台: 'IsBoss' } as const

/**
 * Makes the handler for one right. The sent list replaces the company's holders instead of adding
 * to them, so an empty list takes the right from all of its staff.
 */
const grant =
  (right: (typeof RIGHTS)[keyof typeof RIGHTS]) =>
  ({ nameOrID }: Fields, person: Person) => {
    // `holders` has one list per right for all companies, so those of other companies must be
    // carried over. If it holds a of this company and x of another, sending b leaves x and b.
    const elsewhere = holders.get(right)!.filter((id) => !staffOf(person.EntInnerCode).some(({ ID }) => ID === id))
    holders.set(right, [...elsewhere, ...colleaguesIn(namesIn(nameOrID), person)])
  }

/**
 * The fields already kept decide what is copied, so unknown ones in the request are ignored. The
 * object is changed in place, and `void` makes the reply's data null.
 */
const figuresIn = <Figures extends object>(kept: Figures, given: Fields) =>
  void Object.assign(kept, Object.fromEntries(Object.keys(kept).map((field) => [field, figure(given[field])])))

// These two are registered without `forRoles`, since every logged-in person needs them to fill in
// entries. Names serve as IDs here.
staffActions({
  '/ModuleSetting/GetScoreTypes': (_data, person) =>
    own(person).scoreTypes.map((ScoreType) => ({ ID: ScoreType, ScoreType })),
  '/ModuleSetting/GetMonthlyPlanByTypeName': ({ nameOrID }, person) =>
    (own(person).goalFields[nameOrID] ?? []).map((FieldName) => ({ ID: FieldName, FieldName })),
})

staffActions(
  forRoles(['IsAuthority', 'Kind'], {
    '/ModuleSetting/GetMeetingGroupList': (_data, person) =>
      ofOwnCompany(meetingGroups, person).map(({ ID, GroupName, members }) => ({
        ID,
        GroupName,
        GroupNum: members.length,
      })),
    '/ModuleSetting/GetMeetingGroupDetail'({ nameOrID }, person) {
      const { GroupName, members } = writable(meetingGroups, nameOrID, person)
      return { GroupName, details: rowsOf(members) }
    },
    '/ModuleSetting/EditMeetingGroup'({ id, name, remark }, person) {
      // The form sends the group's name as `name` and its members' IDs as a comma-separated
      // `remark`.
      keepOnce(
        meetingGroups,
        { ID: id, GroupName: name, members: colleaguesIn(namesIn(remark), person) },
        person,
        (group) => group.GroupName,
        '会议名称已存在',
      )
    },
    '/ModuleSetting/DeleteMeetingGroup': ({ nameOrID }, person) => removeRecord(meetingGroups, nameOrID, person),
    '/ModuleSetting/GetMeetingScoreSetting': (_data, person) => own(person).meetingScores,
    '/ModuleSetting/SaveMeetingScoreSetting': (scores, person) => figuresIn(own(person).meetingScores, scores),

    '/ModuleSetting/GetItemsByTypeName': ({ nameOrID }) => PROPOSED[nameOrID] ?? [],
    '/ModuleSetting/SaveMonthlyPlanByTypeName'({ nameOrID, remark }, person) {
      // `Object.hasOwn` also turns down inherited names such as 'constructor', which a plain
      // lookup or `in` would find.
      if (!Object.hasOwn(PROPOSED, nameOrID)) refuse('类型不存在')
      own(person).goalFields[nameOrID] = namesIn(remark)
    },
    '/ModuleSetting/GetMonthlyPlanSetting': (_data, person) => own(person).planScores,
    '/ModuleSetting/SaveMonthlyPlanSetting'(rows, person) {
      // The whole list is replaced, so a type missing from the request loses its score.
      own(person).planScores = rows.map(({ TypeName, PlanScore }: Fields) => ({
        TypeName,
        PlanScore: figure(PlanScore),
      }))
    },

    '/ModuleSetting/SaveScoreTypes': ({ nameOrID }, person) => void (own(person).scoreTypes = namesIn(nameOrID)),
    '/ModuleSetting/GetScoreItemList': (request, person) => companyPage(scoreItems, request, person),
    '/ModuleSetting/GetScoreItem': ({ nameOrID }, person) => writable(scoreItems, nameOrID, person),
    '/ModuleSetting/SaveScoreItem'(item, person) {
      const given = { ...item, ScoreDetail: figure(item.ScoreDetail) }
      // The key holds type and item, so two types may have an item of the same name. `??=` stamps
      // the row that `keepOnce` returns only if it has no time yet.
      keepOnce(scoreItems, given, person, (row) => `${row.ScoreType},${row.ScoreItem}`, '该积分项已存在').CreateTime ??=
        now()
    },
    '/ModuleSetting/DeleteScoreItem': ({ nameOrID }, person) => removeRecord(scoreItems, nameOrID, person),

    '/ModuleSetting/GetAuditSettingList': ({ nameOrID }, person) =>
      ofOwnCompany(auditFlows, person)
        .filter(({ detailType }) => detailType === nameOrID)
        .map(storedFlow),
    '/ModuleSetting/GetAuditSettingDetail': ({ nameOrID }, person) =>
      storedFlow(writable(auditFlows, nameOrID, person)),
    '/ModuleSetting/SaveAuditSetting': saveFlow,
    '/ModuleSetting/DeleteAuditSettingDetail': ({ nameOrID }, person) => removeRecord(auditFlows, nameOrID, person),

    '/ModuleSetting/GetCompanyInfo': (_data, person) => own(person).info,
    '/ModuleSetting/SaveCompanyInfo': (info, person) => figuresIn(own(person).info, info),
    '/ModuleSetting/GetEmployeeSalary'({ othercondition: Month, othercondition2: name = '', ...page }, person) {
      // Without a name the default '' matches everybody, as every string includes it.
      const staff = staffOf(person.EntInnerCode).filter(({ EmpName }) => EmpName.includes(name))
      return pageOf(
        staff.map((employee) => ({ ...userRow(employee), Month, Salary: salaryOf(employee, Month) })),
        page,
      )
    },
    '/ModuleSetting/SaveEmployeeSalary'({ UserID, Month, Salary }, person) {
      // Months in YYYY-MM form compare correctly as text. The negated test refuses the current
      // month, later ones and a missing Month, for which `<` is false.
      if (!(Month < dayjs().format('YYYY-MM'))) refuse('本月工资请在部门人事中修改')
      // The key must be built as in `salaryOf`, ID and then month, or the correction is never
      // found.
      correctedSalaries.set(colleague(UserID, person).ID + Month, figure(Salary))
    },

    '/PermissionSetting/GeUsersByAuthorityName'({ nameOrID }, person) {
      // An unknown name finds no key in RIGHTS, hence no list, and is refused.
      const ids = holders.get(RIGHTS[nameOrID as keyof typeof RIGHTS]) ?? refuse('权限不存在')
      return staffOf(person.EntInnerCode)
        .filter(({ ID }) => ids.includes(ID))
        .map(userRow)
    },
    '/PermissionSetting/AddPermissionUsers': grant('IsAuthority'),
    '/PermissionSetting/AddFrontPermissionUsers': grant('IsFrontAuthority'),
    '/PermissionSetting/AddBossDeskUsers': grant('IsBoss'),
  }),
)
