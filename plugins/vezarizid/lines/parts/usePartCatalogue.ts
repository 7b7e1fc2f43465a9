// The parts that the user finds in the shop's catalogue.
import { passes } from '@shared/ui/form/refusal'
import { SERVICE } from '@shop/core/billTypes'
import { type PartSelectorQuery, useCataloguePickers } from '@shop/parts/pickers'
import { isAdjustment, isCustomers } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import { mayChangePrices, type PartSection, replacementObjection } from './partSection'
import type { PartInsertion } from './usePartInsertion'

export function usePartCatalogue(
  section: PartSection,
  { fill, insert, readAgain, chosen, pricedAs }: PartInsertion,
  clientInfo: () => PartSelectorQuery['clientInfo'],
) {
  const { pickParts, pickSuitParts, pickReplacement } = useCataloguePickers()
  const mayAdd = () => !section.contentsLocked && passes(section.kind.isPartsBack && '退料时不允许添加商品')

  const isOnCard = ({ PartID }: Pick<Part, 'PartID'>) =>
    section.kind.isCard && section.bill.Part.some((line) => line.PartID === PartID)

  function fromSelector(query?: Partial<PartSelectorQuery>, marks?: Partial<Part>) {
    const { bill, kind, cardInfo } = section
    const terms: PartSelectorQuery = {
      paramName: 'service_select_part',
      PriceNewRight: mayChangePrices(kind),
      ClientId: bill.master.ClientID,
      clientInfo: clientInfo(),
      cardInfo: kind.isTakePart ? {} : cardInfo,
      BillInfo: bill,
      stockType: 'sale',
      ...kind.selector,
      ...query,
    }
    return (
      mayAdd() &&
      pickParts(terms, (rows) =>
        insert(
          rows.filter((row) => !isOnCard(row)).map((row) => ({ ...row, ...marks })),
          chosen(),
          pricedAs(),
        ),
      )
    )
  }

  function exclusiveParts() {
    const { CarID } = section.bill.master
    return passes(!CarID && '请先选择车辆') && fromSelector({ CarID })
  }

  function suitableParts() {
    const { CarID = '', CarCode = '', CarType = '' } = section.bill.master
    if (!passes(!CarID && '请先选择车辆！')) return
    return pickSuitParts({ CarID, CarCode, CarType }, (rows) =>
      fill(async () => insert(await readAgain(rows, SERVICE))),
    )
  }

  function replace(line: Part) {
    if (!passes(replacementObjection(line))) return
    const { PartCode, PartName, PartBrand: Brand, Unit, Amount } = line
    // Whoever pays for a part also pays for what replaces it. A part that the customer brought gives way to the shop's.
    const marks = { PreID: line.ID, State: isCustomers(line) ? '' : line.State }
    return pickReplacement({ PartCode, PartName, Brand, Unit }, ([part]) =>
      fill(async () => {
        const records = await readAgain([{ ...part!, Amount }])
        await insert(
          records.map((record) => ({ ...record, ...marks })),
          // What never left the warehouse must not leave it now.
          isAdjustment(line) ? 'adjust' : 'selector',
        )
      }),
    )
  }

  return {
    mayAdd,
    add: () => fromSelector(),
    customersParts: () => fromSelector({}, { State: 'zibei' }),
    exclusiveParts,
    suitableParts,
    replace,
  }
}
