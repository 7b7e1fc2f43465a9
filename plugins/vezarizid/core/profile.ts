import type { AppProfile } from '@shared/profile'
import { readFromPhoto } from '@shared/server/shopApi'
import { stored } from '@shared/session/stored'
import { appConfig } from './appConfig'

export const shopProfile: AppProfile = {
  shopClientVersion: appConfig.appVersion,
  launchMode: stored.appType,
  pageStack: stored.routers,
  pictures: async () => (await import('@shared/server/pictureServers')).shopPictures,
  readFromPhoto,
  areaTree: async () => (await import('@shared/ui/tree/treeApi')).treeApi.getSSX(),
}
