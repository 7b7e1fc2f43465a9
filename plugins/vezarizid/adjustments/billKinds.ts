/*
 * Lists the adjustment's type, display name and settled entry.
 */
import type { BillKind } from '@shop/bills/kinds'
import { ADJUSTMENT } from '@shop/core/billTypes'

export default [
  { type: ADJUSTMENT, name: '服务调整单', settled: { name: 'fakeService', funCode: 1645 } },
] satisfies BillKind[]
