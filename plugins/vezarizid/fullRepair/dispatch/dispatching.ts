import { shopOption } from '@shared/session/options'
import { notify } from '@shop/bills/notices/colleagues'
import type { Repairer } from '@shop/pricing/records'
import type { MaintenanceSteps } from '@shop/service/head/head'
import type { ServiceBill } from '@shop/service/records'

export const mayAddLines = () => shopOption(400113) !== '1'

/** The workshop goes by the shop's steps, whatever the oil, and its estimate may lie any number of days ahead. */
export const workshopSteps = (): MaintenanceSteps => ({
  kilometres: Number(shopOption(200010) || 5000),
  days: Number(shopOption(200009) || 180),
  mostDays: Infinity,
  byDays: false,
})

/** Tells those who were put on the car since the last load. They all hear of all its items. */
export function newcomersNotice() {
  const assignment = ({ ID, EmpID }: Repairer) => `${ID} ${EmpID}`
  let known = new Set<string>()
  const know = ({ Repairer }: ServiceBill) => void (known = new Set(Repairer.map(assignment)))

  function callPerson(bill: ServiceBill) {
    const newcomers = bill.Repairer.filter((row) => !known.has(assignment(row)))
    know(bill)
    if (newcomers.length) void notify.paigong_dd(bill.master, newcomers, () => bill.Item)
  }

  return { know, callPerson }
}
