import { screenRoute } from '@shared/screens'

// Each editor makes a new record unless its query holds an `id`.
const storeEditor = () => import('./StoreEditor.vue')
const departmentEditor = () => import('./DepartmentEditor.vue')
const operatorEditor = () => import('./OperatorEditor.vue')

export default [
  screenRoute('/MyOrganization', '我的企业', () => import('./MyOrganization.vue')),
  screenRoute('/NewOrganization', '加入企业', () => import('./NewOrganization.vue')),
  screenRoute('/OrganizationList', '企业列表', () => import('./OrganizationList.vue')),

  screenRoute('/contacts', '通讯录', () => import('./Contacts.vue')),
  screenRoute('/companyList', '门店列表', () => import('./StoreList.vue')),
  screenRoute('/companyDetail', '部门列表', () => import('./DepartmentList.vue')),
  screenRoute('/searchContacts', '搜索联系人', () => import('./SearchContacts.vue')),

  screenRoute('/companyAdd', '新建门店', storeEditor),
  screenRoute('/companyEdit', '编辑门店', storeEditor),
  screenRoute('/departmentAdd', '新建部门', departmentEditor),
  screenRoute('/departmentEdit', '编辑部门', departmentEditor),
  screenRoute('/userAdd', '新增操作员', operatorEditor),
  screenRoute('/userEdit', '编辑操作员', operatorEditor),

  screenRoute('/getCompanyList', '门店选择', () => import('./StorePicker.vue')),
  screenRoute('/getDep', '部门选择', () => import('./DepartmentPicker.vue')),
  screenRoute('/getCarType', '主营车型选择', () => import('./BrandPicker.vue')),
  screenRoute('/bMap', 'bMap', () => import('./PointPicker.vue')),
]
