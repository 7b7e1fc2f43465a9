import type { Numeric } from '@shared/helpers/numbers'
import { hoursFollowMoney } from './itemMoney'
import { asMoney, asPrice, figure, quotient } from './rounding'

/** What the price of a service item is made from. */
interface ItemTariff extends Partial<Record<`ManHour${1 | 2 | 3 | 4 | 5 | 6}`, Numeric>> {
  RecvMoneyType?: Numeric
  /** The hourly price. */
  TaxInPrice?: Numeric
  /** The fixed sum. */
  TaxInMoney?: Numeric
}

export const isByTheHour = (item: Pick<ItemTariff, 'RecvMoneyType'>) => figure(item.RecvMoneyType) === 0

/** An item has hours for six classes of car; any other class takes the first. */
export function getItemManHour(item: ItemTariff, manHourKind: unknown) {
  const hours = [item.ManHour1, item.ManHour2, item.ManHour3, item.ManHour4, item.ManHour5, item.ManHour6]
  const index = figure(manHourKind) - 1
  return figure(hours[index in hours ? index : 0])
}

/** What an item costs for a class of car at a factor, as the fields of its line. */
export function priceItem(item: ItemTariff, manHourKind: unknown, Agio: number) {
  const ManHour = getItemManHour(item, manHourKind)
  const price = figure(item.TaxInPrice)
  const list = isByTheHour(item) ? price * ManHour : figure(item.TaxInMoney)
  const [OldMoney, TaxInMoney] = [asMoney(list), asMoney(list * Agio)]
  const sums = { ManHour, Agio, OldMoney, TaxInMoney, AgioMoney: (1 - Agio) * OldMoney }
  if (isByTheHour(item)) return { ...sums, OldPrice: price, TaxInPrice: asPrice(price * Agio) }
  const hours = hoursFollowMoney() ? 0 : ManHour
  return { ...sums, OldPrice: quotient(OldMoney, hours, asPrice) ?? 0, TaxInPrice: hours ? TaxInMoney / hours : price }
}
