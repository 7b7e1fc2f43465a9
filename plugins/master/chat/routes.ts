import { commonChatRoutes, routeWithProfiles } from '@shared/chat/chatRoutes'

const route = routeWithProfiles(() => import('./profile'))

export default [
  ...commonChatRoutes(route),
  route('/index/session', () => import('./Sessions.vue'), { tab: true, root: true }),
  route('/chat/:sessionId', () => import('./Chat.vue')),
  route('/clientLabel', () => import('./OwnerLabels.vue')),

  route('/khManager', () => import('./StewardHome.vue')),
  route('/clientList', () => import('@shared/steward/customers/MyCustomers.vue')),
  route('/clientAnalyseList', () => import('./RecentOwners.vue')),
  route('/qrCode', () => import('./Invitation.vue')),
  route('/couponAnalyse', () => import('@shared/steward/coupons/CouponAnalysis.vue')),
  route('/couponAnalyseList', () => import('@shared/steward/coupons/CouponHolders.vue')),
  route('/cancelResult', () => import('./WriteOffResult.vue')),
]
