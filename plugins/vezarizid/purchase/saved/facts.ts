// What the lists, details and approval pages of saved bills share.
import { isOn } from '@shared/helpers/records'
import type { FormField } from '@shared/ui/form/fields'
import { moneyFact, plainFacts } from '@shop/bills/facts'
import { FREIGHT_PAYERS } from '@shop/suppliers/freight'
import { type DeliveryHead, Freight } from '../records'

/** A code by its name; nothing for one that has none. */
export const nameIn = (options: { value: unknown; text: string }[], code: unknown) =>
  options.find(({ value }) => String(value) === String(code))?.text ?? ''

export const whenSet = <Head>(row: FormField<Head>): FormField<Head> => ({ ...row, when: (head) => head[row.field] })

export function deliveryFacts(side: keyof typeof FREIGHT_PAYERS): FormField<DeliveryHead>[] {
  const payers = FREIGHT_PAYERS[side].filter(({ value }) => value !== Freight.notChosen)
  return plainFacts<DeliveryHead>({
    StorageName: '入库仓库',
    BillDate: '单据日期',
    WClientName: '物流公司',
    WuLiuFee: moneyFact('WuLiuFee', '物流费用'),
    WuLiuBillNo: { label: '物流单号', when: () => side === 'out' },
    WuLiuPayType: { label: '运费支付方式', text: ({ WuLiuPayType }) => nameIn(payers, WuLiuPayType) },
    SettleName: '结算方式',
    InvoiceType: '发票类型',
  })
}

export const handlingFacts = plainFacts<DeliveryHead>({ PersonName: '业务员', SelfNo: '手工单号' })

export const goodsFacts: FormField<DeliveryHead>[] = [
  ...plainFacts<DeliveryHead>({ OperatorName: '制单人', AmountSum: '数量合计' }),
  moneyFact('TaxInMoneySum', '金额合计'),
]

/** The total and the badge of a purchase's or a return's card. */
export function standingOf({ BillMoneySum: total, FlagUnSettle, YuEMoney = 0 }: DeliveryHead) {
  if (isOn(FlagUnSettle)) return { total, status: '反结算', color: '1' }
  return YuEMoney > 0 ? { total, status: '未结清', color: '8' } : { total }
}
