/*
 * Limits a bill list to a period of `BillDate`, widening days to times.
 */
import { where } from '@shared/server/listQuery'
import type { ListPeriod } from '@shop/bills/lists'

export const BOUGHT_ON: ListPeriod = {
  name: '单据日期',
  where: (from, to) => [
    where('BillDate', '>=', `${from} 00:00:00`, 'datetime'),
    where('BillDate', '<', `${to} 23:59:59`, 'datetime'),
  ],
}
