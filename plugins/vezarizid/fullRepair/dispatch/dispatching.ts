import { shopOption } from '@shared/session/options'
import { notify } from '@shop/bills/notices/colleagues'
import { dispatchAnnouncer } from '@shop/service/editor/announcements'
import type { MaintenanceSteps } from '@shop/service/head/head'

export const mayAddLines = () => shopOption(400113) !== '1'

/** The workshop goes by the shop's steps, whatever the oil, and its estimate may lie any number of days ahead. */
export const workshopSteps = (): MaintenanceSteps => ({
  kilometres: Number(shopOption(200010) || 5000),
  days: Number(shopOption(200009) || 180),
  mostDays: Infinity,
  byDays: false,
})

/** Whoever is put on the car hears of all its items. */
export const newcomersNotice = () => dispatchAnnouncer(notify.paigong_dd, ({ Item }) => Item)
