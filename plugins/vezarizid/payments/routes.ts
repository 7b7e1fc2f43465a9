import { ASKED_BY_PAGE, type Named, screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillQuery, DraftQuery } from '@shop/bills/records'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { OrderCard } from './editor/useMoneyBill'
import type { DepositOrder, MoneyBill, SourceBill, SourcePart } from './records'

export const paymentScreens = {
  receiptSettle: screenRoute<{ clientInfo: Partial<BillParty>; billInfo: MoneyBill }>(
    '/receSettle',
    () => import('./editor/ReceiptSettle.vue'),
  ),
  orderPicker: screenRoute<
    { clientID: string },
    Named<{ selBuyOrder: Pick<DepositOrder, 'ID' | 'BillNo' | 'OrderMoney'> }>
  >('/payBuyOrderList', () => import('./sources/OrderPicker.vue')),
  reservationPicker: screenRoute<{ clientID?: string }, Named<{ selYuYue: DepositOrder }>>(
    '/receYuYueList',
    () => import('./sources/ReservationPicker.vue'),
  ),
  otherIncomeDetail: screenRoute('/otherReceDetail', () => import('./details/OtherIncomeDetail.vue')),

  approvalCentre: screenRoute<{ BillType?: number | string; PageTitle?: string }>(
    '/CheckList',
    () => import('./approval/ApprovalCentre.vue'),
  ),
  checkCondition: conditionRoute('/checkCondition'),
}

type SideName = 'pay' | 'rece'
type SourceQuery = { clientid: string; entcode: string }

/** By address, each side needs a right of its own. */
const ADDRESS_RIGHTS = { pay: { addressFunCodes: [1705, 1710] }, rece: { addressFunCodes: [1745, 1750] } }

export const moneyQueries = { pay: conditionRoute('/payMoreQuery'), rece: conditionRoute('/receMoreQuery') }
export const moneyEditors = screenRoutes<SideName, Partial<OrderCard>>(() => import('./editor/MoneyBillEditor.vue'), {
  pay: '/payBill',
  rece: '/receBill',
})
export const sourceBills = screenRoutes<SideName, SourceQuery, Named<{ selBill: SourceBill[] }>>(
  () => import('./sources/SourceBills.vue'),
  { pay: '/paySourceBill', rece: '/receSourceBill' },
  ADDRESS_RIGHTS,
)
export const sourceEntries = screenRoutes<SideName, SourceQuery, Named<{ selPart: SourcePart[] }>>(
  () => import('./sources/SourceEntries.vue'),
  { pay: '/paySourcePart', rece: '/receSourcePart' },
  ADDRESS_RIGHTS,
)
export const sourceParts = screenRoutes<
  SideName,
  { payAccID?: string; opBillType: number },
  Named<{ selPart: SourcePart[] }>
>(
  () => import('./sources/SourceParts.vue'),
  { pay: '/paySourcePartDetail', rece: '/receSourcePartDetail' },
  ADDRESS_RIGHTS,
)
export const moneyLists = screenRoutes(() => import('./lists/MoneyBillList.vue'), {
  pay: '/payList',
  rece: '/receList',
})
export const moneyDrafts = screenRoutes<SideName, DraftQuery>(
  () => import('./lists/MoneyBillDrafts.vue'),
  { pay: '/payDraft', rece: '/receDraft' },
  ADDRESS_RIGHTS,
)
export const moneyDetails = screenRoutes<SideName, BillQuery & { type?: string }>(
  () => import('./details/MoneyBillDetail.vue'),
  { pay: '/payDetail', rece: '/receDetail' },
)
export const advanceDetails = screenRoutes(() => import('./details/AdvanceDetail.vue'), {
  pay: '/advancePayDetail',
  rece: '/advanceReceDetail',
})
export const moneyApprovals = screenRoutes(
  () => import('./approval/MoneyBillExamine.vue'),
  { pay: '/payCheckExamine', rece: '/receCheckExamine' },
  { pay: ASKED_BY_PAGE, rece: ASKED_BY_PAGE },
)
