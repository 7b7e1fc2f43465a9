import { expect, test } from 'vitest'
import { mergeChanges, useDraft } from './draft'
import { clone } from './records'

const row = (ID: string, text = '') => ({ ID, text })
const [a, b, c, d] = ['a', 'b', 'c', 'd'].map((id) => row(id))

test.each([
  ['different fields', { x: 1, y: 1 }, { x: 2, y: 1 }, { x: 1, y: 3, z: 4 }, { x: 2, y: 3, z: 4 }],
  ['the same field', { x: 1 }, { x: 2 }, { x: 3 }, { x: 2 }],
  ['both add a row', [a], [a, b], [a, c], [a, b, c]],
  ['each removes a row', [a, b, c], [a, c], [a, b, d], [a, d]],
  ['I edit a row that they removed', [a, b], [row('a', 'mine'), b], [b], [row('a', 'mine'), b]],
  ['they edit a row, I add one', [a], [a, b], [row('a', 'theirs')], [row('a', 'theirs'), b]],
  ['my row arrived, but the reply did not', [a], [a, b], [a, b], [a, b]],
])('merging: %s', (_case, base, mine, theirs, merged) => {
  expect(mergeChanges<unknown>(base, mine, theirs)).toEqual(merged)
})

test('a draft is inserted once, and a failed save is carried by the next', async () => {
  let kept = { master: { ID: '1', name: '', tel: '' } }
  let online = true
  const inserts: boolean[] = []
  const draft = useDraft(clone(kept), {
    fetch: async () => clone(kept),
    async store(record, isNew) {
      if (!online) throw new Error('offline')
      inserts.push(isNew)
      kept = record
    },
  })
  await Promise.all([draft.save(), draft.save()])
  expect(inserts).toEqual([true, false])

  online = false
  draft.record.master.name = 'mine'
  await expect(draft.save()).rejects.toThrow()
  expect(draft.isChanged).toBe(true)

  online = true
  kept.master.tel = 'theirs'
  await draft.save()
  expect(kept.master).toEqual({ ID: '1', name: 'mine', tel: 'theirs' })
  expect(draft.isChanged).toBe(false)
})
