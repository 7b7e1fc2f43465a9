import type { AppProfile } from '@shared/profile'
import { stored } from '@shared/session/stored'

export const APP_VERSION = '2.06'

export const tradeProfile: AppProfile = {
  shopClientVersion: APP_VERSION,
  launchMode: stored.appType,
  pageStack: stored.routers,
  unbranded: true,
  noCloseButton: true,
  noScanPrompt: true,
  textAreaLength: 100,
  pictures: async () => (await import('./server/pictures')).tradePictures,
}

/** The app runs in a plain browser, where controls that need the host are hidden. */
export const isWeb = !window.hostBridge
