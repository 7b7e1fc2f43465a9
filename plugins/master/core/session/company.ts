import { notEmptyObject, sameId } from '@shared/helpers/records'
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

const listed = (companies: CompanyEntry[], id?: Id) => companies.find(({ clientId }) => sameId(clientId, id))

/** Makes the wanted company current if it is listed, or the first when none is wanted. */
export async function chooseCompany(wanted?: Id): Promise<CompanyEntry[]> {
  const companies = await loadCompanies()
  const company = wanted ? listed(companies, wanted) : companies[0]
  if (company) makeCurrent(company)
  return companies
}

/** The same for the company that the user chose last. A company that the user has left stops being current. */
export async function chooseLastCompany() {
  const companies = await chooseCompany(tradeStored.lastClientOf(tradeStored.userid.get() ?? '').get())
  if (!listed(companies, tradeStored.clientid.get())) leaveCompany()
  return companies
}

/** Puts the current company's record into the store, first choosing a company when none is current. */
export async function resolveClient() {
  if (notEmptyObject(gvBaseData.client_Info)) return
  if (!tradeStored.clientid.get()) await chooseLastCompany()
  const clientId = tradeStored.clientid.get()
  if (!clientId) return
  const { data } = await organizationApi.getOrganizationInfo({ clientId, userId: tradeStored.userid.get() })
  gvBaseData.MUTATION_Client_Info({ ...data?.sysClient })
}

/** Asks for the current company's products and stores the list. */
export async function loadProducts() {
  const products = (await workbenchApi.getproduct()).page?.records ?? []
  tradeStored.productList.set(products)
  return products
}
