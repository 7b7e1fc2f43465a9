import type { AppProfile } from '@shared/profile'
import { printApi, readFromPhoto } from '@shared/server/shopApi'
import { stored } from '@shared/session/stored'
import { appConfig } from './appConfig'
import { forceLogOut } from './session/endSession'

export const shopProfile: AppProfile = {
  shopClientVersion: appConfig.appVersion,
  launchMode: stored.appType,
  pageStack: stored.routers,
  onShopLoginLost: forceLogOut,
  namesMaker: true,
  tones: { 正常: 'success', 即将到期: 'caution', 马上到期: 'warning', 超期: 'danger' },
  pictures: async () => (await import('@shared/server/pictureServers')).shopPictures,
  readFromPhoto,
  sendsShopNotices: true,
  savePrintRecord: printApi.billPrint,
  areaTree: async () => (await import('@shop/ui/tree/treeApi')).treeApi.getSSX(),
}
