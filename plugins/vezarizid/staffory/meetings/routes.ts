import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const list = () => import('./MeetingList.vue')

export default [
  screenRoute('/meetingListForWoker', list),
  routeWith({ forBoss: true }, '/meetingListForBoss', list),
  conditionRoute('/meetingConditions'),
  screenRoute('/addMeeting', () => import('./MeetingEditor.vue')),
  screenRoute('/setPosition', () => import('./PositionPicker.vue')),
  screenRoute('/meetingDetail', () => import('./MeetingDetail.vue')),
]
