import { isOn } from '@shared/helpers/records'
import { getUserRight, Right } from '@shared/session/rights'
import type { FormField } from '@shared/ui/form/fields'
import { taxRateOf } from '@shop/bills/defaults'
import { invoiceTypeField, storageField } from '@shop/bills/headFields'
import { followTaxRate, followWarehouse } from '@shop/lines/followHead'
import { setCost } from '../lines/saleLine'
import { alwaysMovesGoods, type CounterBill } from './counterBill'
import type { Counter } from './useCounter'

const SWITCH_MOVING = 2573

export function warehouseField<Whole extends CounterBill>(
  { bill, rules }: Counter<Whole>,
  label: string,
  more?: Partial<FormField<Whole['master']>>,
) {
  async function moveLines() {
    const { details, master } = bill.record
    for (const line of await followWarehouse(details, master.StorageID)) setCost(line, rules.lines)
  }
  return storageField<Whole['master']>(label, () => bill.fill(moveLines), more)
}

export const taxField = <Whole extends CounterBill>({ bill }: Counter<Whole>) =>
  invoiceTypeField<Whole['master']>({
    async onChange(head) {
      head.TaxRate = taxRateOf(head.InvoiceType)
      if (await followTaxRate(bill.record.details, head.TaxRate)) bill.sum()
    },
  })

/** Whether settling also moves the goods. Who may not switch it reads it under the `remark`, if there is one. */
export function goodsMoveField<Head extends { FlagSettleStorageOut: number }>(remark?: string): FormField<Head> {
  const row = { field: 'FlagSettleStorageOut', label: '商品执行出库', when: () => !alwaysMovesGoods() } as const
  if (getUserRight(SWITCH_MOVING, Right.open)) return { ...row, control: 'switch', props: { remark } }
  const props = (head: Head) => ({ readonly: true, modelValue: isOn(head.FlagSettleStorageOut) ? '是' : '否' })
  return { ...row, label: remark ?? row.label, props }
}
