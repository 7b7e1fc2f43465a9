import { sameId } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { figure, sumOf } from '@shop/pricing/rounding'
import type { MoneyBill, SourceBill } from './records'
import type { Side } from './sides'
import { keepTwo } from './writeOff'

/** As the lines take over what is open, whatever the shop's precision. */
const rounded = (money: number) => Number(keepTwo(money))

/** The bills of which the lines write off more than is open. For a return, all amounts are negative. */
export function overdrawn(side: Side, details: MoneyBill['details'], open: SourceBill[]) {
  const bills = new Map(details.map(({ OpBillID, OpBillNo }) => [OpBillID, OpBillNo]))
  return [...bills].flatMap(([id, OpBillNo]) => {
    const isOf = (row: { OpBillID: string }) => sameId(row.OpBillID, id)
    const entries = open.filter(isOf)
    // Some servers don't say how much is open.
    if (!id || entries.some(({ RemainMoney }) => RemainMoney == null)) return []
    const left = rounded(sumOf(entries, ({ RemainMoney }) => RemainMoney))
    const taken = rounded(sumOf(details.filter(isOf), (line) => figure(line[side.money]) + figure(line.CheapMoney)))
    const isOver = Math.sign(left || taken) * (taken - left) > 0
    return isOver ? [{ OpBillNo, left, isListed: entries.length > 0 }] : []
  })
}

/**
 * To be asked before money moves: somebody may have paid since the lines were chosen, and the parts of a bill may have been
 * raised above what is open of it.
 */
export async function isStillOpen(side: Side, { master, details }: MoneyBill) {
  if (!details.length) return true
  const param = [where('ClientID', '=', master.ClientID), where('OpBillDate', '>=', '1900-01-01', 'datetime')]
  const found = overdrawn(side, details, (await side.api.sourceBill({ param })).rows)
  if (!found.length) return true
  const text = found.map(({ OpBillNo, left }) => `单据${OpBillNo}的未${side.verb}金额现为${left}元`).join('，')
  // What is paid up has left the list. But a server may have other reasons not to list a bill.
  return found.some(({ isListed }) => isListed) ? refuse(text) : dialog.confirm(`${text}，确定要继续吗？`)
}
