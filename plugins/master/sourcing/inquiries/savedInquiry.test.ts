/*
 * Plays a save whose answer gets lost, then a second one, against a server that keeps what it was
 * sent.
 */
import { dialog } from '@shared/ui/dialog'
import { expect, test, vi } from 'vitest'
import { serverAnswers } from '../../../../tests/support/wire'
import { blankInquiry, blankLine } from './inquiry'
import { useSavedInquiry } from './savedInquiry'

test('who saves again after a lost answer is not asked about changes of his own', async () => {
  const asked = vi.spyOn(dialog, 'either').mockResolvedValue(undefined)
  let kept: unknown = blankInquiry()
  let isLost = true
  serverAnswers(({ url, body }) => {
    if (url.endsWith('selectAll')) return { code: 200, page: null }
    if (url.endsWith('selectByBillNo')) return { code: 200, data: kept }
    // The inquiry is kept before the error is thrown: the server has the change, but the client
    // never hears of it. The second save therefore finds the user's own edits there.
    kept = JSON.parse(body)
    if (isLost) throw new Error()
    return { code: 200, data: {} }
  })
  const { draft, save } = useSavedInquiry(blankInquiry(), 'XJ1')
  await draft.load('')
  draft.record.xunJiaPartParams.push({ ...blankLine('前制动盘'), expectType: '原厂' })
  draft.record.expectKind = '原厂|品牌'
  await expect(save(0)).rejects.toThrow()
  isLost = false
  await save(0)
  expect(asked).not.toHaveBeenCalled()
})
