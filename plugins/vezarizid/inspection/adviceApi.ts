import type { Numeric } from '@shared/helpers/numbers'
import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import type { LocalPart, PlanItem, Suggestion } from './records'

type Usage = { tid: string; year: string; month: string; kilometer: Numeric }
type Lookup = { orginalcode: string; isnew: 0 | 1; othercodes: string }
type Plan = { plan21: PlanItem[]; planOil?: Record<string, string> }

export const adviceApi = actions(shopServer, {
  getAdvicePart: action.list<Usage, Omit<Suggestion, 'zsed' | 'othercodes'>>('FW02036'),
  getLocalPart: action<Lookup, { othercodes: string; data: LocalPart[] }>('FW02035', { lists: ['data'] }),
  getLYData: action<{ levelid: string; mileage: number; monthage: number | null }, Plan>('FW02024', {
    lists: ['plan21'],
  }),

  // No screen sends these.
  getLYPart: action<object>('FW02025'),
  getTid: action<object>('FW02037'),
})
