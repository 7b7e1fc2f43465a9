import type { Figure, Person } from '../core/records'

export const MORNING = 1
export const EVENING = 2

export interface MeetingHead {
  ID?: string
  MeetingID?: string
  MeetingGroupID: string
  MeetingGroupName: string
  MeetingName: string
  MeetingTime: string
  CreateTime: string
  /** The host. */
  CreateUserID: string
  CreateUserName: string
  MeetingImg: string
  Position: string
  Address: string
  /** The place that was confirmed on the map, in the map's own coordinates. */
  MapLat: Figure
  MapLng: Figure
  MeetingNotice: string
  Participants: Figure
  NoParticipants: Figure
  MeetingType: Figure
  /** 1 when the tools were put away; a text while it is edited. */
  ToolHome: Figure
  ToolHomeRemark: string
  /** Where the phone was when the meeting was opened. */
  lng?: number
  lat?: number
}

export interface Member extends Person {
  /** 1 attended. */
  UserStatus?: Figure
}

/** A member's plan for the day, or in the evening its result. The server fills the figures. */
export type MeetingPlan = Member & { GoalID?: string; GoalName?: string }

/** Cars that came back to be repaired again. */
export interface ReworkRecord {
  ID?: string
  MeetingID: string
  RepairType: string
  DutyUserID: string
  DutyUserName: string
  RepairNum: Figure
  RepairReason: string
  PunishDecide: string
  RepairDuty: string
  RepairUserID: string
  RepairUserName: string
  MeetingTime: string
}

export interface Meeting {
  detail: MeetingHead
  users: Member[]
  records: ReworkRecord[]
  plans: MeetingPlan[]
}

/** What the map hands back. */
export interface ChosenPlace {
  lng: number
  lat: number
  title: string
  Address: string
}
