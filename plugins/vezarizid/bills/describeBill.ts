import { given, put } from '@shared/helpers/records'
import { existing } from '@shared/server/failure'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { readValue } from '@shared/server/values'
import { billApi } from './billApi'
import { storageFields } from './defaults'
import type { BillKey, BillRecord, DraftRow } from './records'

/** Enough to show a saved bill, and to reverse it. */
export interface BillSource<Bill> {
  load(key: BillKey): Promise<Bill>
  reverse?(key: BillKey): Promise<unknown>
}

export type Loaded<Bill extends BillRecord> = Omit<Bill, 'flag'>

/** How one kind of bill gets from the server and back. Odd wire forms end here. */
export interface BillDescription<Bill extends BillRecord> extends BillSource<Loaded<Bill>> {
  type: number
  /** The function whose bits guard the editor. */
  right: number
  /** Several people work on such a bill at once. What they have entered since it was loaded stays. */
  isShared?: boolean
  blank(): Bill
  /** A bill of this kind from what a server has sent. `load` does it by itself. */
  read(sent: Partial<Loaded<Bill>>): Loaded<Bill>
  /** Writes into the head what the lines come to. A kind without it keeps the sums that were loaded. */
  sum?(bill: Loaded<Bill>): unknown
  /** Gets a copy, which it may change. */
  save(bill: Bill, loading?: boolean): Promise<Partial<BillKey>>
  drafts(query: ListQuery): Promise<Page<DraftRow>>
  void?(key: BillKey): Promise<unknown>
  settle?(key: BillKey): Promise<unknown>
}

/** A draft is listed as its whole head, which a picker with a card of its own may name. */
export const draftsOf =
  <Head = DraftRow>(billType: number | string) =>
  (query: ListQuery) =>
    billApi.getRepairTemp({ ...query, billType }) as Promise<Page<Head>>

type Given<Bill extends BillRecord> = Omit<BillDescription<Bill>, 'read' | 'drafts'> &
  Partial<Pick<BillDescription<Bill>, 'drafts'>> & {
    /** Gives what was read the form that the editor works on. Its lists are lists by then, and its figures numbers. */
    incoming?(bill: Loaded<Bill>): unknown
  }

/** Servers leave an empty text out, or send null for it. */
const emptyTexts = (head: object) => Object.fromEntries(Object.entries(head).filter(([, value]) => value === ''))

/** Some servers name a warehouse by its id alone. */
function nameWarehouse(record?: { StorageID?: string; StorageName?: string }) {
  if (record?.StorageID && !record.StorageName) put(record, storageFields(record.StorageID))
}

/** Without `drafts` of its own, a kind has those of its `type`. */
export function describeBill<Bill extends BillRecord>({ incoming, ...kind }: Given<Bill>): BillDescription<Bill> {
  function read(sent: Partial<Loaded<Bill>>) {
    existing(sent?.master)
    const { flag, master, ...lists } = kind.blank()
    const bill = { ...lists, ...given(JSON.parse(JSON.stringify(sent), readValue)) } as Loaded<Bill>
    bill.master = { ...emptyTexts(master), ...given(bill.master) } as Bill['master']
    Object.values(bill).flat().forEach(nameWarehouse)
    incoming?.(bill)
    return bill
  }
  return { drafts: draftsOf(kind.type), ...kind, read, load: (key) => kind.load(key).then(read) }
}

/** The kind without a busy sign at its saves. */
export const savedQuietly = <Bill extends BillRecord>(kind: BillDescription<Bill>): BillDescription<Bill> => ({
  ...kind,
  save: (copy) => kind.save(copy, false),
})
