import { facts } from '@shop/bills/facts'
import type { TakeHead } from './records'

export const takeFacts = facts<TakeHead>({
  StorageName: '仓库',
  PersonName: '领料人',
  BillDate: '领料日期',
  SelfNo: '手工单号',
  BillRemark: '备注',
  OperatorName: '制单人',
})
