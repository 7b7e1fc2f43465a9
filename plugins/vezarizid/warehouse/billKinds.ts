import type { BillKind } from '@shop/bills/kinds'
import { moveDetails, warehouseScreens } from './routes'

export default [
  { type: 10401, name: '公司间请调单', detail: { screen: warehouseScreens.requestDetail } },
  { type: 10402, name: '公司间调出单', detail: { screen: moveDetails.out } },
  { type: 10403, name: '公司间调入单', detail: { screen: moveDetails.in } },
] satisfies BillKind[]
