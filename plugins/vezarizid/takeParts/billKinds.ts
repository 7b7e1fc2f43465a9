import type { BillKind } from '@shop/bills/kinds'

export default [
  { type: 10306, name: '领料单', print: { Module: 'getPart', FileName: '领料单', right: 1592 } },
] satisfies BillKind[]
