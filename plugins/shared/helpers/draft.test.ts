/*
 * Drives one draft through a failed and two successful saves against an in-memory keeper, whose
 * `online` flag decides whether `store` throws.
 */
import { expect, test } from 'vitest'
import { useDraft } from './draft'
import { clone } from './records'

test('a draft is inserted once, and a failed save is carried by the next', async () => {
  let kept = { ID: '1', name: '' }
  let online = false
  const inserts: boolean[] = []
  const draft = useDraft(clone(kept), {
    fetch: async () => clone(kept),
    async store(record, isNew) {
      inserts.push(isNew)
      if (!online) throw new Error('offline')
      kept = record
    },
  })
  draft.record.name = 'mine'
  await expect(draft.save()).rejects.toThrow()
  online = true
  await draft.save()
  await draft.save()
  // The failed save leaves `isNew` true, so the second one still inserts; only success turns it
  // false.
  expect(inserts).toEqual([true, true, false])
  expect(kept).toEqual({ ID: '1', name: 'mine' })
})
