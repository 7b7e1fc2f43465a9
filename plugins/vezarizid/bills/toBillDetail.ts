import { openScreen, type Query } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { toast } from '@shared/ui/toast'

interface DetailScreen {
  path: string
  funCode?: number
  // Each screen has its own spelling of the bill's id and number, and not every one reads both.
  id?: 'ID' | 'id'
  no?: 'BillNo' | 'billNo' | 'billno'
  /** It is also told the bill type. */
  typed?: true
}

const DETAIL_SCREENS: Record<number, DetailScreen> = {
  10102: { path: '/purchaseDetail', funCode: 1130, id: 'id', no: 'billNo' },
  10103: { path: '/purchaseDetailOut', funCode: 1140, id: 'id', no: 'billNo' },
  10202: { path: '/saleDetail', funCode: 1455, id: 'ID', no: 'BillNo' },
  10203: { path: '/refundDetail', funCode: 1470, id: 'ID', no: 'BillNo' },
  10401: { path: '/pleaseBillDetail', id: 'id', no: 'billNo' },
  10402: { path: '/outBillInfo', id: 'id', no: 'billNo' },
  10403: { path: '/inBillInfo', id: 'id', no: 'billNo' },
  20101: { path: '/payDetail', funCode: 1715, id: 'id', no: 'billno' },
  20102: { path: '/receDetail', funCode: 1755, no: 'billno' },
  20103: { path: '/advancePayDetail', id: 'id', no: 'billno' },
  20104: { path: '/advanceReceDetail', funCode: 1748, id: 'id', no: 'billno' },
  20105: { path: '/occurRecvAccDetail', funCode: 1760, id: 'id', no: 'billno', typed: true },
  20106: { path: '/occurRecvAccDetail', funCode: 1720, id: 'id', no: 'billno', typed: true },
  20108: { path: '/otherReceDetail', funCode: 1748, id: 'id', no: 'billno' },
  20111: { path: '/inputDetail', no: 'billno' },
  20112: { path: '/transDetail', no: 'billno' },
  20203: { path: '/occurRecvInvoiceDetail', funCode: 1790, id: 'id', no: 'billno', typed: true },
  20204: { path: '/occurRecvInvoiceDetail', funCode: 1788, id: 'id', no: 'billno', typed: true },
  30101: { path: '/serviceDetail', funCode: 1630, no: 'BillNo', id: 'ID' },
  30103: { path: '/washDetail', funCode: 1631, id: 'id', no: 'billno' },
  30108: { path: '/waipaiDetail', funCode: 1680, id: 'ID', no: 'BillNo', typed: true },
  31001: { path: '/cardBillDetail', id: 'ID', typed: true },
  31002: { path: '/cardBillDetail', id: 'ID', typed: true },
  40101: { path: '/feeExamine', id: 'id', no: 'billno' },
  40201: { path: '/loanDetail', id: 'id', no: 'billno' },
  40202: { path: '/repayDetail', id: 'id', no: 'billno' },
  50402: { path: '/insuranceBillInfo', funCode: 2683, id: 'ID', no: 'BillNo', typed: true },
}

/** Opens a bill of any type, for an operator who may view that type. */
export function toBillDetail(billType: number | string, billNo: string, billId: string, more: Query = {}) {
  const screen = DETAIL_SCREENS[Number(billType)]
  if (!screen) return toast.info('暂不支持查看此类型单据详情')
  if (screen.funCode && !demandRight(screen.funCode, Right.open)) return
  const query: Query = screen.typed ? { BillType: Number(billType) } : {}
  if (screen.id) query[screen.id] = billId
  if (screen.no) query[screen.no] = billNo
  return openScreen(screen.path, { ...query, ...more })
}
