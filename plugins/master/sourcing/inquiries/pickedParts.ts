import { reportUncaught } from '@shared/server/failure'
import { carTypeApi } from '../../catalogue/carTypeApi'
import { gvBaseData } from '../../core/gvBaseData'
import type { InquiryLine } from '../records'
import { insertLines, setListPrices } from './inquiry'

async function listPrices(lines: InquiryLine[]) {
  if (!lines.some(({ partCode }) => partCode)) return []
  const { pbrand: car_brand, pvender: car_oem } = gvBaseData.VavivAve_CarType
  const part_code = lines.map(({ partCode }) => partCode).join()
  const reply = await carTypeApi.getPrice({ part_code, car_brand, car_oem }).catch(reportUncaught)
  return reply?.result ?? []
}

/**
 * Gives a function that moves the parts in the catalogue's cart into an inquiry's lines. It does nothing until the
 * inquiry has loaded, and resolves when all parts that were ever taken have their prices.
 */
export function usePickedParts(lines: () => InquiryLine[] | undefined) {
  let pricing: Promise<unknown> = Promise.resolve()

  return function takeCart(opened?: InquiryLine) {
    const picked = gvBaseData.EPC_list
    const held = lines()
    if (!picked.length || !held) return pricing
    gvBaseData.MUTATION_EPC_Select([])
    insertLines(held, picked, opened)
    const priced = listPrices(picked).then((prices) => setListPrices(held, prices))
    return (pricing = Promise.all([pricing, priced]))
  }
}
