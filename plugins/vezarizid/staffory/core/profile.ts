import type { AppProfile } from '@shared/profile'
import { readFromPhoto } from '@shared/server/shopApi'
import { staffStored } from './stored'

/** It has no `onShopLoginLost`: the shop's session is the shop app's to end. */
export const staffProfile: AppProfile = {
  shopClientVersion: '4.38',
  launchMode: staffStored.appTypeSF,
  pageStack: staffStored.routersSF,
  pictures: async () => (await import('./server/pictures')).staffPictures,
  readFromPhoto,
  tones: { 待审核: 'accent' },
  plainTotals: true,
  sendsShopNotices: true,
  locationTitle: 'Staffory',
}
