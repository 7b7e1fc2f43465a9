/*
 * Gives the points screens their addresses and query types. One list component serves both the
 * requests and those waiting for an audit, the latter marked by `examine`. The detail screen is
 * shared as well, so its caller must say through `optType` whether it is opened to examine or as
 * one's own.
 */
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

/**
 * One component for both list routes; only the address and the fixed `examine` differ.
 */
const list = () => import('./RequestList.vue')

export const pointScreens = {
  requestList: screenRoute('/integralRequestList', list),
  requestsToAudit: routeWith({ examine: true }, '/integralExamineList', list),
  integralConditions: conditionRoute('/integralConditions'),
  requestEditor: screenRoute<{ ID?: string }>('/addIntegralRequest', () => import('./RequestEditor.vue')),
  requestDetail: screenRoute<{ ID?: string; optType: 'examine' | 'self' }>(
    '/integralExamineDetail',
    () => import('./RequestDetail.vue'),
  ),
  pointsStatement: screenRoute<Partial<Record<'fromPage' | 'UserID' | 'BeginTime' | 'EndTime', string>>>(
    '/integralList',
    () => import('./PointsStatement.vue'),
  ),
  staffPoints: screenRoute('/integralListBoss', () => import('./StaffPoints.vue')),
}
