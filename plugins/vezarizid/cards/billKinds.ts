import type { BillKind } from '@shop/bills/kinds'
import { CARD_OPENING, RECHARGE } from '@shop/core/billTypes'
import { cardScreens } from './routes'

export default [
  {
    type: CARD_OPENING,
    name: '会员开卡单',
    detail: { screen: cardScreens.cardBillDetail, typed: true },
    print: { Module: 'openCardBill', FileName: '会员开卡', right: 2610 },
    reprint: { Module: 'SeeOpenCardBill', FileName: '开卡单再现', right: 2595 },
    settled: { name: 'openCard', prints: ['print'], funCode: 2610 },
  },
  {
    type: RECHARGE,
    name: '会员充值单',
    detail: { screen: cardScreens.cardBillDetail, typed: true },
    settled: { name: 'recharge', funCode: 2615 },
  },
] satisfies BillKind[]
