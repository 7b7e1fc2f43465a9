// 随进随出: parts that are bought from a supplier for this bill, and go straight onto it.
import { purchaseScreens } from '@shop/purchase/routes'
import { supplierScreens } from '@shop/suppliers/routes'
import { newGuid } from '@shared/helpers/ids'
import { eventBus, type AppEvents } from '@shared/helpers/eventBus'
import { clone, put } from '@shared/helpers/records'
import { onShown, openScreen } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { appStore } from '@shared/store/appStore'
import { dialog } from '@shared/ui/dialog'
import type { Part } from '@shop/pricing/records'
import { asQuantity, figure } from '@shop/pricing/rounding'
import { onScopeDispose } from 'vue'
import { ticked } from '../frame/section'
import { partChangeStorage } from '../insertion/partLine'
import { retried } from '../insertion/retried'
import { isAmountLocked, isCustomers, isOut, type PartSection } from './partSection'
import type { PartInsertion } from './usePartInsertion'

const BUY_IN_OUT = 1156

/** Lines come ticked. What has left the store already, or came with the customer, would be paid for in vain. */
const mayBeBought = (line: Part) => !isOut(line) && !isCustomers(line)

type Bought = Pick<Part, 'PartID'> & { StorageID?: string }

/**
 * Gives each bought part its warehouse, and the bill's line that it was bought for. One that was bought twice, such as into
 * two warehouses, is for two lines. `records` are those of the parts that are still on file.
 */
export function pairBought<Record extends Pick<Part, 'PartID' | 'PartCode' | 'Unit'>>(
  details: Bought[],
  records: Record[],
  lines: Part[],
) {
  const onFile = details.filter(({ PartID }) => records.some((record) => record.PartID === PartID))
  const left = lines.filter(mayBeBought)
  return records.map((record, index) => {
    const found = left.findIndex(({ PartCode, Unit }) => PartCode === record.PartCode && Unit === record.Unit)
    const [line] = found < 0 ? [] : left.splice(found, 1)
    return { record, line, StorageID: onFile[index]?.StorageID }
  })
}

export function useBuyInOut(section: PartSection, insertion: PartInsertion) {
  const { fill, insert, recount, readAgain, chosen, pricedAs } = insertion
  /** How many were bought for a line. Once it counts in another unit, it lacks them all. */
  const bought = new Map<string, number>()
  const keyOf = ({ ID, Unit }: Part) => ID + Unit
  const boughtFor = (line: Part) => Math.min(bought.get(keyOf(line)) ?? 0, figure(line.Amount))
  const isBought = (line: Part) => !!boughtFor(line) && boughtFor(line) === figure(line.Amount)
  /** What was just bought for the bill would be bought a second time. */
  const wanted = () => ticked(section.bill.Part).filter((line) => mayBeBought(line) && !isBought(line))

  /** A second try finds the lines changed, so `wanting` and `had`, how many each line had before, are as they were found. */
  async function takePurchase(
    { details, master: { ClientID, ClientName } }: AppEvents['settleBuyInOut'],
    wanting: Part[],
    had: Map<string, number>,
  ) {
    const { bill, kind } = section
    const lines = [...new Set([...wanting, ...bill.Part])]
    for (const { record, line, StorageID } of pairBought(details, await readAgain(details), lines)) {
      if (StorageID) await partChangeStorage((line ?? record) as Part, StorageID)
      // A package or an order says how many parts it takes, however many were bought.
      if (line) {
        const amount = asQuantity((had.get(line.ID) ?? 0) + figure(record.Amount))
        recount(put(line, { ClientID, ClientName }), isAmountLocked(line, kind) ? line.Amount : amount)
        bought.set(keyOf(line), amount)
      } else await insert([{ ...record, ClientID, ClientName }], chosen(), pricedAs())
    }
  }

  // Only the section that started a purchase hears of it, and only until it is shown again.
  let stopListening: (() => void) | undefined
  let settled: AppEvents['settleBuyInOut'] | undefined

  function endPurchase() {
    if (!stopListening) return
    stopListening()
    stopListening = undefined
    appStore.setBuyInOutInfo({ type: '', BillDate: '', Parts: [], BillType: '' })
  }

  function buyInOut() {
    if (!demandRight(BUY_IN_OUT, Right.open)) return
    const { bill, kind } = section
    const lackedBy = (line: Part) => asQuantity(figure(line.Amount) - boughtFor(line))
    const Parts = wanted().map((line) => ({ ...clone(line), ID: newGuid(), Amount: lackedBy(line) }))
    endPurchase()
    appStore.setBuyInOutInfo({
      type: 'buyInOut',
      Parts,
      BillDate: bill.master.BillDate ?? '',
      BillType: kind.isServiceBill ? 'service' : '',
    })
    stopListening = eventBus.on('settleBuyInOut', (purchase) => void (settled = purchase))
    return openScreen(supplierScreens.supplierSelector, {
      type: purchaseScreens.purchaseEditor.path,
      pageFrom: 'takePart',
      paramName: 'supplerQuery',
    })
  }

  onScopeDispose(endPurchase)
  // What was bought is taken only now: the step back to the bill would have closed the message.
  onShown(async () => {
    endPurchase()
    const purchase = settled
    settled = undefined
    if (!purchase) return
    const needed = new Map(section.bill.Part.map(({ ID, Amount }) => [ID, Amount]))
    const had = new Map(section.bill.Part.map((line) => [line.ID, boughtFor(line)]))
    const wanting = wanted()
    await fill(() => retried(() => takePurchase(purchase, wanting, had), '采购的商品没有加到单据'))
    for (const line of section.bill.Part) if (!needed.has(line.ID)) bought.set(keyOf(line), figure(line.Amount))
    const changes = section.bill.Part.flatMap(({ ID, PartName, Amount, Unit }) => {
      const before = needed.get(ID) ?? Amount
      return before === Amount ? [] : `${PartName}：${before}${Unit} → ${Amount}${Unit}`
    })
    if (changes.length) await dialog.alert(['单据已按采购的数量修改', ...changes].join('\n'))
  })

  return buyInOut
}
