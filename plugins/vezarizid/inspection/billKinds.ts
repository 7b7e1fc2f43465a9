import type { BillKind } from '@shop/bills/kinds'
import { INSPECTION } from '@shop/core/billTypes'

export default [
  { type: INSPECTION, share: { word: '体检报告', path: '/service/car-healthy/show-car-healthy.html' } },
] satisfies BillKind[]
