import './ui/styles/base.css'
import { createApp, type Component } from 'vue'
import type { Router, RouteRecordRaw } from 'vue-router'
import { setProfile, type AppProfile } from './profile'
import ScreenStack from './screens/ScreenStack.vue'
import { createScreens } from './screens/stack'
import { reportAs, reportUncaught, reportUnexpected } from './server/failure'
import { readTypedNumbers } from './ui/form/typedNumbers'
import { applyStoredTheme } from './ui/theme'

export interface PageOptions {
  profile: AppProfile
  routes: RouteRecordRaw[]
  /** Wraps `ScreenStack` to add a tab bar or overlays. */
  root?: Component
  /** Adds guards, before the first navigation. */
  guard?: (router: Router) => void
}

/**
 * Many a web view never asks again for a screen's file that was lost once, and after an update the file may be gone. Only
 * a reload helps then, which in turn needs the network.
 */
async function offerReload() {
  const isOnline = await fetch(location.href, { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  )
  if (!isOnline) return
  const { dialog } = await import('./ui/dialog')
  const buttons = { confirmText: '重新载入', cancelText: '稍后', danger: true }
  const question = '重新载入应用后才能打开此页面。未保存的内容会丢失，请先保存。'
  if (await dialog.confirm(question, buttons)) location.reload()
}

/** Starts a page that is nothing but a stack of screens, as the login pages are. */
export function startPage({ profile, routes, root = ScreenStack, guard }: PageOptions) {
  setProfile(profile)
  applyStoredTheme()
  readTypedNumbers()

  const router = createScreens(routes)
  guard?.(router)
  const lostPaths = new Set<string>()
  router.onError((error, { path }) => {
    reportAs(error, '页面加载失败，请检查网络后重试')
    if (lostPaths.has(path)) return offerReload().catch(reportUnexpected)
    lostPaths.add(path)
  })

  const app = createApp(root).use(router)
  app.config.errorHandler = reportUncaught
  addEventListener('unhandledrejection', (event) => {
    event.preventDefault()
    reportUncaught(event.reason)
  })
  app.mount('#app')
}
