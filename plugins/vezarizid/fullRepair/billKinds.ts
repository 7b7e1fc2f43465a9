import type { BillKind } from '@shop/bills/kinds'

export default [
  { type: 3010101, print: { Module: 'requestBill', FileName: '接待单', right: 1580, masterType: 3010101 } },
  {
    type: 3010103,
    print: { Module: 'settlementBill', FileName: '结算单', right: 1595, masterType: 3010103 },
    printsRecorded: true,
  },
] satisfies BillKind[]
