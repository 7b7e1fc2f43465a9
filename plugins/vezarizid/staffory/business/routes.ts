import { type Named, screenRoute } from '@shared/screens'
import type { CarModel } from '@shop/customers/carModels/catalogues'
import type { Service } from './records'

export const businessScreens = {
  recheckList: screenRoute('/billRecheckList', () => import('./RecheckList.vue')),
  recheckEditor: screenRoute<{ ID?: string }>('/addBillRecheck', () => import('./RecheckEditor.vue')),
  statisticList: screenRoute('/businessStatisticList', () => import('./StatisticList.vue')),
  statisticDetail: screenRoute<{ ID?: string }>('/detailBusinessStatistic', () => import('./StatisticDetail.vue')),
  statisticEditor: screenRoute<{ ID?: string; BusinessDate?: string }>(
    '/addBusinessStatistic',
    () => import('./StatisticEditor.vue'),
  ),
  statisticBill: screenRoute<{ optType: string; info: Service }, Named<{ save: Service; del: Service }>>(
    '/businessStatisticItem',
    () => import('./StatisticBill.vue'),
  ),
  carTypeSelector: screenRoute<object, { CarType: CarModel }>(
    '/CarTypeSelector',
    () => import('@shop/customers/carModels/CarTypeSelector.vue'),
  ),
}
