import { type Named, screenRoute } from '@shared/screens'
import type { DraftQuery } from '@shop/bills/records'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { ReturnBill, SoldLine } from '../records'

export const refundScreens = {
  refundEditor: screenRoute('/refundIndex', () => import('./RefundEditor.vue')),
  refundSettle: screenRoute<{ billInfo: ReturnBill; clientInfo: Partial<BillParty> }>(
    '/refundSettleBill',
    () => import('./RefundSettle.vue'),
  ),
  refundDrafts: screenRoute<DraftQuery>('/refundDrafts', () => import('./RefundDrafts.vue')),
  soldBills: screenRoute<{ ClientID: string }>('/refundQueryTemp', () => import('./SoldBills.vue')),
  soldLines: screenRoute<{ billid: string }, Named<{ detailsexport: SoldLine[] }>>(
    '/detailsExport',
    () => import('./SoldLines.vue'),
  ),
  refundDetail: screenRoute('/refundDetail', () => import('./RefundDetail.vue')),
  refundList: screenRoute<{ ClientCode?: string }>('/refundSearch', () => import('./RefundList.vue'), {
    funCode: 1465,
  }),
}
