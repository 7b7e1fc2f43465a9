// Stores, departments and operators. Everybody may read them; only a manager may change them.
import { type Fields, refuse } from '../../core/http'
import { removeWhere } from '../../core/world'
import { findAccount, managedUser } from './account'
import { departmentsOf, headingOf, staffOf, storeFor, storesOf } from './addressBook'
import { departments, newId, newUser, type Store, stores, users } from './people'
import { type Caller, managerActions, paged, requireOrganisation, tradeActions } from './server'

/**
 * Gives undefined when no store has that id, which ends the walk in checkStore and lets selectById
 * fall back to the organisation.
 */
const parentOf = ({ parentId }: Store) => stores.find(({ id }) => id === parentId)

/**
 * Takes the store as it would be after the change, before anything is stored, so a refusal leaves
 * the data as it was. It returns the store so that callers can check and save in one expression.
 */
function checkStore(store: Store) {
  if (!store.name) refuse('门店名称不能为空')
  // On an update the old record is still in the list; leaving it out lets a store keep its name.
  const others = storesOf(store.clientId).filter(({ id }) => id !== store.id)
  if (others.some(({ name }) => name === store.name)) refuse('该门店名称已存在')
  // The optional chain makes a parent that does not exist fail the same comparison as one from
  // another organisation.
  if (store.parentId && parentOf(store)?.clientId !== store.clientId) refuse('无法找到上级门店')
  // Climbs from the proposed parent to the top. Putting store-1 under store-2 reaches store-2,
  // then its stored parent store-1, and is refused. The loop ends only because stored parents
  // never form a circle, which this check preserves.
  for (let above = parentOf(store); above; above = parentOf(above))
    if (above.id === store.id) refuse('上级门店不能是本门店或其下级门店')
  return store
}

/**
 * A department knows just its store, so access is checked through that; the result of storeFor is
 * dropped.
 */
function departmentFor(id: unknown, caller: Caller) {
  const department = departments.find((one) => one.id === id) ?? refuse('无法找到该部门')
  storeFor(department.companyId, caller)
  return department
}

/**
 * An insert passes no id, so any department with the same name counts; an update passes one and
 * may keep its own name.
 */
function checkDepartmentName({ id, name }: Fields, store: Store): string {
  if (departmentsOf(store).some((other) => other.name === name && other.id !== id)) refuse('该部门名称已存在')
  return name || refuse('部门名称不能为空')
}

tradeActions({
  'v1/client/company/getMyCompanyList': (_data, caller) =>
    storesOf(requireOrganisation(caller).id).map(({ id, name }) => ({ id, name })),
  'v1/client/company/selectById'({ id }, caller) {
    const store = storeFor(id, caller)
    // Above a head store stands the organisation itself.
    const parent = parentOf(store) ?? { id: store.clientId, name: headingOf(store.clientId, caller).value }
    // A head store goes out with the organisation's id as its parentId, which the update path
    // turns back.
    return { pics: [], ...store, parentId: parent.id, parentName: parent.name }
  },
  'v1/client/companyDept/selectAll': ({ companyId }, caller) => paged(departmentsOf(storeFor(companyId, caller))),
  'v1/client/companyDept/selectById': ({ id }, caller) => departmentFor(id, caller),
})

managerActions({
  'v1/client/company/insert'(record, caller) {
    // Keeps this path from creating a second store without a parent.
    if (!record.parentId) refuse('上级门店不能为空')
    // The id and clientId follow the spread, so the request cannot choose them.
    stores.push(checkStore({ ...(record as Store), id: newId('store'), clientId: requireOrganisation(caller).id }))
  },
  'v1/client/company/update'(record, caller) {
    const store = storeFor(record.id, caller)
    // The organisation's id here is what selectById gave for a head store, so the stored value is
    // kept instead of looking for a store with that id.
    const parentId = record.parentId === store.clientId ? store.parentId : record.parentId
    // Assigning into the same object matters, as other code compares stores by identity.
    Object.assign(store, checkStore({ ...(record as Store), clientId: store.clientId, parentId }))
  },
  'v1/client/company/delete'({ id }, caller) {
    const store = storeFor(id, caller)
    if (!store.parentId) refuse('总店不能删除')
    if (staffOf(store).length || stores.some((other) => parentOf(other) === store))
      refuse('该门店下还有人员或下级门店，不能删除')
    removeWhere(stores, (one) => one === store)
    // The departments go with their store; the staff check above has made sure that nobody works
    // there.
    removeWhere(departments, ({ companyId }) => companyId === id)
  },

  'v1/client/companyDept/insert'({ name, companyId }, caller) {
    departments.push({ id: newId('dept'), companyId, name: checkDepartmentName({ name }, storeFor(companyId, caller)) })
  },
  'v1/client/companyDept/update'(changed, caller) {
    const department = departmentFor(changed.id, caller)
    department.name = checkDepartmentName(changed, storeFor(department.companyId, caller))
  },
  'v1/client/companyDept/delete'({ id }, caller) {
    const department = departmentFor(id, caller)
    // Users refer to a department by id alone, so one still in use has to stay.
    if (users.some(({ deptId }) => deptId === id)) refuse('该部门下还有人员，不能删除')
    removeWhere(departments, (one) => one === department)
  },

  'v1/client/user/insert'({ name, sex, loginCode, password, phone, headPic, companyId, deptId }, caller) {
    if (!name || !loginCode || !password) refuse('姓名、登陆编码和密码不能为空')
    if (findAccount(loginCode)) refuse('该登陆编码已被使用')
    // The organisation comes from the checked store and not from the request.
    const workplace = { clientIds: [storeFor(companyId, caller).clientId], companyId, deptId }
    users.push(newUser(newId('user'), { name, sex, loginCode, password, phone, headPic, ...workplace }))
  },
  'v1/client/user/delete'({ id }, caller) {
    const user = managedUser(id, caller)
    if (user === caller.user) refuse('不能删除自己')
    // Sessions of the user stop working too, since userOf looks the id up in users.
    removeWhere(users, (one) => one === user)
  },
})
