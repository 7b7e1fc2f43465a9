import type { BillKind } from '@shop/bills/kinds'

export default [
  { type: 30109, share: { word: '估价单', path: '/service/assess/show-assess-bill.html' } },
] satisfies BillKind[]
