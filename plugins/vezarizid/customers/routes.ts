import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { CarInfo, ClientRow } from '@shop/ui/customers/records'
import type { EditorQuery, SavedCar } from './carEditor/carEdit'
import type { Licence } from './carEditor/licence'
import type { CarModel } from './carModels/catalogues'
import type { CouponQuery } from './leads/coupon'
import type { Lead } from './leads/records'

export const customerScreens = {
  carList: screenRoute<{ clientID?: string }>('/carList', () => import('./cars/CarList.vue'), { funCode: 2070 }),
  carCondition: conditionRoute('/carCondition'),
  carQuery: screenRoute<
    { isSelector?: boolean } & Partial<Record<'paramName' | 'type' | 'pageFrom' | 'ClientID' | 'value', string>>,
    { item: CarInfo }
  >('/carQuery', () => import('./cars/CarQuery.vue')),
  carDetail: screenRoute<{ carID?: string; carCode?: string }>('/CarDetail', () => import('./carDetail/CarDetail.vue')),
  carEditor: screenRoute<Partial<EditorQuery>, { item: SavedCar } | { item?: undefined }>(
    '/addCar',
    () => import('./carEditor/CarEditor.vue'),
  ),
  drivingLicence: screenRoute<{ paramName: 'scanTravel'; carInfo: Record<string, string> }, { item: Licence }>(
    '/drivingLicence',
    () => import('./carEditor/DrivingLicence.vue'),
  ),
  carTypeSelector: screenRoute<object, { CarType: CarModel }>(
    '/CarTypeSelector',
    () => import('./carModels/CarTypeSelector.vue'),
  ),
  keyItems: screenRoute<{ carCode: string }>('/keyMaintain', () => import('./maintenance/KeyItems.vue')),
  baoyangSearch: screenRoute('/baoyangSearch', () => import('./maintenance/BaoyangSearch.vue')),

  clientList: screenRoute<{ paramName?: 'client'; isSelector?: boolean; name?: string }, { item: ClientRow }>(
    '/clientList',
    () => import('./clients/ClientList.vue'),
    { funCode: 2025 },
  ),
  clientQuery: screenRoute<
    Partial<{ isSelector: boolean } & Record<'paramName' | 'type' | 'pageFrom' | 'CrossEntInnerCode', string>>,
    { item: ClientRow }
  >('/clientQuery', () => import('./clients/ClientQuery.vue')),
  clientTypes: screenRoute('/clientType', () => import('./clients/ClientTypes.vue')),
  clientDetail: screenRoute<{ id?: string }>('/ClientDetail', () => import('./clientDetail/ClientDetail.vue')),
  consumeModel: screenRoute<{ CarID: string }>('/consumeModel', () => import('./clientDetail/ConsumeModel.vue')),
  clientEditor: screenRoute<{ clientID?: string; carCode?: string }>(
    '/ClientAdd',
    () => import('./clientEditor/ClientEditor.vue'),
  ),

  leadList: screenRoute('/collectClient', () => import('./leads/LeadList.vue'), { funCode: 2656 }),
  leadEntry: screenRoute<{ item?: Lead; id?: string; openid?: string }>(
    '/addCollect',
    () => import('./leads/LeadEntry.vue'),
  ),
  sendCoupon: screenRoute<Partial<CouponQuery>>('/collectSendCoupon', () => import('./leads/SendCoupon.vue')),
  couponList: screenRoute<Partial<CouponQuery>>('/collectCouponList', () => import('./leads/CouponList.vue')),
}
