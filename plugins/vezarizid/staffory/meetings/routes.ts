/*
 * Gives the meeting screens their addresses and the types of what they are opened with. The user's
 * own list and the company's list are the same component under two addresses; the second is told
 * apart by `forBoss`. The position picker starts from coordinates and hands back the chosen place
 * under `map`.
 */
import { type Named, screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { Figure } from '../core/records'
import { routeWith } from '../core/routeWith'
import type { ChosenPlace } from './records'

/**
 * Shared by both list routes, so a change to the component shows in both.
 */
const list = () => import('./MeetingList.vue')

export const meetingScreens = {
  ownMeetings: screenRoute<{ type: number }>('/meetingListForWoker', list),
  companyMeetings: routeWith<{ type: number }>({ forBoss: true }, '/meetingListForBoss', list),
  meetingConditions: conditionRoute('/meetingConditions'),
  meetingEditor: screenRoute<{ ID?: string; type?: number }>('/addMeeting', () => import('./MeetingEditor.vue')),
  positionPicker: screenRoute<{ lng: Figure; lat: Figure }, Named<{ map: ChosenPlace }>>(
    '/setPosition',
    () => import('./PositionPicker.vue'),
  ),
  meetingDetail: screenRoute<{ ID?: string }>('/meetingDetail', () => import('./MeetingDetail.vue')),
}
