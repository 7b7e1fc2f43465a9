import { isOn } from '@shared/helpers/records'

export interface Company {
  EntInnerCode: string
  PentID: string
}

export interface Person {
  UserID: string
  UserName: string
}

/** As the picker of people hands them back. */
export interface PickedUser extends Person {
  EmpSpell?: string
}

/** The four kinds of work, by the word that their figures' fields begin with. */
export const REPORT_TYPES = { Business: '业务', Product: '产品', Card: '卡券', Sale: '销售' } as const

export interface Roles {
  IsAuthority: boolean
  IsBoss: boolean
  IsCheckReport: boolean
  IsCheckScore: boolean
  IsAdmin: boolean
  IsFrontAuthority: boolean
  IsAgency: boolean
}

export interface User extends Person, Company, Roles {}

export const keepsSettings = (roles?: Partial<Roles>) => !!(roles?.IsAuthority || roles?.IsAdmin)

/** The server's numbers may come as texts, or not at all. */
export type Figure = number | string | null | undefined

/** By a record's audit status. */
export const AUDIT_STATES: Record<number, string> = { [-1]: '未通过', 0: '待审核', 1: '已通过' }

/** Each flag is 1 for yes; a `Kind` of 1 or -1 is an administrator. */
export interface Permissions extends Company, Partial<Record<Exclude<keyof Roles, 'IsAdmin'> | 'Kind', Figure>> {
  UserId: string
  UserName: string
}

export interface TargetProgress {
  PlanType: string
  FinishGoalMoney: Figure
  GoalMoney: Figure
}

export function userOf(reply: Permissions): User {
  return {
    UserID: reply.UserId,
    UserName: reply.UserName,
    IsAuthority: isOn(reply.IsAuthority),
    IsBoss: isOn(reply.IsBoss),
    IsCheckReport: isOn(reply.IsCheckReport),
    IsCheckScore: isOn(reply.IsCheckScore),
    IsAdmin: Math.abs(Number(reply.Kind)) === 1,
    IsFrontAuthority: isOn(reply.IsFrontAuthority),
    IsAgency: isOn(reply.IsAgency),
    EntInnerCode: reply.EntInnerCode,
    PentID: reply.PentID,
  }
}
