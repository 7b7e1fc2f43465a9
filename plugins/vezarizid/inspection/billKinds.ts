import { INSPECTION } from '@shop/core/billTypes'
import type { BillKind } from '@shop/bills/kinds'

export default [
  { type: INSPECTION, share: { word: '体检报告', path: '/service/car-healthy/show-car-healthy.html' } },
] satisfies BillKind[]
