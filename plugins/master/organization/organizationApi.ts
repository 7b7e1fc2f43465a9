/*
 * Declares the requests for organisations, stores, departments, operators and the address book.
 * Both groups go through the same client, and `ask` gives nearly all of them the busy sign and a
 * `PartsReply` whose data type the entry names. Entries that name no data type answer with
 * `unknown`, so a caller has to narrow it before use. Many lists are typed as possibly null and
 * need a fallback before they are looped over.
 */
import { action, actions } from '@shared/server/actions'
import type { Id } from '../core/records'
import { clients, type PagedReply, type PartsReply } from '../core/server/clients'
import type {
  AddressBook,
  Contact,
  Heading,
  JoinApplication,
  Named,
  Operator,
  Organization,
  Store,
  StoreKey,
  StoreRow,
} from './records'

/** Every request of this area shows the busy sign. */
const ask = <Sent = object, Data = unknown>(path: string) => action<Sent, PartsReply<Data>>(path, { loading: true })

/**
 * The id is optional because it is optional in `Store` and `Operator` too; one taken straight from
 * such a record fits without a cast.
 */
type ById = { id?: Id }

/**
 * Finding an organisation and applying to join it. `joinOrganization` sends a whole
 * `JoinApplication`, whose `clientId` can be the `id` of a row from `getOrganization`.
 */
export const organizationApi = actions(clients.fetch, {
  getOrganization: ask<{ clientName: string }, Organization[] | null>('v1/client/client/notShiro/getClients'),
  joinOrganization: ask<JoinApplication>('v1/client/joinClientApply/joinClient'),
  getOrganizationInfo: ask<{ clientId?: Id; userId?: Id }, { sysClient: { flagType: Id } }>(
    'v1/client/client/selectByUserId',
  ),

  // No screen sends this.
  addOrganization: ask('v1/client/client/insertByOutUser'),
})

/**
 * Stores, departments and operators each have insert, select, update and delete requests here.
 * `getDep` is built with `action` directly, since it needs a paged reply and fixed paging: it asks
 * for page 1 with 999 rows, so a caller gets the departments in one go and passes no paging of its
 * own. Departments beyond that number would not be in the answer.
 */
export const addressBookApi = actions(clients.fetch, {
  clientAndCompany: ask<void, { currClientId: Id; currCompanyId: Id }>('/v1/client/addressBook/getClientAndCompany'),
  getDeptsAndOperators: ask<StoreKey, AddressBook>('/v1/client/addressBook/getDeptsAndOperators'),
  companyList: ask<{ clientId?: Id }, { headList: Heading[]; contentList: StoreRow[] | null }>(
    '/v1/client/addressBook/getCompanyList',
  ),
  searchUser: ask<StoreKey & { searchText: string }, Contact[] | null>('/v1/client/addressBook/getUserBySearchText'),

  companyAdd: ask<Store>('/v1/client/company/insert'),
  companyById: ask<ById, Store>('/v1/client/company/selectById'),
  updateCompany: ask<Store>('/v1/client/company/update'),
  delCompany: ask<ById>('/v1/client/company/delete'),
  getMyCompanyList: ask<{ userId?: Id }, Named[] | null>('/v1/client/company/getMyCompanyList'),

  getDep: action<{ companyId?: Id }, PagedReply<Named>>('/v1/client/companyDept/selectAll', {
    loading: true,
    fixed: { pageNo: 1, pageSize: 999 },
  }),
  addDept: ask<{ name: string; companyId?: Id }>('/v1/client/companyDept/insert'),
  deptById: ask<ById, Named>('/v1/client/companyDept/selectById'),
  updateDept: ask<Named>('/v1/client/companyDept/update'),
  delDept: ask<ById>('/v1/client/companyDept/delete'),

  userAdd: ask<Operator>('/v1/client/user/insert'),
  userById: ask<ById, Operator>('/v1/client/user/selectEmployeeById'),
  updateUser: ask<Operator>('/v1/client/user/update'),
  deleteUser: ask<ById>('/v1/client/user/delete'),

  // No screen sends these. Applications to join are answered outside this app.
  companyDetail: ask('/v1/client/addressBook/getDeptList'),
  getUserList: ask('/v1/client/addressBook/getUserList'),
  myCompany: ask('/v1/client/addressBook/getClients'),
  getCarType: ask('/v1/client/getCarTypeBrand'),
  selectAll: ask('/v1/client/joinClientApply/selectAll'),
  addUser: ask('/v1/client/joinClientApply/addCompanyToUser'),
  refuse: ask('/v1/client/joinClientApply/refuseApply'),
})
