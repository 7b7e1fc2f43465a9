import { forceToNumber } from '@shared/helpers/numbers'
import { ASKING_ORDER, offersOf, type Quality } from '../qualities'
import type { OrderedQuote, Quote, SheetPart } from '../records'

/** One offer for one part. */
export interface Choice {
  part: SheetPart
  quote: Quote
  quality: Quality
  money: number
}

/** Which quality wins when one quote has the same price for several. */
const TIE_ORDER: Quality[] = ['其它', '翻新', '副厂', '下线', '配套', '原厂', '品牌', '拆车']

/** The cheapest offer in the preferred quality, or else in any. */
export function automaticChoice(part: SheetPart): Choice | undefined {
  const preferred = ASKING_ORDER.find((quality) => quality === part.expectType?.split('|')[0])
  if (!preferred) return
  const offers = (part.bjPartList ?? []).flatMap((quote) =>
    offersOf(quote, TIE_ORDER).map((offer) => ({ part, quote, ...offer })),
  )
  const wished = offers.filter(({ quality }) => quality === preferred)
  return (wished.length ? wished : offers).sort((a, b) => a.money - b.money)[0]
}

export const choiceFor = (choices: Choice[], { id }: SheetPart) => choices.find(({ part }) => part.id === id)

/** A tap on the chosen offer drops it; one on another puts that at the end, in place of the part's former choice. */
export function toggled(choices: Choice[], tapped: Choice) {
  const former = choiceFor(choices, tapped.part)
  const others = choices.filter((choice) => choice !== former)
  return former?.quote.id === tapped.quote.id && former.quality === tapped.quality ? others : [...others, tapped]
}

export const totalOf = (choices: Choice[]) =>
  forceToNumber(
    choices.reduce((sum, { money, part }) => sum + money * part.num, 0),
    2,
  )

export const asOrdered = ({ part, quote, quality }: Choice): OrderedQuote => ({
  bjCompanyId: quote.companyId,
  bjCompanyName: quote.companyName,
  bjCompanyAddress: quote.companyAddress,
  bjCompanyTel: quote.tel,
  bjCompanyMaster: quote.companyMaster,
  bjPartId: quote.id,
  xjPartId: part.id,
  expectType: quality,
})
