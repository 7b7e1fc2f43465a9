import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillKey } from '@shop/bills/records'
import type { CardInfo } from '@shop/cards/records'
import type { Ordered } from '@shop/lines/writeOffs'
import type { Part } from '@shop/pricing/records'
import type { PartyTie } from '@shop/supply/records'
import type { WeChatOrderLine } from '@shop/supply/weChatOrderApi'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { ClientRecord } from '@shop/ui/customers/records'
import type { SaleBill } from '../records'

/** What a sale begins with: a customer, a saved bill, or an order from WeChat. */
type SaleSource =
  | { paramName?: undefined; item: ClientRecord }
  | Named<{ linshi: BillKey & { ClientID: string }; wxOrder: { wxBillID: string }; gylOrder: BillKey }>
  | (Named<{ zbwx: (Part & Ordered)[] }> & { info: PartyTie; wxpart: WeChatOrderLine[] })

export const saleScreens = {
  saleEditor: screenRoute<{ id?: string; billno?: string; temp?: SaleSource }>(
    '/saleIndex',
    () => import('./SaleEditor.vue'),
  ),
  saleSettle: screenRoute<{ billInfo: SaleBill; cardInfo: CardInfo; clientInfo: Partial<BillParty> }>(
    '/saleSettle',
    () => import('./SaleSettle.vue'),
  ),
  saleDrafts: screenRoute('/saleDrafts', () => import('./SaleDrafts.vue')),
  saleDetail: screenRoute('/saleDetail', () => import('./SaleDetail.vue')),
  saleList: screenRoute<{ ClientCode?: string }>('/salelist', () => import('./SaleList.vue'), { funCode: 1450 }),
  saleCondition: conditionRoute('/saleCondition'),
}
