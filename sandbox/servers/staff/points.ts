// No balance is stored: points are what passed requests, meetings and achieved targets add up to.
import dayjs from 'dayjs'
import { type Fields, refuse } from '../../core/http'
import { daysAgo, happened } from '../../core/time'
import { collection } from '../../core/world'
import { sum } from '../shop/books/bills'
import { HEAD_OFFICE, people, type Person } from '../shop/people'
import { BOSSES, companyAskedFor, forRoles, nameOf, staffOf } from './account'
import { type AuditedRecord, auditing, auditOf, auditSoFar } from './audit'
import { Audited, SAMPLE_STAFF } from './auditFlows'
import { companyOfList, ofOwnCompany, stampOf } from './companyRecords'
import { MEETING_NAMES, meetingsIn } from './meetingRecords'
import { sampleDays, scatter } from './samples'
import { meeting, pageOf, staffActions, WithMessage } from './server'
import { scoreItems, settingsOf } from './settings'
import { byType, monthOf, progressOf, targetsIn } from './targets'

/**
 * Picks the terms out of a score item or a request. A request thereby keeps its own copy, and a
 * later change to the item does not alter what was asked for.
 */
const termsOf = ({ ScoreType, ScoreItem, ScoreDetail, ScoreExplain, ScoreGrant }: Fields) => ({
  ScoreType,
  ScoreItem,
  ScoreDetail,
  ScoreExplain,
  ScoreGrant,
})

/** One a day; today there are three, and they wait. */
const requests = collection<AuditedRecord>(() =>
  sampleDays().flatMap((day, back) =>
    (back ? [SAMPLE_STAFF[Math.floor(scatter(back) * SAMPLE_STAFF.length)]!] : ['emp-4', 'emp-6', 'emp-8']).map(
      (UserID, place) => {
        const CreateTime = happened(back, '15:40:00')
        const writer = { UserID, UserName: nameOf(UserID), ApplyID: UserID, ApplyUser: nameOf(UserID) }
        // Day and place together walk through the items in turn, so today's three requests take
        // neighbouring items.
        const content = { ...termsOf(scoreItems[(back + place) % scoreItems.length]!), Remark: '', imgs: [] }
        return {
          ID: `request-${back}-${place}`,
          ...stampOf(HEAD_OFFICE),
          ...writer,
          CreateTime,
          ...content,
          ...auditSoFar(Audited.points, UserID, CreateTime, back ? undefined : 0),
        }
      },
    ),
  ),
)

/**
 * The audit steps for these requests. The routes below use it, and the home screen asks it how
 * many are waiting.
 */
export const requestAudit = auditing(requests, Audited.points, 'ScoreStatus')

/**
 * One entry in the list that totals are made from, whether it was granted on request or by the
 * system. `CreateTime` decides which month or day the points fall in.
 */
interface PointsRecord {
  UserID: string
  CreateTime: string
  ScoreType: string
  ScoreItem: string
  ScoreDetail: number
  Remark?: string
  /** Who asked for them; nobody, when the system granted them. */
  ApplyID?: string
}

const SYSTEM = '系统积分'

/**
 * The host may also be among those present; the set keeps one entry for them, and it pays the
 * host's points alone. With A as host and A, B and C present there are three records: one for
 * hosting and two for attending. The amounts are those stored on the meeting, so new settings
 * leave old meetings as they were.
 */
const meetingPoints = (company: string) =>
  meetingsIn(company, '').flatMap(({ MeetingType, MeetingTime: CreateTime, CreateUserID, present, points }) =>
    [...new Set([CreateUserID, ...present])].map((UserID) => {
      const [verb, ScoreDetail] = UserID === CreateUserID ? ['主持', points.host] : ['参加', points.attend]
      return { UserID, CreateTime, ScoreType: SYSTEM, ScoreItem: verb + MEETING_NAMES[MeetingType], ScoreDetail }
    }),
  )

/** Granted when the month is over. */
const targetPoints = (company: string) =>
  targetsIn(company, '')
    .filter((target) => monthOf(target) < daysAgo(0).slice(0, 7))
    .flatMap((target) => {
      // Without a user the progress covers everybody's goals, so it is worked out once for the
      // target and then split by person.
      const goals = progressOf(target)
      // Dated within the target's own month, though granted after it: a goal of February 2024
      // gives '2024-02-29 23:00:00' and counts as February's points.
      const CreateTime = dayjs(target.GoalDate).endOf('month').format('YYYY-MM-DD 23:00:00')
      return staffOf(company).flatMap(({ ID: UserID }) =>
        byType(goals.filter((goal) => goal.UserID === UserID))
          .filter(({ moneypercentage }) => moneypercentage >= 1)
          .map(({ PlanType }) => {
            // Looked up in the present settings, unlike the points of a meeting: a changed
            // `PlanScore` also changes months long past. A type without an entry gives 0, and
            // `pointsOf` leaves such records out.
            const ScoreDetail =
              settingsOf(company).planScores.find(({ TypeName }) => TypeName === PlanType)?.PlanScore ?? 0
            return { UserID, CreateTime, ScoreType: SYSTEM, ScoreItem: `${PlanType}月计划达成`, ScoreDetail }
          }),
      )
    })

