import { ADJUSTMENT } from '@shop/core/billTypes'
import type { BillKind } from '@shop/bills/kinds'

export default [
  { type: ADJUSTMENT, name: '服务调整单', settled: { name: 'fakeService', funCode: 1645 } },
] satisfies BillKind[]
