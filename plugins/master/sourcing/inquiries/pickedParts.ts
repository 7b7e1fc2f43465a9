import { reportUncaught } from '@shared/server/failure'
import { carTypeApi } from '../../catalogue/carTypeApi'
import { gvBaseData } from '../../core/gvBaseData'
import type { InquiryLine } from '../records'
import { insertLines } from './inquiry'

async function listPrices(lines: InquiryLine[]) {
  if (!lines.some(({ partCode }) => partCode)) return
  const { pbrand: car_brand, pvender: car_oem } = gvBaseData.VavivAve_CarType
  const part_code = lines.map(({ partCode }) => partCode).join()
  const reply = await carTypeApi.getPrice({ part_code, car_brand, car_oem }).catch(reportUncaught)
  return reply ? (reply.result ?? []) : undefined
}

/**
 * Gives a function that moves the parts in the catalogue's cart into an inquiry's lines. It does nothing until the
 * inquiry has loaded, and resolves when all parts that were ever taken have their prices.
 */
export function usePickedParts(lines: () => InquiryLine[] | undefined) {
  let inserting = Promise.resolve()

  return function takeCart(replaced?: InquiryLine) {
    const picked = gvBaseData.EPC_list
    const held = lines()
    if (!picked.length || !held) return inserting
    gvBaseData.MUTATION_EPC_Select([])
    const price = insertLines(held, picked, replaced)
    const priced = Promise.all([listPrices(picked), inserting])
    return (inserting = priced.then(([prices]) => prices && price(prices)))
  }
}
