/*
 * Registers morning and evening meetings, lets their host correct or delete them, and lists them
 * for staff and bosses. A group's members come with a plan for the day, worked out from the
 * month's goals; in the evening the written reports are set against it. Saving freezes members,
 * attendance, points and plans on the meeting, and the later reads start from that record. Rows
 * leave through `headOf`, which replaces the bulky parts with head counts.
 */
import dayjs from 'dayjs'
import { type Fields, refuse } from '../../core/http'
import { daysAgo } from '../../core/time'
import { cents } from '../shop/books/bills'
import type { Person } from '../shop/people'
import { BOSSES, forRoles, nameOf } from './account'
import { companyPage, ofOwnCompany, readable, removeRecord, stampOf, writable } from './companyRecords'
import { linesOf, totalsOf, writtenReports } from './dailyReports'
import { type Meeting, meetings, pointsFor } from './meetingRecords'
import { meeting as matching, NO_RIGHT, staffActions, WithMessage } from './server'
import { meetingGroups, rowsOf } from './settings'
import { completionOf, forEachType, ofType, progressOf, ratio, targetsIn } from './targets'

/** A day's plan is its even share of the month's goals. The evening sets the day's report against it. */
function planOf(UserID: string, company: string, day: string, MeetingType: number) {
  const [target] = targetsIn(company, day)
  const goals = progressOf(target, UserID)
  const days = dayjs(day).daysInMonth()
  const member = { UserID, UserName: nameOf(UserID) }
  // Counts are rounded up, so a goal of 40 in a month of 30 days asks for 2 a day and not 1.33.
  // The daily counts can therefore add up to more than the goal.
  const planned = (type: string) => ({
    num: Math.ceil(ofType(goals, type).GoalNum / days),
    money: cents(ofType(goals, type).GoalMoney / days),
  })
  if (MeetingType === 1) {
    const figures = forEachType((start, type) => ({
      [`${start}Num`]: planned(type).num,
      [`${start}Money`]: planned(type).money,
    }))
    // Without goals the length is 0, and spreading 0 adds nothing. Having goals implies that there
    // is a target, which is what the `!` relies on.
    return { ...member, ...figures, ...(goals.length && { GoalID: target!.ID, GoalName: target!.GoalName }) }
  }
  const written = writtenReports(company, day).filter((report) => report.UserID === UserID)
  const figures = forEachType((start, type) => {
    const { num, money } = totalsOf(linesOf(written, type))
    return { [`${start}Num`]: num, [`${start}Money`]: money, [`${start}Percent`]: ratio(money, planned(type).money) }
  })
  // Multiplies the day's money by the days instead of dividing the goal, so no rounded share
  // decides: 100 on one day of 30 just meets a goal of 3,000.
  const IsComplete = Number(ratio(totalsOf(linesOf(written)).money * days, completionOf(goals).GoalMoney) >= 1)
  return { ...member, ...figures, IsComplete, IsDaily: written.length }
}

const headOf = ({ members, present, records, points, plans, ...head }: Meeting) => ({
  ...head,
  CreateUserName: nameOf(head.CreateUserID),
  Participants: present.length,
  NoParticipants: members.length - present.length,
})

/** `UserName` lets a list be searched by who came. */
const listRow = (held: Meeting) => ({ ...headOf(held), UserName: held.present.map(nameOf).join(',') })

/**
 * Changing or deleting takes two things: the record must be writable for the person, and the
 * person must have held the meeting.
 */
function hosted(id: string, person: Person) {
  const held = writable(meetings, id, person)
  return held.CreateUserID === person.ID ? held : refuse(NO_RIGHT)
}

