import './ui/styles/base.css'
import { type Component, createApp } from 'vue'
import type { Router, RouteRecordRaw } from 'vue-router'
import { type AppProfile, setProfile } from './profile'
import ScreenStack from './screens/ScreenStack.vue'
import { createScreens } from './screens/stack'
import { reportAs, reportUncaught } from './server/failure'
import { readTypedNumbers } from './ui/form/typedNumbers'
import { applyStoredTheme } from './ui/theme'
import { toast } from './ui/toast'

addEventListener('phonefull', () => toast.info('手机存储空间已满，请清理后重新打开应用'))

export interface PageOptions {
  profile: AppProfile
  routes: RouteRecordRaw[]
  /** Wraps `ScreenStack` to add a tab bar or overlays. */
  root?: Component
  /** Adds guards, before the first navigation. */
  guard?: (router: Router) => void
}

/** Starts a page that is nothing but a stack of screens, as the login pages are. */
export function startPage({ profile, routes, root = ScreenStack, guard }: PageOptions) {
  setProfile(profile)
  applyStoredTheme()
  readTypedNumbers()

  const router = createScreens(routes)
  guard?.(router)
  // After an update, the file of a screen may be gone.
  router.onError((error) => reportAs(error, '页面加载失败，请检查网络或重新打开应用'))

  const app = createApp(root).use(router)
  app.config.errorHandler = reportUncaught
  addEventListener('unhandledrejection', (event) => {
    event.preventDefault()
    reportUncaught(event.reason)
  })
  app.mount('#app')
}
