// What the screens of the dispatch orders share.
import { openScreen } from '@shared/screens'
import { between, where } from '@shared/server/listQuery'
import { demandRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import type { ListPeriod } from '@shop/bills/lists'
import type { BillKey } from '@shop/bills/records'
import { frontOfficeScreens } from '../routes'
import { CheckInKind, DISPATCHED, type DispatchOrder, type OrderLink, SET_OFF } from './records'

const ORDER_DETAIL = 1680

/** An employee sees only the orders that they were sent on. */
export const ownOrders: ListPeriod = {
  name: '查询日期',
  where: (from, to) => [
    where('PersonID', '=', stored.loginUserinfo.get()?.EmpID ?? ''),
    ...between('BillDate', from, to, 'datetime'),
  ],
}

export const isRescue = ({ BillSource }: DispatchOrder) => Number(BillSource) === 1
export const awaitsCheckIn = ({ BillPercess }: DispatchOrder) => BillPercess === DISPATCHED || BillPercess === SET_OFF

export const linkOf = ({ ID, BillNo, BillType }: DispatchOrder): OrderLink => ({
  OpBillID: ID,
  OpBillNo: BillNo,
  OpBillType: BillType,
})

export const openOrder = ({ ID, BillNo }: BillKey) =>
  demandRight(ORDER_DETAIL, Right.open) && openScreen(frontOfficeScreens.orderDetail, { ID, BillNo })

export const checkInFor = (order: DispatchOrder) =>
  openScreen(frontOfficeScreens.checkIn, {
    ...linkOf(order),
    CheckInType: order.BillPercess === DISPATCHED ? CheckInKind.departure : CheckInKind.arrival,
  })
