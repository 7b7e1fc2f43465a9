import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { Estimate, EstimateRow } from './records'

export const assessApi = actions(shopServer, {
  getAssessDetail: action<Partial<BillKey>, Estimate>('FW15001', { fixed: { flag: 0 } }),
  saveAssessInfo: action<Estimate, BillKey>('FW15002', { loading: true }),
  getAssessList: action<ListQuery, Page<EstimateRow>>('FW15003'),
  getAssessListByPart: action<ListQuery, Page<EstimateRow>>('FW15004'),
  getAssessListByItem: action<ListQuery, Page<EstimateRow>>('FW15005'),
  deleteAssessInfo: action<BillKey>('FW15006'),
})
