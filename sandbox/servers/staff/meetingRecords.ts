/*
 * Holds the meetings that were registered and answers questions about them by company and period.
 * Half a year of sample meetings fills the collection, one or two a day, with attendance and
 * faults that come out the same for the same day offset. A meeting carries its own copy of the
 * attendance and of the points it is worth, so readers need not go back to the settings. Periods
 * are prefixes of `MeetingTime`, and an empty one covers the whole past.
 */
import type { Fields } from '../../core/http'
import { happened } from '../../core/time'
import { collection } from '../../core/world'
import { sum } from '../shop/books/bills'
import { HEAD_OFFICE } from '../shop/people'
import { nameOf } from './account'
import { ADVISER, SAMPLE_STAFF, TECH } from './auditFlows'
import { type CompanyRecord, stampOf } from './companyRecords'
import { sampleDays, scatter } from './samples'
import { settingsOf } from './settings'

export interface Meeting extends CompanyRecord {
  /** 1 in the morning, 2 in the evening. */
  MeetingType: number
  /**
   * Begins with the date as `YYYY-MM-DD`; readers match prefixes of it and cut the first ten
   * characters out as the day.
   */
  MeetingTime: string
  CreateUserID: string
  /** The group's members on that day, and those of them who came. */
  members: string[]
  present: string[]
  /**
   * Cars that came back, written down at the meeting. `reworksOf` reads `DutyUserID` and
   * `RepairNum` from them.
   */
  records: Fields[]
  /** As they were set when it was held. */
  points: { host: number; attend: number }
}

export const MEETING_NAMES: Record<number, string> = { 1: '晨会', 2: '夕会' }

/**
 * Reads the present settings, so the result has to be stored on the meeting when it is made. A
 * type other than 1 counts as the evening.
 */
export function pointsFor(company: string, MeetingType: number) {
  const time = MeetingType === 1 ? 'Morning' : 'Night'
  const { meetingScores } = settingsOf(company)
  return { host: meetingScores[`${time}HostScore`], attend: meetingScores[`${time}AttendScore`] }
}

const sampleRework = (DutyUserID: string) => ({
  RepairType: 1,
  RepairDuty: 1,
  RepairNum: 1,
  DutyUserID,
  DutyUserName: nameOf(DutyUserID),
  RepairUserID: TECH,
  RepairUserName: nameOf(TECH),
  RepairReason: '更换刹车片后有异响',
  PunishDecide: '',
})

function sampleMeeting(day: string, back: number, MeetingType: number): Meeting {
  const CreateUserID = back % 2 ? TECH : ADVISER
  // Today everybody is there, and the host is never missing. Others are absent when their number
  // is 0.08 or less; the seed mixes day, place and type, so somebody can miss the morning and
  // still come in the evening.
  const present = SAMPLE_STAFF.filter(
    (id, place) => !back || id === CreateUserID || scatter(back * 31 + place * 7 + MeetingType) > 0.08,
  )
  return {
    ID: `meeting-${back}-${MeetingType}`,
    ...stampOf(HEAD_OFFICE),
    MeetingGroupID: 'group-1',
    MeetingGroupName: '全店例会',
    MeetingName: `${day}${MEETING_NAMES[MeetingType]}登记`,
    MeetingType,
    MeetingTime: happened(back, MeetingType === 1 ? '08:30:00' : '18:30:00'),
    CreateUserID,
    Address: '杭州市滨江区江南大道588号',
    Position: HEAD_OFFICE.EntName,
    MapLng: 120.2185,
    MapLat: 30.2142,
    MeetingImg: '',
    MeetingNotice: MeetingType === 1 && back % 3 === 0 ? '交车前请复查胎压和各项液位。' : '',
    ToolHome: Number(MeetingType === 2 && back % 9 > 0),
    ToolHomeRemark: '',
    members: SAMPLE_STAFF,
    present,
    records: MeetingType === 2 && back % 11 === 1 ? [sampleRework(back % 2 ? 'emp-5' : 'emp-6')] : [],
    points: pointsFor(HEAD_OFFICE.EntInnerCode, MeetingType),
  }
}

/** Today's evening meeting is still to be held. */
export const meetings = collection(() =>
  sampleDays().flatMap((day, back) => (back ? [1, 2] : [1]).map((type) => sampleMeeting(day, back, type))),
)

export const meetingsIn = (company: string, period: string) =>
  meetings.filter(({ EntInnerCode, MeetingTime }) => EntInnerCode === company && MeetingTime.startsWith(period))

/** The cars that came back through somebody's fault. */
export const reworksOf = (company: string, userId: string, period: string) =>
  sum(
    meetingsIn(company, period)
      .flatMap(({ records }) => records)
      .filter(({ DutyUserID }) => DutyUserID === userId),
    ({ RepairNum }) => RepairNum,
  )
