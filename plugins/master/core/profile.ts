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
  noCopyKey: true,
  textAreaLength: 100,
  tones: {
    待发布: 'plain',
    未报价: 'plain',
    待确认: 'plain',
    已报价: 'warning',
    已关闭: 'danger',
    待发货: 'danger',
  },
  pictures: async () => (await import('./server/pictures')).tradePictures,
}

/** The app runs in a plain browser, where controls that need the host are hidden. */
export const isWeb = !window.hostBridge
