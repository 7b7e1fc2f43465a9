import type { BillKind } from '@shop/bills/kinds'
import { ESTIMATE } from '@shop/core/billTypes'

export default [
  { type: ESTIMATE, share: { word: '估价单', path: '/service/assess/show-assess-bill.html' } },
] satisfies BillKind[]
