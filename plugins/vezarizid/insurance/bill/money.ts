import { judgeDate } from '@shared/helpers/date'
import { forceToNumber } from '@shared/helpers/numbers'
import { isBlank, put } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import type { Fault } from '@shared/ui/form/refusal'
import { asMoney } from '@shop/pricing/rounding'
import type { Amount, InsuranceBill, InsuranceHead, InsuranceLine } from '../records'

/** The customer pays the insurers directly: the shop collects and pays nothing. */
export const isBxMoneyToBxCompany = () => Number(shopOption(200028)) === 1

/** Not rounded, but without the noise of floating point. */
const plainSum = (...amounts: Amount[]) =>
  forceToNumber(
    amounts.reduce<number>((sum, one) => sum + forceToNumber(one), 0),
    8,
  )

export const rebateOf = (premium: Amount, rate: Amount, taxRatio: Amount) =>
  asMoney(forceToNumber(rate) * forceToNumber(premium) * (1 - forceToNumber(taxRatio)))

type Summed = Pick<InsuranceBill, 'master' | 'details'>

/** Gives the head's sums. The commercial premium is never typed: it is always the sum of the lines. */
export function sumsOf({ master, details }: Summed) {
  const ofLines = (field: keyof InsuranceLine) => plainSum(...details.map((line) => line[field] ?? 0))
  const SYMoney = ofLines('PremiumMoney')
  const SettleJQMoney = plainSum(master.JQMoney, master.VVTax)
  const BillMoneySum = plainSum(SYMoney, SettleJQMoney)
  const owed = isBxMoneyToBxCompany()
    ? { ShouldMoney: 0, SYShouldMoney: 0, JQShouldMoney: 0, SYThisRecvMoney: 0, JQThisRecvMoney: 0 }
    : {
        ShouldMoney: plainSum(BillMoneySum, -forceToNumber(master.BillCheapMoney)),
        SYShouldMoney: SYMoney,
        JQShouldMoney: SettleJQMoney,
      }
  return {
    ...owed,
    SYMoney,
    SettleJQMoney,
    BillMoneySum,
    CoverageMoneySum: ofLines('CoverageMoney'),
    ItemCostSum: ofLines('ItemCost'),
    ItemMoneySum: ofLines('ItemMoney'),
    CostMoneySum: plainSum(ofLines('ItemCost'), SettleJQMoney),
    SYReturnMoney: asMoney(ofLines('SYReturnMoney')),
    JQReturnMoney: rebateOf(master.JQMoney, master.JQRebateRate, master.JQKouTaxRatio),
  }
}

export const setSums = (bill: Summed) => void put(bill.master, sumsOf(bill))

/** Before the bill is stored: figures that were left empty are 0 there. */
export function setMoney(bill: InsuranceBill) {
  const { master } = bill
  const typed = ['CommissionMoney', 'SYRebateRate', 'JQRebateRate', 'JQMoney', 'VVTax', 'BillCheapMoney'] as const
  for (const field of typed) master[field] = forceToNumber(master[field])
  setSums(bill)
}

/** What is wrong with the two covers, and where; a 0 counts as given. */
export function coverFault({ master: head, details }: InsuranceBill): Fault | undefined {
  const missing = (...fields: (keyof InsuranceHead)[]) => fields.find((field) => isBlank(head[field]))
  if (head.SYEntName) {
    const gap = missing('SYRebateRate', 'SYStartTime', 'SYEndTime', 'SYBillNo')
    if (gap) return ['已选择商业险公司后，相关信息必须填写完整', gap]
    if (judgeDate(head.SYEndTime, head.SYStartTime)) return ['商业保险 截止日期不能早于开始日期', 'SYEndTime']
    if (!details.length) return ['已选择商业险公司后，必须添加商业险项目']
  } else if (details.length) return ['添加商业险项目后，必须选择商业险公司', 'SYEntName']

  if (head.JQEntName) {
    const gap = missing('JQRebateRate', 'JQStartTime', 'JQEndTime', 'JQMoney', 'JQBillNo', 'VVTax')
    if (gap) return ['已选择交强险公司后，相关信息必须填写完整', gap]
    if (judgeDate(head.JQEndTime, head.JQStartTime)) return ['交强险 截止日期不能早于开始日期', 'JQEndTime']
  } else if (forceToNumber(head.JQMoney)) return ['输入交强险金额后，请选择交强险公司', 'JQEntName']
  else if (forceToNumber(head.VVTax)) return ['输入车船税后，请选择交强险公司', 'JQEntName']
}
