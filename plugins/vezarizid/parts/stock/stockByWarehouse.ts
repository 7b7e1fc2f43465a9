/*
 * Lists the stock rows of one part, found by its exact code and name together, not by an ID.
 */
import { where } from '@shared/server/listQuery'
import { partApi } from '../partApi'
import type { PartFacts } from '../records'

export async function stockByWarehouse({ PartCode, PartName }: Pick<PartFacts, 'PartCode' | 'PartName'>) {
  const param = [where('PartCode', '=', PartCode), where('PartName', '=', PartName)]
  const query = { pageNumber: 1, pageIndex: 1, pageSize: 0, orderby: '', SType: '1', param }
  return (await partApi.getPartStock(query)).rows
}
