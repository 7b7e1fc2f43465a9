// A payment and a receipt are one bill under two sets of names.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, isOn, zeros } from '@shared/helpers/records'
import { companyFields } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import type { BillKey } from '@shop/bills/records'
import { PAYMENT_BILL, RECEIPT_BILL } from '@shop/core/billTypes'
import { clientApi } from '@shop/customers/clientApi'
import { occurAccApi } from '@shop/ledgers/entryApi'
import { numberRows } from '@shop/pricing/sums'
import { payBillApi, receBillApi } from './moneyBillApi'
import type { MoneyBill, MoneyHead, MoneyLine } from './records'
import { sumUp } from './writeOff'

type Api = typeof payBillApi | typeof receBillApi

function newBill(BillType: number, own: Partial<MoneyHead>): MoneyBill {
  const texts = blanks('BillNo', 'ClientID', 'ClientName', 'PersonID', 'PersonName', 'Summary', 'BillRemark')
  const money = { ...zeros('ShouldMoneySum', 'CheapMoneySum'), ...blanks('SettleName', 'CashBankCode') }
  const master = { ID: newGuid(), BillType, BillDate: currDate(), ...texts, ...money, ...companyFields(), ...own }
  return { flag: 1, master, details: [], quanbao: [], Accounts: [] }
}

const lifeBy = (api: Api, ahead: 'FlagPrePay' | 'FlagPreRecv') => ({
  load: (key: BillKey) => api.getBill({ ...key, flag: 0 }),
  sum(bill: Omit<MoneyBill, 'flag'>): void {
    sumUp(ahead === 'FlagPrePay' ? PAYMENT : RECEIPT, bill)
  },
  save(bill: MoneyBill, loading?: boolean) {
    numberRows(bill.details)
    bill.master[ahead] = Number(isOn(bill.master[ahead]))
    return api.saveBill(bill, loading)
  },
  void: api.delBill,
  settle: api.settleBill,
  reverse: api.reSettle,
})

const paymentBill = describeBill<MoneyBill>({
  ...lifeBy(payBillApi, 'FlagPrePay'),
  type: PAYMENT_BILL,
  right: 1705,
  blank: () => ({
    ...newBill(PAYMENT_BILL, {
      ...zeros('FlagPrePay', 'FlagPayDetail', 'PayMoneySum'),
      ...blanks('BuyOrderNo', 'BuyOrderID'),
    }),
    PayAccImg: [],
  }),
})

const receiptBill = describeBill<MoneyBill>({
  ...lifeBy(receBillApi, 'FlagPreRecv'),
  type: RECEIPT_BILL,
  right: 1745,
  blank: () => ({
    ...newBill(RECEIPT_BILL, {
      ...zeros('FlagPreRecv', 'FlagRecvDetail', 'ThisRecvMoney', 'RecvMoneySum', 'UseSCardMoney'),
      ...blanks('ServiceOrderNo', 'ServiceOrderID'),
    }),
    RecvAccImg: [],
  }),
})

export const PAYMENT = {
  /** Its routes' paths begin with this. */
  name: 'pay',
  verb: '付',
  party: '供应商',
  api: payBillApi,
  bill: paymentBill,
  loadDetail: (key: BillKey) => payBillApi.getBill(key).then(paymentBill.read),
  fieldTable: ['pay-acc.json', 'account/payAcc'],
  partyPicker: { billType: 'purchase', paramName: 'supplerQuery' },
  rights: { allCompanies: 1707, view: 1715, reverse: 1711 },

  byPart: 'FlagPayDetail',
  ahead: 'FlagPrePay',
  sum: 'PayMoneySum',
  /** Holds the amount that is paid ahead. */
  entered: 'PayMoneySum',
  orderNo: 'BuyOrderNo',
  orderId: 'BuyOrderID',
  pictures: 'PayAccImg',
  entry: 'PayAccID',
  quantity: 'PayAmount',
  money: 'PayMoney',

  async balances(ClientID: string) {
    const { PayAccLeftMoney, PrePayAccMoney } = await occurAccApi.getLeftMoneyPay({ ClientID })
    return { 欠款总额: PayAccLeftMoney, 预付款: PrePayAccMoney }
  },
} as const

export const RECEIPT = {
  name: 'rece',
  verb: '收',
  party: '客户',
  api: receBillApi,
  bill: receiptBill,
  async loadDetail({ BillNo }: BillKey) {
    const { OrderLines, Accounts, RecvAccImg, ...master } = await receBillApi.getReceBillInfo({ BillNo })
    return receiptBill.read({ master, details: OrderLines, Accounts, RecvAccImg })
  },
  fieldTable: ['recv-acc.json', 'account/recvAcc'],
  partyPicker: { billType: '', paramName: 'clientQuery' },
  rights: { allCompanies: 1747, view: 1755, reverse: 1751 },

  byPart: 'FlagRecvDetail',
  ahead: 'FlagPreRecv',
  sum: 'RecvMoneySum',
  entered: 'ThisRecvMoney',
  orderNo: 'ServiceOrderNo',
  orderId: 'ServiceOrderID',
  pictures: 'RecvAccImg',
  entry: 'RecvAccID',
  quantity: 'RecvAmount',
  money: 'RecvMoney',

  async balances(ClientID: string) {
    const { RecvAccLeftMoney, PreRecvAccMoney, Credit } = await clientApi.getMoneyInfo({ ClientID })
    return { 欠款总额: RecvAccLeftMoney, 预收款: PreRecvAccMoney, 信用额度: Credit }
  },
} as const

export const SIDES = { pay: PAYMENT, rece: RECEIPT }

export type SideName = keyof typeof SIDES
export type Side = (typeof SIDES)[SideName]

export const isByPart = (side: Side, head: MoneyHead) => isOn(head[side.byPart])
/**
 * Whether the line stands for one part. A bill that goes by part may hold whole bills too: those of all companies come
 * so.
 */
export const isPart = (side: Side, head: MoneyHead, line: MoneyLine) => isByPart(side, head) && !!line.PartName
export const isAhead = (side: Side, head: MoneyHead) => isOn(head[side.ahead])

export const WAYS = [
  { text: '按单据', value: 0 },
  { text: '按商品', value: 1 },
]
