/*
 * Checks that copying a settled service bill with `adjustmentOf` changes the maker and clears the
 * payment, and that `adjustmentSteps` mixes the oil's kilometres with the shop's days.
 */
import { getDates } from '@shared/helpers/date'
import { stored } from '@shared/session/stored'
import { nextMaintenance } from '@shop/service/head/head'
import { newServiceBill } from '@shop/service/records'
import { expect, test } from 'vitest'
import { openTestShop } from '../../../../tests/support/shopOptions'
import { adjustmentOf, adjustmentSteps } from './adjustmentBill'

test('an adjustment is its own maker’s, keeps the discount, and takes only the kilometres from the oil', () => {
  openTestShop({ 200009: '180', 200010: '5000' })
  stored.otherInfo.set({ EngineOilLevel: [{ SimpleName: '全合成', NumValue: 10000, NumValue2: 365 }] } as never)
  stored.loginUserinfo.set({ EmpID: 'me', EmpName: '陈远' } as never)
  const settled = newServiceBill()
  Object.assign(settled.master, { OperatorID: 'another', EngineOilLevel: '全合成', ThisMileage: 20000 })
  Object.assign(settled.master, { FlagInputNextMainTain: true, BillCheapMoney: 5, ThisRecvMoney: 95 })

  // `UNSETTLED` and the maker are spread after the settled head, so the 95 received becomes 0
  // while the discount of 5 stays.
  const { master } = adjustmentOf(settled)
  expect(master).toMatchObject({ OperatorID: 'me', OperatorName: '陈远', BillCheapMoney: 5, ThisRecvMoney: 0 })
  // 20000 driven plus the oil's 10000 gives 30000; the date uses the shop's 180 days, not the
  // oil's 365.
  expect(nextMaintenance(master, adjustmentSteps(master))).toEqual({
    NextMainTainMileage: 30000,
    NextMainTainDate: getDates(180),
  })
})
