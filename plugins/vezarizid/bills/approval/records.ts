import type { BillKey } from '../records'
import type { ExamineRow } from './examine'

/** What approval reads of a bill's head. */
export interface ApprovedHead extends BillKey {
  BillType: number | string
  /** 2: submitted. */
  AuditState?: number | string
  /** 0 pending, 1 passed, -1 rejected. */
  AuditResult?: number | string
  BillState?: number | string
  /** The maker. */
  OperatorID?: string
  EntInnerCode?: string
}

/** A submitted bill, as the approval centre lists it. */
export interface ApprovalRow extends ApprovedHead {
  BillDate: string
  BillMoney: number
  AuditResultTxt: string
  ClientName?: string
  OperatorName?: string
  EntName?: string
  auditFlow?: ExamineRow[]
}

export interface Decision {
  /** "1" passes, "-1" rejects. */
  AuditPass: '1' | '-1'
  Remark: string
}

export type Operate = 'tijiaoshenqing' | 'chexiaoshenqing' | 'shenhe' | 'fanshenhe'

/** One thing that somebody did in a bill's approval. */
export interface ApprovalRecord {
  AuditPersonName: string
  /** "审核" marks a decision. */
  AuditOperate: string
  AuditResult: number | string
  AuditTime: string
  Remark?: string
}
