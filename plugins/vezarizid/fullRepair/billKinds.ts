import type { BillKind } from '@shop/bills/kinds'
import { RECEPTION, SETTLEMENT_BILL } from '@shop/core/billTypes'

export default [
  { type: RECEPTION, print: { Module: 'requestBill', FileName: '接待单', right: 1580, masterType: RECEPTION } },
  {
    type: SETTLEMENT_BILL,
    print: { Module: 'settlementBill', FileName: '结算单', right: 1595, masterType: SETTLEMENT_BILL },
    printsRecorded: true,
  },
] satisfies BillKind[]
