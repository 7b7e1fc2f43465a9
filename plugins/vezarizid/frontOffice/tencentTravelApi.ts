import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

interface TencentMerchant {
  bizStoreId: string
  bizUserId: string
  name: string
  telephone: string
}

// prettier-ignore
export type MerchantRecord = Record<
  | 'bizStoreId' | 'name' | 'phone' | 'province' | 'city' | 'district' | 'address' | 'shopHours' | 'avatar' | 'images'
  | 'business' | 'tags',
  string
> & Record<'lng' | 'lat', number | ''>

export const tencentTravelApi = actions(shopServer, {
  /** Code 1002: the shop is no registered merchant yet. */
  loginToTencent: action<TencentMerchant, { authUrl: string } | { code: 1002 }>('TXCX001'),
  addCompanyToTencent: action<MerchantRecord>('TXCX002'),
  /** No screen sends this. */
  getCompanyInTencent: action<Pick<MerchantRecord, 'bizStoreId'>, MerchantRecord>('TXCX003'),
})
