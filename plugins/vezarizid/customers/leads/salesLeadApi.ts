/*
 * Ties each request about leads and their coupons to its action code on the shop server and to its
 * types. One action saves new and existing leads alike, told apart by `flag`. carInfo may answer
 * '' or null, so its result has to be tested before use.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { DecodedModel } from '../records'
import type { Lead, LeadCoupon, MatchedCar } from './records'

export const salesLeadApi = actions(shopServer, {
  getBillList: action.page<ListQuery, Lead>('KH06007'),
  billDetail: action.page<ListQuery, Lead>('KH06006'),
  saveInfo: action<Lead>('KH06002'),
  /** Refused when no new lead may be entered under the plate. */
  checkCar: action<{ CarCode: string }>('KH06017'),
  carInfo: action<ListQuery, Partial<MatchedCar> | '' | null>('KH06001'),
  checkVIN: action.list<{ vin: string }, DecodedModel>('TY04017'),

  sendCoupon: action<LeadCoupon>('KH06004'),
  deleteCoupon: action<{ ID: string }>('KH06013'),
  getCoupon: action.list<ListQuery, LeadCoupon>('KH06005'),
})
