import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, zeros } from '@shared/helpers/records'
import { fullHeadOfCar, senderOf } from '@shop/bills/carHead'
import { makerFields, shopDefaults } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { INSURANCE } from '@shop/core/billTypes'
import { getDefaultCashBankCode } from '@shop/settle/accounts'
import type { BillCar } from '@shop/ui/bills/billCar'
import { daibanApi } from '../daibanApi'
import type { InsuranceBill, InsuranceHead } from '../records'
import { setSums } from './money'

// prettier-ignore
const TEXTS = [
  'BillNo', 'SelfNo', 'BillRemark', 'EntCode', 'PersonID', 'PersonName', 'DeptInnerCode', 'DeptName',
  'PersonEntInnerCode', 'PersonEntCode', 'PersonEntName', 'ClientNameSpell', 'ClientLinkManSpell', 'ClientTypeCode',
  'InvoiceType', 'Beneficiary', 'BeneficiaryIDNo', 'RefereeID', 'RefereeName',
  'PositiveIDCard', 'ReverseIDCard', 'Image3', 'Image4', 'MCardID', 'MCardCode', 'MCardTypeName',
  'SYEntInnerCode', 'SYEntCode', 'SYEntName', 'SYStartTime', 'SYEndTime', 'SYBillNo', 'SYSettleName', 'SYCashBankCode',
  'JQEntInnerCode', 'JQEntCode', 'JQEntName', 'JQStartTime', 'JQEndTime', 'JQBillNo', 'JQSettleName', 'JQCashBankCode',
] as const

// prettier-ignore
const ZEROS = [
  'BillState', 'FlagOffset', 'CommissionMoney', 'BillMoneySum', 'BillCheapMoney', 'ShouldMoney', 'ThisRecvMoney',
  'CostMoneySum', 'CoverageMoneySum', 'ItemCostSum', 'ItemMoneySum',
  'SYRebateRate', 'SYMoney', 'SYReturnMoney', 'SYShouldMoney', 'SYThisRecvMoney',
  'JQRebateRate', 'JQMoney', 'JQReturnMoney', 'JQShouldMoney', 'JQThisRecvMoney', 'JQKouTaxRatio', 'VVTax', 'SettleJQMoney',
  'PreRecvMoney', 'RecvMoneySum', 'RecvCheapMoney', 'PayInvoiceMoneySum', 'PayAmountMoneySum',
] as const

export const insuredCar = (car: Partial<BillCar>) => ({ ...fullHeadOfCar(car), ...senderOf(car) })

/** A party's way to settle, else the shop's, with the account that goes with it. */
export function termsOf(agreed?: string) {
  const SettleName = agreed || shopDefaults('SettleName').SettleName || ''
  return { SettleName, CashBankCode: getDefaultCashBankCode(SettleName) }
}

function blank(): InsuranceBill {
  const master: InsuranceHead = {
    ...blanks(...TEXTS),
    ...zeros(...ZEROS),
    ...insuredCar({}),
    ID: newGuid(),
    BillType: INSURANCE,
    BillDate: currDate(),
    FlagNew: 1,
    ...makerFields(),
    ...termsOf(),
  }
  return { flag: 1, master, details: [] }
}

export const insuranceBill = describeBill<InsuranceBill>({
  type: INSURANCE,
  right: 2683,
  blank,
  load: daibanApi.getInsuranceInfo,
  sum: setSums,
  save(bill, loading) {
    const details = bill.details.map((line) => ({ ...line, BillID: bill.master.ID }))
    return daibanApi.saveInsurance({ ...bill, details }, loading)
  },
  void: daibanApi.delInsurance,
  settle: daibanApi.settleInsurance,
  reverse: daibanApi.resetInsurancetBill,
})
