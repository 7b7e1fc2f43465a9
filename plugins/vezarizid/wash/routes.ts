/*
 * Ties each wash screen to its address, its component and the type of the parameters it is opened
 * with. The components are imported inside functions, so that a screen's code loads when its
 * loader is called and not with this table.
 */
import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillKey } from '@shop/bills/records'
import type { CardInfo } from '@shop/cards/records'
import type { Item } from '@shop/pricing/records'
import type { Owner } from '@shop/service/settlement/useSettledNotices'
import type { WashBill } from './records'

/**
 * Keys and addresses differ in places, as with `washDrafts` at `/washQueryTemp`. The type
 * arguments vanish at run time, so they check callers but not the values that actually arrive.
 */
export const washScreens = {
  washEditor: screenRoute<{ temp?: Named<{ linshi: BillKey; openBill: { carInfo: { CarCode: string } } }> }>(
    '/washIndex',
    () => import('./editor/WashEditor.vue'),
  ),
  washLineEditor: screenRoute<
    { billInfo: WashBill; cardInfo: CardInfo; itemInfo: Item },
    Named<{ edititem: WashBill }>
  >('/washEditItem', () => import('./editor/WashLineEditor.vue')),
  quickCard: screenRoute<{ carCode: string; onFiled(plate: string): unknown }>(
    '/washQuickCard',
    () => import('./quickCard/QuickCard.vue'),
  ),
  washSettle: screenRoute<{ billInfo: WashBill; cardInfo: CardInfo; carInfo: Owner }>(
    '/washSettle',
    () => import('./WashSettle.vue'),
  ),
  washDetail: screenRoute('/washDetail', () => import('./WashDetail.vue')),
  washDrafts: screenRoute<{ pageFrom?: string }>('/washQueryTemp', () => import('./query/WashDrafts.vue')),
  washList: screenRoute<{ CarCode?: string }>('/washSearch', () => import('./query/WashList.vue')),
  washCondition: conditionRoute('/washCondition'),
}
