import { commonChatRoutes, routeWithProfiles } from '@shared/chat/chatRoutes'

const route = routeWithProfiles(() => import('./profile'))

const contacts = () => import('./Colleagues.vue')
const titleOnly = (path: string, title: string) => ({
  ...route(path, () => import('@shared/ui/frame/OtScreen.vue')),
  props: { title },
})

export default [
  ...commonChatRoutes(route),
  route('/session', () => import('./Sessions.vue'), { tab: true }),
  route('/chat/:sessionId', () => import('@shared/chat/screens/ChatRoom.vue')),
  route('/contacts', contacts, { tab: true }),
  route('/contactsSub', contacts),
  titleOnly('/namecard/:account', '好友名片'),
  titleOnly('/searchContacts', '搜索联系人'),
  titleOnly('/searchSession', '搜索联系人'),

  route('/myClient', () => import('@shared/steward/customers/MyCustomers.vue')),
  route('/myQRCode', () => import('./Invitation.vue')),
  route('/clientManage', () => import('./StewardAnalysis.vue')),
  route('/clientManageList', () => import('./RecentOwners.vue')),
  route('/couponManage', () => import('@shared/steward/coupons/CouponAnalysis.vue')),
  route('/couponManageList', () => import('@shared/steward/coupons/CouponHolders.vue')),
  route('/couponDetail', () => import('@shared/steward/coupons/CouponDetail.vue')),

  route('/wxClientDetail', () => import('./weChatCustomer/WeChatCustomer.vue')),
  route('/packDetail', () => import('./weChatCustomer/RedPackets.vue')),
  route('/integralDetail', () => import('./weChatCustomer/Points.vue')),
  route('/yuYueList', () => import('./weChatCustomer/Reservations.vue')),
  route('/wxOrder', () => import('./weChatCustomer/OnlineOrders.vue')),
  route('/wxOrderDetail1', () => import('./weChatCustomer/MallOrder.vue')),
  route('/wxOrderDetail2', () => import('./weChatCustomer/PointsOrder.vue')),
  route('/wxOrderDetail3', () => import('./weChatCustomer/ServiceOrder.vue')),
]
