import type { BillKind } from '@shop/bills/kinds'
import { OUTSOURCING_ORDER } from '@shop/core/billTypes'
import { frontOfficeScreens } from './routes'

export default [
  {
    type: OUTSOURCING_ORDER,
    detail: { screen: frontOfficeScreens.orderDetail, funCode: 1680, typed: true },
  },
] satisfies BillKind[]
