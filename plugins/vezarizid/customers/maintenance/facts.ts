/*
 * Tells the user which fact is lacking before maintenance advice can be worked out, or returns
 * undefined. The model is asked for first; model and VIN count only with withVin.
 */
import type { CarHead } from '@shop/ui/customers/records'
import { knowsUsage } from '../car'

/** What advice on maintenance is worked out from. */
export type CarFacts = Pick<CarHead, 'VIN' | 'Type' | 'LevelID' | 'MileageLast' | 'BuyDate'>

export function missingFact({ VIN, LevelID, BuyDate, MileageLast }: CarFacts, withVin: boolean) {
  if (withVin && !LevelID) return '请定型'
  if (!knowsUsage(BuyDate, MileageLast) || (withVin && !VIN)) return '请补全信息'
}
