/*
 * Runs the home screen's figures against a stubbed fetch and looks at both what was asked and what
 * was kept. The figures are one object shared by the whole module and are not reset between tests,
 * so a test that refreshes twice sees what the first round left behind.
 */
import { getDates } from '@shared/helpers/date'
import { setProfile } from '@shared/profile'
import type { CompanyBaseInfo } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { beforeEach, expect, test, vi } from 'vitest'
import { shopProfile } from '../profile'
import { figures, refreshFigures } from './figures'

/** Refreshes against a server that knows only these actions, and gives what each was sent. */
async function refreshWith(replies: Record<string, unknown>) {
  const sent: Record<string, { num?: number; param: { v: string }[] }> = {}
  // Requests are told apart by the action in their body, not by address, and the data of the last
  // request for each action is kept for the assertions.
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
    const { action, data } = JSON.parse(body)
    sent[action] = data
    // Actions without a reply get code 1, which makes their source fail. The refresh still
    // resolves, since failures are reported for each source separately.
    return Response.json(action in replies ? { code: 0, data: replies[action] } : { code: 1 })
  })
  await refreshFigures()
  return sent
}

beforeEach(() => {
  setProfile(shopProfile)
  // With no rights stored, the reminder kinds count as permitted; a kind drops out only through an
  // entry that denies it.
  stored.functionData.set([])
})

test.each([
  ['garviomr', [], 28606],
  ['garviomr', [{ FunctionCode: 3029, OperRight: 0 }], 28606 - 8192 - 16384],
  ['delmora', [], 16 + 32 + 256 + 512 + 1024 + 2048],
] as const)('%s with the rights %j asks for the reminders %i', async (edition, rights, num) => {
  stored.ProductVersion.set(edition)
  stored.functionData.set([...rights])
  expect((await refreshWith({})).KH03025?.num).toBe(num)
})

test.each([
  ['', 30],
  ['7', 7],
])('the option "%s" looks %i days ahead for next business', async (OptionValue1, days) => {
  stored.operatorData.set({ pub: [{ OptionNo: 400045, OptionValue1 }] })
  // The second condition holds the upper end of the date range.
  expect((await refreshWith({})).KH03003?.param[1]?.v).toBe(getDates(days))
})

test('reminders add up the counted kinds, and change only when both lists arrive', async () => {
  const due = (Cnt: number) => ({
    rows: [
      { Item: '保养提醒', Cnt },
      { Item: '其他', Cnt: 50 },
    ],
  })
  // Three counted reminders and two entries of the other list make 5; the 50 belong to a kind that
  // is not counted. The second round lacks KH03003, so its 9 is dropped too.
  await refreshWith({ KH03025: due(3), KH03003: [{}, {}] })
  await refreshWith({ KH03025: due(9) })
  expect(figures.WarnNum).toBe(5)
})

test('paused bills count as in repair, finished ones as to settle', async () => {
  await refreshWith({ FW07006: { NotWork: 1, HasWork: 2, Repairing: 5, Pause: 3, Complete: 4, UnSettled: 6 } })
  // Counter 3 is 5 + 3 and counter 6 is 6 + 4, while 4 and 5 still show the paused and finished
  // bills by themselves.
  expect(figures.workshop).toEqual({ 1: 1, 2: 2, 3: 8, 4: 3, 5: 4, 6: 10 })
})

test("on the first of a month, the adviser's output of the last one is gone", async () => {
  stored.operatorbaseinfo.set({ OperationID: 'me' } as CompanyBaseInfo)
  // The other report must be answered as well, or the whole source would fail and the old output
  // would stay.
  const output = { BB01010: { rows: [] } }
  await refreshWith({ ...output, BB01008: { rows: [{ EmpID: 'me', Worth: 11972 }] } })
  expect(figures.guWenYeJi).toBe(11972)
  await refreshWith({ ...output, BB01008: { rows: [] } })
  expect(figures.guWenYeJi).toBe(0)
})
