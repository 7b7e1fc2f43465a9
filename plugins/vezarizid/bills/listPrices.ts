// What goods cost in the unit that they are counted in. A unit without a price of its own is not free: it costs as much as
// the base units in it.
import { partApi, type PriceQuestion } from '@shop/parts/partApi'
import type { PartUnit } from '@shop/pricing/records'
import { asPrice, figure } from '@shop/pricing/rounding'

type Counted = Pick<PartUnit, 'UnitMultiple'> & { BaseUnit?: string }

export async function listPrice(question: PriceQuestion, { UnitMultiple, BaseUnit }: Counted) {
  const own = figure(await partApi.getPartPrice(question))
  if (own || !BaseUnit || !(UnitMultiple > 1)) return own
  return asPrice(figure(await partApi.getPartPrice({ ...question, Unit: BaseUnit })) * UnitMultiple)
}

/** By the `ID` of the goods. */
export async function listPrices(
  goods: (Counted & { ID: string; PartID: string; Unit: string })[],
  terms: Pick<PriceQuestion, 'ClientID' | 'BillType'>,
) {
  async function ask(rows: typeof goods) {
    const questions = rows.map(({ ID, PartID, Unit }) => ({ ID, PartID, Unit, ...terms }))
    const prices = questions.length ? await partApi.getPartPrices(questions) : []
    return new Map(prices.map(({ ID, DefaultPrice }) => [ID, figure(DefaultPrice)]))
  }
  const prices = await ask(goods)
  const packs = goods.flatMap(({ BaseUnit, ...row }) =>
    BaseUnit && row.UnitMultiple > 1 && prices.get(row.ID) === 0 ? [{ ...row, Unit: BaseUnit }] : [],
  )
  const ofBase = await ask(packs)
  for (const { ID, UnitMultiple } of packs) prices.set(ID, asPrice(figure(ofBase.get(ID)) * UnitMultiple))
  return prices
}
