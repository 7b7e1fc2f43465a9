import { notify } from '@shop/bills/notices/colleagues'
import type { Repairer } from '@shop/pricing/records'
import { itemsOf } from '@shop/pricing/shares'
import type { ServiceBill } from '../records'

/** Tells each technician once of what they were put on. */
export function dispatchAnnouncer() {
  const announced = new Set<string>()
  const assignment = ({ ID, EmpID }: Repairer) => `${ID} ${EmpID}`
  const know = ({ Repairer }: ServiceBill) => Repairer.forEach((row) => announced.add(assignment(row)))

  function announce(bill: ServiceBill) {
    const newcomers = bill.Repairer.filter((row) => !announced.has(assignment(row)))
    know(bill)
    if (newcomers.length) void notify.paigong_fw(bill.master, newcomers, (who) => itemsOf(bill, who))
  }

  return { know, announce }
}
