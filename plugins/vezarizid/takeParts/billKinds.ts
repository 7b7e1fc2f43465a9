import type { BillKind } from '@shop/bills/kinds'
import { TAKE_PART } from '@shop/core/billTypes'

export default [
  { type: TAKE_PART, name: '领料单', print: { Module: 'getPart', FileName: '领料单', right: 1592 } },
] satisfies BillKind[]
