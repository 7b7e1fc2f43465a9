/*
 * Declares the catalogue's screens, each with its path, the parameters it is opened with and a
 * loader for its component. Other modules open a screen by passing its entry to `openScreen`, as
 * `useVinSearch` does with `vinModels`, so the type given here is what checks the parameters at
 * the call. The components are imported when their loader runs, which keeps them out of the code
 * that merely refers to a screen.
 */
import { screenRoute } from '@shared/screens'
import type { CatalogueCarType, FittingModel, MaintenanceItem } from './records'

/**
 * Adds a route name to what `screenRoute` builds. The name is set after the spread, so it would
 * win over one from there. `Given` is the type of the parameters; `Answer` is the type of what
 * comes back, and `carTypeSelect` is the one that sets it, to `{ item }`.
 */
const named = <Given extends object, Answer extends object = object>(
  name: string,
  path: string,
  screen: () => Promise<object>,
) => ({
  ...screenRoute<Given, Answer>(path, screen),
  name,
})

/**
 * No two entries share a name or a path, and 车型选择1 differs from 车型选择 by its digit alone. The
 * parameter for the car's key is mostly `plevelid`, but `nameResult` and `maintenanceDetail` call
 * it `tid`, so it can't be passed on blindly from one screen to the next. `sourcingQuery` is built
 * without a name.
 */
export const catalogueScreens = {
  catalogueHome: named('EPC查询', '/vavivave', () => import('./cars/CatalogueHome.vue')),
  vinQuery: named<{ type?: string }>('VIN码定型', '/vinQuery', () => import('./cars/VinQuery.vue')),
  vinModels: named<{ data: CatalogueCarType[]; vin: string }>(
    '车型选择1',
    '/vinCarType',
    () => import('./cars/VinModels.vue'),
  ),
  carTypeSelect: named<{ from?: string }, { item: CatalogueCarType }>(
    '车型选择',
    '/carTypeSelect',
    () => import('./cars/CarTypeSelect.vue'),
  ),
  vehicleResult: named<{ vin?: string }>('车辆查询结果', '/searchResult', () => import('./cars/VehicleResult.vue')),
  carConfig: named<{ plevelid?: string }>('配置查询', '/config', () => import('./cars/CarConfig.vue')),
  modelList: named<{ list: FittingModel[] }>('车型明细', '/carTypeList', () => import('./cars/ModelList.vue')),

  sourcingQuery: screenRoute<{ plevelid?: string; classtype: string }>(
    '/fqrEPC',
    () => import('./parts/SourcingQuery.vue'),
  ),
  assemblyQuery: named<{ plevelid?: string }>('配件查询列表', '/assembly', () => import('./parts/AssemblyQuery.vue')),
  assemblyList: named<{ type: string; plevelid?: string; classtype?: string }>(
    'EPC类别检索',
    '/EPCClassSearch',
    () => import('./parts/AssemblyList.vue'),
  ),
  assemblyDetail: named<{ assembly_id: string; plevelid?: string; classtype?: string }>(
    'EPC类别检索详情',
    '/EPCClassDetail',
    () => import('./parts/AssemblyDetail.vue'),
  ),
  nameQuery: named<{ plevelid?: string }>('按名称查询配件', '/partSearchByName', () => import('./parts/NameQuery.vue')),
  nameResult: named<{ tid?: string; parts_name: string }>(
    '按名称查询配件结果',
    '/partSearchByNameResult',
    () => import('./parts/NameResult.vue'),
  ),
  nameSearch: named<{ plevelid?: string; classtype?: string }>(
    '配件搜索',
    '/EPCSearch',
    () => import('./parts/NameSearch.vue'),
  ),
  partList: named<Partial<Record<'plevelid' | 'type' | 'picNum' | 'name' | 'classtype' | 'page', string>>>(
    '配件明细',
    '/EPCCheckDetail',
    () => import('./parts/PartList.vue'),
  ),
  partDetail: named<{ part_code?: string; part_name?: string; type?: string }>(
    '配件商品详情',
    '/partDetail',
    () => import('./parts/PartDetail.vue'),
  ),
  epcCart: named('EPC购物车', '/EPCCart', () => import('./parts/EpcCart.vue')),

  dueItems: named<{ plevelid: string }>('保养查询', '/maintain', () => import('./maintenance/DueItems.vue')),
  maintenanceDetail: named<{ partsInfo: MaintenanceItem; tid?: string; vin?: string }>(
    'partsDetail',
    '/partsDetail',
    () => import('./maintenance/MaintenanceDetail.vue'),
  ),
}
