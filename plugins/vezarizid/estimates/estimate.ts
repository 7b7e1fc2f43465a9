import { filledOnly, put } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { fieldsFrom, fullHeadOfCar } from '@shop/bills/carHead'
import { partyDefaults, shopDefaults } from '@shop/bills/defaults'
import { describeBill, type Loaded } from '@shop/bills/describeBill'
import { ESTIMATE } from '@shop/core/billTypes'
import { asMoney, sumOf } from '@shop/pricing/rounding'
import type { BillCar } from '@shop/ui/bills/billCar'
import { assessApi } from './assessApi'
import { type Estimate, type EstimateHead, newEstimate } from './records'

export const estimateBill = describeBill<Estimate>({
  type: ESTIMATE,
  right: 1685,
  blank() {
    const { EntInnerCode, EntCode, EntName } = stored.loginMess.get() ?? {}
    const blank = newEstimate()
    put(blank.master, filledOnly({ EntInnerCode, EntCode, EntName }), shopDefaults('PersonID'))
    return blank
  },
  load: ({ ID, BillNo }) => assessApi.getAssessDetail({ ID: ID || undefined, BillNo }),
  sum: sumEstimate,
  save: assessApi.saveAssessInfo,
  void: assessApi.deleteAssessInfo,
})

/** Hours and quantities are rounded like money. The total is rounded only once, at the end. */
export function sumEstimate({ master, Item, Part }: Loaded<Estimate>) {
  const [work, goods] = [sumOf(Item, (line) => line.TaxInMoney), sumOf(Part, (line) => line.TaxInMoney)]
  put(master, {
    ZFItemCostMoneySum: asMoney(sumOf(Item, (line) => line.CostMoney)),
    ZFItemManHourSum: asMoney(sumOf(Item, (line) => line.ManHour)),
    ZFItemMoneySum: asMoney(work),
    ZFPartAmountSum: asMoney(sumOf(Part, (line) => line.Amount)),
    ZFPartMoneySum: asMoney(goods),
    BillMoneySum: asMoney(work + goods),
  })
}

const AS_ON_THE_CAR = ['EngineOilLevel', 'OilName', 'VenderSimple', 'ForceInsuranceEnd', 'BusiInsuranceEnd'] as const

const fieldsOf = (car: Partial<BillCar>) => ({
  ...Object.fromEntries(AS_ON_THE_CAR.map((field) => [field, car[field] || ''])),
  ...fullHeadOfCar(car),
  ...partyDefaults(car, 'InvoiceType', 'SettleName'),
  ...(car.EmpName && { PersonID: car.EmpID, PersonName: car.EmpName }),
  CarEnergyType: car.CarEnergyType || car.EnergyType || '',
  SendPerson: car.SendPerson || car.DriverName || '',
  SendMobile: car.SendMobile || car.DriverMobile || '',
  ClientItemPrice: car.master?.ItemPrice || undefined,
  ItemManageRate: car.master?.ClientItemManageRate || undefined,
  PartManageRate: car.master?.ClientPartManageRate || undefined,
})

/** Takes all terms of the car's owner, so that none of a former customer's stay. */
export const setCarInfo = (head: EstimateHead, car: BillCar, former: Partial<BillCar> = {}) =>
  put(head, fieldsFrom(car, former, fieldsOf))

/** Lines that have a category keep it. */
export function spreadCategory({ master, Item, Part }: Estimate) {
  for (const line of [...Part, ...Item]) line.BusinessCategory ||= master.BusinessCategory
}
