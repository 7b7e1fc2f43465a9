/*
 * Builds the routes of the chat area. `chatScreens` holds the screens that other code opens by
 * key, and the default export lists further routes, including the chat room and the name card. All
 * are made by one `route` function, which is given a loader for the chat profiles.
 */
import { commonChatRoutes, routeWithProfiles } from '@shared/chat/chatRoutes'
import type { Reservation } from '@shared/steward/records'

/**
 * The profile must stay behind a dynamic import. It imports `chatScreens` from here and reads it
 * while loading, so a static import could run it before `chatScreens` exists.
 */
const route = routeWithProfiles(() => import('./profile'))

/**
 * Shared by `/contacts` and `/contactsSub`, which show the same component; only the second has a
 * query.
 */
const contacts = () => import('./Colleagues.vue')
/**
 * `props` comes after the spread, so it replaces any that `route` may have set.
 */
const titleOnly = (path: string, title: string) => ({
  ...route(path, () => import('@shared/ui/frame/OtScreen.vue')),
  props: { title },
})

/**
 * Common to the three order screens, which lets `useOrder` read the query of any of them through
 * `mallOrder`.
 */
type OrderKey = { openid: string; no: string }

export const chatScreens = {
  sessions: route('/session', () => import('./Sessions.vue'), { tab: true }),
  contacts: route('/contacts', contacts, { tab: true }),
  contactsSub: route<{ companyN: string; showT: number }>('/contactsSub', contacts),
  searchContacts: titleOnly('/searchContacts', '搜索联系人'),
  searchSession: titleOnly('/searchSession', '搜索联系人'),

  myClient: route('/myClient', () => import('@shared/steward/customers/MyCustomers.vue')),
  invitation: route('/myQRCode', () => import('./Invitation.vue')),
  stewardAnalysis: route('/clientManage', () => import('./StewardAnalysis.vue')),
  recentOwners: route<{ title: string; type: string }>('/clientManageList', () => import('./RecentOwners.vue')),
  couponManage: route('/couponManage', () => import('@shared/steward/coupons/CouponAnalysis.vue')),
  couponManageList: route('/couponManageList', () => import('@shared/steward/coupons/CouponHolders.vue')),
  couponDetail: route('/couponDetail', () => import('@shared/steward/coupons/CouponDetail.vue')),

  weChatCustomer: route<{ clientid: string }>('/wxClientDetail', () => import('./weChatCustomer/WeChatCustomer.vue')),
  redPackets: route<{ openid?: string; hongbao: number }>(
    '/packDetail',
    () => import('./weChatCustomer/RedPackets.vue'),
  ),
  points: route<{ openid?: string; jifen: number }>('/integralDetail', () => import('./weChatCustomer/Points.vue')),
  reservations: route<{ openid?: string; list: Reservation[] }>(
    '/yuYueList',
    () => import('./weChatCustomer/Reservations.vue'),
  ),
  onlineOrders: route<{ openid?: string }>('/wxOrder', () => import('./weChatCustomer/OnlineOrders.vue')),
  mallOrder: route<OrderKey>('/wxOrderDetail1', () => import('./weChatCustomer/MallOrder.vue')),
  pointsOrder: route<OrderKey>('/wxOrderDetail2', () => import('./weChatCustomer/PointsOrder.vue')),
  serviceOrder: route<OrderKey>('/wxOrderDetail3', () => import('./weChatCustomer/ServiceOrder.vue')),
}

/**
 * The path `/namecard/:account` has to agree with `nameCardPath` in the profile, `/namecard/`.
 */
export default [
  ...commonChatRoutes(route),
  route('/chat/:sessionId', () => import('@shared/chat/screens/ChatRoom.vue')),
  titleOnly('/namecard/:account', '好友名片'),
]
