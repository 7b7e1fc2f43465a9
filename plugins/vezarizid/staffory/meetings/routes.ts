import type { ChosenPlace } from './records'
import type { Named } from '@shared/screens'
import type { Figure } from '../core/records'
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import { routeWith } from '../core/routeWith'

const list = () => import('./MeetingList.vue')

export const meetingScreens = {
  meetingListForWoker: screenRoute('/meetingListForWoker', list),
  meetingConditions: conditionRoute('/meetingConditions'),
  meetingEditor: screenRoute('/addMeeting', () => import('./MeetingEditor.vue')),
  positionPicker: screenRoute<{ lng?: Figure; lat?: Figure }, Named<{ map: ChosenPlace }>>(
    '/setPosition',
    () => import('./PositionPicker.vue'),
  ),
  meetingDetail: screenRoute<{ ID?: string }>('/meetingDetail', () => import('./MeetingDetail.vue')),
}

export default [routeWith({ forBoss: true }, '/meetingListForBoss', list)]
