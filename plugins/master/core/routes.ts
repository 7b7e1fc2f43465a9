import { screenRoute, standIn } from '@shared/screens'
import Workbench from './work/Workbench.vue'

const rootTab = { tab: true, root: true }

const CATALOGUE = {
  '/vavivave': 'EPC查询',
  '/assembly': '配件查询列表',
  '/partDetail': '配件商品详情',
  '/EPCCheckDetail': '配件明细',
  '/EPCSearch': '配件搜索',
  '/EPCClassSearch': 'EPC类别检索',
  '/EPCClassDetail': 'EPC类别检索详情',
  '/EPCCart': 'EPC购物车',
  '/vinCarType': '车型选择1',
  '/vinQuery': 'VIN码定型',
  '/maintain': '保养查询',
  '/config': '配置查询',
  '/carTypeSelect': '车型选择',
  '/searchResult': '车辆查询结果',
  '/partsDetail': 'partsDetail',
  '/carTypeList': '车型明细',
  '/partSearchByName': '按名称查询配件',
  '/partSearchByNameResult': '按名称查询配件结果',
}

/** Paths that screens open, but that have no screen of their own. */
const CLOSED = ['/AddOrganization', '/NoticeDetail', '/inquirySheet/detail', '/partCodeQuery', '/searchClient']

export default [
  screenRoute('/', () => import('./session/TokenHandOver.vue')),
  { path: '/index', redirect: '/index/work' },
  // Not lazy: as one of the page's own files, it is fetched while the user types the password.
  { path: '/index/work', component: Workbench, meta: rootTab },
  screenRoute('/index/mycenter', () => import('./mine/MyCenter.vue'), rootTab),

  screenRoute('/upgradelog', () => import('./mine/ReleaseNotes.vue')),
  screenRoute('/updatePassword', () => import('./mine/UpdatePassword.vue')),
  screenRoute('/updateUserInfo', () => import('./mine/UpdateUserInfo.vue')),
  screenRoute('/contact', () => import('./mine/Contact.vue')),

  { ...screenRoute('/no', () => import('./NotOpen.vue')), alias: CLOSED },
  ...['/mall/myOrder', '/xbj/xjOrder'].map((path) => ({ path, redirect: '/orderList' })),
  ...Object.entries(CATALOGUE).map(([path, name]) => standIn(path, name)),
]
