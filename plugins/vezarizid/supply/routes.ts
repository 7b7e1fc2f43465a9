import { type Named, screenRoute } from '@shared/screens'
import type { Part } from '@shop/pricing/records'
import type { PurchaseBill } from '@shop/purchase/records'
import type { GoodsClass } from './central/ClassPicker.vue'
import type { CentralOrderRow, CustomerOrder, Draft, Goods, GoodsLine, Partner } from './chain/records'
import type { DeliveryNote, MatchedOrder, PlatformOrder, TraceBill, WxMallOrder } from './records'
import type { HeadOfficeOrder } from './weChatOrderApi'

export const supplyScreens = {
  partnerPicker: screenRoute<{ paramName?: 'orderClient' }, { item: Partner }>(
    '/orderClient',
    () => import('./forCustomer/PartnerPicker.vue'),
  ),
  orderForm: screenRoute('/orderIndex', () => import('./forCustomer/OrderForm.vue')),
  goodsPicker: screenRoute<object, { item: GoodsLine[] }>('/orderGoods', () => import('./forCustomer/GoodsPicker.vue')),
  orderDrafts: screenRoute<{ code: string }, { item: Draft }>(
    '/orderDrafts',
    () => import('./forCustomer/OrderDrafts.vue'),
  ),
  orderConfirm: screenRoute<{ item: CustomerOrder }>('/orderConfirm', () => import('./forCustomer/OrderConfirm.vue')),

  goodsList: screenRoute('/centralizedIndex', () => import('./central/GoodsList.vue')),
  classPicker: screenRoute<object, { item: GoodsClass }>(
    '/centralizedClass',
    () => import('./central/ClassPicker.vue'),
  ),
  goodsDetail: screenRoute<Partial<{ item: Goods & { numval?: number } }>>(
    '/centralizedDetail',
    () => import('./central/GoodsDetail.vue'),
  ),
  centralCart: screenRoute<{ only?: string }>('/centralizedShop', () => import('./central/CentralCart.vue')),
  centralCheckout: screenRoute<{ item: GoodsLine[] }>(
    '/centralizedSettleBill',
    () => import('./central/CentralCheckout.vue'),
  ),
  centralOrders: screenRoute<{ clientName?: string }>(
    '/centralizedSearch',
    () => import('./central/CentralOrders.vue'),
  ),
  centralOrder: screenRoute<{ ID?: string; item: CentralOrderRow }>(
    '/billDetail',
    () => import('./central/CentralOrder.vue'),
  ),

  deliveryNotes: screenRoute('/receGoodList', () => import('./receiving/DeliveryNotes.vue')),
  deliveryDetail: screenRoute<{ item: DeliveryNote }>(
    '/receGoodDetail',
    () => import('./receiving/DeliveryDetail.vue'),
  ),
  receiptEditor: screenRoute<{ type: 'bill' | 'detail'; billInfo?: DeliveryNote }>(
    '/receGoodIndex',
    () => import('./receiving/ReceiptEditor.vue'),
  ),
  mallOrders: screenRoute('/shopBillList', () => import('./receiving/MallOrders.vue')),
  mallOrder: screenRoute<{ item: DeliveryNote }, Named<{ shopbill: DeliveryNote }>>(
    '/shopBillDetail',
    () => import('./receiving/MallOrder.vue'),
  ),

  platformPurchases: screenRoute('/pEasyPaySearch', () => import('./imports/PlatformPurchases.vue')),
  platformPurchase: screenRoute<{ item: PlatformOrder }, Named<{ fqr: MatchedOrder }>>(
    '/pEasypaydetail',
    () => import('./imports/PlatformPurchase.vue'),
  ),
  platformSales: screenRoute('/easyPaySearch', () => import('./imports/PlatformSales.vue')),
  platformSale: screenRoute<{ item: PlatformOrder }, Named<{ easyPayDetail: MatchedOrder }>>(
    '/easypaydetail',
    () => import('./imports/PlatformSale.vue'),
  ),
  weChatOrders: screenRoute('/wxSale', () => import('./imports/WeChatOrders.vue')),
  weChatOrder: screenRoute<{ item: WxMallOrder }>('/wxOrderDetail', () => import('./imports/WeChatOrder.vue')),
  headOfficeOrders: screenRoute('/zbWxOrder', () => import('./imports/HeadOfficeOrders.vue')),
  headOfficeOrder: screenRoute<{ item: HeadOfficeOrder }>(
    '/zbWxOrderDetail',
    () => import('./imports/HeadOfficeOrder.vue'),
  ),
  tracedBills: screenRoute('/zhuiSuBillList', () => import('./imports/TracedBills.vue')),
  tracedBill: screenRoute<{ item: TraceBill }, Named<{ zhuisu: Pick<PurchaseBill, 'master' | 'details'> }>>(
    '/zhuiSuBillDetail',
    () => import('./imports/TracedBill.vue'),
  ),

  traceCodePicker: screenRoute<{ partid: string }, { item: { TraceCode: string } }>(
    '/zhuiSuList',
    () => import('./trace/TraceCodePicker.vue'),
  ),
  traceNumbers: screenRoute<{
    BillID: string
    BillType: number
    PartList: Pick<Part, 'ID' | 'PartID' | 'PartCode' | 'PartName'>[]
  }>('/zhuiSuCodeEdit', () => import('./trace/TraceNumbers.vue')),

  mallList: screenRoute('/mallList', () => import('./malls/MallList.vue')),
  mallRegistration: screenRoute<{ Url: string; Key: string }>(
    '/addMall',
    () => import('./malls/MallRegistration.vue'),
    { trusted: ['Url', 'Key'] },
  ),
}
