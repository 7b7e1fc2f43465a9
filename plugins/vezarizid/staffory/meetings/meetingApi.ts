import { action, actions } from '@shared/server/actions'
import type { ListRequest } from '../core/server/listRequest'
import { type ByID, type Remarked, staffServer, type WholeReply } from '../core/server/staffServer'
import type { Meeting, MeetingHead, MeetingPlan, Member } from './records'

export const meetingApi = actions(staffServer, {
  /** `msg` is the number of days that the user was absent. */
  GetMeetingList: action<ListRequest, WholeReply<MeetingHead>>('/Meeting/GetMeetingList?returnAll=1'),
  GetMeetingGroups: action.list<void, { ID: string; GroupName: string }>('/Meeting/GetMeetingGroups'),
  GetMeetingUserByGroup: action.list<ByID, Member>('/Meeting/GetMeetingUserByGroup'),
  /** `remark` is the meeting's type. */
  GetMeetingUserPlanByGroup: action.list<Remarked, MeetingPlan>('/Meeting/GetMeetingUserPlanByGroup'),
  /** Also stores an edited one. */
  AddMeeting: action<Meeting>('/Meeting/AddMeeting', { loading: true }),
  DeleteMeeting: action<ByID>('/Meeting/DeleteMeeting'),
})
