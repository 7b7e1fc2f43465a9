/*
 * Declares the screens for monthly targets, and one list component under three paths, one for each
 * kind of reader.
 */
import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'

/**
 * `type: 'copy'` on the detail matches the `optType` of the lists, so a target can be opened there
 * as a source to copy.
 */
export const targetScreens = {
  monthPlanConditions: conditionRoute('/monthPlanConditions'),
  targetEditor: screenRoute<{ ID?: string }>('/monthPlanMakerAdd', () => import('./TargetEditor.vue')),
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

/**
 * These names are the keys of `targetLists`, so a new reader needs a path there too.
 */
export type Reader = 'maker' | 'employee' | 'boss'
export const targetLists = screenRoutes<Reader, { optType?: 'copy' }>(() => import('./TargetList.vue'), {
  maker: '/monthPlanMakerList',
  employee: '/monthPlanList',
  boss: '/monthPlanListBoss',
})
