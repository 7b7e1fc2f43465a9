import { sameId, notEmptyObject } from '@shared/helpers/records'
import { organizationApi } from '../../organization/organizationApi'
import { workbenchApi } from '../accountApi'
import { gvBaseData } from '../gvBaseData'
import type { CompanyEntry, Id } from '../records'
import { tradeStored } from '../stored'

/** Asks for the user's companies and stores the list. */
export async function loadCompanies(): Promise<CompanyEntry[]> {
  const companies = (await workbenchApi.getClient()).data ?? []
  tradeStored.clientlist.set(companies)
  return companies
}

/** Removes the stored record of the company, its products and the user's menus. */
export function forgetOffers() {
  gvBaseData.MUTATION_Client_Info({})
  tradeStored.productList.empty()
  tradeStored.userMenus.empty()
}

/** Every request from now on is made for this company, and the user's next login starts with it. */
export function makeCurrent({ clientName, clientId, pentid, flagType }: CompanyEntry) {
  if (!sameId(clientId, tradeStored.clientid.get())) forgetOffers()
  tradeStored.clientname.set(clientName)
  tradeStored.clientid.set(String(clientId))
  tradeStored.pentid.set(pentid)
  tradeStored.clienttype.set(String(flagType))
  tradeStored.lastClientOf(tradeStored.userid.get() ?? '').set(String(clientId))
}

/** The current company deals in parts. */
export const isOfDealer = () => tradeStored.clienttype.get() === '1'

/** Where a company finds what it has ordered. A dealer's order list shows what it supplies. */
export const purchasesName = () => (isOfDealer() ? '我的采购' : '订单查询')

export function leaveCompany() {
  forgetOffers()
  for (const key of ['clientid', 'clientname', 'pentid', 'clienttype'] as const) tradeStored[key].empty()
}

/** Makes the wanted company current, or the first when none is wanted. One that is not listed leaves none current. */
export async function chooseCompany(wanted: Id | undefined): Promise<CompanyEntry[]> {
  const companies = await loadCompanies()
  const listed = (id?: Id) => companies.find(({ clientId }) => sameId(clientId, id))
  const company = wanted ? listed(wanted) : companies[0]
  if (company) makeCurrent(company)
  else if (!listed(tradeStored.clientid.get())) leaveCompany()
  return companies
}

export const chooseLastCompany = () => chooseCompany(tradeStored.lastClientOf(tradeStored.userid.get() ?? '').get())

/** Puts the current company's record into the store, first choosing a company when none is current. */
export async function resolveClient() {
  if (notEmptyObject(gvBaseData.client_Info)) return
  if (!tradeStored.clientid.get()) await chooseLastCompany()
  const clientId = tradeStored.clientid.get()
  if (!clientId) return
  const { data } = await organizationApi.getOrganizationInfo({ clientId, userId: tradeStored.userid.get() })
  // The user may have changed to another company meanwhile.
  if (clientId === tradeStored.clientid.get()) gvBaseData.MUTATION_Client_Info({ ...data?.sysClient })
}

/** Asks for the current company's products and stores the list. */
export async function loadProducts() {
  const company = tradeStored.clientid.get()
  const products = (await workbenchApi.getproduct()).page?.records ?? []
  if (company === tradeStored.clientid.get()) tradeStored.productList.set(products)
  return products
}
