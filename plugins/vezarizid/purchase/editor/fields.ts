import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { taxRateOf } from '@shop/bills/defaults'
import { billDateField, invoiceTypeField, salesmanField, storageField } from '@shop/bills/headFields'
import type { Bill } from '@shop/bills/useBill'
import { followTaxRate, followWarehouse } from '@shop/lines/followHead'
import { figure } from '@shop/pricing/rounding'
import { purchasePrice } from '@shop/pricing/sums'
import { type FREIGHT_PAYERS, freightRow } from '@shop/suppliers/freight'
import { supplierScreens } from '@shop/suppliers/routes'
import { mayChooseStockIn } from '../heads'
import type { DeliveryHead, PurchaseHead, PurchaseRecord } from '../records'
import { logisticsFields } from './supplier'

type Edited<Head extends PurchaseHead> = Pick<Bill, 'fill'> & { readonly record: PurchaseRecord<Head> }

/** The rows of every purchase. The company's field table puts them in order. */
export function headFields(bill: Edited<PurchaseHead>, needsWarehouse: boolean): FormField<PurchaseHead>[] {
  const moveLines = () => bill.fill(() => followWarehouse(bill.record.details, bill.record.master.StorageID))

  async function taxLines(head: PurchaseHead) {
    head.TaxRate = taxRateOf(head.InvoiceType)
    if (await followTaxRate(bill.record.details, head.TaxRate)) purchasePrice(bill.record)
  }

  return [
    invoiceTypeField({ onChange: taxLines }),
    storageField('入库仓库', moveLines, { rules: { required: needsWarehouse } }),
    salesmanField(),
    typed('SelfNo', '手工单号'),
    typed('BillRemark', '单据备注'),
  ]
}

function stockMoveField(): FormField<DeliveryHead> {
  const row = { field: 'FlagSettleStorageIn', label: '商品执行入库' } as const
  if (mayChooseStockIn()) return { ...row, control: 'switch' }
  return { ...row, props: (head) => ({ readonly: true, modelValue: head.FlagSettleStorageIn ? '是' : '否' }) }
}

/** The rows of a bill ("in") or a return ("out"). They follow the freight fee, so compute them. */
export function deliveryFields(bill: Edited<DeliveryHead>, side: keyof typeof FREIGHT_PAYERS) {
  const onChange = () => purchasePrice(bill.record)
  const firms = {
    screen: supplierScreens.logisticsList,
    query: { paramName: 'logistics' } as const,
    take: logisticsFields,
  }
  const rules = { required: figure(bill.record.master.WuLiuFee) > 0 }
  const rows: FormField<DeliveryHead>[] = [
    ...headFields(bill, true),
    billDateField(),
    typed('WuLiuFee', '物流费用', { control: 'number', onChange }),
    picked('WClientName', '物流公司', firms, { rules }),
    typed('WuLiuBillNo', '物流单号', { when: () => side === 'out' }),
    { ...freightRow(side), onChange },
    stockMoveField(),
  ]
  return rows
}
