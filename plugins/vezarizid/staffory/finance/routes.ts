import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const sheetRoutes = (side: 'income' | 'cost', editorPath: string) => [
  routeWith({ side }, `/${side}List`, () => import('./MoneyList.vue')),
  routeWith({ side }, editorPath, () => import('./MoneyEditor.vue')),
  routeWith({ side }, `/${side}Detail`, () => import('./MoneyDetail.vue')),
  conditionRoute(`/${side}Conditions`),
]

export const financeScreens = {
  gainList: screenRoute('/gainList', () => import('./GainList.vue')),
  gainConditions: conditionRoute('/gainConditions'),
  gainDetail: screenRoute<{ ID?: string }>('/gainDetail', () => import('./GainDetail.vue')),
  contributionList: screenRoute('/contributionList', () => import('./ContributionList.vue')),
}

export default [...sheetRoutes('income', '/addIncome'), ...sheetRoutes('cost', '/addCost')]
