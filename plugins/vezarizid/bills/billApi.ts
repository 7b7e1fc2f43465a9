import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { DraftRow } from './records'

interface BillCheck {
  BillType: number | string
  BillID: string
  CheckCode: number
}

interface BillNotes {
  BillType: string
  ID: string
  SelfNo: string
  BillRemark: string
  /** A sale's logistics firm, by id, and its waybill number. */
  Filed1?: string
  Filed2?: string
}

/** The actions that serve bills of every type. */
export const billApi = actions(shopServer, {
  getRepairTemp: action.page<ListQuery & { billType: number | string }, DraftRow>('TY01015'),
  /** `master` 0 lets the bill be settled; otherwise `detail` says why not. */
  checkBill: action<BillCheck, { master: number; detail: string }>('TY01014'),
  /** With `FlagSettle` 1, the months before `EndDate` are closed. */
  getMonthTime: action<{ EntInnerCode: string }, { FlagSettle: number; EndDate: string }>('JC17019'),
  editBillInfo: action<BillNotes>('TY04019'),
})
