import { facts } from '@shop/bills/facts'
import { isBack, type TakeHead, type TakeRow } from './records'

/** The badge of a list's card. */
export const kindBadge = (row: TakeRow, [take, back] = ['领料单', '退料单']) =>
  isBack(row) ? { status: back, color: '10' } : { status: take, color: '9' }

/** The rows of a detail. */
export const takeFacts = facts<TakeHead>({
  StorageName: '仓库',
  PersonName: '领料人',
  BillDate: '领料日期',
  SelfNo: '手工单号',
  BillRemark: '备注',
  OperatorName: '制单人',
})
