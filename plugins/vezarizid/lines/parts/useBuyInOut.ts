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
import { shopStored } from '@shop/core/stored'
import { getPartPerf } from '@shop/pricing/commission'
import { isCustomers, isPackageLine } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import { asQuantity, figure } from '@shop/pricing/rounding'
import { onScopeDispose } from 'vue'
import { ticked } from '../frame/section'
import { partChangeStorage } from '../insertion/partLine'
import { retried } from '../insertion/retried'
import { isAmountLocked, isOut, payPeople, type PartSection } from './partSection'
import type { PartInsertion } from './usePartInsertion'

const BUY_IN_OUT = 1156

type Purchase = AppEvents['settleBuyInOut']

/** How many pieces were bought for each line. One that counts in another unit by now lacks them all. */
type Bought = Map<string, number>
const keyOf = ({ ID, Unit }: Part) => ID + Unit

/** By now the oldest ones' bills are settled. */
const REMEMBERED = 500
const boughtSoFar = (): Bought => new Map(shopStored.boughtParts.get())
const noteBought = (line: Part, amount: number) =>
  shopStored.boughtParts.set([...boughtSoFar().set(keyOf(line), amount)].slice(-REMEMBERED))

/** What has left the store already, or came with the customer, would be paid for in vain. */
const mayBeBought = (line: Part) => !isOut(line) && !isCustomers(line)

const lackedBy = (line: Part, bought: Bought) =>
  Math.max(0, asQuantity(figure(line.Amount) - (bought.get(keyOf(line)) ?? 0)))

export const toBuy = (lines: Part[], bought: Bought) =>
  ticked(lines).filter((line) => mayBeBought(line) && lackedBy(line, bought))

/** The line that each part was bought for, and how many pieces this one then has. A part without a line is a new one. */
export function shareOut(parts: Purchase['details'], lines: Part[], bought: Bought) {
  const left = new Set([...toBuy(lines, bought), ...lines.filter(mayBeBought)])
  return parts.map((part) => {
    const line = [...left].find(({ PartCode, Unit }) => PartCode === part.PartCode && Unit === part.Unit)
    if (!line) return { part }
    left.delete(line)
    const had = asQuantity(figure(line.Amount) - lackedBy(line, bought) + figure(part.Amount))
    // On a take-part bill, a package's line can follow to fewer. More would be charged beside the package.
    return { part, line, amount: isPackageLine(line) ? Math.min(had, figure(line.Amount)) : had }
  })
}

/** Who buys a box for a bill that counts bottles gets a line of its own. This is the one that it may have been bought for. */
const countedOtherwise = ({ PartCode, Unit }: Part, lines: Part[]) =>
  lines.find((line) => mayBeBought(line) && line.PartCode === PartCode && line.Unit !== Unit)

export function useBuyInOut(section: PartSection, insertion: PartInsertion) {
  const { fill, insert, recount, readAgain, chosen, pricedAs } = insertion

  /** Adds goods that need not be bought again, and gives their lines. */
  async function insertBought(...goods: Parameters<typeof insert>) {
    const known = section.bill.Part.length
    await insert(...goods)
    const added = section.bill.Part.slice(known)
    for (const line of added) noteBought(line, line.Amount)
    return added
  }

  async function take({ details, master: { ClientID, ClientName } }: Purchase) {
    const { bill, kind } = section
    const shares = shareOut(details, bill.Part, boughtSoFar())
    /** Goods leave from where they were brought to. Gives those that have no line yet. */
    const place = async ({ part, line }: (typeof shares)[number]) => {
      const [goods] = line ? [line] : await readAgain([part])
      if (goods && part.StorageID) await partChangeStorage(goods as Part, part.StorageID)
      return goods && !line ? [{ ...goods, ClientID, ClientName }] : []
    }
    const others = await retried(() => Promise.all(shares.map(place)), '采购的商品没有加到单据')

    const changes: string[] = []
    for (const { line, amount } of shares) {
      if (!line) continue
      put(line, { ClientID, ClientName })
      noteBought(line, amount)
      // How many a package or an order sells stands, however many were bought.
      if (amount !== figure(line.Amount) && !isAmountLocked(line, kind)) {
        changes.push(`${line.PartName}：${line.Amount}${line.Unit} → ${amount}${line.Unit}`)
        recount(line, amount)
      } else getPartPerf(line) // A share in the margin follows the new cost.
      payPeople(line)
    }
    const known = [...bill.Part]
    const added = await insertBought(others?.flat() ?? [], chosen(), pricedAs())
    const notices = changes.length ? ['单据已按采购的数量修改', ...changes] : []
    for (const line of added) {
      const other = countedOtherwise(line, known)
      const left = other && `原有的${other.Amount}${other.Unit}仍在单据中，请核对是否重复收费`
      if (left) notices.push(`已另加${line.PartName}${line.Amount}${line.Unit}，${left}`)
    }
    if (notices.length) await dialog.alert(notices.join('\n'))
  }

  // Only the section that has begun a purchase hears of it, and only until it is shown again.
  let isBuying = false
  let settled: Purchase | undefined
  eventBus.on('settleBuyInOut', (purchase) => {
    if (isBuying) settled = purchase
  })

  function endPurchase() {
    if (isBuying) appStore.setBuyInOutInfo({ type: '', BillDate: '', Parts: [], BillType: '' })
    isBuying = false
  }
  onScopeDispose(endPurchase)
  // What was bought is taken only now: the step back to the bill would have closed the message.
  onShown(() => {
    endPurchase()
    const purchase = settled
    settled = undefined
    if (purchase) return fill(() => take(purchase))
  })

  function buyInOut() {
    if (!demandRight(BUY_IN_OUT, Right.open)) return
    const { bill, kind } = section
    const bought = boughtSoFar()
    const Parts = toBuy(bill.Part, bought).map((line) =>
      put(clone(line), { ID: newGuid(), Amount: lackedBy(line, bought) }),
    )
    isBuying = true
    appStore.setBuyInOutInfo({
      type: 'buyInOut',
      Parts,
      BillDate: bill.master.BillDate ?? '',
      BillType: kind.isServiceBill ? 'service' : '',
    })
    return openScreen(supplierScreens.supplierSelector, {
      type: purchaseScreens.purchaseEditor.path,
      pageFrom: 'takePart',
      paramName: 'supplerQuery',
    })
  }

  return { buyInOut, insertBought }
}
