// How a service-type bill comes from the server and goes back to it, whichever actions carry it.
import { blanks, isBlank, isOn, put } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { serviceChargebackApi } from '@shop/adjustments/adjustmentApi'
import { makerFields, taxRateOf } from '@shop/bills/defaults'
import { type BillDescription, describeBill } from '@shop/bills/describeBill'
import type { BillKey } from '@shop/bills/records'
import { SERVICE } from '@shop/core/billTypes'
import { delivered } from '@shop/lines/writeOffs'
import { stampCommission } from '@shop/pricing/commission'
import { Source } from '@shop/pricing/lineKinds'
import { setPartBaseAmount } from '@shop/pricing/partMoney'
import { asMoney, figure, sumOf } from '@shop/pricing/rounding'
import { Calculation, type SumMode } from '@shop/pricing/serviceSums'
import { repairerNames } from '@shop/pricing/shares'
import {
  BillKind,
  HEAD_FLAGS,
  MILEAGES,
  newCommonHead,
  newHead,
  newServiceBill,
  type ServiceBill,
  type ServiceHead,
} from './records'
import { serviceBillApi } from './serviceBillApi'

export interface ServiceKind extends BillDescription<ServiceBill> {
  /** Head fields that a chosen car leaves as they are. */
  notFromCar?: (keyof ServiceHead)[]
}

/** As the company's list has it now. */
export const cycleNameOf = ({ ServiceCycleID }: ServiceHead) =>
  stored.otherInfo.get()?.ServiceCycle?.find(({ ID }) => ID === ServiceCycleID)?.SimpleName

function incoming(bill: Omit<ServiceBill, 'flag'>, blankHead: object) {
  const master = (bill.master = { ...blankHead, ...bill.master })
  for (const flag of HEAD_FLAGS) if (flag in master) master[flag] = isOn(master[flag])
  for (const mileage of MILEAGES) if (mileage in master) master[mileage] = figure(master[mileage]) || ''
  master.TaxRate = taxRateOf(master.InvoiceType)
  master.ServiceCycleName = cycleNameOf(master) ?? master.ServiceCycleName

  for (const { DetailID, OpBillID, OpBillNo, OpDetailID } of bill.WXWriteOff) {
    const line = [...bill.Part, ...bill.Item].find(({ ID }) => ID === DetailID)
    if (line) put(line, { OpBillType: Source.weChatOrder, OpBillID, OpBillNo, OpDetailID, DetailID })
  }
  for (const line of bill.Item) line.RepairerS = repairerNames(bill, line)
  for (const line of [...bill.Part, ...bill.Item, ...bill.Other, ...bill.Tool]) line.selected = true
}

type Earning = Pick<ServiceBill, 'Item' | 'Part' | 'Perf'> & { master: Partial<ServiceHead> }

/** Brings the bill's commission up to date, in the head and in every share. */
export function setPerf({ master, Item, Part, Perf }: Earning) {
  const earned = sumOf([...Item, ...Part], (line) => figure(line.WorkerNormPerf) + figure(line.SellerNormPerf))
  stampCommission(master, Perf, asMoney(earned))
}

/** Turns a copy into what is sent. */
export function outgoing(copy: ServiceBill) {
  const { master } = copy
  for (const flag of HEAD_FLAGS) if (flag in master) put(master, { [flag]: Number(isOn(master[flag])) })
  for (const mileage of MILEAGES) if (mileage in master) master[mileage] = figure(master[mileage])
  const lines = [...copy.Part, ...copy.Item]
  for (const line of lines) {
    line.FlagCard = Number(isOn(line.FlagCard))
    line.FlagNoPrint = Number(isOn(line.FlagNoPrint))
  }
  for (const line of copy.Item) line.FlagSelfCheck = Number(isOn(line.FlagSelfCheck))
  copy.Part.forEach(setPartBaseAmount)
  copy.WXWriteOff = delivered(copy.WXWriteOff, lines, master.ID)
  return copy
}

interface ServiceActions extends Pick<
  ServiceKind,
  'right' | 'isShared' | 'void' | 'settle' | 'reverse' | 'notFromCar'
> {
  /** The type whose drafts it has, where that is not the service bill's. */
  type?: number
  /**
   * The usual head, where that is not the service bill's. What it leaves out, such as a return's `NatureOfUse`, is
   * absent, whatever `ServiceHead` says.
   */
  blankHead?(): Partial<ServiceHead>
  /** What a new bill's head has besides the usual. */
  head: Partial<ServiceHead>
  /** Lists that its new bills are sent without while they are empty. */
  lacks?: (keyof ServiceBill)[]
  load(key: BillKey): Promise<Partial<ServiceBill>>
  save(bill: ServiceBill, loading?: boolean): Promise<{ BillNo: string }>
  /** Which lines count, and with which sign. */
  sumMode?: SumMode
}

/** Describes a kind, or a stage, by its bare actions. */
export const describeServiceBill = ({
  type = SERVICE,
  blankHead = newHead,
  head,
  lacks = [],
  load,
  save,
  sumMode,
  ...rest
}: ServiceActions): ServiceKind =>
  describeBill<ServiceBill>({
    ...rest,
    type,
    blank() {
      const { OperatorID, OperatorName } = makerFields()
      const master = { ...blankHead(), OperatorID, OperatorName, ...head } as ServiceHead
      return { ...newServiceBill(), master }
    },
    load: (key) => load(key) as Promise<ServiceBill>,
    incoming: (bill) => incoming(bill, blankHead()),
    sum(bill) {
      Calculation(bill, sumMode)
      const { master } = bill
      master.ShouldMoney = asMoney(master.BillMoneySum - figure(master.BillCheapMoney))
    },
    save(copy, loading) {
      const sent = outgoing(copy)
      const unused = sent.flag === 1 ? lacks.filter((list) => isBlank(sent[list])) : []
      return save({ ...sent, ...Object.fromEntries(unused.map((list) => [list, undefined])) }, loading)
    },
  })

/** For the bills that say what they earn. */
export const withCommission =
  (save: ServiceActions['save']): ServiceActions['save'] =>
  (bill, loading) => {
    setPerf(bill)
    return save(bill, loading)
  }

export const serviceBill = describeServiceBill({
  right: 1615,
  isShared: true,
  head: { BillKind: BillKind.service },
  load: serviceBillApi.getBillInfo,
  save: withCommission(serviceBillApi.saveBillInfo),
  void: serviceBillApi.delBill,
  settle: serviceBillApi.settleBill,
  reverse: serviceBillApi.CounterSettlement,
})

export const returnBill: ServiceKind = {
  ...describeServiceBill({
    right: 1618,
    blankHead: newCommonHead,
    head: {
      BillKind: BillKind.return,
      Process: 0,
      ...blanks('BargainNo', 'CarAttachment', 'CertificationNo'),
    },
    lacks: ['Tool', 'Failure'],
    // prettier-ignore
    notFromCar: [
      'EngineOilLevel', 'CarOilType', 'CarEnergyType', 'InletForm', 'OilSupplyMode', 'VenderSimple', 'NatureOfUse',
    ],
    load: serviceBillApi.getBillInfo,
    save: withCommission(serviceBillApi.saveBackBillInfo),
    void: serviceBillApi.delBill,
    settle: serviceBillApi.settleBill,
    sumMode: 'serviceChargeback',
  }),
  drafts: serviceChargebackApi.getBackBillTemp,
}
