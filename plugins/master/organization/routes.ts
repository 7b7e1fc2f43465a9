/*
 * Lists the screens of the organisation area, with the types of their queries and, for pickers, of
 * their results. Adding and editing are separate routes that share one component, and the query
 * tells the two apart. The type import from `operator` is erased at run time, so it makes no
 * import cycle although that module imports this table.
 */
import { screenRoute } from '@shared/screens'
import type { Id } from '../core/records'
import type { Workplace } from './operator'
import type { Named, StoreKey } from './records'

// Each editor makes a new record unless its query holds an `id`.
const storeEditor = () => import('./StoreEditor.vue')
const departmentEditor = () => import('./DepartmentEditor.vue')
/**
 * Adding takes a partial `Workplace`, which is what `newOperator` accepts; editing takes just the
 * operator's `id`.
 */
const operatorEditor = () => import('./OperatorEditor.vue')

/**
 * A picker's `paramName` is a literal type, so a caller cannot pass another picker's name by
 * mistake. Its `item` is the choice: a `Named` for stores and departments, a list of strings for
 * brands. Mind that `searchContacts` spells its keys in lower case, so a `StoreKey` cannot be
 * passed to it unchanged.
 */
export const organizationScreens = {
  myOrganization: screenRoute('/MyOrganization', () => import('./MyOrganization.vue')),
  newOrganization: screenRoute('/NewOrganization', () => import('./NewOrganization.vue')),
  organizationList: screenRoute<{ page?: string }>('/OrganizationList', () => import('./OrganizationList.vue')),

  contacts: screenRoute('/contacts', () => import('./Contacts.vue')),
  storeList: screenRoute<{ id?: Id }>('/companyList', () => import('./StoreList.vue')),
  departmentList: screenRoute<Partial<StoreKey>>('/companyDetail', () => import('./DepartmentList.vue')),
  searchContacts: screenRoute<{ clientid: Id; companyid: Id }>('/searchContacts', () => import('./SearchContacts.vue')),

  companyAdd: screenRoute<{ clientId?: Id }>('/companyAdd', storeEditor),
  companyEdit: screenRoute<{ id: Id }>('/companyEdit', storeEditor),
  departmentAdd: screenRoute<{ companyId?: Id }>('/departmentAdd', departmentEditor),
  departmentEdit: screenRoute<{ id: Id }>('/departmentEdit', departmentEditor),
  userAdd: screenRoute<Partial<Workplace>>('/userAdd', operatorEditor),
  userEdit: screenRoute<{ id: Id }>('/userEdit', operatorEditor),

  storePicker: screenRoute<{ paramName: 'store' }, { item: Named }>(
    '/getCompanyList',
    () => import('./StorePicker.vue'),
  ),
  departmentPicker: screenRoute<Partial<StoreKey> & { paramName: 'department' }, { item: Named }>(
    '/getDep',
    () => import('./DepartmentPicker.vue'),
  ),
  brandPicker: screenRoute<{ paramName: 'brands'; car: string }, { item: string[] }>(
    '/getCarType',
    () => import('./BrandPicker.vue'),
  ),
  pointPicker: screenRoute<{ lng: string | number; lat: string | number }>('/bMap', () => import('./PointPicker.vue')),
}
