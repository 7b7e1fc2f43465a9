// 随进随出: parts that are bought from a supplier for this bill, and go straight onto it.
import { type AppEvents, eventBus } from '@shared/helpers/eventBus'
import { newGuid } from '@shared/helpers/ids'
import { clone, put } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { appStore } from '@shared/store/appStore'
import type { Part } from '@shop/pricing/records'
import { purchaseScreens } from '@shop/purchase/routes'
import { supplierScreens } from '@shop/suppliers/routes'
import { onScopeDispose, toRaw } from 'vue'
import { ticked } from '../frame/section'
import { isAmountLocked, isOut, type PartSection } from './partSection'
import type { PartInsertion } from './usePartInsertion'

const BUY_IN_OUT = 1156

type Purchase = AppEvents['settleBuyInOut']

export function useBuyInOut(section: PartSection, insertion: PartInsertion) {
  const { fill, insert, recount, readAgain, chosen, pricedAs } = insertion
  let wanted: Part[] | undefined

  async function take({ details, master: { ClientID, ClientName } }: Purchase) {
    const bought = await readAgain(details)
    const { bill, kind } = section
    const left = new Set(bill.Part.filter((line) => !isOut(line)))
    const others: typeof bought = []
    for (const part of bought) {
      const line = [...left].find(({ PartCode, Unit }) => PartCode === part.PartCode && Unit === part.Unit)
      put(line ?? part, { ClientID, ClientName })
      if (!line) {
        others.push(part)
        continue
      }
      left.delete(line)
      if (!isAmountLocked(line, kind)) recount(line, part.Amount)
    }
    await insert(others, chosen(), pricedAs())
  }

  // Only the section that has begun the purchase takes it.
  eventBus.on('settleBuyInOut', (purchase) => {
    if (toRaw(appStore.purchaseParts) === wanted) void fill(() => take(purchase))
  })
  onScopeDispose(() => appStore.setBuyInOutInfo({ type: '', BillDate: '', Parts: [], BillType: '' }))

  return function buyInOut() {
    if (!demandRight(BUY_IN_OUT, Right.open)) return
    const { bill, kind } = section
    wanted = ticked(bill.Part).map((line) => put(clone(line), { ID: newGuid() }))
    appStore.setBuyInOutInfo({
      type: 'buyInOut',
      Parts: wanted,
      BillDate: bill.master.BillDate ?? '',
      BillType: kind.isServiceBill ? 'service' : '',
    })
    return openScreen(supplierScreens.supplierSelector, {
      type: purchaseScreens.purchaseEditor.path,
      pageFrom: 'takePart',
      paramName: 'supplerQuery',
    })
  }
}
