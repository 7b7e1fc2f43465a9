import { type FormField, typed } from '@shared/ui/form/fields'
import { facts, moneyFact, moneyIfAny } from '@shop/bills/facts'
import { billDateField, limited, logisticsField, salesmanField, settleNameField } from '@shop/bills/headFields'
import { goodsMoveField, taxField, warehouseField } from '../counter/counterFields'
import type { SaleHead } from '../records'
import type { Sale } from './useSale'

type Field = FormField<SaleHead>

export function saleFields(sale: Sale): Field[] {
  return [
    warehouseField(sale, '出库仓库', { placeholder: '请选择出库仓库' }),
    salesmanField(),
    limited('WuLiuAddr', '送货地址', 100),
    logisticsField(),
    limited('WuLiuBillNo', '物流单号', 30),
    limited('WuLiuRecvName', '收货人', 20),
    taxField(sale),
    limited('SelfNo', '手工单号', 30),
    limited('BillRemark', '单据备注', 100),
    billDateField(),
    typed('WuLiuRecvTel', '收货人电话'),
    settleNameField(),
    goodsMoveField('商品出库'),
    typed('OtherFee', '其他费用', { control: 'number', rules: { min_value: 0 } }),
  ]
}

export const saleMoney: Field[] = [
  moneyFact('TaxInMoneySum', '货款'),
  moneyIfAny('OtherFee', '其他费用'),
  moneyIfAny('BillCheapMoney', '整单优惠'),
  moneyFact('ShouldMoney', '应收金额'),
  moneyIfAny('UseSCardMoney', '储值卡支付'),
  moneyIfAny('UseMCardItemPartMoney', '卡内商品'),
  moneyIfAny('UseMCardIntegralAsMoney', '积分抵扣'),
  moneyIfAny('QuanBaoMoneySum', '红包/优惠券'),
  moneyIfAny('PreRecvMoney', '预收款冲抵'),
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
