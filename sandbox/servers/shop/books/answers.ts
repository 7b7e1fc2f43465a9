// The actions that serve every kind of bill.
import { type Fields, refuse, Refused } from '../../../core/http'
import { partnerRow } from '../customers/partners'
import { shopActions } from '../server'
import { type Bill, isOpen, isSettled } from './bills'
import { kindOf, kinds } from './kinds'
import { refuseShortStock } from './ledgers'
import { billList } from './lists'

const draftLists = new Map<number, () => Bill[]>()

/** Tells TY01015 what to list for a `billType` that is no kind of its own. */
export const listDrafts = (billType: number, source: () => Bill[]) => void draftLists.set(billType, source)

function draftsOf({ billType }: Fields) {
  const listed = draftLists.get(Number(billType))
  if (listed) return listed()
  const kind = kinds.get(Number(billType))
  return kind?.all().filter(kind.description.isDraft ?? isOpen) ?? []
}

type Verdict = { master: number; detail: unknown }

const ownChecks = new Map<number, (request: Fields) => Verdict>()

/** Tells TY01014 how to answer for a `BillType` that is no kind of its own. */
export const answerCheck = (BillType: number, answer: (request: Fields) => Verdict) =>
  void ownChecks.set(BillType, answer)

/** Editors ask before the money is entered, so only the kind's own check and the stock count here. */
export function settleCheck(request: Fields): Verdict {
  const { description, get } = kindOf(request.BillType)
  try {
    const bill = get(request)
    if (isSettled(bill)) refuse('该单据已结算')
    description.check?.(bill)
    refuseShortStock(description.goods?.(bill) ?? [])
    return { master: 0, detail: '' }
  } catch (error) {
    if (error instanceof Refused) return { master: 1, detail: error.message }
    throw error
  }
}

shopActions({
  TY01015: billList(draftsOf),
  TY01014: (request) => (ownChecks.get(Number(request.BillType)) ?? settleCheck)(request),

  TY04019({ BillType, ID, BillRemark = '', SelfNo = '', Filed1, Filed2 = '' }) {
    const { master } = kindOf(BillType).get({ ID })
    Object.assign(master, { BillRemark, SelfNo })
    if (Filed1 === undefined) return
    Object.assign(master, { WClientID: Filed1, WClientName: partnerRow(Filed1)?.ClientName ?? '', WuLiuBillNo: Filed2 })
  },
})