/**
 * Builds the company's whole list anew on each call, so a decision on a request shows at once in
 * the totals. Callers who need several periods should keep the result and pass it to `pointsIn`.
 */
export function pointsOf(company: string): PointsRecord[] {
  // Only requests with status 1 count; waiting ones add nothing. `Remark` is taken out by hand
  // because `termsOf` would drop it.
  const granted = requests
    .filter(({ EntInnerCode, status }) => EntInnerCode === company && status === 1)
    .map(({ UserID, ApplyID, CreateTime, Remark, ...request }) => ({
      UserID,
      ApplyID,
      CreateTime,
      Remark,
      ...termsOf(request),
    }))
  // Meetings and plans worth 0 points leave no line in anybody's list.
  const earned = [...meetingPoints(company), ...targetPoints(company)].filter(({ ScoreDetail }) => ScoreDetail)
  return [...granted, ...earned].map((record) => ({
    ...record,
    ...stampOf({ EntInnerCode: company }),
    BusinessDate: record.CreateTime,
  }))
}

export const pointsOfPerson = ({ ID, EntInnerCode }: Person) =>
  pointsOf(EntInnerCode).filter(({ UserID }) => UserID === ID)

/** Over the days that begin with `period`. */
export const pointsIn = (records: PointsRecord[], period = '') =>
  sum(
    records.filter(({ CreateTime }) => CreateTime.startsWith(period)),
    ({ ScoreDetail }) => ScoreDetail,
  )

/** Everybody's points under a list's conditions, the most first. */
export function standings(company: string, request: Fields) {
  // The conditions narrow the records, not the people, so somebody without a match stays in the
  // list with 0. The boss list shows them, while `/Web/GetScoreList` drops them. Equal totals keep
  // the order of `staffOf`.
  const records = meeting(pointsOf(company), request)
  return staffOf(company)
    .map(({ ID, EmpName }) => ({
      UserID: ID,
      UserName: EmpName,
      points: pointsIn(records.filter(({ UserID }) => UserID === ID)),
    }))
    .sort((a, b) => b.points - a.points)
}

/** The points are the item's own, whatever was sent. */
function submit({ detail, imgs }: Fields, person: Person) {
  // Type and name together identify an item, and only items of the person's own company are
  // searched, so another company's item is refused as not existing.
  const item = ofOwnCompany(scoreItems, person).find(
    ({ ScoreType, ScoreItem }) => ScoreType === detail.ScoreType && ScoreItem === detail.ScoreItem,
  )
  requestAudit.submit(detail, { ...termsOf(item ?? refuse('积分项不存在')), Remark: detail.Remark, imgs }, person)
}

staffActions({
  '/Score/GetScoreItems': ({ nameOrID }, person) =>
    ofOwnCompany(scoreItems, person).filter(({ ScoreType }) => ScoreType === nameOrID),
  '/Score/GetScoreAudits': requestAudit.plannedFlow,
  '/Score/AddScoreApply': submit,
  '/Score/EditScoreApply': submit,
  '/Score/DeleteScoreDetail': requestAudit.remove,
  '/Score/GetScoreDetailList': requestAudit.ownList,
  '/Score/GetCheckScoreDetailList': requestAudit.inbox,
  '/Score/CheckScoreApply': ({ nameOrID, status, remark }, person) =>
    requestAudit.decide(nameOrID, status, remark, person),
  '/Score/RejectScoreApply': requestAudit.sendBack,
  '/Score/GetCheckScoreDetailByID'({ nameOrID }, person) {
    const request = requestAudit.read(nameOrID, person)
    const { imgs, ...detail }: Fields = requestAudit.shown(request)
    return { detail, imgs, ...auditOf(request, person) }
  },
  '/Score/GetMyScoreDetails'(request, person) {
    // The sum is taken over the matching records before they are cut into pages, so it is the same
    // on whichever page is shown.
    const records = meeting(pointsOfPerson(person), request)
    return new WithMessage(pageOf(records, request), pointsIn(records))
  },

  ...forRoles(BOSSES, {
    '/Boss/GetBossUserScores': (request, person) =>
      pageOf(
        standings(companyOfList(request, person), request).map(({ points, ...employee }) => ({
          ...employee,
          ScoreDetail: points,
        })),
        request,
      ),
    '/Boss/GetBossUserScoreDetail'(request, person) {
      // The employee is named by one of the list's conditions. If there is none, `wanted` is
      // undefined, nobody matches and the request is refused.
      const wanted = request.conditionalModel.find(({ FieldName }: Fields) => FieldName === 'UserID')?.FieldValue
      const employee = people.find(({ ID }) => ID === wanted) ?? refuse('员工不存在')
      // The returned company is not used. The call stands before the points are read so that a
      // refusal from it ends the request first.
      companyAskedFor({ Name: employee.EntInnerCode, ID: stampOf(employee).PentID }, person)
      return pageOf(meeting(pointsOfPerson(employee), request), request)
    },
  }),
})
