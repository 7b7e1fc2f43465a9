import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { PurchaseBill } from '@shop/purchase/records'
import type { TraceBill, TraceCodeRow, TraceNumber } from './records'

/** `VuzevUdCode` is the platform's code of the supplier or of the goods. */
type Tie = { VuzevUdCode: string; ClientID?: string }

export const traceabilityApi = actions(shopServer, {
  /** Has the server fetch the platform's new bills. */
  loadZhuisuBill: action<void>('JX01006'),
  getZhuiSuBill: action.page<ListQuery, TraceBill>('JX01010'),
  setClient: action<Tie>('JX01004'),
  setPart: action<(Tie & { PartID: string })[]>('JX01009'),
  zhuiSuToBill: action<{ ID: string }, Pick<PurchaseBill, 'master' | 'details'>>('JX01012', { lists: ['details'] }),
  getZhuiSuList: action.page<ListQuery, TraceCodeRow>('JX01011'),

  // The numbers that are typed for a bill's lines.
  getZhuisuBill: action.list<{ ID: string; billType: number }, TraceNumber>('XS01030'),
  saveZhuisuBill: action<{ billID: string; billType: number; trace: TraceNumber[] }>('XS01031', { loading: true }),
})
