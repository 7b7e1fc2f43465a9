// The parts that the user finds in the shop's catalogue.
import { SERVICE } from '@shop/core/billTypes'
import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { useCataloguePickers, type PartSelectorQuery } from '@shop/parts/pickers'
import { isAdjustment } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import { passes } from '@shared/ui/form/refusal'
import { mayChangePrices, replacementObjection, setSeller, type PartSection } from './partSection'
import type { PartInsertion } from './usePartInsertion'

/** The new part is for the same work, and paid for by the same party. Only what the customer brought is no longer his own. */
const inPlaceOf = ({ ID, State, BusinessCategory, ItemDetailID, ItemName }: Part) => ({
  PreID: ID,
  State: State === 'zibei' ? '' : State,
  BusinessCategory,
  ItemDetailID,
  ItemName,
})

export function usePartCatalogue(
  section: PartSection,
  { fill, insert, readAgain, chosen, pricedAs }: PartInsertion,
  clientInfo: () => PartSelectorQuery['clientInfo'],
) {
  const { pickParts, pickSuitParts, pickReplacement } = useCataloguePickers()
  const { isTop } = useScreen()
  const mayAdd = () => !section.contentsLocked && passes(section.kind.isPartsBack && '退料时不允许添加商品')

  function fromSelector(query?: Partial<PartSelectorQuery>, marks?: Partial<Part>) {
    const { bill, kind, cardInfo } = section
    const terms: PartSelectorQuery = {
      paramName: 'service_select_part',
      PriceNewRight: mayChangePrices(kind),
      ClientId: bill.master.ClientID,
      clientInfo: clientInfo(),
      cardInfo,
      BillInfo: bill,
      stockType: 'sale',
      ...kind.selector,
      ...query,
    }
    return (
      mayAdd() &&
      pickParts(terms, (rows) =>
        insert(
          rows.map((row) => ({ ...row, ...marks })),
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
    const { PartCode, PartName, PartBrand: Brand, Unit, SellerID: EmpID, SellerName: EmpName = '' } = line
    return pickReplacement({ PartCode, PartName, Brand, Unit }, ([part]) =>
      fill(async () => {
        const records = await readAgain([{ ...part!, Amount: line.Amount }])
        // What never left the warehouse must not leave it now, and can still be deleted.
        const origin = isAdjustment(line) ? 'adjust' : 'selector'
        await insert(
          records.map((record) => ({ ...record, ...inPlaceOf(line) })),
          origin,
        )
        const successor = section.bill.Part.find(({ PreID }) => PreID === line.ID)
        if (successor && EmpID) setSeller(successor, { EmpID, EmpName })
        // Nothing that is sent links the two, so the repair order may keep what was planned, and charge for both.
        const isPlanned = section.kind.isTakePart && (line.ServiceDetailID || line.DetailID)
        if (successor && isPlanned && isTop())
          await dialog.alert(`维修单中可能仍保留原来的${PartName}。请通知服务顾问核对并删除，以免重复收费。`)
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
