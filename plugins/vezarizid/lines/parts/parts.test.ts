import { clone } from '@shared/helpers/records'
import { TransportFailure } from '@shared/server/failure'
import type { Employee } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { resolve } from '@shared/ui/form/fields'
import { describeBill } from '@shop/bills/describeBill'
import { useBill } from '@shop/bills/useBill'
import { blankPart, type Part } from '@shop/pricing/records'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { serverAnswers, shopSession, watchToasts } from '../../../../tests/support/wire'
import { ANY_PARTS, type PartKind, partsInShop, SERVICE_PARTS } from './partKinds'
import { partPopup } from './partPopup'
import type { PartBill, PartSection } from './partSection'
import { justMoved, stockMoves } from './stockMoves'

const lineOf = (more: Partial<Part>): Part => ({ ...blankPart(), StorageID: 'main', selected: true, ...more })

const sectionOf = (kind: PartKind, bill: PartBill = { master: { ID: 'b' }, Part: [] }): PartSection => ({
  bill,
  kind: partsInShop(kind),
  contentsLocked: false,
  isRecharge: false,
  changed() {},
})

beforeEach(() => {
  shopSession()
  openTestShop({ 400052: '1' })
  stored.functionData.set([])
})

const SERVICE: PartKind = { ...SERVICE_PARTS, holdsOutLines: true, isServiceBill: true }
const SETTLING: PartKind = { ...SERVICE_PARTS, isSettling: true }
const TAKING: PartKind = { ...SERVICE_PARTS, rows: ANY_PARTS.rows, isTakePart: true }
const REPRICING: PartKind = { ...ANY_PARTS, repricesAll: true }

const PRICES = ['折扣', '单价', '金额', '原单价', '原金额']

test.each<[string, PartKind, Partial<Part>, locked: string[], removal: string]>([
  ['a service bill', SERVICE, {}, [], 'offered'],
  ['a service bill', SERVICE, { FlagCard: 1 }, PRICES, 'offered'],
  ['a service bill', SERVICE, { PackageID: 'p' }, ['数量', ...PRICES], 'none'],
  ['a service bill', SERVICE, { OpBillType: 90200 }, ['数量', ...PRICES], '微信订单商品,不能删除'],
  ['a service bill', SERVICE, { FlagOut: 1 }, ['数量', ...PRICES], '已出库商品不能删除!'],
  ['another bill', SERVICE_PARTS, { FlagOut: 1 }, ['数量'], 'offered'],
  ['a settlement', SETTLING, {}, ['数量'], 'none'],
  ['a settlement', SETTLING, { FlagFalse: 1, FlagCard: 1 }, ['数量'], 'offered'],
  ['a take-part bill', TAKING, { FlagFalse: 1, FlagCard: 1 }, ['折扣'], 'offered'],
  ['a take-part bill', TAKING, { PackageID: 'p' }, ['数量', '折扣', '单价', '金额'], 'offered'],
  ['an adjustment', REPRICING, { PackageID: 'p' }, [], 'none'],
])('the popup on %s: %#', (_, kind, marks, locked, leftButton) => {
  const line = lineOf(marks)
  const { fields, removal } = partPopup(sectionOf(kind), {} as never)
  expect(fields.filter(({ disabled }) => resolve(disabled, line)).map(({ label }) => label)).toEqual(locked)
  expect(removal!.objection!(line) || (removal!.offered!(line) ? 'offered' : 'none')).toBe(leftButton)
})

describe('stock out', () => {
  function billWith(Part: Part[], { losesAnswer = false } = {}) {
    stored.loginUserinfo.set({ EmpID: 'me', EmpName: '陈远' } as Employee)
    const blank = () => ({ flag: 1 as 1 | 2, master: { ID: 'b', BillNo: '' }, Part })
    let kept = blank()
    const moves = serverAnswers(({ body }) => {
      for (const line of kept.Part) line.FlagOut = Number(JSON.parse(body).data.DetailID.includes(line.ID))
      if (losesAnswer) throw new TypeError('Failed to fetch')
      return { code: 0 }
    })
    const save = async (sent: typeof kept) => ((kept = clone(sent)), { BillNo: 'FW1' })
    const bill = useBill(
      describeBill({ type: 30101, right: 1615, isShared: true, blank, save, load: async () => clone(kept) }),
    )
    const stock = stockMoves(sectionOf(SERVICE, bill.record), () => ({ bill, validate: () => true }))
    const colleague = (change: Partial<Part>) => Object.assign(kept.Part[0]!, change)
    return { bill, stock, moves, colleague, toasts: watchToasts() }
  }

  test('moves once under a double tap, and names the operator where no taker is', async () => {
    const lines = [
      lineOf({ ID: 'x' }),
      lineOf({ ID: 'y', GetPartEmpName: '刘强' }),
      lineOf({ ID: 'z', selected: false }),
    ]
    const { bill, stock, moves, toasts } = billWith(lines)
    await Promise.all([stock.takePart(), stock.takePart()])
    expect([moves.length, toasts]).toEqual([1, ['succeed: 出库成功!']])
    expect(bill.record.Part.map((line) => [line.FlagOut, line.GetPartEmpName])).toEqual([
      [1, '陈远'],
      [1, '刘强'],
      [0, undefined],
    ])
  })

  test('takes nothing out twice when the answer is lost, and guards against a hasty tap after that', async () => {
    const { bill, stock, moves } = billWith([lineOf({ ID: 'late' })], { losesAnswer: true })
    await bill.save()
    await expect(stock.outStorage(bill.record.Part[0]!)).rejects.toThrow(TransportFailure)
    expect(justMoved.has('late')).toBe(false)
    await stock.outStorage(bill.record.Part[0]!)
    expect([moves.length, justMoved.has('late')]).toEqual([1, true])
  })

  test('takes nothing out that the store has handed out since', async () => {
    const { bill, stock, moves, colleague, toasts } = billWith([lineOf({ ID: 'x' })])
    await bill.save()
    colleague({ FlagOut: 1 })
    await stock.outStorage(bill.record.Part[0]!)
    expect([moves.length, toasts]).toEqual([0, ['succeed: 出库成功!']])
    expect(bill.record.Part[0]!.FlagOut).toBe(1)
  })

  test('asks about a box that sells below the cost of its contents, and a no leaves the bill unsaved', async () => {
    const asked = vi.spyOn(dialog, 'confirm').mockResolvedValue(false)
    const box = { PartName: '机油', CostPrice: 30, UnitMultiple: 6, TaxInPrice: 170 }
    const { bill, stock } = billWith([lineOf(box), lineOf(box)])
    await stock.takePart()
    expect(asked).toHaveBeenCalledWith('商品名称为机油的商品，低于成本价，继续么？', expect.anything())
    expect(bill.record.master.BillNo).toBe('')
  })

  test('is stopped by any line without a warehouse', async () => {
    const { stock, moves, toasts } = billWith([
      lineOf({}),
      lineOf({ PartName: '滤芯', StorageID: '', selected: false }),
    ])
    await stock.takePart()
    expect([moves, toasts]).toEqual([[], ['info: 滤芯的仓库不能为空!']])
  })
})
