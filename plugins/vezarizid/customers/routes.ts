import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

export default [
  screenRoute('/carList', () => import('./cars/CarList.vue'), { funCode: 2070 }),
  conditionRoute('/carCondition'),
  screenRoute('/carQuery', () => import('./cars/CarQuery.vue')),
  screenRoute('/CarDetail', () => import('./carDetail/CarDetail.vue')),
  screenRoute('/addCar', () => import('./carEditor/CarEditor.vue')),
  screenRoute('/drivingLicence', () => import('./carEditor/DrivingLicence.vue')),
  screenRoute('/CarTypeSelector', () => import('./carModels/CarTypeSelector.vue')),
  screenRoute('/keyMaintain', () => import('./maintenance/KeyItems.vue')),
  screenRoute('/baoyangSearch', () => import('./maintenance/BaoyangSearch.vue')),

  screenRoute('/clientList', () => import('./clients/ClientList.vue'), { funCode: 2025 }),
  screenRoute('/clientQuery', () => import('./clients/ClientQuery.vue')),
  screenRoute('/clientType', () => import('./clients/ClientTypes.vue')),
  screenRoute('/ClientDetail', () => import('./clientDetail/ClientDetail.vue')),
  screenRoute('/consumeModel', () => import('./clientDetail/ConsumeModel.vue')),
  screenRoute('/ClientAdd', () => import('./clientEditor/ClientEditor.vue')),

  screenRoute('/collectClient', () => import('./leads/LeadList.vue'), { funCode: 2656 }),
  screenRoute('/addCollect', () => import('./leads/LeadEntry.vue')),
  screenRoute('/collectSendCoupon', () => import('./leads/SendCoupon.vue')),
  screenRoute('/collectCouponList', () => import('./leads/CouponList.vue')),
]
