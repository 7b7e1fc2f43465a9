import type { Figure, Person } from '../core/records'

/** Who audits the records of `users`, level by level. */
export interface StoredFlow {
  SetID: string
  users: Person[] | null
  Steps: Figure
  flows: { Step: Figure; AuditPersonID: string; AuditPerson: string }[] | null
}

/** The same flow in the form in which it is saved. */
export interface AuditSetting {
  users: Person[]
  flows: { AuditPerson: string; AuditPersonID: string; step: number }[]
  steps: number
  /** "2" for daily reports, "1" for points requests. */
  detailType: string
  SetID?: string
}

export type MeetingScores = Record<`${'Morning' | 'Night'}${'Host' | 'Attend'}Score`, Figure>

export interface PlanScore {
  TypeName: string
  PlanScore: Figure
}

export type CompanyInfo = Record<'StaffsNum' | 'DeskNum' | 'StoreSpace', Figure>

export interface SalaryRow {
  UserName: string
  Salary: Figure
}
