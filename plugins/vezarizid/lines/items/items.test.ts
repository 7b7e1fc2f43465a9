/*
 * Tests the finishing of items, the reminder to technicians and the popup's follow-up on small
 * bills held in memory. The server is replaced by set answers, and the editor by a stub that
 * writes each save into a shared list. The finishing test writes its picture requests into the
 * same list, so that it checks their order as well as their number. The setup before each test
 * renews the session, the shop and both lists.
 */
import { stored } from '@shared/session/stored'
import { blankItem, blankPart, type Item } from '@shop/pricing/records'
import { addUpCommission, insertWorkers } from '@shop/pricing/shares'
import { beforeEach, expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { serverAnswers, shopSession, watchToasts } from '../../../../tests/support/wire'
import { type ItemKind, itemsInShop, SERVICE_ITEMS } from './itemKinds'
import { itemPopup } from './itemPopup'
import type { ItemBill, ItemSection, WorkEditor } from './itemSection'
import { workSteps } from './workSteps'

let toasts: string[]
/** The saves and the requests, in their order. */
let steps: string[]
// The stub editor looks up `steps` when it is called, so it writes into the new list although it
// was built only once.
beforeEach(() => {
  shopSession()
  openTestShop()
  toasts = watchToasts()
  steps = []
})

const editor: WorkEditor = {
  bill: {
    run: async (work) => void (await work()),
    store: async () => steps.push('save'),
  },
  validate: () => true,
  // push returns the new length, which is at least 1, so this save always answers that it has
  // succeeded.
  checkAndStore: async () => !!steps.push('checked save'),
}

const SERVICE: ItemKind = { ...SERVICE_ITEMS, isService: true }

/**
 * Lines get the IDs i0, i1 and so on, and may override any of the defaults. The kind passes
 * through itemsInShop, so the edition has to be set before this is called.
 */
function sectionOf(given: ItemKind, lines: Partial<Item>[]): ItemSection {
  const Item = lines.map((line, index) => ({
    ...blankItem(),
    ID: `i${index}`,
    ItemName: '保养',
    ItemCode: 'X1',
    ...line,
  }))
  const bill: ItemBill = { master: { ID: 'b1', OpBillType: 30108, OpBillNo: 'WP1' }, Item, Part: [], Repairer: [] }
  const kind = itemsInShop(given, true)
  return { bill, kind, editor, contentsLocked: false, isRecharge: false, changed() {} }
}

// In the first row the second item is still open, so the bill does not end and nothing is saved or
// asked. In the second and third rows the other item is already at 4, so the save comes first and
// then the picture check; a refusal leaves the item at 2. In the last row strict control turns a
// paused item away before any save.
test.each([
  { strict: false, refused: false, before: [1, 2], after: [4, 2], asked: [] },
  { strict: false, refused: false, before: [1, 4], after: [4, 4], asked: ['checked save', 'FW02049'] },
  { strict: false, refused: true, before: [2, 4], after: [2, 4], asked: ['checked save', 'FW02049'] },
  { strict: true, refused: false, before: [3, 4], after: [3, 4], asked: [] },
])(
  'finishing the first of the items $before where pictures are checked (strict: $strict, refused: $refused)',
  async (given) => {
    stored.ProductVersion.set('garviomrev')
    // Only the picture check is recorded. Other requests get an empty success, so that notices
    // cannot upset the expected steps.
    serverAnswers(({ body }) => {
      if (JSON.parse(body).action !== 'FW02049') return { code: 0, data: [] }
      steps.push('FW02049')
      return given.refused ? { code: 1, msg: '缺图片' } : { code: 0, data: '通过' }
    })
    const section = sectionOf(
      SERVICE,
      given.before.map((Process) => ({ Process })),
    )
    // A refused check may reject the step. allSettled absorbs that, so the states and steps can
    // still be compared.
    await Promise.allSettled([workSteps(section, () => given.strict).menu.修完(section.bill.Item[0]!)])
    expect([section.bill.Item.map((line) => line.Process), steps]).toEqual([given.after, given.asked])
  },
)

// The bill has no technicians, so both kinds end with the same toast. They differ only in whether
// a save came before it.
test.each([
  ['a service bill', SERVICE, ['save']],
  ['the dispatch, which saves by itself,', { ...SERVICE_ITEMS, isDispatchBill: true }, []],
])('a notice from %s follows %3$o', async (_, kind, saves) => {
  await workSteps(sectionOf(kind, []), () => false).batch.提醒派工人员()
  expect([steps, toasts]).toEqual([saves, ['info: 没有维修人员,无法发送信息！']])
})

test('shares that were set by hand outlast an edit, until it changes the commission', () => {
  const section = sectionOf(SERVICE, [{ ItemID: 'item-1', TaxInMoney: 100, WorkerNormPerf: 0.3 }])
  const { bill } = section
  const line = bill.Item[0]!
  const { after, removal } = itemPopup(section, () => {})
  // The default copy is taken before Object.assign changes the line, so `after` sees the line both
  // as it was and as it is.
  const confirm = (edit: Partial<Item>, before = { ...line }) => after!(Object.assign(line, edit), before)
  insertWorkers(bill, line, [
    { EmpID: 'a', EmpName: '甲' },
    { EmpID: 'b', EmpName: '乙' },
  ])
  // A split set by hand: 70 of the 100 for the first technician, and commissions of 0.1 and 0.4
  // that add up to 0.5.
  Object.assign(bill.Repairer![0]!, { AssignItemMoney: 70, WorkerActualPerf: 0.1 })
  bill.Repairer![1]!.WorkerActualPerf = 0.4
  addUpCommission(bill, line)

  confirm({ DetailRemark: '急' })
  expect([bill.Repairer![0]!.AssignItemMoney, line.WorkerActualPerf, line.ItemID]).toEqual([70, 0.5, 'item-1'])
  // The commission goes from 0.3 to 8, so the shares are set anew and the 80 is split into 40
  // each. The new code also cuts the link to the item on file.
  confirm({ TaxInMoney: 80, WorkerNormPerf: 8, ItemCode: 'X2' })
  expect([bill.Repairer![0]!.AssignItemMoney, line.WorkerActualPerf, line.ItemID]).toEqual([40, 8, ''])

  bill.Part = [{ ...blankPart(), ItemDetailID: line.ID, ItemName: '保养' }]
  removal!.after!(line)
  expect(bill).toMatchObject({ Repairer: [], Part: [{ ItemDetailID: '', ItemName: '' }] })
})
