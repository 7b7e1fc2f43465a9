/*
 * Describes to the shared bill logic how a wash bill is started, loaded, summed, saved, voided,
 * settled and reversed. The steps work on the bill object in place.
 */
import { put } from '@shared/helpers/records'
import { makerFields, taxRateOf } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { WASH } from '@shop/core/billTypes'
import { asMoney, figure } from '@shop/pricing/rounding'
import { CalculationWash } from '@shop/pricing/sums'
import { setPerf } from '@shop/service/serviceBill'
import { newWashBill, type WashBill } from './records'
import { washApi } from './washApi'

function blank() {
  const bill = newWashBill()
  const { OperatorID, OperatorName } = makerFields()
  // Whoever makes the bill also starts out as its person.
  put(bill.master, { OperatorID, OperatorName, PersonID: OperatorID, PersonName: OperatorName })
  return bill
}

function sum(bill: Omit<WashBill, 'flag'>) {
  const { master } = bill
  // Has to come first, since the next statement reads `BillMoneySum`: a sum of 100 with 10 off
  // leaves 90 to pay.
  CalculationWash(bill)
  // The discount is that of a settlement which was begun.
  master.ShouldMoney = asMoney(master.BillMoneySum - figure(master.BillCheapMoney))
}

export const washBill = describeBill<WashBill>({
  type: WASH,
  right: 1617,
  blank,
  load: washApi.getBillInfo,
  // The tax rate is worked out from the invoice type again, over whatever rate was loaded.
  incoming({ master, items, persons }) {
    master.BillType = WASH
    master.TaxRate = taxRateOf(master.InvoiceType)
    for (const line of items) line.ManHour = 1
    for (const washer of persons) washer.selected = true
  },
  sum,
  save(bill, loading) {
    // The return value is dropped, so any effect must land in the bill's own objects before they
    // are sent. A wash has no parts, hence the empty list.
    setPerf({ master: bill.master, Item: bill.items, Part: [], Perf: bill.Perf })
    return washApi.saveBillInfo(bill, loading)
  },
  void: washApi.delBill,
  settle: washApi.settleBill,
  reverse: washApi.fanSettle,
})
