import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/resolve', () => import('./home/SourcingHome.vue')),
  screenRoute('/analysis', () => import('./home/DealAnalysis.vue')),

  screenRoute('/releaseInquiry', () => import('./inquiries/InquiryEditor.vue')),
  screenRoute('/releaseInquiryTerms', () => import('./inquiries/InquiryTermsScreen.vue')),
  screenRoute('/fqrSupplierSelect', () => import('./inquiries/SupplierPicker.vue')),
  screenRoute('/fqrSupplierSelected', () => import('./inquiries/ChosenSuppliers.vue')),
  screenRoute('/carPic', () => import('./inquiries/CarPictures.vue')),
  screenRoute('/addPartList', () => import('./inquiries/BatchAdd.vue')),
  screenRoute('/fqrqrCode', () => import('./inquiries/InquiryPublished.vue')),
  screenRoute('/inquiryindex', () => import('./inquiries/InquiryList.vue')),
  screenRoute('/quotationList', () => import('./inquiries/QuotingSuppliers.vue')),
  screenRoute('/detail', () => import('./inquiries/InquiryDetail.vue')),

  screenRoute('/fqroffersheet', () => import('./quotations/QuoteList.vue')),
  screenRoute('/bjlist', () => import('./quotations/OwnQuotations.vue')),
  screenRoute('/bjdetail', () => import('./quotations/QuoteForm.vue')),
  screenRoute('/bjOnlydetail', () => import('./quotations/QuotationDetail.vue')),

  screenRoute('/inquiryOk', () => import('./orders/OrdersPlaced.vue')),
  screenRoute('/orderList', () => import('./orders/OrderList.vue')),
  screenRoute('/orderDetail', () => import('./orders/OrderDetail.vue')),
  screenRoute('/orderDetailShop', () => import('./orders/DealerOrder.vue')),
  screenRoute('/bjOrderDetail', () => import('./orders/ShippingOrder.vue')),
  screenRoute('/orderPay', () => import('./orders/OrderPay.vue')),
  screenRoute('/addComment', () => import('./orders/OrderReview.vue')),
]
