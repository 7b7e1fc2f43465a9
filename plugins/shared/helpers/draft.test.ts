import { expect, test, vi } from 'vitest'
import { TransportFailure } from '../server/failure'
import { dialog } from '../ui/dialog'
import { useDraft } from './draft'
import { clone } from './records'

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
  expect(draft.record).toEqual(kept)
  expect(draft.isChanged).toBe(false)
})

test.each([
  ['保存我的', { name: 'mine', tel: 'theirs' }, { name: 'mine', tel: 'theirs' }],
  ['看对方的', { name: 'theirs', tel: 'theirs' }, { name: 'theirs', tel: 'theirs' }],
  [undefined, { name: 'theirs', tel: 'theirs' }, { name: 'mine', tel: '' }],
])('where both changed one field the user is asked, and answers %s', async (answer, stored, shown) => {
  let kept = { ID: '1', name: '', tel: '' }
  const draft = useDraft(clone(kept), { fetch: async () => clone(kept), store: async (record) => void (kept = record) })
  await draft.load('1')
  draft.record.name = 'mine'
  Object.assign(kept, { name: 'theirs', tel: 'theirs' })
  const either = vi.spyOn(dialog, 'either').mockResolvedValue(answer)
  await draft.save().catch(() => {})
  expect(either).toHaveBeenCalledOnce()
  expect([kept, draft.record]).toMatchObject([stored, shown])

  // A question that was answered is not asked again.
  if (answer) await draft.save()
  expect(either).toHaveBeenCalledOnce()
  either.mockRestore()
})

test.each([
  ['corrects it once more', 'right'],
  ['puts it back', 'old'],
])('who %s after a lost answer is told of no colleague, and the server gets it', async (_, name) => {
  let kept = { ID: '1', name: 'old', tel: '' }
  let isLost = true
  const draft = useDraft(clone(kept), {
    fetch: async () => clone(kept),
    async store(record) {
      kept = record
      if (isLost) throw new TransportFailure('lost')
    },
  })
  await draft.load('1')
  draft.record.name = 'wrong'
  await expect(draft.save()).rejects.toThrow()
  isLost = false
  kept.tel = 'theirs'
  draft.record.name = name
  const either = vi.spyOn(dialog, 'either').mockReset()
  expect(draft.isChanged).toBe(true)
  await draft.save()
  expect(either).not.toHaveBeenCalled()
  expect(kept).toEqual({ ID: '1', name, tel: 'theirs' })
  expect(draft.isChanged).toBe(false)
})
