// What the shop, a car, a card and the mileage write into the head of a service-type bill.
import { getDates } from '@shared/helpers/date'
import { filledOnly, put } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { fieldsFrom, fullHeadOfCar } from '@shop/bills/carHead'
import { partyDefaults, shopDefaults, taxRateOf } from '@shop/bills/defaults'
import type { CardInfo } from '@shop/cards/records'
import { chooseCard } from '@shop/lines/cards/headCard'
import { checkCardState } from '@shop/pricing/discounts'
import { figure } from '@shop/pricing/rounding'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { ServiceBill, ServiceHead } from '../records'

const feeRates = (item: unknown, part: unknown) =>
  filledOnly({ ItemManageRate: figure(item), PartManageRate: figure(part) })

export function setDefaultInfo(head: ServiceHead) {
  const defaults = shopDefaults('PersonID', 'InvoiceType', 'SettleName', 'CashBankCode')
  put(head, feeRates(shopOption(400031), shopOption(400032)), defaults)
  head.TaxRate = taxRateOf(head.InvoiceType)
}

export const takeOwnersRates = (head: ServiceHead, { master: owner }: Partial<BillCar>) =>
  put(head, feeRates(owner?.ClientItemManageRate, owner?.ClientPartManageRate))

// prettier-ignore
const AS_ON_THE_CAR = [
  'InletForm', 'OilSupplyMode', 'VenderSimple', 'EngineOilLevel', 'OilName', 'ForceInsuranceEnd', 'BusiInsuranceEnd',
] as const satisfies (keyof BillCar & keyof ServiceHead)[]

const fieldsOf = (car: Partial<BillCar>): Partial<ServiceHead> => ({
  ...Object.fromEntries(AS_ON_THE_CAR.map((field) => [field, car[field] ?? ''])),
  ...fullHeadOfCar(car),
  ...partyDefaults(car, 'PersonID', 'InvoiceType', 'SettleName'),
  ...(car.EmpID && { PersonName: car.EmpName }),
  CarEnergyType: car.CarEnergyType || car.EnergyType || '',
  SendPerson: car.SendPerson || car.DriverName || '',
  SendMobile: car.SendMobile || car.DriverMobile || '',
})

/** `former` is the car that the bill had before. Fields that are `kept` stay as they are, whatever the car has. */
export function setCarInfo(head: ServiceHead, car: BillCar, former: Partial<BillCar>, kept: string[] = []) {
  const taken = Object.entries(fieldsFrom(car, former, fieldsOf)).filter(([field]) => !kept.includes(field))
  put(head, Object.fromEntries(taken))
  head.TaxRate = taxRateOf(head.InvoiceType)
}

/** A card was chosen or taken off, and the discounts of the `former` one go with it. The caller runs the sums. */
export function setCardInfo(bill: Omit<ServiceBill, 'flag'>, cardInfo: CardInfo, former?: CardInfo) {
  chooseCard(bill.master, cardInfo.card ?? {})
  checkCardState(bill, cardInfo, former)
}

export interface MaintenanceSteps {
  kilometres: number
  days: number
  /** The latest that an estimate from the car's daily mileage may come to. */
  mostDays: number
  /** The days hold even for a car whose daily mileage is known. */
  byDays: boolean
}

/** The oil's own steps, else the shop's. */
export function oilSteps({ EngineOilLevel }: ServiceHead): MaintenanceSteps {
  const oil = stored.otherInfo.get()?.EngineOilLevel?.find(({ SimpleName }) => SimpleName === EngineOilLevel)
  const step = (own: unknown, option: number) => (figure(own) > 0 ? figure(own) : figure(shopOption(option)))
  return {
    kilometres: step(oil?.NumValue, 200010),
    days: step(oil?.NumValue2, 200009),
    mostDays: 182,
    byDays: figure(shopOption(200030)) === 1,
  }
}

/** What follows from this visit's mileage. A `typed` next mileage stays as it is. */
export function nextMaintenance(head: ServiceHead, steps: MaintenanceSteps, perDay = 0, typed = false) {
  const now = figure(head.ThisMileage)
  if (!head.FlagInputNextMainTain || !now) return {}
  const NextMainTainMileage = typed ? head.NextMainTainMileage : now + steps.kilometres
  if (!perDay || (steps.byDays && steps.days))
    return { NextMainTainMileage, ...(steps.days && { NextMainTainDate: getDates(steps.days) }) }
  const days = Math.round((figure(NextMainTainMileage) - now) / perDay)
  return { NextMainTainMileage, NextMainTainDate: getDates(Math.min(days, steps.mostDays)) }
}
