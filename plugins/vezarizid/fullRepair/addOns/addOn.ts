// An add-on order: more work for a repair that is in the workshop, proposed there and confirmed by the adviser.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, isOn } from '@shared/helpers/records'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { carAsNamed } from '@shop/bills/carHead'
import { makerFields } from '@shop/bills/defaults'
import { ADD_ON } from '@shop/core/billTypes'
import { newServiceBill, type ServiceBill, type ServiceHead } from '@shop/service/records'
import { describeServiceBill, type ServiceKind } from '@shop/service/serviceBill'
import { majorRepairApi as api } from '../majorRepairApi'

/** For a list whose `total` means nothing: it ends with its first short page. */
export const withoutTotal =
  <Row>(load: (query: ListQuery) => Promise<Page<Row>>) =>
  async (query: ListQuery): Promise<Page<Row>> => ({ rows: (await load(query)).rows })

const plain = describeServiceBill({
  sumMode: 'zhuijia',
  type: ADD_ON,
  right: 1655,
  // It has neither time nor maker before it has its repair order.
  head: blanks('BillDate', 'OperatorID', 'OperatorName'),
  load: api.getAddBillInfo,
  // An order has no other lists.
  save: ({ flag, master, CarInfo = carAsNamed(master), Item, Part, Other }) =>
    api.saveAddBill({ flag, master, CarInfo, Item, Part, Other }),
  void: api.delAddBill,
  settle: ({ ID }) => api.ensureAddBill({ ID }),
})

export const addOnBill: ServiceKind = {
  ...plain,
  drafts: withoutTotal(plain.drafts),
  /** A line's tick says that it is confirmed. */
  async load(key) {
    const bill = await plain.load(key)
    for (const line of [...bill.Item, ...bill.Part]) line.selected = isOn(line.FlagAdd)
    return bill
  },
}

/** A new order on this repair, with the lines that are at hand. Its sums are still to be run. */
export function addOnFor(repair: ServiceHead, { Item, Part, Other }: ServiceBill): ServiceBill {
  const { OperatorID, OperatorName } = makerFields()
  const { ID: OpBillID, BillNo: OpBillNo, BillType: OpBillType, PersonName: OpPersonName } = repair
  const own = { ID: newGuid(), BillNo: '', BillDate: currDate(), OperatorID, OperatorName }
  const copied = <Line>(lines: Line[]) => lines.map((line) => ({ ...line, ID: newGuid(), BillID: own.ID }))
  return {
    ...newServiceBill(),
    master: { ...repair, ...own, OpBillID, OpBillNo, OpBillType, OpPersonName },
    Item: copied(Item),
    Part: copied(Part),
    Other: copied(Other),
  }
}
