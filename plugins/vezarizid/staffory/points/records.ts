import type { Audit } from '../audit/records'
import type { Company, Figure, Person } from '../core/records'

/** Something that earns or costs a fixed number of points. */
export interface ScoreItem {
  ID?: string
  ScoreType: string
  ScoreItem: string
  /** The points, signed. */
  ScoreDetail: Figure
  ScoreExplain: string
  ScoreGrant: string
}

/** The `Person` gets the points; `ApplyID` asks for them. */
export interface ScoreRequest extends ScoreItem, Person {
  ApplyID: string
  ApplyUser: string
  Remark: string
  CreateTime?: string
  ScoreStatus?: Figure
  /** The level in progress, from 0. */
  Step?: Figure
}

interface ScorePicture extends Company {
  DetailImg: string
  Sort?: number
}

export interface ScoreApply {
  detail: ScoreRequest
  imgs: ScorePicture[]
}

export type AuditedScoreApply = ScoreApply & Audit

/** Points that were granted. */
export type ScoreRecord = Pick<ScoreRequest, 'ID' | 'ScoreType' | 'ScoreItem' | 'ScoreDetail' | 'Remark' | 'CreateTime'>
