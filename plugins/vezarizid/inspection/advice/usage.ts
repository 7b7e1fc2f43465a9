import { type DateLike, formatDate, getDataDiff } from '@shared/helpers/date'
import type { Numeric } from '@shared/helpers/numbers'
import { useScreen } from '@shared/screens'
import type { DecodedModel } from '@shop/customers/records'
import { reactive } from 'vue'
import type { LocalPart, PlanItem } from '../records'
import { inspectionScreens } from '../routes'

type CarFact =
  'CarID' | 'CarCode' | 'Brand' | 'LevelID' | 'CarType' | 'Type' | 'VIN' | 'CarVIN' | 'CarBuyDate' | 'BuyDate'

export interface AdviceQuery {
  carInfo: Partial<Record<CarFact, string>>
  mile: Numeric
  typeList: DecodedModel[]
  /** "detail": nothing is chosen. */
  dataType: string
  clientid: string
}

/** What a bill gets: the shop's own goods, or work that the shop may have on file. */
export interface ChosenAdvice {
  part: LocalPart[]
  item: (PlanItem & Record<'ItemCode' | 'ItemName', string>)[]
}

/** What an advice rests on: the car, when it was bought and how far it has run. The user may correct each. */
export function useUsage() {
  const screen = useScreen(inspectionScreens.modelAdvice)
  const { carInfo: car = {}, mile = '', dataType } = screen.query
  const bought = car.BuyDate || car.CarBuyDate
  const usage = reactive({
    model: car.CarType || car.Type || '',
    LevelID: car.LevelID ?? '',
    bought: bought ? formatDate(bought) : '',
    mileage: String(mile),
  })
  return { screen, car, usage, selects: dataType !== 'detail' }
}

/** The vehicle database counts months of thirty days. */
export const monthAge = (bought: string, now: DateLike = new Date()) =>
  bought ? Math.trunc(getDataDiff(bought, now, 'day') / 30) : null
