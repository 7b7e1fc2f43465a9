/*
 * Lists the screens of the mall area with their paths, the types of their queries and the
 * components that draw them. Callers hand an entry to `openScreen` together with its query, as
 * `useReviews` does for the review screens, so the compiler checks the query against the type
 * given here. Components are imported inside functions: loading this table does not load the
 * screens, and a module that a screen uses may import it freely. Record types are imported as
 * types and vanish at run time.
 */
import { screenRoute } from '@shared/screens'
import type { Id } from '../core/records'
import type { Address, Area, GoodsLine, Review } from './records'

/**
 * The first type argument of `screenRoute` is the query, the second what the screen hands back.
 * `cityList` and `addressList` declare such a result, an `item` holding the chosen area or
 * address. Some queries carry whole records and not just ids: `reviewDetail` takes a `Review`,
 * `confirmOrder` a list of goods lines. An optional key means that the screen has to cope without
 * it. Renaming a key here also means changing the component that reads it, as `reviewList` hands
 * its `id` and `companyId` to the requests.
 */
export const mallScreens = {
  tradeHome: screenRoute('/index/trade', () => import('./home/TradeHome.vue'), { tab: true }),
  searchHistory: screenRoute<{ searchKey?: string; fromPage?: string }>(
    '/searchHistory',
    () => import('./goods/SearchHistory.vue'),
  ),
  onlinePurchase: screenRoute<{ searchKey?: string; tids?: string; cartype?: string }>(
    '/search',
    () => import('./goods/OnlinePurchase.vue'),
  ),
  goodsInfo: screenRoute<{ id?: Id; companyId?: Id; spikeId?: Id }>('/goodInfo', () => import('./goods/GoodsInfo.vue')),
  supplierGoods: screenRoute<{ companyId: Id }>('/supplierGoodsList', () => import('./goods/SupplierGoods.vue')),
  supplierGoodsDetail: screenRoute<{ id: Id; companyId: Id }>(
    '/supplierGoodsDetail',
    () => import('./goods/SupplierGoodsDetail.vue'),
  ),
  reviewList: screenRoute<{ id?: Id; companyId?: Id }>('/commentList', () => import('./reviews/ReviewList.vue')),
  reviewDetail: screenRoute<{ info: Review }>('/commentDetail', () => import('./reviews/ReviewDetail.vue')),
  replyEditor: screenRoute<{ id: Id; commentId?: Id }>('/reply', () => import('./reviews/ReplyEditor.vue')),

  cart: screenRoute<{ goodsId?: Id; supplierCompanyId?: Id }>('/cart', () => import('./cart/Cart.vue')),
  confirmOrder: screenRoute<{ totalPrice: string; spikeId?: Id; goodsList: GoodsLine[] }>(
    '/confirmOrder',
    () => import('./cart/ConfirmOrder.vue'),
  ),
  cityList: screenRoute<{ isSelect: boolean }, { item: Area }>('/cityList', () => import('./city/CityList.vue')),
  addressList: screenRoute<{ isSelect?: boolean }, { item: Address }>(
    '/address',
    () => import('./address/AddressList.vue'),
  ),
  addressEditor: screenRoute<{ id?: Id }>('/address/add', () => import('./address/AddressEditor.vue')),
  packetList: screenRoute('/hongbao', () => import('./packets/PacketList.vue')),

  shopTab: screenRoute('/index/shop', () => import('./companies/ShopTab.vue'), { tab: true }),
  supplierDirectory: screenRoute('/supplier', () => import('./companies/SupplierDirectory.vue')),
  supplierList: screenRoute<
    Partial<Record<'carKind' | 'band' | 'businessKind' | 'businessType', string> & Record<'lat' | 'lng', Id>>
  >('/supplierList', () => import('./companies/SupplierList.vue')),
  supplierDetail: screenRoute<{ id?: Id }>('/supplierDetail', () => import('./companies/SupplierDetail.vue')),
  repairShopDirectory: screenRoute('/maintenance', () => import('./companies/RepairShopDirectory.vue')),
  repairShopList: screenRoute<{ businessType: string; lat?: Id; lng?: Id }>(
    '/maintenanceList',
    () => import('./companies/RepairShopList.vue'),
  ),
  repairShopDetail: screenRoute<{ id: Id }>('/maintenanceDetail', () => import('./companies/RepairShopDetail.vue')),

  myPosts: screenRoute('/supplyList', () => import('./posts/MyPosts.vue')),
  postDetail: screenRoute<{ id?: Id; showEdit: boolean }>('/supplyDetail', () => import('./posts/PostDetail.vue')),
  postEditor: screenRoute<{ id?: Id }>('/supplyEdit', () => import('./posts/PostEditor.vue')),
}
