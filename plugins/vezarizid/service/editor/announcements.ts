import { notify } from '@shop/bills/notices/colleagues'
import type { Repairer } from '@shop/pricing/records'
import type { ServiceBill } from '../records'

/** Tells each technician once of what they were put on. */
export function dispatchAnnouncer() {
  const announced = new Set<string>()
  const assignment = ({ ID, EmpID }: Repairer) => `${ID} ${EmpID}`
  const know = ({ Repairer }: ServiceBill) => Repairer.forEach((row) => announced.add(assignment(row)))

  function announce(bill: ServiceBill) {
    const technicians = new Set(
      bill.Repairer.filter((row) => !announced.has(assignment(row))).map(({ EmpID }) => EmpID),
    )
    know(bill)
    for (const id of technicians) {
      const isTheirs = (lineID: string) => bill.Repairer.some((row) => row.EmpID === id && row.ItemDetailID === lineID)
      const names = bill.Item.filter(({ ID }) => isTheirs(ID)).map(({ ItemName }) => ItemName)
      void notify.paigong_fw(bill.master, id, names)
    }
  }

  return { know, announce }
}
