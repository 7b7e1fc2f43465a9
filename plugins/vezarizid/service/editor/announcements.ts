import { notify } from '@shop/bills/notices/colleagues'
import type { Repairer } from '@shop/pricing/records'
import { itemsOf } from '@shop/pricing/shares'
import type { ServiceBill } from '../records'

/** Tells each technician once of what they were put on. `itemsFor` gives the items that the notice names. */
export function dispatchAnnouncer(tell = notify.paigong_fw, itemsFor = itemsOf) {
  const announced = new Set<string>()
  const assignment = ({ ID, EmpID }: Repairer) => `${ID} ${EmpID}`

  /** What a load brings was announced by who stored it. Those on the `current` bill may still have to be. */
  function know({ Repairer }: Pick<ServiceBill, 'Repairer'>, current?: ServiceBill) {
    for (const row of Repairer) if (!current?.Repairer.some(({ ID }) => ID === row.ID)) announced.add(assignment(row))
  }

  async function announce(bill: ServiceBill) {
    const newcomers = bill.Repairer.filter((row) => !announced.has(assignment(row)))
    know(bill)
    if (newcomers.length) await tell(bill.master, newcomers, (who) => itemsFor(bill, who))
  }

  return { know, announce }
}
