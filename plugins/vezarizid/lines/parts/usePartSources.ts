// Every way in which a part gets onto a service-type bill.
import { nativeBridge } from '@shared/host/nativeBridge'
import { onShown, usePicker } from '@shared/screens'
import { passes } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { cardScreens } from '@shop/cards/routes'
import { SERVICE, TAKE_PART } from '@shop/core/billTypes'
import type { PartSelectorQuery } from '@shop/parts/pickers'
import { purchaseScreens } from '@shop/purchase/routes'
import type { ChosenPart } from '../insertion/partList'
import type { PartSource } from '../insertion/partSources'
import { checkBarCode } from '../insertion/scan'
import { isAmountLocked, type PartSection } from './partSection'
import { useBuyInOut } from './useBuyInOut'
import { usePartCatalogue } from './usePartCatalogue'
import { usePartInsertion } from './usePartInsertion'

export function usePartSources(section: PartSection, clientInfo: () => PartSelectorQuery['clientInfo']) {
  const insertion = usePartInsertion(section)
  const { fill, insert, recount, readAgain } = insertion
  const { mayAdd, ...fromCatalogue } = usePartCatalogue(section, insertion, clientInfo)
  const buyInOut = useBuyInOut(section, insertion)
  const pick = usePicker()

  async function scan() {
    if (!mayAdd()) return
    const barcode = await nativeBridge.ScanCode()
    await fill(async () => {
      // Asked with no card at all, a scan would leave the customer's own factor out.
      const { bill, kind, cardInfo = {} } = section
      const { ClientID: clientID, TaxRate: taxRate, BillType } = bill.master
      const billType = kind.isCard ? String(SERVICE) : BillType
      const found = await checkBarCode({ barcode, partList: bill.Part, billType, clientID, cardInfo, taxRate })
      if (found.addType === 'kind') await insert([found.info])
      if (found.addType === 'amount') recount(found.line, Number(found.line.Amount) + (kind.isReturn ? -1 : 1))
    })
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
    ...fromCatalogue,
    takeOrderParts: (rows: PartSource[]) => insert(rows, 'selector', TAKE_PART),
    scan,
    cardParts,
    specialPurchases,
    buyInOut,
  }
}
