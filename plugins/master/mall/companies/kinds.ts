import type { Screen } from '@shared/screens'
import { toast } from '@shared/ui/toast'
import type { Id } from '../../core/records'
import { xbjApi } from '../../sourcing/xbjApi'
import { directoryApi } from '../mallApi'
import { getHongBaoInfo } from '../packets/gift'
import type { Company } from '../records'
import { mallScreens } from '../routes'

/** What differs between the cards of suppliers and of repair shops. */
export interface CompanyKind {
  detail: Screen<{ id: Id }>
  count(company: Company): string
  /** Adds the company to the favourites, or takes it out. */
  collect(key: { companyId: Id }): Promise<unknown>
  tell(text: string): void
  onFavourite?(id: Id): Promise<unknown>
}

export const SUPPLIER: CompanyKind = {
  detail: mallScreens.supplierDetail,
  count: ({ xbjBillNum }) => `接单量 : ${xbjBillNum ?? 0}`,
  collect: xbjApi.collectSupplier,
  tell: toast.atBottom,
  onFavourite: (id) => getHongBaoInfo(id, '002'),
}

export const REPAIR_SHOP: CompanyKind = {
  detail: mallScreens.repairShopDetail,
  count: ({ xbjXunNum }) => `询价量 : ${xbjXunNum ?? 0}`,
  collect: directoryApi.collectMaintenance,
  tell: toast.info,
}
