/*
 * Creates, loads, changes and saves a meeting, kept as one object of head, members, rework records
 * and plans. A new one starts in `blankMeeting`, a stored one in `loadMeeting`; `callRoll` changes
 * either in place, and `saveMeeting` sends it whole. In between, `ToolHome` is a text, and it
 * becomes a number again only on the way out.
 */
import { currDate, dayOf } from '@shared/helpers/date'
import { blanks, isOn } from '@shared/helpers/records'
import type { Person } from '../core/records'
import { bossApi } from '../core/server/bossApi'
import { meetingApi } from './meetingApi'
import { EVENING, type Meeting, type MeetingHead, type Member, MORNING } from './records'

/**
 * The type may be a number or a text, so it is converted before the strict comparison.
 */
export const isMorning = ({ MeetingType }: MeetingHead) => Number(MeetingType) === MORNING
export const isEvening = ({ MeetingType }: MeetingHead) => Number(MeetingType) === EVENING
export const placeOf = ({ Address, Position }: MeetingHead) => (Address ?? '') + (Position ?? '')
export const picturesOf = ({ MeetingImg }: MeetingHead) => (MeetingImg ? [MeetingImg] : [])
export const presentOf = (users: Member[]) =>
  users.filter(({ UserStatus }) => isOn(UserStatus)).map(({ UserID }) => UserID)

export function blankMeeting(MeetingType: number, host: Person): Meeting {
  // Read once, so that the day in the name and both times agree even around midnight.
  const now = currDate()
  const detail = {
    ...blanks('MeetingGroupID', 'MeetingGroupName'),
    MeetingName: dayOf(now) + (MeetingType === MORNING ? '晨会登记' : '夕会登记'),
    MeetingTime: now,
    CreateTime: now,
    CreateUserID: host.UserID,
    CreateUserName: host.UserName,
    ...blanks('MeetingImg', 'Position', 'Address', 'MapLat', 'MapLng', 'MeetingNotice'),
    Participants: 0,
    NoParticipants: 0,
    MeetingType,
    ToolHome: '0',
    ToolHomeRemark: '',
  }
  return { detail, users: [], records: [], plans: [] }
}

/** Marks who is there, in the roll and in the plans, and counts them. */
export function callRoll(meeting: Meeting, present: string[]) {
  // Plans are marked by the same `UserID` as the roll, but only the roll is counted below, so a
  // member with several plans counts once. Of three members with two present, `Participants`
  // becomes 2 and `NoParticipants` 1. An ID that is not on the roll adds nothing to the counts.
  for (const row of [...meeting.users, ...meeting.plans]) row.UserStatus = Number(present.includes(row.UserID))
  meeting.detail.Participants = presentOf(meeting.users).length
  meeting.detail.NoParticipants = meeting.users.length - meeting.detail.Participants
  return meeting
}

export async function loadMeeting(nameOrID: string): Promise<Meeting> {
  const { detail, users, records, plans } = await bossApi.GetBossMeeting({ nameOrID })
  // A missing `ToolHome` counts as 0, so the form gets '0' and not 'undefined'.
  return { detail: { ...detail, ToolHome: String(detail.ToolHome ?? 0) }, users, records, plans }
}

/**
 * Converts in a copy: the meeting being edited keeps its text, also when the request fails.
 */
export const saveMeeting = (meeting: Meeting) =>
  meetingApi.AddMeeting({ ...meeting, detail: { ...meeting.detail, ToolHome: Number(meeting.detail.ToolHome) } })
