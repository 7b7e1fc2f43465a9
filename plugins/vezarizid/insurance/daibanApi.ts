import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { AgencyItem, InsuranceBill, InsuranceHead } from './records'

export const daibanApi = actions(shopServer, {
  getDaibanType: action.list<void, string>('BX01016'),
  getDaibanList: action.page<ListQuery & { pagesize?: -1 }, AgencyItem>('BX01003'),
  saveDaiban: action<{ flag: 1 | 2; master: AgencyItem }>('BX01001', { loading: true }),
  delDaiban: action<{ ID: string }>('BX01004'),

  saveInsurance: action<InsuranceBill, BillKey>('BX01009', { loading: true }),
  getInsuranceInfo: action<BillKey, Omit<InsuranceBill, 'flag'>>('BX01010', { fixed: { flag: 0 }, lists: ['details'] }),
  getInsuranceList: action.page<ListQuery, InsuranceHead>('BX01011', { fixed: { Flag: '0' } }),
  delInsurance: action<BillKey>('BX01012'),
  settleInsurance: action<BillKey>('BX01013', { loading: true }),
  resetInsurancetBill: action<BillKey>('BX01017'),
})
