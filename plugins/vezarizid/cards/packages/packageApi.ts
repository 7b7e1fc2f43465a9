import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { HeldPackage, PackageHead, ServicePackage } from './records'

export const packageApi = actions(shopServer, {
  getPackageList: action.page<ListQuery, PackageHead>('JC20006'),
  getPackageDetail: action<{ ID: string }, ServicePackage>('JC20005'),
  getCardPackageList: action.page<ListQuery, HeldPackage>('JC20009'),

  // No screen sends this.
  checkPackage: action<object>('JC20008'),
})
