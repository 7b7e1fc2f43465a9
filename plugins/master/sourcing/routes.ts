/*
 * Pairs each sourcing screen with its path, its component and the type of the parameters it is
 * opened with. The components stand in import functions, so the code of a screen is fetched only
 * when its function is called. The records and the draft are imported as types alone, which keeps
 * this table from loading their modules. Some parameters are whole objects rather than numbers or
 * texts: the terms screen is given the draft itself, so that it works on the same state as the
 * editor.
 */
import { screenRoute, screenRoutes } from '@shared/screens'
import type { InquiryDraft } from './inquiries/draft'
import type { ChosenSupplier, InquirySheet, Order, Picture, Published } from './records'

/** What a company has ordered. Only under `orderList` a dealer sees what it supplies. */
const orderLists = screenRoutes<
  'orderList' | 'purchases',
  { staus?: number | string; queryKey?: string; fromPage?: string }
>(() => import('./orders/OrderList.vue'), { orderList: '/orderList', purchases: '/xbj/xjOrder' })

/**
 * The order of entries matters for `purchases`: it repeats the entry spread from `orderLists` and
 * adds a second path. Placed before the spread, it would be overwritten and lose that alias.
 * `orderList` and `purchases` open the same component, so only the route tells them apart. The
 * editor's two optional parameters match those of `useInquiryDraft`: a number for a saved inquiry,
 * a sheet for one to be repeated, or neither for a blank one.
 */
export const sourcingScreens = {
  sourcingHome: screenRoute('/resolve', () => import('./home/SourcingHome.vue')),
  dealAnalysis: screenRoute('/analysis', () => import('./home/DealAnalysis.vue')),

  inquiryEditor: screenRoute<{ xjBillNo?: string; againData?: InquirySheet }>(
    '/releaseInquiry',
    () => import('./inquiries/InquiryEditor.vue'),
  ),
  inquiryTermsScreen: screenRoute<{ draft: InquiryDraft }>(
    '/releaseInquiryTerms',
    () => import('./inquiries/InquiryTermsScreen.vue'),
  ),
  supplierPicker: screenRoute<{ carBrand?: string; carKind?: string }, { item: ChosenSupplier[] }>(
    '/fqrSupplierSelect',
    () => import('./inquiries/SupplierPicker.vue'),
  ),
  chosenSuppliers: screenRoute<{ supplierList: ChosenSupplier[]; carBrand: string; carKind: string }>(
    '/fqrSupplierSelected',
    () => import('./inquiries/ChosenSuppliers.vue'),
  ),
  carPictures: screenRoute<{ urls: Picture[] | null; isWatch: boolean }>(
    '/carPic',
    () => import('./inquiries/CarPictures.vue'),
  ),
  batchAdd: screenRoute('/addPartList', () => import('./inquiries/BatchAdd.vue')),
  inquiryPublished: screenRoute<{
    successData: Published
    /**
     * `Published` has no car fields, so the type and brand, which `offerLink` takes for its text
     * and picture, are passed beside it.
     */
    carType: string
    carBrand: string
    type: number
  }>('/fqrqrCode', () => import('./inquiries/InquiryPublished.vue')),
  inquiryList: screenRoute<{ staus?: number }>('/inquiryindex', () => import('./inquiries/InquiryList.vue')),
  quotingSuppliers: screenRoute<{ billNo: string }>('/quotationList', () => import('./inquiries/QuotingSuppliers.vue')),
  inquiryDetail: screenRoute<{ billNo?: string; bjBillNoList: string }>(
    '/detail',
    () => import('./inquiries/InquiryDetail.vue'),
  ),

  quoteList: screenRoute('/fqroffersheet', () => import('./quotations/QuoteList.vue')),
  ownQuotations: screenRoute<{ billNo: string }>('/bjlist', () => import('./quotations/OwnQuotations.vue')),
  quoteForm: screenRoute<{ billNo?: string }>('/bjdetail', () => import('./quotations/QuoteForm.vue')),
  quotationDetail: screenRoute<{ billNo: string }>('/bjOnlydetail', () => import('./quotations/QuotationDetail.vue')),

  ordersPlaced: screenRoute<{ xjBillNo: string }>('/inquiryOk', () => import('./orders/OrdersPlaced.vue')),
  ...orderLists,
  purchases: { ...orderLists.purchases, alias: ['/mall/myOrder'] },
  orderDetail: screenRoute<{ billNo: string }>('/orderDetail', () => import('./orders/OrderDetail.vue')),
  dealerOrder: screenRoute<{ billNo: string }>('/orderDetailShop', () => import('./orders/DealerOrder.vue')),
  shippingOrder: screenRoute('/bjOrderDetail', () => import('./orders/ShippingOrder.vue')),
  orderPay: screenRoute<{ info: Order }>('/orderPay', () => import('./orders/OrderPay.vue')),
  orderReview: screenRoute<{ billNo: string }>('/addComment', () => import('./orders/OrderReview.vue')),
}
