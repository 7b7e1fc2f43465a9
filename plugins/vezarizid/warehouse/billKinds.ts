import type { BillKind } from '@shop/bills/kinds'
import { warehouseScreens } from './routes'

export default [
  { type: 10401, name: '公司间请调单', detail: { screen: warehouseScreens.requestDetail } },
  { type: 10402, name: '公司间调出单', detail: { screen: '/outBillInfo' } },
  { type: 10403, name: '公司间调入单', detail: { screen: '/inBillInfo' } },
] satisfies BillKind[]
