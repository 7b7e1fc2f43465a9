import type { Figure } from '../core/records'

/** One auditor of an employee's planned flow. */
export interface AuditFlowRow {
  /** The level, from 1. */
  Steps: number
  AuditPerson: string
}

/** What became of a submitted record at one level. */
export interface AuditProcessRow {
  Describtion: string
  CheckTime?: string
  /** "已通过", "已拒绝", or any word for waiting. */
  Status?: string
  /** The auditor changed the lines. */
  IsEdit?: Figure
  Remark?: string
}

/** How far a record's audit is, and what the user may do about it now. */
export interface Audit {
  AuditProcesss?: AuditProcessRow[] | null
  IsCheck?: Figure
  IsReject?: Figure
}
