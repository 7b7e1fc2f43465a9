import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { RouteRecordRaw } from 'vue-router'

const sheetRoutes = (side: 'income' | 'cost', editorPath: string) => [
  ...[
    screenRoute(`/${side}List`, () => import('./MoneyList.vue')),
    screenRoute(editorPath, () => import('./MoneyEditor.vue')),
    screenRoute(`/${side}Detail`, () => import('./MoneyDetail.vue')),
  ].map((route) => ({ ...route, props: { side } }) as RouteRecordRaw),
  conditionRoute(`/${side}Conditions`),
]

export default [
  ...sheetRoutes('income', '/addIncome'),
  ...sheetRoutes('cost', '/addCost'),
  screenRoute('/gainList', () => import('./GainList.vue')),
  conditionRoute('/gainConditions'),
  screenRoute('/gainDetail', () => import('./GainDetail.vue')),
  screenRoute('/contributionList', () => import('./ContributionList.vue')),
]
