/*
 * Declares the chat and steward screens of this app, a mix of its own components and shared ones,
 * and exports the common chat routes together with the conversation itself.
 */
import { commonChatRoutes, routeWithProfiles } from '@shared/chat/chatRoutes'

/**
 * The profile has to be loaded on demand: it imports `chatScreens` from here, so a static import
 * would close a circle.
 */
const route = routeWithProfiles(() => import('./profile'))

export const chatScreens = {
  sessions: route('/index/session', () => import('./Sessions.vue'), { tab: true, root: true }),
  ownerLabels: route<{ id: string }>('/clientLabel', () => import('./OwnerLabels.vue')),

  stewardHome: route('/khManager', () => import('./StewardHome.vue')),
  clientList: route('/clientList', () => import('@shared/steward/customers/MyCustomers.vue')),
  recentOwners: route<{ type: string; analysisType: number }>('/clientAnalyseList', () => import('./RecentOwners.vue')),
  invitation: route('/qrCode', () => import('./Invitation.vue')),
  couponAnalyse: route('/couponAnalyse', () => import('@shared/steward/coupons/CouponAnalysis.vue')),
  couponAnalyseList: route('/couponAnalyseList', () => import('@shared/steward/coupons/CouponHolders.vue')),
  writeOffResult: route<{ result: number; msg?: string }>('/cancelResult', () => import('./WriteOffResult.vue')),
}

/**
 * The common routes are built with the same `route`, so they are tied to this app's profile too.
 */
export default [...commonChatRoutes(route), route('/chat/:sessionId', () => import('./Chat.vue'))]
