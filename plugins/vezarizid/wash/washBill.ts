import { given } from '@shared/helpers/records'
import { makerFields, taxRateOf } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { setPerf } from '@shop/service/serviceBill'
import { newWashBill, WASH, type WashBill } from './records'
import { washApi } from './washApi'

function blank() {
  const bill = newWashBill()
  const { OperatorID, OperatorName } = makerFields()
  Object.assign(bill.master, { OperatorID, OperatorName, PersonID: OperatorID, PersonName: OperatorName })
  return bill
}

function incoming(sent: Partial<WashBill>): WashBill {
  const empty = newWashBill()
  const bill = { ...empty, ...given(sent), master: { ...empty.master, ...given(sent.master) } }
  bill.master.TaxRate = taxRateOf(bill.master.InvoiceType)
  for (const line of bill.items) line.ManHour = 1
  for (const washer of bill.persons) washer.selected = true
  return bill
}

export const washBill = describeBill<WashBill>({
  type: WASH,
  right: 1617,
  blank,
  load: (key) => washApi.getBillInfo(key).then(incoming),
  save(bill) {
    setPerf({ master: bill.master, Item: bill.items, Part: [], Perf: bill.Perf })
    return washApi.saveBillInfo(bill)
  },
  void: washApi.delBill,
  settle: washApi.settleBill,
  reverse: washApi.fanSettle,
})
