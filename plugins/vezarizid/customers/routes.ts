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
]
