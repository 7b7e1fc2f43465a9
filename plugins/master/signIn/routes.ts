import type { NearbyPlace } from '@shared/map/places'
import type { Spot, Visit } from './signIn'
import type { Id } from '@trade/core/records'
import { screenRoute } from '@shared/screens'

export const signInScreens = {
  doSign: screenRoute('/doSign', () => import('./DoSign.vue')),
  adjustPlace: screenRoute<{ paramName: 'spot'; places?: NearbyPlace[]; spot: Spot }, { item: Spot }>(
    '/reSetPosition',
    () => import('./AdjustPlace.vue'),
  ),
  confirmSign: screenRoute<{ visit: Visit }>('/suresign', () => import('./ConfirmSign.vue')),
  signHistory: screenRoute('/signHistory', () => import('./SignHistory.vue')),
  signInfo: screenRoute<{ name: string; id: Id; time: string }>('/signInfo', () => import('./SignInfo.vue')),
}
