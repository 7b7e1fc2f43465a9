import { action, actions } from '@shared/server/actions'
import type { ListRequest } from '../core/server/listRequest'
import { staffServer, type ByID, type Remarked, type WholeReply } from '../core/server/staffServer'
import type { Meeting, MeetingHead, MeetingPlan, Member } from './records'

export const meetingApi = actions(staffServer, {
  /** `msg` is the number of days that the user was absent. */
  GetMeetingList: action<ListRequest, WholeReply<MeetingHead>>('/Meeting/GetMeetingList?returnAll=1'),
  GetMeetingGroups: action<void, { ID: string; GroupName: string }[] | null>('/Meeting/GetMeetingGroups'),
  GetMeetingUserByGroup: action<ByID, Member[] | null>('/Meeting/GetMeetingUserByGroup'),
  /** `remark` is the meeting's type. */
  GetMeetingUserPlanByGroup: action<Remarked, MeetingPlan[] | null>('/Meeting/GetMeetingUserPlanByGroup'),
  /** Also stores an edited one. */
  AddMeeting: action<Meeting>('/Meeting/AddMeeting', { loading: true }),
  DeleteMeeting: action<ByID>('/Meeting/DeleteMeeting'),
})
