// Every way in which a part gets onto a service-type bill.
import { SERVICE, TAKE_PART } from '@shop/core/billTypes'
import { purchaseScreens } from '@shop/purchase/routes'
import { cardScreens } from '@shop/cards/routes'
import { supplierScreens } from '@shop/suppliers/routes'
import { newGuid } from '@shared/helpers/ids'
import { eventBus, type AppEvents } from '@shared/helpers/eventBus'
import { clone, put } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'
import { onShown, openScreen, usePicker } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { appStore } from '@shared/store/appStore'
import { useFill } from '@shop/ui/bills/useFill'
import { toast } from '@shared/ui/toast'
import { useCataloguePickers, type PartSelectorQuery } from '@shop/parts/pickers'
import { partAmount } from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'
import { onScopeDispose } from 'vue'
import { ticked } from '../frame/section'
import { passes } from '@shared/ui/form/refusal'
import { addPart } from '../insertion/addPart'
import type { PartSource } from '../insertion/partSources'
import { partChangeStorage } from '../insertion/partLine'
import { retried } from '../insertion/retried'
import { checkBarCode } from '../insertion/scan'
import { getPartsList, type ChosenPart } from '../insertion/partList'
import { isAmountLocked, mayChangePrices, replacementObjection, type PartSection } from './partSection'
import { pairBought } from './whereItLies'

type Origin = 'selector' | 'takepart' | 'card' | 'zhuancai'

const BUY_IN_OUT = 1156

export function usePartSources(section: PartSection, clientInfo: () => PartSelectorQuery['clientInfo']) {
  const fill = useFill()
  const pick = usePicker()
  const { pickParts, pickSuitParts, pickReplacement } = useCataloguePickers()
  const pricedAs = () => (section.kind.isTakePart ? TAKE_PART : SERVICE)
  /** The origin of what the user has chosen or bought for this bill. */
  const chosen = (): Origin => (section.kind.isTakePart ? 'takepart' : 'selector')
  const mayAdd = () => !section.contentsLocked && passes(section.kind.isPartsBack && '退料时不允许添加商品')

  async function insert(records: PartSource[], origin: Origin = 'selector', billType = SERVICE) {
    const { bill, kind, cardInfo } = section
    if (kind.isAddOn) records = records.map((record) => ({ ...record, FlagAdd: 1 }))
    if (kind.isCard)
      records = records
        .filter(({ PartID }) => !bill.Part.some((line) => line.PartID === PartID))
        .map((record) => ({ ...record, Amount: 1, TaxInPrice: 0 }))
    const as = kind.isReturn ? 'serviceChargeback' : kind.isCard ? 'openCard' : origin
    await fill(() => addPart(bill, bill.Part, records, as, billType, cardInfo).then(section.changed))
  }

  function recount(line: Part, amount: number) {
    line.Amount = amount
    partAmount(line)
    section.changed()
  }

  function readAgain(parts: ChosenPart[], billType = pricedAs()) {
    const { ClientID: clientID, TaxRate: taxRate } = section.bill.master
    const stockType = section.kind.adds ? 'sale' : undefined
    return getPartsList(parts, { billType, clientID, taxRate, stockType, cardInfo: section.cardInfo })
  }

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
    const { CarCode, BillNo, ID: BillID } = section.bill.master
    if (!passes(!CarCode && ['请选择车辆', 'party'])) return
    return pick(purchaseScreens.boughtForCar, { paramName: 'zhuancai', CarCode, BillNo, BillID }, (rows) =>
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

  async function takePurchase({ details, master: { ClientID, ClientName } }: AppEvents['settleBuyInOut']) {
    const { bill, kind } = section
    for (const { record, line, StorageID } of pairBought(details, await readAgain(details), bill.Part)) {
      if (StorageID) await partChangeStorage((line ?? record) as Part, StorageID)
      // A package or an order says how many parts it takes, however many were bought.
      if (line) recount(put(line, { ClientID, ClientName }), isAmountLocked(line, kind) ? line.Amount : record.Amount)
      else await insert([{ ...record, ClientID, ClientName }], chosen(), pricedAs())
    }
  }

  // Only the section that started a purchase hears of it, and only until it is shown again.
  let stopListening: (() => void) | undefined

  function endPurchase() {
    if (!stopListening) return
    stopListening()
    stopListening = undefined
    appStore.setBuyInOutInfo({ type: '', BillDate: '', Parts: [], BillType: '' })
  }

  function buyInOut() {
    if (!demandRight(BUY_IN_OUT, Right.open)) return
    const { bill, kind } = section
    const Parts = ticked(bill.Part).map((line) => ({ ...clone(line), ID: newGuid() }))
    endPurchase()
    appStore.setBuyInOutInfo({
      type: 'buyInOut',
      Parts,
      BillDate: bill.master.BillDate ?? '',
      BillType: kind.isServiceBill ? 'service' : '',
    })
    stopListening = eventBus.on('settleBuyInOut', (purchase) =>
      fill(() => retried(() => takePurchase(purchase), '采购的商品没有加到单据')),
    )
    return openScreen(supplierScreens.supplierSelector, {
      type: purchaseScreens.purchaseEditor.path,
      pageFrom: 'takePart',
      paramName: 'supplerQuery',
    })
  }

  onScopeDispose(endPurchase)
  onShown(({ handed }) => {
    endPurchase()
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
