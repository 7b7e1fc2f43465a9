import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const list = () => import('./TargetList.vue')

export default [
  routeWith({ reader: 'maker' }, '/monthPlanMakerList', list),
  routeWith({ reader: 'employee' }, '/monthPlanList', list),
  routeWith({ reader: 'boss' }, '/monthPlanListBoss', list),
  conditionRoute('/monthPlanConditions'),
  screenRoute('/monthPlanMakerAdd', () => import('./TargetEditor.vue')),
  screenRoute('/monthPlanMakerDetail', () => import('./TargetDetail.vue')),
  screenRoute('/monthPlanDetail', () => import('./EmployeeProgress.vue')),
  screenRoute('/monthPlanDetailBoss', () => import('./CompanyProgress.vue')),
]
