import { formatDate } from '@shared/helpers/date'
import { blanks, zeros } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { makerFields } from '@shop/bills/defaults'
import { ADJUSTMENT } from '@shop/core/billTypes'
import { figure } from '@shop/pricing/rounding'
import { oilSteps } from '@shop/service/head/head'
import { newServiceBill, type ServiceBill, type ServiceHead } from '@shop/service/records'
import { describeServiceBill } from '@shop/service/serviceBill'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import { fakeServiceApi } from '../adjustmentApi'

/**
 * An adjustment may have the same `ID` as the service bill that it adjusts. So it has actions of its own to load,
 * save and void: those of service bills would change the other bill.
 */
export const adjustmentBill = describeServiceBill({
  type: ADJUSTMENT,
  right: 1635,
  head: {
    BillType: ADJUSTMENT,
    get BillDate() {
      return formatDate()
    },
  },
  lacks: ['Tool', 'RepaireImg', 'WXWriteOff', 'WPCheckIn', 'Perf', 'Failure'],
  notFromCar: ['EngineOilLevel', 'VenderSimple', 'ForceInsuranceEnd', 'BusiInsuranceEnd'],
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
    'BillState', 'FlagUnSettle', 'ThisRecvMoney', 'PreRecvMoney', 'QuanBaoMoneySum', 'UseSCardMoney',
    'UseMCardIntegralAsMoney', 'UseCardMoneySum', 'AddMCardIntegral', 'RecvMoneySum', 'RecvCheapMoney',
    'NormPerfSum', 'ActualPerfSum',
  ),
}

/** The head, with its discount, and the lines of a settled bill. Its payments, pictures, signatures and maker stay its own. */
export function adjustmentOf({ master, Item, Part, Other, Repairer }: Omit<ServiceBill, 'flag'>): ServiceBill {
  const { OperatorID, OperatorName } = makerFields()
  const own = { ...UNSETTLED, OperatorID, OperatorName, BillType: ADJUSTMENT, FlagFalseBill: 1 }
  return { ...newServiceBill(), master: { ...master, ...own }, Item, Part, Other, Repairer }
}

/** The oil decides only the kilometres to the next maintenance. The days are the shop's. */
export const adjustmentSteps = (head: ServiceHead) => ({ ...oilSteps(head), days: figure(shopOption(200009)) })
