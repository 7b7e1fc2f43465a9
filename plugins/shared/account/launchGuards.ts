import { type NavigationGuard, type RouteLocationNormalized, START_LOCATION } from 'vue-router'
import { profile } from '../profile'
import { stored } from '../session/stored'
import { keptCredentials, leaveForLogin } from './credentials'
import { askHostToUpdate } from './update'

export const isStandalone = () => (profile.launchMode?.get() ?? 'ty') === 'ty'

const BRANDING = { c: stored.gv_c, p: stored.gv_p, t: stored.gv_t }

/** Only the launch address counts: screens are free to use these short keys for their own ends. */
export const brandingGuard: NavigationGuard = ({ query }, from) => {
  if (from !== START_LOCATION) return
  for (const [key, slot] of Object.entries(BRANDING)) {
    const value = query[key]
    if (value && typeof value === 'string') slot.set(value)
  }
}

/** Once per page, when the app runs on its own: starts its session, or gives way to the login page. */
export function standaloneGuard(
  appVersion: string,
  startSession: (to: RouteLocationNormalized) => unknown,
): NavigationGuard {
  let admitted: Promise<boolean> | undefined

  async function admit(to: RouteLocationNormalized) {
    if (!(await keptCredentials())) {
      leaveForLogin()
      return false
    }
    askHostToUpdate(appVersion)
    startSession(to)
    return true
  }

  return (to) => !isStandalone() || (admitted ??= admit(to))
}
