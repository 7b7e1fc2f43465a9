import { notify } from '@shop/bills/notices/colleagues'
import type { ServiceBill } from '../records'

/** Tells each technician once of what they were put on. */
export function dispatchAnnouncer() {
  const announced = new Set<string>()
  const know = ({ Repairer }: ServiceBill) => Repairer.forEach(({ ID }) => announced.add(ID))

  function announce(bill: ServiceBill) {
    const technicians = new Set(bill.Repairer.filter(({ ID }) => !announced.has(ID)).map(({ EmpID }) => EmpID))
    know(bill)
    for (const id of technicians) {
      const isTheirs = (lineID: string) => bill.Repairer.some((row) => row.EmpID === id && row.ItemDetailID === lineID)
      const names = bill.Item.filter(({ ID }) => isTheirs(ID)).map(({ ItemName }) => ItemName)
      void notify.paigong_fw(bill.master, id, names)
    }
  }

  return { know, announce }
}
