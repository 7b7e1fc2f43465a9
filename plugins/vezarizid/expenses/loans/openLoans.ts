import { where } from '@shared/server/listQuery'
import { ownCompany } from '@shared/session/operator'
import { LOAN } from '@shop/core/billTypes'

/** The conditions for one employee's loans that are not paid back in full. */
export const openLoans = (empID = '') => [
  where('A.EntInnerCode', '=', ownCompany()),
  where('A.BillNo, A.EmpID', '=', empID),
  where('FySb', '=', 1, 'int'),
  where('A.BillType', '=', String(LOAN)),
]
