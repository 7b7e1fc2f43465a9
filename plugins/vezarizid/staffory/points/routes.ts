import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const list = () => import('./RequestList.vue')

export default [
  screenRoute('/integralRequestList', list),
  routeWith({ examine: true }, '/integralExamineList', list),
  conditionRoute('/integralConditions'),
  screenRoute('/addIntegralRequest', () => import('./RequestEditor.vue')),
  screenRoute('/integralExamineDetail', () => import('./RequestDetail.vue')),
  screenRoute('/integralList', () => import('./PointsStatement.vue')),
  screenRoute('/integralListBoss', () => import('./StaffPoints.vue')),
]
