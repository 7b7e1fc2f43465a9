import { screenRoute } from '@shared/screens'

const named = (name: string, ...route: Parameters<typeof screenRoute>) => ({ ...screenRoute(...route), name })

export default [
  named('EPC查询', '/vavivave', () => import('./cars/CatalogueHome.vue')),
  named('VIN码定型', '/vinQuery', () => import('./cars/VinQuery.vue')),
  named('车型选择1', '/vinCarType', () => import('./cars/VinModels.vue')),
  named('车型选择', '/carTypeSelect', () => import('./cars/CarTypeSelect.vue')),
  named('车辆查询结果', '/searchResult', () => import('./cars/VehicleResult.vue')),
  named('配置查询', '/config', () => import('./cars/CarConfig.vue')),
  named('车型明细', '/carTypeList', () => import('./cars/ModelList.vue')),

  screenRoute('/fqrEPC', () => import('./parts/SourcingQuery.vue')),
  named('配件查询列表', '/assembly', () => import('./parts/AssemblyQuery.vue')),
  named('EPC类别检索', '/EPCClassSearch', () => import('./parts/AssemblyList.vue')),
  named('EPC类别检索详情', '/EPCClassDetail', () => import('./parts/AssemblyDetail.vue')),
  named('按名称查询配件', '/partSearchByName', () => import('./parts/NameQuery.vue')),
  named('按名称查询配件结果', '/partSearchByNameResult', () => import('./parts/NameResult.vue')),
  named('配件搜索', '/EPCSearch', () => import('./parts/NameSearch.vue')),
  named('配件明细', '/EPCCheckDetail', () => import('./parts/PartList.vue')),
  named('配件商品详情', '/partDetail', () => import('./parts/PartDetail.vue')),
  named('EPC购物车', '/EPCCart', () => import('./parts/EpcCart.vue')),

  named('保养查询', '/maintain', () => import('./maintenance/DueItems.vue')),
  named('partsDetail', '/partsDetail', () => import('./maintenance/MaintenanceDetail.vue')),
]
