/*
 * Checks that `unquotedState` looks beyond the phone's own day when it searches for a quotation.
 */
import { expect, test, vi } from 'vitest'
import { serverAnswers } from '../../../../tests/support/wire'
import { unquotedState } from './newest'

test("an inquiry that was quoted today is protected also when the phone's clock is a day behind", async () => {
  vi.useFakeTimers({ now: new Date('2026-05-04T09:00:00'), toFake: ['Date'] })
  const quoted = { billNo: 'XJ1', billDate: '2026-05-05', staus: 1 }
  serverAnswers(({ body }) => {
    // Days in this form compare correctly as texts; an end date of 2026-05-04 would find nothing.
    const isAsked = quoted.billDate <= new URLSearchParams(body).get('endDate')!
    return { code: 200, page: { records: isAsked ? [quoted] : [] } }
  })
  await expect(unquotedState('XJ1')).rejects.toThrow('该询价单已有报价')
  vi.useRealTimers()
})
