/*
 * Declares the chat screens that both apps share and lets each app mount them with its own route
 * builder. An app makes that builder with `routeWithProfiles` and passes it to `commonChatRoutes`,
 * which rebuilds each shared screen from its path and loader. Shared code opens the screens
 * through `commonChatScreens`, so paths and parameter types are stated once.
 */
import { type Named, screenRoute } from '../screens'
import { setStewardProfile, type StewardProfile } from '../steward/profile'
import type { HeldCoupon, OfferedCoupon } from '../steward/records'
import { type ChatProfile, setChatProfile } from './profile'

type Profiles = { chat: ChatProfile; steward: StewardProfile }

/** A `screenRoute` whose screen arrives together with its app's profiles. */
export const routeWithProfiles =
  (profiles: () => Promise<Profiles>): typeof screenRoute =>
  (path, screen, meta) =>
    screenRoute(
      path,
      async () => {
        // Both loads run side by side. If either fails, the screen does not open and neither
        // profile is set.
        const [{ chat, steward }, component] = await Promise.all([profiles(), screen()])
        // The profiles are set before the component is handed back, so a screen can read them from
        // its first setup on.
        setChatProfile(chat)
        setStewardProfile(steward)
        return component
      },
      meta,
    )

/** The screens that both apps have, as shared code opens them. */
export const commonChatScreens = {
  chatHistory: screenRoute<{ name?: string }>('/chatHistory/:sessionId', () => import('./screens/ChatHistory.vue')),
  report: screenRoute<{ sessionId: string }>('/report', () => import('./screens/ReportAbuse.vue')),
  adviserList: screenRoute<{ carownerId?: string; carownerName?: string }>(
    '/adviser',
    () => import('../steward/customers/AdviserList.vue'),
  ),
  giveCoupon: screenRoute<{ openid: string }, Named<{ sendCoupon: OfferedCoupon }>>(
    '/sendCoupon',
    () => import('../steward/coupons/GiveCoupon.vue'),
  ),
  heldCoupons: screenRoute<{ openid?: string; list?: HeldCoupon[] }>(
    '/clientCoupon',
    () => import('../steward/coupons/HeldCoupons.vue'),
  ),
  couponWriteOff: screenRoute<{ code: string }>(
    '/cancelCoupon',
    () => import('../steward/writeOff/CouponWriteOff.vue'),
  ),
  orderWriteOff: screenRoute<{ code: string }>('/cancelZNFW', () => import('../steward/writeOff/OrderWriteOff.vue')),
}

/** The same screens with the app's own `route`. */
export const commonChatRoutes = (route: typeof screenRoute) =>
  Object.values(commonChatScreens).map(({ path, component }) => route(path, component as () => Promise<object>))
