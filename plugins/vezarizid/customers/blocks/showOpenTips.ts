import { isOn } from '@shared/helpers/records'
import { showPopup } from '@shared/ui/frame/showPopup'
import type { Reminder } from '@shop/ui/customers/records'
import { reactive } from 'vue'
import OtClientTips from './OtClientTips.vue'

/** Shows the open reminders of a bill's customer, if there are any. */
export function showOpenTips({ tips }: { tips?: Reminder[] | null }) {
  const open = tips?.filter(({ FlagOver }) => !isOn(FlagOver))
  if (open?.length) showPopup(OtClientTips, { tips: reactive(open) })
}
