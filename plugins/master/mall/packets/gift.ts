import { topEntry } from '@shared/screens/stack'
import { showPopup } from '@shared/ui/frame/showPopup'
import type { Id } from '../../core/records'
import GiftDialog from './GiftDialog.vue'
import { hongbaoApi, type Occasion } from './hongbaoApi'

/** Asks whether a supplier gives a red packet on this occasion, and announces it unless the user has moved on. */
export async function getHongBaoInfo(companyId: Id, typeCode: Occasion, billNo?: string) {
  const asker = topEntry()
  const { data: info } = await hongbaoApi.getRp({ rpCompanyId: companyId, typeCode, billNo })
  if (info && info.money != null && topEntry() === asker) showPopup(GiftDialog, { info, companyId, typeCode })
}
