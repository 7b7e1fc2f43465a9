import type { ListQuery, Page } from '@shared/server/listQuery'
import { billApi } from './billApi'
import type { BillKey, BillRecord, DraftRow } from './records'

/** Enough to show a saved bill, and to reverse it. */
export interface BillSource<Bill> {
  load(key: BillKey): Promise<Bill>
  reverse?(key: BillKey): Promise<unknown>
  /** The `BillState` of a settled bill, where that is not 1. */
  settledState?: number
}

/** How one kind of bill gets from the server and back. Odd wire forms end in `load` and `save`. */
export interface BillDescription<Bill extends BillRecord> extends BillSource<Omit<Bill, 'flag'>> {
  type: number
  /** The function whose bits guard the editor. */
  right: number
  blank(): Bill
  /** Gets a copy, which it may change. */
  save(bill: Bill): Promise<{ BillNo: string }>
  drafts(query: ListQuery): Promise<Page<DraftRow>>
  void?(key: BillKey): Promise<unknown>
  settle?(key: BillKey): Promise<unknown>
}

/** A draft is listed as its whole head, which a picker with a card of its own may name. */
export const draftsOf =
  <Head = DraftRow>(billType: number | string) =>
  (query: ListQuery) =>
    billApi.getRepairTemp({ ...query, billType }) as Promise<Page<Head>>

type Given<Bill extends BillRecord> = Omit<BillDescription<Bill>, 'drafts'> & Partial<BillDescription<Bill>>

/** Without `drafts` of its own, a kind has those of its `type`. */
export const describeBill = <Bill extends BillRecord>(kind: Given<Bill>): BillDescription<Bill> => ({
  ...kind,
  drafts: kind.drafts ?? draftsOf(kind.type),
})
