import { screenRoute } from '@shared/screens'

// Each editor makes a new record unless its query holds an `id`.
const storeEditor = () => import('./StoreEditor.vue')
const departmentEditor = () => import('./DepartmentEditor.vue')
const operatorEditor = () => import('./OperatorEditor.vue')

export default [
  screenRoute('/MyOrganization', () => import('./MyOrganization.vue')),
  screenRoute('/NewOrganization', () => import('./NewOrganization.vue')),
  screenRoute('/OrganizationList', () => import('./OrganizationList.vue')),

  screenRoute('/contacts', () => import('./Contacts.vue')),
  screenRoute('/companyList', () => import('./StoreList.vue')),
  screenRoute('/companyDetail', () => import('./DepartmentList.vue')),
  screenRoute('/searchContacts', () => import('./SearchContacts.vue')),

  screenRoute('/companyAdd', storeEditor),
  screenRoute('/companyEdit', storeEditor),
  screenRoute('/departmentAdd', departmentEditor),
  screenRoute('/departmentEdit', departmentEditor),
  screenRoute('/userAdd', operatorEditor),
  screenRoute('/userEdit', operatorEditor),

  screenRoute('/getCompanyList', () => import('./StorePicker.vue')),
  screenRoute('/getDep', () => import('./DepartmentPicker.vue')),
  screenRoute('/getCarType', () => import('./BrandPicker.vue')),
  screenRoute('/bMap', () => import('./PointPicker.vue')),
]
