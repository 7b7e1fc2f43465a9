import { delay } from '@shared/helpers/async'
import { action, actions } from '@shared/server/actions'
import { reportUnexpected } from '@shared/server/failure'
import { type ListQuery, where } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import { ownCompany } from '@shared/session/operator'

export const carCheckApi = actions(shopServer, {
  /** Reservations. */
  getOrderList: action.page<ListQuery & { pageindex?: number; pagesize?: number }, object>('FW02010'),
  /** Open bills. */
  checkCarIsInner: action.list<ListQuery, { ID?: string }>('FW02043'),
  getBeforeSuggestion: action<{ CarCode: string }, { VisitSuggestion?: string; ServiceSuggestion?: string } | null>(
    'FW04005',
  ),
})

/** What the last visit left for this one, under the names of a bill's head. */
export interface Suggestions {
  BeforeVisit: string
  BeforeSuggestion: string
}

interface CheckListener {
  onReservation(): void
  onNotice(text: string): void
}

interface CheckedCar {
  CarCode: string
  ClientID?: string
}

/** The bills whose chosen cars are checked. */
export const CHECKING_BILLS = ['repair', 'majorRepair', 'serviceChargeback']

/** Time to read that the car is in the shop, before the next notice takes its place. */
const READING_TIME = 1500

async function hasReservation({ CarCode, ClientID }: CheckedCar) {
  const param = [where('CarCode', '=', CarCode), where('A.ClientID', '=', ClientID ?? '')]
  return !!(await carCheckApi.getOrderList({ pageindex: 1, pagesize: 1, param })).rows.length
}

/** For the open bills of a car in this company. */
export const openBillsOf = (plate: string) => [
  where('BillState', '=', '0', 'int'),
  where('CarCode', '=', plate),
  where('EntInnerCode', '=', ownCompany(), 'int'),
]

/** The repairs that have a car in the shop, apart from one that is known. */
export const openRepairsOf = (plate: string, BillNo?: string) =>
  carCheckApi.checkCarIsInner({
    param: [
      ...(BillNo ? [where('BillNo', '<>', BillNo)] : []),
      ...openBillsOf(plate),
      where('Process', '()', '-1,0,1,2,3,4,5'),
    ],
  })

export async function suggestionsFor({ CarCode }: CheckedCar): Promise<Suggestions> {
  const last = await carCheckApi.getBeforeSuggestion({ CarCode })
  return { BeforeVisit: last?.VisitSuggestion ?? '', BeforeSuggestion: last?.ServiceSuggestion ?? '' }
}

/** What an adviser should know of a car that comes in. A return bill is told nothing, and only gets the suggestions. */
export async function checkCar(car: CheckedCar, billType: string, { onReservation, onNotice }: CheckListener) {
  if (billType === 'serviceChargeback') return suggestionsFor(car)

  hasReservation(car).then((has) => has && onReservation(), reportUnexpected)
  const inShop = (await openRepairsOf(car.CarCode)).length > 0
  if (inShop) onNotice(`监测到车辆【${car.CarCode}】已在厂`)

  const suggestions = await suggestionsFor(car)
  const advice = suggestions.BeforeSuggestion
  if (advice) delay(inShop ? READING_TIME : 0).then(() => onNotice(`上次维修建议：${advice}`))
  return suggestions
}
