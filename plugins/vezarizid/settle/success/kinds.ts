import type { PrintKind } from '@shop/bills/print/printBill'

interface Kind {
  billType: number
  /** The right to view it from here, where `toBillDetail` asks for none. */
  funCode?: number
  /** By the head's `BillKind`. */
  print?: PrintKind[]
  share?: true
  /** Its detail offers 重新结算 also from here. */
  reopens?: true
}

const KINDS = {
  repair: { billType: 30101, print: [30101, 'see30101'], share: true },
  fakeService: { billType: 30104, funCode: 1645 },
  sale: { billType: 10202, print: [10202], share: true },
  caigou: { billType: 10102, print: [10102] },
  washcar: { billType: 30103, print: [30103] },
  receivable: { billType: 20102 },
  payable: { billType: 20101 },
  openCard: { billType: 31001, funCode: 2610, print: [31001] },
  recharge: { billType: 31002, funCode: 2615 },
  occurRecvAcc: { billType: 20105, reopens: true },
  occurPayAcc: { billType: 20106, reopens: true },
  insuranceBill: { billType: 50402 },
  occurRecvInvoice: { billType: 20203, reopens: true },
  occurPayInvoice: { billType: 20204, reopens: true },
} satisfies Record<string, Kind>

export type SettledKind = keyof typeof KINDS

export const settledKinds: Record<SettledKind, Kind> = KINDS
