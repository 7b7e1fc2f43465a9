import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const list = () => import('./TargetList.vue')

export const targetScreens = {
  ownTargets: routeWith<{ optType?: 'copy' }>({ reader: 'maker' }, '/monthPlanMakerList', list),
  monthPlanConditions: conditionRoute('/monthPlanConditions'),
  targetEditor: screenRoute('/monthPlanMakerAdd', () => import('./TargetEditor.vue')),
  targetDetail: screenRoute<{ ID?: string; type?: 'copy' }>(
    '/monthPlanMakerDetail',
    () => import('./TargetDetail.vue'),
  ),
  employeeProgress: screenRoute<{ ID?: string; UserID?: string }>(
    '/monthPlanDetail',
    () => import('./EmployeeProgress.vue'),
  ),
  companyProgress: screenRoute<{ ID?: string }>('/monthPlanDetailBoss', () => import('./CompanyProgress.vue')),
}

export default [
  routeWith({ reader: 'employee' }, '/monthPlanList', list),
  routeWith({ reader: 'boss' }, '/monthPlanListBoss', list),
]
