import type { BillKind } from '@shop/bills/kinds'
import { frontOfficeScreens } from './routes'

export default [
  {
    type: 30108,
    detail: { screen: frontOfficeScreens.orderDetail, funCode: 1680, typed: true },
  },
] satisfies BillKind[]
