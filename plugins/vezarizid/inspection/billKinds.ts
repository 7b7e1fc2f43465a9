import type { BillKind } from '@shop/bills/kinds'

export default [
  { type: 30201, share: { word: '体检报告', path: '/service/car-healthy/show-car-healthy.html' } },
] satisfies BillKind[]
