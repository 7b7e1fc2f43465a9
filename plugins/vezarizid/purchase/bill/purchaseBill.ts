import { newGuid } from '@shared/helpers/common'
import { currDate } from '@shared/helpers/date'
import { isOn } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { makerFields } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { isTraceabilityOn } from '@shop/parts/rights'
import { setPartBaseAmount } from '@shop/pricing/partMoney'
import { figure } from '@shop/pricing/rounding'
import { purchaseApi } from '../purchaseApi'
import { Freight, type PurchaseBill, type PurchaseBillHead } from '../records'

/** These editions have no stock-in bill, so the goods always come in with the settlement. */
export const alwaysStocksIn = () => ['garvioqs', 'garviolt'].includes(stored.ProductVersion.get() ?? '')

export const mayChooseStockIn = () => getUserRight(2573, Right.open)
export const mayPaySuppliers = () => getUserRight(1155, Right.open)

type Charges = Pick<PurchaseBillHead, 'TaxInMoneySum' | 'OtherFee' | 'WuLiuFee' | 'WuLiuPayType'>

export const purchaseTotal = ({ TaxInMoneySum, OtherFee, WuLiuFee, WuLiuPayType }: Charges) =>
  figure(TaxInMoneySum) + figure(OtherFee) + (figure(WuLiuPayType) === Freight.supplierAdvances ? figure(WuLiuFee) : 0)

const blank = (): PurchaseBill => ({
  flag: 1,
  ClientPriceType: '0',
  master: {
    ID: newGuid(),
    BillType: 10102,
    BillNo: '',
    SelfNo: '',
    BillDate: currDate(),
    BillCreateTime: currDate(),
    ...makerFields(),
    InvoiceType: '',
    TaxRate: 0,
    FlagUnSettle: 0,
    StorageName: '',
    PersonID: '',
    PersonName: '',
    TaxInMoneySum: 0,
    BillRemark: '',
    CashBankCode: '',
    SettleName: '',
    WClientName: '',
    WuLiuFee: '0.00',
    WuLiuPayType: Freight.notChosen,
    WuLiuClientID: '',
    WuLiuClientName: '',
    FlagSettleStorageIn: Number(alwaysStocksIn() || getUserRight(1150, Right.open)),
    FlagShareOtherFee: Number(shopOption(400093) === '1'),
  },
  details: [],
  signpic: [],
  Accounts: [],
})

/** Servers send these flags now as numbers, now as texts, and the switches keep the form that they find. */
const flagsOf = (head: PurchaseBillHead) => ({
  FlagSettleStorageIn: Number(isOn(head.FlagSettleStorageIn)),
  FlagShareOtherFee: Number(isOn(head.FlagShareOtherFee)),
})

export const purchaseBill = describeBill<PurchaseBill>({
  type: 10102,
  right: 1115,
  blank,
  async load(key) {
    const bill = await purchaseApi.getBillInfo(key)
    const { master, Accounts, signpic } = bill
    return { ...bill, master: { ...master, ...flagsOf(master) }, Accounts: Accounts ?? [], signpic: signpic ?? [] }
  },
  save(bill) {
    bill.details.forEach(setPartBaseAmount)
    bill.master.WuLiuFee ||= 0
    return purchaseApi.saveBillInfo(bill)
  },
  void: purchaseApi.delBill,
  settle: (key) => purchaseApi.settleBill({ ...key, uploadVuzevUd: Number(isTraceabilityOn()) }),
  reverse: purchaseApi.fanSettle,
})
