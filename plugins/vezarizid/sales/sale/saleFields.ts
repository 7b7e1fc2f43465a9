import { isOn } from '@shared/helpers/records'
import { getUserRight, Right } from '@shared/session/rights'
import { typed, type FormField } from '@shared/ui/form/fields'
import { taxRateOf } from '@shop/bills/defaults'
import { facts, moneyFact } from '@shop/bills/facts'
import {
  billDateField,
  invoiceTypeField,
  limited,
  logisticsField,
  salesmanField,
  settleNameField,
  storageField,
} from '@shop/bills/headFields'
import type { Bill } from '@shop/bills/useBill'
import { followTaxRate, followWarehouse } from '@shop/lines/followHead'
import { salePrice } from '@shop/pricing/sums'
import type { SaleBill, SaleHead } from '../records'
import { alwaysIssuesGoods } from './saleBill'

type Field = FormField<SaleHead>

const SWITCH_ISSUING = 2573

function issuingField(): Field {
  const row = { field: 'FlagSettleStorageOut', when: () => !alwaysIssuesGoods() } as const
  if (getUserRight(SWITCH_ISSUING, Right.open))
    return { ...row, label: '商品执行出库', control: 'switch', props: { remark: '商品出库' } }
  const props = (head: SaleHead) => ({ readonly: true, modelValue: isOn(head.FlagSettleStorageOut) ? '是' : '否' })
  return { ...row, label: '商品出库', props }
}

export function saleFields(bill: Bill<SaleBill>): Field[] {
  const moveLines = () => bill.fill(() => followWarehouse(bill.record.details, bill.record.master.StorageID))

  async function taxLines(head: SaleHead) {
    head.TaxRate = taxRateOf(head.InvoiceType)
    if (await followTaxRate(bill.record.details, head.TaxRate)) salePrice(bill.record)
  }

  return [
    storageField('出库仓库', moveLines),
    salesmanField(),
    limited('WuLiuAddr', '送货地址', 100),
    logisticsField(),
    limited('WuLiuBillNo', '物流单号', 30),
    limited('WuLiuRecvName', '收货人', 20),
    invoiceTypeField({ onChange: taxLines }),
    limited('SelfNo', '手工单号', 30),
    limited('BillRemark', '单据备注', 100),
    billDateField(),
    typed('WuLiuRecvTel', '收货人电话'),
    settleNameField(),
    issuingField(),
    typed('OtherFee', '其他费用', { control: 'number', rules: { min_value: 0 } }),
  ]
}

const unlessZero = (field: Field['field'], label: string) =>
  moneyFact<SaleHead>(field, label, { when: (head) => Number(head[field]) })

export const saleMoney: Field[] = [
  moneyFact('TaxInMoneySum', '货款'),
  unlessZero('OtherFee', '其他费用'),
  unlessZero('BillCheapMoney', '整单优惠'),
  moneyFact('ShouldMoney', '应收金额'),
  unlessZero('UseSCardMoney', '储值卡支付'),
  unlessZero('UseMCardItemPartMoney', '卡内商品'),
  unlessZero('UseMCardIntegralAsMoney', '积分抵扣'),
  unlessZero('QuanBaoMoneySum', '优惠券'),
  unlessZero('PreRecvMoney', '预收款冲抵'),
  moneyFact('ThisRecvMoney', '本次收款'),
  { field: 'SettleName', label: '结算方式' },
]

export const saleFacts = facts<SaleHead>({
  StorageName: '出库仓库',
  PersonName: '业务员',
  BillDate: '单据日期',
  InvoiceType: '发票类型',
  WuLiuAddr: '送货地址',
  WClientName: '物流公司',
  WuLiuBillNo: '物流单号',
  SelfNo: '手工单号',
  BillRemark: '单据备注',
  OperatorName: '制单人',
})
