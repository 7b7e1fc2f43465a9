import { setProfile } from '@shared/profile'
import * as screens from '@shared/screens'
import { setRouterDepth } from '@shared/screens/pageStack'
import ScreenStack from '@shared/screens/ScreenStack.vue'
import { createScreens, onMove } from '@shared/screens/stack'
import { stored } from '@shared/session/stored'
import { createApp } from 'vue'

declare global {
  interface Window {
    screens: typeof screens
    /** The screen that was shown last. */
    shown: ReturnType<typeof screens.useScreen<screens.Query>>
  }
}

const probe = () => import('./Probe.vue')
const router = createScreens([
  { path: '/', redirect: '/work' },
  screens.screenRoute('/work', probe, { tab: true }),
  screens.screenRoute('/mine', probe, { tab: true }),
  screens.screenRoute('/carList', probe),
  screens.screenRoute('/addCar', probe),
])

window.screens = screens
setProfile({ shopClientVersion: '', pageStack: stored.routers, pictures: () => Promise.reject() })
onMove(setRouterDepth)
createApp(ScreenStack).use(router).mount('#app')
