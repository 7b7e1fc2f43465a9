import type { Handed, Named } from '@shared/screens'
import type { CardInfo } from '@shop/cards/records'
import type { SaleBill } from '../records'
import type { BillParty } from '@shop/ui/bills/billParty'
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export const saleScreens = {
  saleEditor: screenRoute<{ id?: string; billno?: string; temp?: Handed | Named<{ wxOrder: { wxBillID: string } }> }>(
    '/saleIndex',
    () => import('./SaleEditor.vue'),
  ),
  saleSettle: screenRoute<{ billInfo?: SaleBill; cardInfo?: CardInfo; clientInfo?: Partial<BillParty> }>(
    '/saleSettle',
    () => import('./SaleSettle.vue'),
  ),
  saleDrafts: screenRoute('/saleDrafts', () => import('./SaleDrafts.vue')),
  saleDetail: screenRoute('/saleDetail', () => import('./SaleDetail.vue')),
  saleList: screenRoute<{ ClientCode?: string }>('/salelist', () => import('./SaleList.vue'), { funCode: 1450 }),
  saleCondition: conditionRoute('/saleCondition'),
}
