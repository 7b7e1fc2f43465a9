/*
 * Ties the three types of transfer bill to the names shown for them and to the screens that show
 * one such bill.
 */
import type { BillKind } from '@shop/bills/kinds'
import { TRANSFER_IN, TRANSFER_OUT, TRANSFER_REQUEST } from '@shop/core/billTypes'
import { moveDetails, warehouseScreens } from './routes'

export default [
  { type: TRANSFER_REQUEST, name: '公司间请调单', detail: { screen: warehouseScreens.requestDetail } },
  { type: TRANSFER_OUT, name: '公司间调出单', detail: { screen: moveDetails.out } },
  { type: TRANSFER_IN, name: '公司间调入单', detail: { screen: moveDetails.in } },
] satisfies BillKind[]
