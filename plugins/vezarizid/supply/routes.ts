import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/orderClient', () => import('./forCustomer/PartnerPicker.vue')),
  screenRoute('/orderIndex', () => import('./forCustomer/OrderForm.vue')),
  screenRoute('/orderGoods', () => import('./forCustomer/GoodsPicker.vue')),
  screenRoute('/orderDrafts', () => import('./forCustomer/OrderDrafts.vue')),
  screenRoute('/orderConfirm', () => import('./forCustomer/OrderConfirm.vue')),

  screenRoute('/centralizedIndex', () => import('./central/GoodsList.vue')),
  screenRoute('/centralizedClass', () => import('./central/ClassPicker.vue')),
  screenRoute('/centralizedDetail', () => import('./central/GoodsDetail.vue')),
  screenRoute('/centralizedShop', () => import('./central/CentralCart.vue')),
  screenRoute('/centralizedSettleBill', () => import('./central/CentralCheckout.vue')),
  screenRoute('/centralizedSearch', () => import('./central/CentralOrders.vue')),
  screenRoute('/billDetail', () => import('./central/CentralOrder.vue')),

  screenRoute('/receGoodList', () => import('./receiving/DeliveryNotes.vue')),
  screenRoute('/receGoodDetail', () => import('./receiving/DeliveryDetail.vue')),
  screenRoute('/receGoodIndex', () => import('./receiving/ReceiptEditor.vue')),
  screenRoute('/shopBillList', () => import('./receiving/MallOrders.vue')),
  screenRoute('/shopBillDetail', () => import('./receiving/MallOrder.vue')),

  screenRoute('/pEasyPaySearch', () => import('./imports/PlatformPurchases.vue')),
  screenRoute('/pEasypaydetail', () => import('./imports/PlatformPurchase.vue')),
  screenRoute('/easyPaySearch', () => import('./imports/PlatformSales.vue')),
  screenRoute('/easypaydetail', () => import('./imports/PlatformSale.vue')),
  screenRoute('/wxSale', () => import('./imports/WeChatOrders.vue')),
  screenRoute('/wxOrderDetail', () => import('./imports/WeChatOrder.vue')),
  screenRoute('/zbWxOrder', () => import('./imports/HeadOfficeOrders.vue')),
  screenRoute('/zbWxOrderDetail', () => import('./imports/HeadOfficeOrder.vue')),
  screenRoute('/zhuiSuBillList', () => import('./imports/TracedBills.vue')),
  screenRoute('/zhuiSuBillDetail', () => import('./imports/TracedBill.vue')),

  screenRoute('/zhuiSuList', () => import('./trace/TraceCodePicker.vue')),
  screenRoute('/zhuiSuCodeEdit', () => import('./trace/TraceNumbers.vue')),

  screenRoute('/mallList', () => import('./malls/MallList.vue')),
  screenRoute('/addMall', () => import('./malls/MallRegistration.vue')),
]
