/*
 * Answers the address book requests: the caller's current store, a store's departments with their
 * people, the stores of an organisation, and a text search over staff. A request that names a
 * store resolves it through storeFor, and one that names an organisation passes headingOf; both
 * refuse callers who do not belong there. Who works where is worked out anew on each call from the
 * users' clientIds and companyId, so there is no staff list to keep in step.
 */
import { refuse } from '../../core/http'
import { departments, organisations, type Store, stores, type User, userRecord, users } from './people'
import { type Caller, requireOrganisation, tradeActions } from './server'

/**
 * Makes no membership check. getCompanyList gets its check from headingOf, which is evaluated
 * before the stores are read.
 */
export const storesOf = (clientId: unknown) => stores.filter((store) => store.clientId === clientId)
export const departmentsOf = ({ id }: Store) => departments.filter(({ companyId }) => companyId === id)

/** Someone whose own store belongs to another organisation counts to the head store. */
function workplace(user: User, clientId: string) {
  // If no store lacks a parentId, the fallback finds nothing, and the person is then staff of no
  // store.
  const known = storesOf(clientId)
  return known.find(({ id }) => id === user.companyId) ?? known.find(({ parentId }) => !parentId)
}

/**
 * Compares stores by identity, which holds because filter and find hand back the same objects; a
 * copied store would appear to have no staff.
 */
export const staffOf = (store: Store) =>
  users.filter((user) => user.clientIds.includes(store.clientId) && workplace(user, store.clientId) === store)

/** Nobody sees into an organisation that they do not belong to. */
export const storeFor = (id: unknown, { user }: Caller) =>
  stores.find((store) => store.id === id && user.clientIds.includes(store.clientId)) ?? refuse('无法找到该门店')

export function headingOf(clientId: unknown, { user }: Caller) {
  const { id, clientName } =
    organisations.find(({ id }) => id === clientId && user.clientIds.includes(id)) ?? refuse('您不属于该企业')
  return { id, value: clientName }
}

function contact(user: User) {
  const { id, name, headPic, phone, yxId } = userRecord(user)
  return { id, name, logo: headPic, tel: phone, yxId }
}

tradeActions({
  'v1/client/addressBook/getClientAndCompany'(_data, caller) {
    const { id } = requireOrganisation(caller)
    return { currClientId: id, currCompanyId: workplace(caller.user, id)?.id }
  },
  'v1/client/addressBook/getDeptsAndOperators'({ clientId, companyId }, caller) {
    const store = storeFor(companyId, caller)
    const own = departmentsOf(store)
    // A deptId from outside this store, as someone counted here through the head store may have,
    // becomes '-1'. That is the '#' group added below, so nobody drops out of the list.
    const departmentId = ({ deptId }: User) => (own.some(({ id }) => id === deptId) ? deptId : '-1')
    const membersOf = (id: string) => staffOf(store).filter((user) => departmentId(user) === id)
    return {
      headList: [headingOf(clientId, caller), { id: store.id, value: store.name }],
      depts: [...own, { id: '-1', name: '#' }].map(({ id, name }) => ({
        id,
        name,
        operators: membersOf(id).map(contact),
      })),
    }
  },
  'v1/client/addressBook/getCompanyList': ({ clientId }, caller) => ({
    headList: [headingOf(clientId, caller)],
    contentList: storesOf(clientId).map((store) => {
      const { id, name, companyLogo = '' } = store
      return { id, clientId, name, logo: companyLogo, userCount: staffOf(store).length }
    }),
  }),
  'v1/client/addressBook/getUserBySearchText': ({ companyId, searchText }, caller) =>
    staffOf(storeFor(companyId, caller))
      .filter(({ name, phone }) => name.includes(searchText) || phone.includes(searchText))
      .map(contact),
})
