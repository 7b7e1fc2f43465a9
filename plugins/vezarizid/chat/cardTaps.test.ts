/*
 * Checks which screen a tap on a chat card opens, given the card and the user's rights.
 * `openScreen` is replaced by a spy, the rights are written to the stored function data, and the
 * recorded call is compared with the expected path and query.
 */
import type { Card } from '@shared/chat/bubbles/cards'
import { openScreen } from '@shared/screens'
import { stored } from '@shared/session/stored'
import { expect, test, vi } from 'vitest'
import { openCard } from './cardTaps'

// The other exports stay real, because route tables are built with `screenRoute` from this same
// module.
vi.mock('@shared/screens', async (original) => ({ ...(await original<object>()), openScreen: vi.fn() }))

const bill = { billId: 'b', billNo: 'N1' }

// A row without a third element expects no screen at all. The `constructor` row guards against
// finding a kind among an object's inherited members.
test.each<[Partial<Card>, rights: number[], opened?: [string, object]]>([
  [{ kind: 'jinchang', ...bill }, [1590], ['/majorDiaoDu', { id: 'b', billno: 'N1' }]],
  [{ kind: 'jinchang', ...bill, billId: '' }, [1590]],
  [{ kind: 'repaired', ...bill, jumType: 'quickService' }, [1590]],
  [
    { kind: 'repaired', ...bill, jumType: 'quickService' },
    [1615],
    ['/service', { temp: { paramName: 'linshi', item: { ID: 'b', BillNo: 'N1' } } }],
  ],
  [{ kind: 'entrequest', ...bill, received: true }, [1282], ['/outBill', { billNo: 'N1', paramName: 'chatItem' }]],
  [{ kind: 'entrequest', ...bill, received: false }, [1281], ['/pleaseBillDetail', { billNo: 'N1' }]],
  [
    { kind: 'BuyExamineMsg', ...bill, billType: '10102' },
    [],
    ['/purchaseIn', { temp: { paramName: 'chat', item: { ID: 'b', BillNo: 'N1', BillType: '10102' } } }],
  ],
  [{ kind: 'ExamineMsg', ...bill, billType: '10301' }, []],
  [{ kind: 'constructor', ...bill }, []],
])('%j, tapped with the rights %j, opens %j', (card, rights, opened) => {
  // With the rights `[1590]`, code 1590 gets `OperRight` 1 and the other three get 0.
  stored.functionData.set(
    [1281, 1282, 1590, 1615].map((code) => ({ FunctionCode: code, OperRight: +rights.includes(code) })),
  )
  // The spy is shared by all rows, so earlier calls would otherwise count here.
  vi.mocked(openScreen).mockClear()
  openCard(card as Card)
  const calls = vi.mocked(openScreen).mock.calls.map(([to, query]) => [typeof to === 'string' ? to : to.path, query])
  expect(calls).toEqual(opened ? [opened] : [])
})