function save({ detail, users, records, plans }: Fields, person: Person) {
  if (!detail.MapLat || !detail.MeetingImg) refuse('请检查必填项')
  // `UserStatus` is the same 1 or 0 that `/Boss/GetBossMeeting` sends out. The comparison is
  // strict, so a '1' sent as text does not count as present.
  const present = (users as Fields[]).filter(({ UserStatus }) => UserStatus === 1).map(({ UserID }) => UserID)
  if (detail.ID) {
    const held = hosted(detail.ID, person)
    if (!held.MeetingTime.startsWith(daysAgo(0))) refuse('只能修改当天的会议')
    const { MeetingImg, Address, Position, MapLat, MapLng, MeetingNotice, ToolHome, ToolHomeRemark } = detail
    // An edit touches only these fields. Attendance, members, points and plans stay as first
    // registered, so an edit does not change what anybody earned.
    return void Object.assign(held, {
      MeetingImg,
      Address,
      Position,
      MapLat,
      MapLng,
      MeetingNotice,
      ToolHome,
      ToolHomeRemark,
      records,
    })
  }
  const { ID: groupId, members } = writable(meetingGroups, detail.MeetingGroupID, person)
  // The name has to carry the day and the kind of meeting, as in the samples, for this to mean
  // once a day; the date itself is not compared.
  const isTwin = (held: Meeting) => held.MeetingGroupID === groupId && held.MeetingName === detail.MeetingName
  if (meetings.some(isTwin)) refuse('该会议今天已登记')
  // Filtering the group's members, not the sent list, drops anybody outside the group and keeps
  // the group's order.
  const roll = {
    members,
    present: members.filter((id) => present.includes(id)),
    points: pointsFor(person.EntInnerCode, detail.MeetingType),
  }
  // The order matters: what follows `detail` overrides it, so an ID, company, host or points sent
  // along with it have no effect.
  meetings.push({
    ...detail,
    ID: crypto.randomUUID(),
    ...stampOf(person),
    CreateUserID: person.ID,
    ...roll,
    records,
    plans,
  })
}

staffActions({
  '/Meeting/GetMeetingGroups': (_data, person) =>
    ofOwnCompany(meetingGroups, person).map(({ ID, GroupName }) => ({ ID, GroupName })),
  '/Meeting/GetMeetingUserByGroup': ({ nameOrID }, person) => rowsOf(writable(meetingGroups, nameOrID, person).members),
  '/Meeting/GetMeetingUserPlanByGroup': ({ nameOrID, remark }, person) =>
    writable(meetingGroups, nameOrID, person).members.map((id) =>
      planOf(id, person.EntInnerCode, daysAgo(0), Number(remark)),
    ),
  '/Meeting/AddMeeting': save,
  '/Meeting/DeleteMeeting': ({ nameOrID }, person) => removeRecord(meetings, hosted(nameOrID, person).ID, person),

  '/Meeting/GetMeetingList'(request, person) {
    // Somebody who held a meeting without being in its group sees it too, but cannot have missed
    // it, as the next step asks for membership.
    const own = meetings.filter(
      ({ members, CreateUserID }) => CreateUserID === person.ID || members.includes(person.ID),
    )
    const missed = own.filter(({ members, present }) => members.includes(person.ID) && !present.includes(person.ID))
    // Counts days, not meetings: missing both meetings of one day makes 1. The list's conditions
    // apply, but the number covers the matches on later pages as well.
    const absentDays = new Set(
      matching(missed.map(listRow), request).map(({ MeetingTime }) => MeetingTime.slice(0, 10)),
    )
    return new WithMessage(companyPage(own.map(listRow), request, person), absentDays.size)
  },
  ...forRoles(BOSSES, {
    '/Boss/GetBossMeetingList': (request, person) => companyPage(meetings.map(listRow), request, person),
  }),

  '/Boss/GetBossMeeting'({ nameOrID }, person) {
    const held = readable(meetings, nameOrID, person)
    const called = (row: Fields) => ({ ...row, UserStatus: Number(held.present.includes(row.UserID)) })
    // Sample meetings have no stored plans, so theirs are worked out for the day they were held.
    const plans: Fields[] =
      held.plans ??
      held.members.map((id) => planOf(id, held.EntInnerCode, held.MeetingTime.slice(0, 10), held.MeetingType))
    return {
      detail: headOf(held),
      users: rowsOf(held.members).map(called),
      records: held.records,
      plans: plans.map(called),
    }
  },
})
