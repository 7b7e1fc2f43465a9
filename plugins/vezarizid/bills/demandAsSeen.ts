import { Overtaken } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { changesBetween, isAgreed, type Change } from './changes'
import { keyOf, type BillKey } from './records'
import type { Work } from './useCommands'
import { wordsOf } from './words'
import { changesSince } from './worth'

interface Whole {
  master: BillKey
}

/** An editor's bill, or one on show. */
export type ShownBill<Bill extends Whole = Whole> = {
  readonly kind: { load(key: BillKey): Promise<Bill> }
  reload?(): Promise<unknown>
  showNewest?(): unknown
} & ({ readonly record: Bill } | { readonly data: Bill | undefined })

export const shownBy = <Bill extends Whole>(bill: ShownBill<Bill>) => ('record' in bill ? bill.record : bill.data)

/**
 * What people have changed since the bill was loaded. Whatever differs from one load to the next is counted by the server
 * itself, such as how long a car has been in the shop: a user who had to look at that again would never be done. Only money
 * and quantities are never excused so: a colleague may be correcting them at this moment.
 */
async function newsOf<Bill extends Whole>({ kind }: ShownBill<Bill>, seen: Bill) {
  const load = () => kind.load(keyOf(seen.master))
  const current = await load()
  const changes = await changesSince(seen, current)
  const counted = changes.length ? changesBetween(current, await load()) : []
  const isCounted = ({ list, field }: Change) => counted.some((one) => one.list === list && one.field === field)
  return changes.filter((change) => !change.field || isAgreed(change) || !isCounted(change))
}

/**
 * Approving, ordering and accepting name a bill by its key alone, so the server must still have what the user looks at.
 * If not, he is shown it, and decides again. `keep` writes what he has entered himself; false means that it cannot be
 * saved, and that he knows why. `matters` picks the changes that the decision depends on.
 */
export async function demandAsSeen<Bill extends Whole>(
  bill: ShownBill<Bill>,
  keep: Work = () => {},
  matters: (change: Change) => boolean = () => true,
) {
  const seen = shownBy(bill)!
  const changes = (await newsOf(bill, seen)).filter(matters)
  if ((await keep()) === false) throw new Overtaken()
  if (!changes.length) return
  await dialog.alert(`其他人已修改此单据（${wordsOf(changes)}）。请核对最新内容后再决定。`)
  await (bill.showNewest ?? bill.reload)?.()
  throw new Overtaken()
}
