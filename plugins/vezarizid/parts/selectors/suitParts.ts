/*
 * Turns a row of a suit into a part with texts and figures filled in, and works out the next list
 * of ticks when one is clicked.
 */
import { newGuid } from '@shared/helpers/ids'
import { figure } from '@shop/pricing/rounding'
import { filled } from '../blanks'
import { SUIT_TEXTS, type SuitPart, type SuitPartRow } from '../records'

export function suitPart(row: SuitPartRow): SuitPart {
  const texts = filled(SUIT_TEXTS, '')
  for (const field of SUIT_TEXTS) texts[field] = row[field] ?? ''
  const [price, Amount] = [figure(row.Price), figure(row.Amount)]
  // Brand and Spec win over PartBrand and PartSpec. The test is `||`, because missing texts are
  // already empty strings here. A price of 10 and an amount of 3 give a TaxInMoney of 30.
  return {
    ...texts,
    ID: newGuid(),
    PartBrand: texts.Brand || texts.PartBrand,
    PartSpec: texts.Spec || texts.PartSpec,
    Amount,
    TaxInPrice: price,
    SuitTaxInPrice: price,
    TaxInMoney: price * Amount,
  }
}

/** A tick is "id_exclude". Those that hold "BY" are kinds of maintenance, of which only the newest stays. */
export function toggled(ticks: string[], tick: string) {
  // Clicking a tick that is already set removes it and leaves the others alone. Both branches
  // return a new array.
  if (ticks.includes(tick)) return ticks.filter((other) => other !== tick)
  return [...ticks.filter((other) => !(tick.includes('BY') && other.includes('BY'))), tick]
}
