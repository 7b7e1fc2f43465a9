import type { BillKind } from '@shop/bills/kinds'
import { INSURANCE } from '@shop/core/billTypes'
import { insuranceScreens } from './routes'

export default [
  {
    type: INSURANCE,
    name: '保险项目处理单',
    detail: { screen: insuranceScreens.insuranceDetail, funCode: 2683, typed: true },
    settled: { name: 'insuranceBill' },
  },
] satisfies BillKind[]
