/*
 * Checks how an edited list is merged with what the server holds by now. The starting list has one
 * record, the edit adds a second without an ID, and the server already has both: the result must
 * be the two stored records, not three.
 */
import { mergeChanges } from '@shared/helpers/merge'
import { expect, it } from 'vitest'
import { meetingTerms } from './meeting'

it('a rework record that arrived, though its answer was lost, is not added again', () => {
  const [known, added] = ['异响', '渗漏'].map((RepairReason) => ({ DutyUserID: 'u', RepairReason, RepairNum: 1 }))
  const stored = [known, added].map((record, place) => ({ ...record, ID: String(place) }))
  expect(mergeChanges([stored[0]], [stored[0], added], stored, meetingTerms)).toEqual(stored)
})
