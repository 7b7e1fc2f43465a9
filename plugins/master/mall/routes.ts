import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/index/trade', () => import('./home/TradeHome.vue'), { tab: true }),
  screenRoute('/searchHistory', () => import('./goods/SearchHistory.vue')),
  screenRoute('/search', () => import('./goods/OnlinePurchase.vue')),
  screenRoute('/goodInfo', () => import('./goods/GoodsInfo.vue')),
  screenRoute('/supplierGoodsList', () => import('./goods/SupplierGoods.vue')),
  screenRoute('/supplierGoodsDetail', () => import('./goods/SupplierGoodsDetail.vue')),
  screenRoute('/commentList', () => import('./reviews/ReviewList.vue')),
  screenRoute('/commentDetail', () => import('./reviews/ReviewDetail.vue')),
  screenRoute('/reply', () => import('./reviews/ReplyEditor.vue')),

  screenRoute('/cart', () => import('./cart/Cart.vue')),
  screenRoute('/confirmOrder', () => import('./cart/ConfirmOrder.vue')),
  screenRoute('/cityList', () => import('./city/CityList.vue')),
  screenRoute('/address', () => import('./address/AddressList.vue')),
  screenRoute('/address/add', () => import('./address/AddressEditor.vue')),
  screenRoute('/hongbao', () => import('./packets/PacketList.vue')),

  screenRoute('/index/shop', () => import('./companies/ShopTab.vue'), { tab: true }),
  screenRoute('/supplier', () => import('./companies/SupplierDirectory.vue')),
  screenRoute('/supplierList', () => import('./companies/SupplierList.vue')),
  screenRoute('/supplierDetail', () => import('./companies/SupplierDetail.vue')),
  screenRoute('/maintenance', () => import('./companies/RepairShopDirectory.vue')),
  screenRoute('/maintenanceList', () => import('./companies/RepairShopList.vue')),
  screenRoute('/maintenanceDetail', () => import('./companies/RepairShopDetail.vue')),

  screenRoute('/supplyList', () => import('./posts/MyPosts.vue')),
  screenRoute('/supplyDetail', () => import('./posts/PostDetail.vue')),
  screenRoute('/supplyEdit', () => import('./posts/PostEditor.vue')),
]
