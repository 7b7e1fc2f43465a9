// The electronic vehicle-health archive of the shop's region: what it demands of a bill, and what it is told.
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { type Objection, refuse } from '@shared/ui/form/refusal'
import type { BillKey } from '@shop/bills/records'
import { figure } from '@shop/pricing/rounding'
import { EHealth, type ServiceBill, type ServiceHead } from './records'
import { serviceBillApi } from './serviceBillApi'

/** Empty in a shop that reports to no archive. */
export const eHealthRegion = () => shopOption(400006)

/** This region also wants to hear of a car's entry and of its completion. */
export const reportsStages = () => eHealthRegion() === 'shanghai2021'

export const stageOf = ({ FlagEHealth }: ServiceHead) => figure(FlagEHealth)

const demand = (isMet: unknown, text: string) => !isMet && `电子健康档案要求：${text}`

function stagedFaults({ master, Part }: ServiceBill) {
  const unbound = Part.filter(({ ItemName }) => !ItemName).map(({ PartName }) => PartName)
  return [
    demand(master.NatureOfUse, '车辆使用性质不能为空!'),
    demand(master.CarOilType, '车辆燃油类型不能为空!'),
    unbound.length > 0 && `电子健康档案要求-商品：${unbound.join(',')} 必须绑定项目`,
  ]
}

const jiangsuFaults = ({ Item }: ServiceBill) => [
  demand((stored.loginMess.get()?.EntName ?? '').length >= 4, '企业名称不能少于4个汉字!'),
  demand(!Item.some(({ ManHour }) => figure(ManHour) <= 0), '维修项目工时大于0!'),
]

interface Demands {
  /** Why the bill's stage does not allow the step. Asked last, and only where stages are reported. */
  stage?(head: ServiceHead): Objection
  noTrouble?: string
}

export function eHealthFault(bill: ServiceBill, { stage, noTrouble = '故障描述不能为空!' }: Demands = {}): Objection {
  if (!eHealthRegion()) return
  const { CarVIN, CarCode, ThisMileage, TroubleExplain } = bill.master
  return [
    demand(CarVIN, 'VIN不能为空!'),
    demand(CarCode && CarCode.length <= 10, '必须录入正确车牌号!'),
    demand(figure(ThisMileage), '必须录入正确里程!'),
    demand(TroubleExplain, noTrouble),
    ...(reportsStages() ? [...stagedFaults(bill), stage?.(bill.master)] : []),
    ...(eHealthRegion() === 'jiangsu' ? jiangsuFaults(bill) : []),
  ].find(Boolean)
}

export function meetsEHealth(bill: ServiceBill, demands?: Demands) {
  const fault = eHealthFault(bill, demands)
  return !fault || refuse(fault)
}

export const notEntered = (head: ServiceHead) => stageOf(head) === EHealth.none && '已开启电子健康档案，请先完成进厂'

export const notCompleted = (head: ServiceHead) =>
  notEntered(head) || (stageOf(head) === EHealth.entered && '已开启电子健康档案，请先完成完工')

export const reportStage = ({ ID, BillNo }: BillKey, stage?: number) =>
  serviceBillApi.JianKang({ BillID: ID, BillNo, EHealth: stage })
