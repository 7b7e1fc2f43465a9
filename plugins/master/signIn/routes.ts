/*
 * Lists the sign-in screens with the types of their queries and results.
 */
import type { NearbyPlace } from '@shared/map/places'
import { screenRoute } from '@shared/screens'
import type { Id } from '../core/records'
import type { Spot, Visit } from './signIn'

/**
 * `adjustPlace` takes the present spot and returns the corrected one as `item`. `confirmSign`
 * needs the whole `Visit`, including the time of the tap.
 */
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
