import { screenRoute } from '../screens'
import { setStewardProfile, type StewardProfile } from '../steward/profile'
import { setChatProfile, type ChatProfile } from './profile'

type Profiles = { chat: ChatProfile; steward: StewardProfile }

/** A `screenRoute` whose screen arrives together with its app's profiles. */
export const routeWithProfiles =
  (profiles: () => Promise<Profiles>): typeof screenRoute =>
  (path, screen, meta) =>
    screenRoute(
      path,
      async () => {
        const [{ chat, steward }, component] = await Promise.all([profiles(), screen()])
        setChatProfile(chat)
        setStewardProfile(steward)
        return component
      },
      meta,
    )

/** The screens that have the same path in both apps. */
export const commonChatRoutes = (route: typeof screenRoute) => [
  route('/chatHistory/:sessionId', () => import('./screens/ChatHistory.vue')),
  route('/report', () => import('./screens/ReportAbuse.vue')),
  route('/adviser', () => import('../steward/customers/AdviserList.vue')),
  route('/sendCoupon', () => import('../steward/coupons/GiveCoupon.vue')),
  route('/clientCoupon', () => import('../steward/coupons/HeldCoupons.vue')),
  route('/cancelCoupon', () => import('../steward/writeOff/CouponWriteOff.vue')),
  route('/cancelZNFW', () => import('../steward/writeOff/OrderWriteOff.vue')),
]
