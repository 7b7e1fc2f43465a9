import { openScreen, type Query } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { toast } from '@shared/ui/toast'
import { billKind } from './kinds'

/** Opens a bill of any type, for an operator who may view that type. */
export function toBillDetail(billType: number | string, billNo: string, billId: string, more: Query = {}) {
  const detail = billKind(billType)?.detail
  if (!detail) return toast.info('暂不支持查看此类型单据详情')
  if (detail.funCode && !demandRight(detail.funCode, Right.open)) return
  return openScreen(detail.screen, {
    BillNo: billNo,
    ...(!detail.byNumber && { ID: billId }),
    ...(detail.typed && { BillType: Number(billType) }),
    ...more,
  })
}
