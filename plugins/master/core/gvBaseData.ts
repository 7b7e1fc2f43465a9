import { handOverSlots, slot } from '@shared/store/slots'
import type { CatalogueCarType, EpcCartLine } from '../catalogue/records'
import type { Company } from '../mall/records'
import type { Product } from './records'

/**
 * This app's own slots; the shared table has those that the shop app uses too. A picker answers its opener with
 * `handBack` instead.
 */
export const gvBaseData = handOverSlots({
  product_list: slot('Get_Product_List', [] as Product[]),
  client_Info: slot('Get_Client_Info', {} as { flagType?: string | number }),
  login_BaseInfo: slot('GET_LOGIN_BASEINFO'),
  add_User: slot('Get_Add_User'),
  product_Info: slot('Get_Product_Info'),
  store_Info: slot('Get_Store_Info'),
  is_First: slot('Get_Is_First', true),
  EPC_list: slot('Get_EPC_Select', [] as EpcCartLine[]),
  expectKind: slot('Get_ExpectKind', ''),
  VavivAve_CarType: slot('Get_VavivAve_CarType', {} as Partial<CatalogueCarType>),
  supplier_list: slot('Get_Supplier_Select', [] as Company[]),
  user_city: slot('Get_USER_CITY', ''),
  user_province: slot('Get_USER_PROVINCE', ''),
  user_select_city: slot('Get_USER_Select_CITY', ''),
  user_select_province: slot('Get_USER_Select_PROVINCE', ''),
})
