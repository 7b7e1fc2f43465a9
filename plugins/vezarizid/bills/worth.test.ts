import { expect, test } from 'vitest'
import { changesBetween } from './changes'
import { isAsSeen, noteReply } from './worth'

const line = { ID: 'a', PartID: 'oil', Amount: 1, TaxInMoney: 80 }
const bill = (head: object = {}, ...details: object[]) => ({
  master: { ID: 'bill', ClientID: 'client', ClientMobile: '1', ShouldMoney: 80, ...head },
  details,
})

test.each([
  [
    'figures as texts, and nothing in its many forms',
    bill({ Sum: '0.00', Way: null }, { ...line, Amount: '1.00', Agio: false }),
    [],
  ],
  ['a sum as computers add it up', bill({ ShouldMoney: 80.00000000000001 }, line), []],
  [
    'another order, and new ids',
    bill({}, { ...line, ID: 'b', Amount: 2 }, { ...line, ID: 'c' }),
    [['details', undefined]],
  ],
  [
    'what is looked up, summed up from commissions, or told by a scan payment',
    bill(
      { ClientMobile: '2', LeftMoney: 5, NormPerfSum: 3, TradeStatus: 2 },
      { ...line, StorageAmount: 8, CostPrice: 3 },
    ),
    [],
  ],
  ['the customer', bill({ ClientID: 'other', ClientMobile: '2' }, line), [['master', 'ClientID']]],
  ['money in the head', bill({ ShouldMoney: 800 }, line), [['master', 'ShouldMoney']]],
  ['a price', bill({}, { ...line, TaxInMoney: 70 }), [['details', 'TaxInMoney']]],
  ['a line that is gone, and an empty list', { ...bill(), Accounts: [] }, [['details', undefined]]],
])('what a colleague may have changed: %s', (_, now, changes) => {
  expect(changesBetween(bill({}, line), now).map(({ list, field }) => [list, field])).toEqual(changes)
})

test('a bill is as seen while the server has what came, whatever the user has changed since', async () => {
  const seen = bill({}, line)
  noteReply(seen)
  seen.master.ShouldMoney = 5
  expect([await isAsSeen(seen, bill({}, line)), await isAsSeen(seen, bill())]).toEqual([true, false])
})
