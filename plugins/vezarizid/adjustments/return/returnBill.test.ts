import { blankItem, blankPart, type Item, type Other, type Part, type Repairer } from '@shop/pricing/records'
import { BillKind, newServiceBill } from '@shop/service/records'
import { expect, test } from 'vitest'
import { copyForReturn, takerObjection } from './returnBill'

const item = (ID: string, more: Partial<Item>) => ({ ...blankItem(), ID, ...more })
const part = (more: Partial<Part>) => ({ ...blankPart(), ...more })

test('a return takes what the customer paid for, with its technicians, and its commission turned', () => {
  const source = newServiceBill()
  source.Item = [item('paid', { SellerNormPerf: 12.5, WorkerNormPerf: -3 }), item('insured', { State: 'baoxian' })]
  source.Part = [
    part({ ID: 'gift', State: 'zengsong', PackageID: 'meal', Amount: 2, TaxInPrice: 40, TaxInMoney: 80 }),
    part({ State: 'sanbao' }),
  ]
  source.Repairer = [{ ItemDetailID: 'paid' }, { ItemDetailID: 'insured' }] as Repairer[]
  source.Other = [{ TaxInMoney: 50 }, { TaxInMoney: -20 }] as Other[]

  const { head, parts, lists } = copyForReturn(source, 'back')
  expect(head.BackBillID).toBe(source.master.ID)
  expect(lists.Item).toMatchObject([{ BillID: 'back', SellerNormPerf: -12.5, WorkerNormPerf: -3, SellerActualPerf: 0 }])
  expect(lists.Item[0]!.ID).not.toBe('paid')
  expect(lists.Repairer).toMatchObject([{ ItemDetailID: lists.Item[0]!.ID }])
  expect(lists.Other).toMatchObject([{ BillID: 'back', TaxInMoney: 50 }])
  expect(parts).toMatchObject([{ BackServicePartdID: 'gift', PackageID: '', Amount: 2, TaxInPrice: 0, TaxInMoney: 0 }])

  source.master.BillKind = BillKind.return
  expect(copyForReturn(source, 'back').head).toMatchObject({ BackBillNo: '', BackBillID: '' })
})

test('a return takes only what has not come back yet', () => {
  const source = newServiceBill()
  source.Item = [item('undone', { BackAmount: 1 }), item('done', { BackAmount: 0 })]
  const bottles = { Amount: 3, TaxInPrice: 40, TaxInMoney: 120, OldPrice: 40, OldMoney: 120 }
  source.Part = [part({ ...bottles, ID: 'some', BackAmount: 2 }), part({ ...bottles, ID: 'all', BackAmount: 3 })]
  const { parts, lists } = copyForReturn(source, 'back')
  expect(lists.Item).toHaveLength(1)
  expect(parts).toMatchObject([{ BackServicePartdID: 'some', Amount: 1, TaxInMoney: 40 }])
})

test.each([
  [['甲', '甲'], false],
  [['甲', ''], true],
  [[], false],
])('the takers %j are refused: %s', (names, refused) => {
  const Part = names.map((GetPartEmpName) => part({ GetPartEmpName }))
  expect(!!takerObjection({ ...newServiceBill(), Part })).toBe(refused)
})
