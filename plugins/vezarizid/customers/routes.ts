import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/carList', '车辆管理', () => import('./cars/CarList.vue'), { funCode: 2070 }),
  screenRoute('/carCondition', '高级查询', () => import('./cars/CarCondition.vue')),
  screenRoute('/carQuery', '车辆选择', () => import('./cars/CarQuery.vue')),
  screenRoute('/CarDetail', '车辆详情', () => import('./carDetail/CarDetail.vue')),
  screenRoute('/addCar', '车辆编辑', () => import('./carEditor/CarEditor.vue')),
  screenRoute('/drivingLicence', '行驶证认证', () => import('./carEditor/DrivingLicence.vue')),
  screenRoute('/CarTypeSelector', '车型选择', () => import('./carModels/CarTypeSelector.vue')),
  screenRoute('/keyMaintain', '关键保养项目', () => import('./maintenance/KeyItems.vue')),
  screenRoute('/baoyangSearch', '查保养', () => import('./maintenance/BaoyangSearch.vue')),

  screenRoute('/clientList', '客户管理', () => import('./clients/ClientList.vue'), { funCode: 2025 }),
  screenRoute('/clientQuery', '客户选择', () => import('./clients/ClientQuery.vue')),
  screenRoute('/clientType', '客户类别', () => import('./clients/ClientTypes.vue')),
  screenRoute('/ClientDetail', '客户详情', () => import('./clientDetail/ClientDetail.vue')),
  screenRoute('/consumeModel', '消费模型', () => import('./clientDetail/ConsumeModel.vue')),
  screenRoute('/ClientAdd', '客户编辑', () => import('./clientEditor/ClientEditor.vue')),

  screenRoute('/collectClient', '商机管理', () => import('./leads/LeadList.vue'), { funCode: 2656 }),
  screenRoute('/addCollect', '潜客录入', () => import('./leads/LeadEntry.vue')),
  screenRoute('/collectSendCoupon', '发放券包', () => import('./leads/SendCoupon.vue')),
  screenRoute('/collectCouponList', '券包查询', () => import('./leads/CouponList.vue')),
]
