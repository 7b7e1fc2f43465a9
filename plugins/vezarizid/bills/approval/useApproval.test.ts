import { entries, type Entry } from '@shared/screens/stack'
import { ENTRY } from '@shared/screens/useScreen'
import type { LoginMess } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { serverAnswers, shopSession, watchToasts } from '../../../../tests/support/wire'
import { describeBill } from '../describeBill'
import { useBill } from '../useBill'
import type { ApprovedHead } from './records'
import { useApproval } from './useApproval'

type Head = ApprovedHead & { BillState: number }

const DRAFT: Head = {
  ID: 'b',
  BillNo: 'CG1',
  BillType: 10102,
  BillState: 0,
  AuditState: 0,
  AuditResult: 0,
  OperatorID: 'maker',
  EntInnerCode: '001',
}
const [PENDING, PASSED, REJECTED] = [0, 1, -1].map((AuditResult) => ({ AuditState: 2, AuditResult }))

const screen = { route: {} } as Entry

beforeEach(() => {
  shopSession()
  entries.value = [screen]
  stored.otherInfo.set({ checkSet: [{ BillType: 20101, OpenAudit: 0 }] })
  vi.spyOn(dialog, 'confirm').mockResolvedValue(true)
})

/** A bill with the approvers "first" and "second", opened by `who`. */
async function opened(who: string, state: Partial<Head> = {}, { decided = 0, needed = 1 } = {}) {
  stored.loginMess.set({ OperatorID: who, EntInnerCode: '001' } as LoginMess)
  const head = { ...DRAFT, ...state }
  const operations: string[] = []
  serverAnswers(({ body }) => {
    const { action, data } = JSON.parse(body)
    if (action === 'TY03052') return { code: 0, data: { NeedAudit: needed } }
    if (action === 'TY03053')
      return {
        code: 0,
        data: ['first', 'second'].map((AuditPersonID, at) => ({ Step: at + 1, AuditPersonID, IsAudit: at < decided })),
      }
    operations.push(data.Operate)
    return { code: 0 }
  })
  const kind = describeBill({
    type: 10102,
    right: 1115,
    blank: () => ({ flag: 1 as 1 | 2, master: { ...DRAFT, ID: 'new', BillNo: '' } }),
    load: async () => ({ master: { ...head } }),
    save: async () => head,
  })
  const bill = useBill(kind)
  const approval = createApp({})
    .provide(ENTRY, screen)
    .runWithContext(() => useApproval(bill))
  await bill.open(head)
  const entries = () => approval.entries(() => bill.save().then(() => true))
  const menu = () =>
    entries()
      .map(({ text }) => text)
      .join(' ')
  const choose = (text: string) => bill.run(entries().find((entry) => entry.text === text)!.onClick)
  return { bill, approval, operations, menu, choose }
}

test.each([
  ['maker', {}, 0, '提交审核 审核记录', '审核记录'],
  ['maker', PENDING, 1, '撤销申请 审核记录', '审核记录 撤销申请'],
  ['first', PENDING, 0, '审核 审核记录', '审核记录 审核'],
  ['first', PENDING, 1, '反审核 审核记录', '审核记录 反审核'],
  ['second', PENDING, 1, '审核 审核记录', '审核记录 审核'],
  ['second', { AuditState: 2, AuditResult: 2 }, 1, '审核 审核记录', '审核记录 审核'],
  ['first', REJECTED, 1, '反审核 审核记录', '审核记录 反审核'],
  ['second', PASSED, 2, '反审核 审核记录', '反审核 结算 审核记录'],
  ['second', { ...PASSED, EntInnerCode: '002' }, 2, '反审核 审核记录', '审核记录 反审核'],
  ['second', { ...PASSED, BillState: 1 }, 2, '反审核 审核记录', '审核记录'],
  ['maker', { ...PENDING, BillType: 20101 }, 0, '', ''],
])('%s, on %o with %i decided', async (who, state, decided, inMenu, onPage) => {
  const { approval, menu } = await opened(who, state, { decided })
  await expect.poll(menu).toBe(inMenu)
  expect(
    approval
      .pageActions(() => {})
      .map(({ text }) => text)
      .join(' '),
  ).toBe(onPage)
})

test.each([
  [{}, 0, undefined],
  [{}, 1, '该单据需要审核请提交审核'],
  [{ AuditState: undefined }, 0, '该单据需要审核请提交审核'],
  [{ AuditState: undefined, AuditResult: 1 }, 0, undefined],
  [{ AuditResult: 1 }, 1, '该单据需要审核请提交审核'],
  [PENDING, 1, '该单据审核未完成！'],
  [REJECTED, 1, '该单据审核未完成！'],
  [PASSED, 1, undefined],
  [{ ...PASSED, BillState: 1 }, 1, '单据已结算'],
  [{ BillType: 20101 }, 1, undefined],
])('settling %o, approval needed: %i', async (state, needed, objection) => {
  const { approval } = await opened('maker', state, { needed })
  const toasts = watchToasts()
  expect(await approval.maySettle()).toBe(!objection)
  expect(toasts).toEqual(objection ? [`info: ${objection}`] : [])
})

test.each([
  ['other', 1, '非制单人不允许提交审核!'],
  ['maker', 0, '该单据不需要提交审核！'],
])('%s does not submit, approval needed: %i', async (who, needed, text) => {
  const { choose, operations } = await opened(who, {}, { needed })
  const toasts = watchToasts()
  await choose('提交审核')
  expect([operations, toasts]).toEqual([[], [`info: ${text}`]])
})

test('who has left before the server says whether approval is needed is not asked on the next screen', async () => {
  const { choose, operations } = await opened('maker')
  const chosen = choose('提交审核')
  entries.value = [screen, {} as Entry]
  await chosen
  expect([operations, vi.mocked(dialog.confirm).mock.calls]).toEqual([[], []])
})

test('the next bill inherits nothing of the last one’s approval', async () => {
  const { bill, approval, menu } = await opened('first', PENDING)
  await expect.poll(() => approval.showAppendImg).toBe(true)
  bill.start()
  expect([menu(), approval.readOnly, approval.showAppendImg]).toEqual(['提交审核 审核记录', false, false])
})
