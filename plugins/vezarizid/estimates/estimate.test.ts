import { blankItem, blankPart } from '@shop/pricing/records'
import type { BillCar } from '@shop/ui/bills/billCar'
import { expect, test } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { setCarInfo, sumEstimate } from './estimate'
import { newEstimate } from './records'

test('the total is rounded once, from the unrounded sums', () => {
  openTestShop()
  const bill = newEstimate()
  bill.Item.push({ ...blankItem(), TaxInMoney: '1.004', ManHour: 0.333 })
  bill.Part.push({ ...blankPart(), TaxInMoney: 2.004 })
  sumEstimate(bill)
  expect(bill.master).toMatchObject({
    ZFItemMoneySum: 1,
    ZFPartMoneySum: 2,
    BillMoneySum: 3.01,
    ZFItemManHourSum: 0.33,
  })
})

test('another car keeps the adviser unless it has its own, and never the former terms', () => {
  const { master } = newEstimate()
  setCarInfo(master, { EmpID: 'emp-4', EmpName: '赵敏', master: { ItemPrice: 80 } } as BillCar)
  expect(master).toMatchObject({ ClientItemPrice: 80 })
  setCarInfo(master, { master: {} } as BillCar)
  expect(master).toMatchObject({ PersonID: 'emp-4', PersonName: '赵敏', ClientItemPrice: undefined, NatureOfUse: 2 })
})
