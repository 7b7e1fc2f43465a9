// How a part that was found gets onto the bill, whichever way it was found.
import { SERVICE, TAKE_PART } from '@shop/core/billTypes'
import type { Part } from '@shop/pricing/records'
import { useFill } from '@shop/ui/bills/useFill'
import { addPart } from '../insertion/addPart'
import { countNew } from '../insertion/completion'
import { type ChosenPart, getPartsList } from '../insertion/partList'
import type { PartSource } from '../insertion/partSources'
import type { PartSection } from './partSection'

type Origin = 'selector' | 'takepart' | 'card' | 'zhuancai' | 'adjust'

export type PartInsertion = ReturnType<typeof usePartInsertion>

export function usePartInsertion(section: PartSection) {
  const fill = useFill()
  const pricedAs = () => (section.kind.isTakePart ? TAKE_PART : SERVICE)
  /** The origin of what the user has chosen or bought for this bill. */
  const chosen = (): Origin => (section.kind.isTakePart ? 'takepart' : 'selector')

  async function insert(records: PartSource[], origin: Origin = 'selector', billType = SERVICE) {
    const { bill, kind, cardInfo } = section
    if (kind.isAddOn) records = records.map((record) => ({ ...record, FlagAdd: 1 }))
    if (kind.isCard) records = records.map((record) => ({ ...record, Amount: 1, TaxInPrice: 0 }))
    const as = kind.isReturn ? 'serviceChargeback' : kind.isCard ? 'openCard' : origin
    await fill(() => addPart(bill, bill.Part, records, as, billType, { cardInfo }).then(section.changed))
  }

  function recount(line: Part, amount: number) {
    line.Amount = amount
    countNew(line)
    section.changed()
  }

  function readAgain(parts: ChosenPart[], billType = pricedAs()) {
    const { ClientID: clientID, TaxRate: taxRate } = section.bill.master
    const stockType = section.kind.adds ? 'sale' : undefined
    return getPartsList(parts, { billType, clientID, taxRate, stockType, cardInfo: section.cardInfo })
  }

  return { fill, insert, recount, readAgain, chosen, pricedAs }
}
