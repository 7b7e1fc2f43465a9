// A bill that is made from an outsourcing order: work at the customer's place.
import { put } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { loadCar } from '@shop/bills/carHead'
import { isSettled } from '@shop/bills/records'
import { OUTSOURCING_ORDER } from '@shop/core/billTypes'
import { outsourceSignApi } from '@shop/frontOffice/signApi'
import type { ServiceBill } from '../records'
import { serviceBillApi } from '../serviceBillApi'
import type { ServiceEditing } from '../useServiceWork'

export interface OutsourcingOrder {
  BillID: string
  BillNo?: string
  CarID?: string
  TroubleExplain?: string
}

const FIRST_PAGE = { pageSize: 20, pageNumber: 1, pageIndex: 1 }

export const controlsStrictly = () => shopOption(400131) === '1'

/** Whether the work must go step by step, and be finished before the bill is settled. */
export const isStrict = ({ master }: ServiceBill) =>
  controlsStrictly() && !!master.OpBillNo && Number(master.OpBillType) === OUTSOURCING_ORDER

/** The first check-in is the departure, the second the arrival. */
export async function isArrived(bill: ServiceBill, deed: string) {
  if (stored.ProductVersion.get() !== 'garviomrev' || !isStrict(bill) || bill.WPCheckIn.length > 1) return true
  const { OpBillNo } = bill.master
  const param = [where('OpBillNo', '=', OpBillNo)]
  if ((await outsourceSignApi.signList({ ...FIRST_PAGE, orderBy: 'CheckInTime desc', param })).rows.length > 1)
    return true
  await dialog.confirm(`请完成单号:${OpBillNo}的外派单到达签到后，再${deed}！`, { title: '提示' })
  return false
}

/** Begins the order's bill. When it has an open one already, gives that one's key instead. */
export async function billOfOrder(work: ServiceEditing, order: OutsourcingOrder) {
  const param = [where('OpBillID', '=', order.BillID)]
  const [made] = (await serviceBillApi.getServiceList({ ...FIRST_PAGE, param })).rows
  if (made && isSettled(made)) return void toast.info('外派单关联服务单已结算')
  if (made) return { ID: made.BillID, BillNo: made.BillNo }

  const car = order.CarID && (await loadCar(order.CarID))
  const { BillID: OpBillID, BillNo: OpBillNo = '', TroubleExplain = '' } = order
  put(work.bill.record.master, { OpBillType: OUTSOURCING_ORDER, OpBillID, OpBillNo, TroubleExplain })
  if (car) await work.bindCar(car)
}
