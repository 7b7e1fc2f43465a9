import { notEmptyObject } from '@shared/helpers/common'
import { gvBaseData } from '../../core/gvBaseData'
import { chooseLastCompany } from '../../core/session/company'
import { tradeStored } from '../../core/stored'
import { supplyApi } from '../../mall/posts/supplyApi'
import { organizationApi } from '../../organization/organizationApi'

export const loadMenus = async () => tradeStored.userMenus.set((await supplyApi.getLoginUserMenus()).data)

/** Puts the current company's record into the store, first choosing a company when none is current. */
export async function resolveClient() {
  if (notEmptyObject(gvBaseData.client_Info)) return
  if (!tradeStored.clientid.get()) await chooseLastCompany()
  const clientId = tradeStored.clientid.get()
  if (!clientId) return
  const { data } = await organizationApi.getOrganizationInfo({ clientId, userId: tradeStored.userid.get() })
  gvBaseData.MUTATION_Client_Info({ ...data?.sysClient })
}
