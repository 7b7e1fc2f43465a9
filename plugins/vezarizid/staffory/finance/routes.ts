/*
 * Ties the finance addresses to screens that are loaded on demand. Income and cost share one list,
 * one editor and one detail component, so each pair differs only in its address. The maps take the
 * same two keys, which lets a caller that knows its side pick the matching list, editor, detail or
 * query screen.
 */
import { screenRoute, screenRoutes } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { GainRow } from './records'

export const financeScreens = {
  gainList: screenRoute('/gainList', () => import('./GainList.vue')),
  gainConditions: conditionRoute('/gainConditions'),
  gainDetail: screenRoute<{ ID: string }>('/gainDetail', () => import('./GainDetail.vue')),
  contributionList: screenRoute('/contributionList', () => import('./ContributionList.vue')),
}

/**
 * The keys of the paired routes below; a new side would need an address in each of them.
 */
export type Side = 'income' | 'cost'

export const moneyLists = screenRoutes(() => import('./MoneyList.vue'), { income: '/incomeList', cost: '/costList' })
export const moneyEditors = screenRoutes<Side, { ID?: string }>(() => import('./MoneyEditor.vue'), {
  income: '/addIncome',
  cost: '/addCost',
})
/** A sheet, or the sum of a month. */
export const moneyDetails = screenRoutes<Side, { ID?: string; isMonth?: '1'; month?: string; gain?: GainRow }>(
  () => import('./MoneyDetail.vue'),
  { income: '/incomeDetail', cost: '/costDetail' },
)
export const moneyQueries = { income: conditionRoute('/incomeConditions'), cost: conditionRoute('/costConditions') }
