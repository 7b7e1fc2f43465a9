import type { BillKind } from '@shop/bills/kinds'
import { SERVICE } from '@shop/core/billTypes'
import { serviceScreens } from './routes'

export default [
  {
    type: SERVICE,
    name: '服务单',
    detail: { screen: serviceScreens.serviceDetail, funCode: 1630 },
    print: { Module: 'quickService', FileName: '服务单', right: 1615 },
    reprint: { Module: 'serviceStatement', FileName: '服务单再现', right: 1630 },
    printsRecorded: true,
    share: { word: '', path: '/service/quick-service/show-quick-service.html', byNumber: true },
    settled: { name: 'repair', prints: ['print', 'reprint'], share: true },
  },
] satisfies BillKind[]
