// What waits for an operator: reminders and call-outs.
import type { QueryCondition } from '../../../plugins/shared/server/listQuery'
import { listPage, matching } from '../../core/listQuery'
import { daysAgo } from '../../core/time'
import { collection } from '../../core/world'
import { cars } from './customers/cars'
import { HEAD_OFFICE } from './people'
import { shopActions } from './server'

const { EntInnerCode } = HEAD_OFFICE

/** The reminders that the cars' own dates give. */
const CAR_REMINDERS = [
  { bit: 2, Item: '保养提醒', due: 'NextMaintainDate' },
  { bit: 4, Item: '年检提醒', due: 'CheckDate' },
  { bit: 8, Item: '保险到期', due: 'ForceInsuranceEnd' },
] as const

const nextBusiness = collection(() => [
  { ID: 'next-1', EntInnerCode, CarCode: '浙A8K21F', CreateDate: daysAgo(-5), Remark: '更换前刹车片' },
  { ID: 'next-2', EntInnerCode, CarCode: '浙A0Q935', CreateDate: daysAgo(-21), Remark: '轮胎换位' },
])

const MANAGER = 'emp-1'

const callOuts = collection(() => [
  { BillNo: 'WP0031', PersonID: MANAGER, BillDate: daysAgo(0, '08:50:00'), BillPercess: '派单' },
  { BillNo: 'WP0030', PersonID: 'emp-3', BillDate: daysAgo(0, '07:35:00'), BillPercess: '已出发' },
])

shopActions({
  KH03025({ param, num }) {
    // A missing condition becomes the text `undefined`. Without `EntInnerCode` or `BegDate`
    // nothing counts, while without `EndDate` there is no upper limit, because digits sort before
    // letters.
    const value = (field: string) => String((param as QueryCondition[]).find(({ f }) => f === field)?.v)
    const own = cars.map(({ master }) => master).filter((car) => car.EntInnerCode === value('EntInnerCode'))
    // Dates compare as text. The car's date is cut to ten characters for the upper limit, so that
    // a time of 08:00 on the end day still counts.
    const isDue = (date = '') => date >= value('BegDate') && date.slice(0, 10) <= value('EndDate')
    // `num` is a sum of bits: 6 is 2 + 4, so it asks for the first two reminders and leaves out
    // the one with bit 8.
    const asked = CAR_REMINDERS.filter(({ bit }) => num & bit)
    return { rows: asked.map(({ Item, due }) => ({ Item, Cnt: own.filter((car) => isDue(car[due])).length })) }
  },
  KH03003: (query) => matching(nextBusiness, query),

  FW22001: (query) => listPage(callOuts, query),
})
