import { asPrice, figure } from '@shop/pricing/rounding'
import { partApi, type PriceQuestion } from './partApi'

/** For a unit that has no price of its own. It is not free, but costs as much as the base units in it. */
export const priceByBase = async ({ UnitMultiple }: { UnitMultiple: number }, askBase: PriceQuestion) =>
  figure(UnitMultiple) > 1 ? asPrice(figure(await partApi.getPartPrice(askBase)) * UnitMultiple) : 0
