import { billCount, footerSum, type SummaryFigure } from '@shop/bills/lists'

/** `received` names the footer's sum of what has come in. */
export const repairSummary = (received: string): SummaryFigure[] => [
  billCount,
  footerSum('BillMoneySum', '单据总金额'),
  footerSum('BillCheapMoney', '优惠总金额'),
  footerSum('ShouldMoney', '应收总金额'),
  { ...footerSum(received, '收款总金额'), isTotal: true },
  { ...footerSum('ZFItemMoneySum', '项目费用', false), slice: '#1890FF' },
  { ...footerSum('ZFPartMoneySum', '材料费用', false), slice: '#13C2C2' },
  { ...footerSum('OtherItemMoneySum', '其他费用', false), slice: '#FACC14' },
]
