// Every way in which a part gets onto a service-type bill.
import { SERVICE, TAKE_PART } from '@shop/core/billTypes'
import { purchaseScreens } from '@shop/purchase/routes'
import { cardScreens } from '@shop/cards/routes'
import { nativeBridge } from '@shared/host/nativeBridge'
import { onShown, usePicker } from '@shared/screens'
import { toast } from '@shared/ui/toast'
import { useCataloguePickers, type PartSelectorQuery } from '@shop/parts/pickers'
import type { Part } from '@shop/pricing/records'
import { passes } from '@shared/ui/form/refusal'
import type { PartSource } from '../insertion/partSources'
import { checkBarCode } from '../insertion/scan'
import type { ChosenPart } from '../insertion/partList'
import { isAmountLocked, mayChangePrices, replacementObjection, type PartSection } from './partSection'
import { useBuyInOut } from './useBuyInOut'
import { usePartInsertion } from './usePartInsertion'

export function usePartSources(section: PartSection, clientInfo: () => PartSelectorQuery['clientInfo']) {
  const insertion = usePartInsertion(section)
  const { fill, insert, recount, readAgain, chosen, pricedAs } = insertion
  const buyInOut = useBuyInOut(section, insertion)
  const pick = usePicker()
  const { pickParts, pickSuitParts, pickReplacement } = useCataloguePickers()
  const mayAdd = () => !section.contentsLocked && passes(section.kind.isPartsBack && '退料时不允许添加商品')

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
          rows.map((row) => ({ ...row, ...marks })),
          chosen(),
          pricedAs(),
        ),
      )
    )
  }

  async function scan() {
    if (!mayAdd()) return
    const barcode = await nativeBridge.ScanCode()
    await fill(async () => {
      // Asked with no card at all, a scan would leave the customer's own factor out.
      const { bill, kind, cardInfo = {} } = section
      const { ClientID: clientID, TaxRate: taxRate, BillType } = bill.master
      const billType = kind.isCard ? SERVICE : BillType
      const found = await checkBarCode({ barcode, partList: bill.Part, billType, clientID, cardInfo, taxRate })
      if (found.addType === 'kind') await insert([found.info])
      if (found.addType === 'amount') recount(found.line, Number(found.line.Amount) + (kind.isReturn ? -1 : 1))
    })
  }

  function exclusiveParts() {
    const { CarID } = section.bill.master
    return passes(!CarID && '请先选择车辆') && fromSelector({ CarID })
  }

  function cardParts() {
    const { CarID: carid } = section.bill.master
    if (!passes(!carid && ['请选择车辆', 'party'])) return
    return pick(cardScreens.cardPartPicker, { paramName: 'service_card_part', carid }, (rows) => insert(rows, 'card'))
  }

  function specialPurchases() {
    const { master, Part: taken } = section.bill
    const { CarCode, BillNo, ID: BillID } = master
    if (!passes(!CarCode && ['请选择车辆', 'party'])) return
    return pick(purchaseScreens.boughtForCar, { paramName: 'zhuancai', CarCode, BillNo, BillID, taken }, (rows) =>
      insert(rows, 'zhuancai'),
    )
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
    const { PartCode, PartName, PartBrand: Brand, Unit } = line
    return pickReplacement({ PartCode, PartName, Brand, Unit }, ([part]) =>
      fill(async () => {
        const records = await readAgain([{ ...part!, Amount: line.Amount }])
        await insert(records.map((record) => ({ ...record, PreID: line.ID })))
      }),
    )
  }

  async function takeSolution(parts: ChosenPart[]) {
    const records = await readAgain(parts)
    for (const record of records) {
      const { bill, kind } = section
      const line = bill.Part.find((line) => line.PartCode === record.PartCode && !isAmountLocked(line, kind))
      if (line) recount(line, Number(line.Amount) + 1)
      else await insert([record])
    }
    if (records.length === parts.length) toast.succeed('商品导入成功')
  }

  onShown(({ handed }) => {
    const parts = handed?.paramName === 'from_solution' && (handed.partList as ChosenPart[] | undefined)
    if (parts && parts.length) return fill(() => takeSolution(parts))
  })

  return {
    add: () => fromSelector(),
    customersParts: () => fromSelector({}, { State: 'zibei' }),
    takeOrderParts: (rows: PartSource[]) => insert(rows, 'selector', TAKE_PART),
    scan,
    exclusiveParts,
    cardParts,
    specialPurchases,
    suitableParts,
    replace,
    buyInOut,
  }
}
