// Who may see bills that are up for approval, so that a typed address opens no more than a tap.
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { menuDetailList } from '@shop/core/menus/menuTable'
import type { BillKind } from '../kinds'
import { examineApi } from './examineApi'

/** The launcher has an approval centre for each type, with a right of its own. */
export function mayOpenCentre(type: number) {
  const funCode = menuDetailList.find(({ path, BillType }) => path === '/CheckList' && BillType === type)?.funCode
  return !funCode || getUserRight(funCode, Right.open)
}

/** A bill's own approvers need no right to it. */
export async function mayExamine({ type, detail }: BillKind, BillID: string) {
  if (mayOpenCentre(type) || (detail?.funCode && getUserRight(detail.funCode, Right.open))) return true
  const approvers = await examineApi.checkState({ BillID })
  return approvers.some(({ AuditPersonID }) => AuditPersonID === stored.loginMess.get()?.OperatorID)
}
