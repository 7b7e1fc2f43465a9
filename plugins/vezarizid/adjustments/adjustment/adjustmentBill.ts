import { blanks, zeros } from '@shared/helpers/records'
import { newServiceBill, type ServiceBill } from '@shop/service/records'
import { describeServiceBill } from '@shop/service/serviceBill'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import { fakeServiceApi } from '../adjustmentApi'

export const ADJUSTMENT = 30104

/** It may bear the `ID` of the bill that it adjusts, so the service bill's load, save and void must never carry it. */
export const adjustmentBill = describeServiceBill({
  type: ADJUSTMENT,
  right: 1635,
  head: { BillType: ADJUSTMENT },
  load: fakeServiceApi.getBillInfo,
  save: fakeServiceApi.saveBillInfo,
  void: fakeServiceApi.delBill,
  settle: serviceBillApi.settleBill,
  reverse: serviceBillApi.CounterSettlement,
})

// prettier-ignore
const UNSETTLED = {
  ...blanks('ServiceSettleDate', 'BillSettlePerson', 'AuditID'),
  ...zeros(
    'BillState', 'FlagUnSettle', 'BillCheapMoney', 'ThisRecvMoney', 'PreRecvMoney', 'QuanBaoMoneySum', 'UseSCardMoney',
    'UseMCardIntegralAsMoney', 'UseCardMoneySum', 'AddMCardIntegral', 'RecvMoneySum', 'RecvCheapMoney',
  ),
}

/** The head and the lines of a settled bill. Its payments, pictures and signatures stay its own. */
export const adjustmentOf = ({ master, Item, Part, Other, Repairer }: Omit<ServiceBill, 'flag'>): ServiceBill => ({
  ...newServiceBill(),
  master: { ...master, ...UNSETTLED, BillType: ADJUSTMENT, FlagFalseBill: 1 },
  Item,
  Part,
  Other,
  Repairer,
})
