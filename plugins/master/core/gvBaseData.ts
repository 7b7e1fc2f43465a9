import { handOverSlots, slot } from '@shared/store/slots'
import type { Product } from './records'

type Rows = Record<string, unknown>[]

/** This app's own slots; those of the chat screens are shared. A picker answers its opener with `handBack` instead. */
export const gvBaseData = handOverSlots({
  product_list: slot('Get_Product_List', [] as Product[]),
  client_Info: slot('Get_Client_Info'),
  delete_Id: slot('Get_Delete_ID'),
  EPC_list: slot('Get_EPC_Select', [] as Rows),
  expectKind: slot('Get_ExpectKind', ''),
  PushData: slot('Get_PushData'),
  Select_CarType: slot('Get_Select_CarType'),
  VavivAve_CarType: slot('Get_VavivAve_CarType'),
  supplier_list: slot('Get_Supplier_Select', [] as Rows),
  Address_Select: slot('Get_Address_Select'),
  user_select_city: slot('Get_USER_Select_CITY', ''),
  user_select_province: slot('Get_USER_Select_PROVINCE', ''),
})
