// Two people on one bill: each keeps what he has changed.
import { forceToNumber } from '@shared/helpers/numbers'
import { clone, filledOnly, isOn, put, sameId } from '@shared/helpers/records'
import { payAnew } from '@shop/pricing/payAnew'
import { sumOf } from '@shop/pricing/rounding'
import { isAbout, isSame, lookedUpIn, ownersIn, pairUp, type Change, type Held, type Row } from './changes'

/** One thing as the server gave it, as the user then found it on the screen, and as a colleague has made it since. */
export interface Past<Thing = Held> {
  given: Thing
  found: Thing
  theirs: Thing
}

type Lists = Record<string, unknown>
const listsOf = (bill: Held) => bill as object as Lists
const rowsOf = (bill: Held, list: string) => (listsOf(bill)[list] ?? []) as Row[]

/** A line's money is made from these. They stay together: nobody has agreed on one's quantity at the other's price. */
const FIGURE =
  /^(Amount|UnitMultiple|ManHour|Agio|TaxRate|(Old|TaxIn|TaxOut)(Price|Money)|(New|Check)(Amount|Price|Money)|(Premium|Fee)Money|SY\w+|StartMonth|Allocation\w+)$/

/** What a line earns its people. As a rule it is worked out anew from the merged line. */
const PAY = /^(RepairerS|Assign(ItemMoney|ManHour)|(Worker|Seller)(Norm|Actual)Perf)$/

/** Who gets goods from the store, and what he earns by it. */
const TAKER = ['GetPartEmpId', 'GetPartEmpName', 'WorkerActualPerf']

/**
 * Gives the fields that both have changed. A line with such a field stays as the user has it, except for what only the
 * server knows, such as whether its goods have left, and who has got them.
 */
function mergeRow(mine: Row, { given, found, theirs }: Past<Row>, isLine: boolean) {
  // Where one user has taken the card off, the id of the other's still tells which fields are looked up.
  const both = { ...theirs, ...filledOnly(mine) }
  const [isLookedUp, ownerOf] = [lookedUpIn(both), ownersIn(both)]
  const isMine = (field: string) => !isSame(mine[field], found[field])
  const isNews = (field: string) => !isSame(given[field], theirs[field]) && !isSame(mine[field], theirs[field])
  /**
   * A customer's columns come and go with the customer, and what a card pays with the card. What a line earns its seller
   * depends on its price as well, and that may be the colleague's.
   */
  function isTaken(field: string) {
    const owner = ownerOf(field.replace(/^Use(?=[MS]Card)/, ''))
    if (owner && isNews(owner)) return !isMine(owner)
    return !isMine(field) && (!owner || isSame(mine[owner], theirs[owner]) || PAY.test(field))
  }

  // A server may leave out what was emptied. But it also leaves out columns of the phone's own, which only stand in what
  // was sent: that is `given` and `found` in one.
  const news = Object.keys(given === found ? theirs : { ...given, ...theirs }).filter(isNews)
  const isReckoned = isLine && Object.keys(mine).some((field) => FIGURE.test(field) && isMine(field))
  const isClash = (field: string) => isMine(field) || (isReckoned && FIGURE.test(field))
  const clashes = news.filter((field) => isClash(field) && !isLookedUp(field))
  const isKept = isLine && clashes.some((field) => !PAY.test(field))
  const isOfServer = (field: string) =>
    (isLookedUp(field) && !ownerOf(field)) || (isOn(theirs.FlagOut) && TAKER.includes(field))
  const taken = news.filter((field) => isTaken(field) && (!isKept || isOfServer(field)))
  for (const field of taken) mine[field] = clone(theirs[field])
  return clashes
}

const hasIds = (rows: unknown): rows is Row[] => Array.isArray(rows) && rows.every((row) => row?.ID)
const twinOf = (rows: Row[], { ID }: Row) => rows.find((row) => sameId(row.ID, ID))

function mergeRows(list: string, mine: Row[], { given, found, theirs }: Past<Row[]>) {
  const clashes: Change[] = []
  const added = mine.filter((one) => !twinOf(found, one))
  for (const { before, now } of pairUp(given, theirs)) {
    const row = twinOf(mine, before ?? now!)
    if (!before) {
      // Two who have both counted one part, or paid one debt, don't want it twice.
      const double = row ? undefined : added.find((one) => isAbout(one, now!))
      if (double) clashes.push({ list, line: double })
      else if (!row) mine.push(clone(now!))
      continue
    }
    const past = { given: before, found: twinOf(found, before) ?? before, theirs: now ?? {} }
    if (row && now) clashes.push(...mergeRow(row, past, true).map((field) => ({ list, line: row, field })))
    // One has taken the line out. That holds unless the other has changed it.
    else if (row && isSame(row, past.found)) mine.splice(mine.indexOf(row), 1)
    else if (row || (now && !isSame(before, now))) clashes.push({ list, line: row ?? now })
  }
  return clashes
}

/** Two people have each divided the whole commission. */
const isOverspent = (rows: Row[]) =>
  forceToNumber(
    sumOf(rows, (row) => row.PerfRate),
    6,
  ) > 100

/** For a list whose rows have no ids, such as a signature. */
function mergeWhole(list: string, mine: Lists, { given, found, theirs }: Past<unknown>): Change[] {
  if (isSame(given, theirs) || isSame(mine[list], theirs)) return []
  if (!isSame(mine[list], found)) return [{ list }]
  mine[list] = clone(theirs)
  return []
}

/** What has left a warehouse, and how much of it. */
const GOODS = ['PartID', 'Amount', 'UnitMultiple', 'StorageID']

const addsToo = (rows: Row[], former: Row[], issued: Row) =>
  rows.some((row) => !twinOf(former, row) && isAbout(row, issued))

/** Whether the user has added the same as the store. Both lines then stay on the bill, whose customer may need one only. */
export const isAddedToo = (mine: Held, given: Held, issued: Row) =>
  Object.entries(listsOf(mine)).some(([list, rows]) => hasIds(rows) && addsToo(rows, rowsOf(given, list), issued))

/**
 * Goods that were taken out of stock meanwhile stay on the bill as they left. Answers with those that the user had taken
 * off it, counted otherwise, or added as well. These count as seen.
 */
export function keepIssued(mine: Held, { given, found, theirs }: Past): Row[] {
  return Object.entries(listsOf(theirs)).flatMap(([list, now]) => {
    const [rows, former] = [listsOf(mine)[list], listsOf(given)[list]]
    if (!hasIds(rows) || !hasIds(former) || !hasIds(now)) return []
    return pairUp(former, now).flatMap(({ before, now }): Row[] => {
      if (isOn(before?.FlagOut) || !isOn(now?.FlagOut)) return []
      const row = twinOf(rows, before ?? now!)
      const isKept = (field: string) => isSame(row![field], before![field]) || isSame(row![field], now![field])
      // Nobody else can be named once they are out. Without the user's own choice, the merge brings who has got them, and
      // pays him by the line's price.
      const shown = before && twinOf(rowsOf(found, list), before)
      if (row && shown && now!.GetPartEmpName && !isSame(row.GetPartEmpName, shown.GetPartEmpName))
        for (const field of TAKER) row[field] = shown[field]
      if (before ? row && GOODS.every(isKept) : row || !addsToo(rows, former, now!)) return []
      const keepIn = (held: Row[], one?: Row) => (one ? put(one, clone(now)) : held.push(clone(now!)))
      keepIn(rows, row)
      keepIn(former, before)
      return [now!]
    })
  })
}

const headsOf = ({ given, found, theirs }: Past) =>
  ({ given: given.master, found: found.master, theirs: theirs.master }) as Past<Row>

function mergeLists(mine: Held, { given, found, theirs }: Past): Change[] {
  const own = listsOf(mine)
  return Object.entries(listsOf(theirs)).flatMap(([list, now]) => {
    if (!Array.isArray(now)) return []
    const states = { given: listsOf(given)[list] ?? [], found: listsOf(found)[list] ?? [], theirs: now }
    const rows = own[list]
    if (!hasIds(rows) || !Object.values(states).every(hasIds)) return mergeWhole(list, own, states)
    const before = clone(rows)
    const clashes = mergeRows(list, rows, states as Past<Row[]>)
    if (isOverspent(before) || !isOverspent(rows)) return clashes
    own[list] = before
    return [{ list, line: before[0] }]
  })
}

/**
 * Of goods that are out, only the store changes the quantity: some or all came back, or more went out than planned. A line
 * that the user has changed meanwhile then stands as the store has it, and counts as seen. Answers with these.
 */
export function keepCounted(mine: Held, past: Past): Row[] {
  return mergeLists(clone(mine), past).flatMap(({ list, line }) => {
    const [own, given, theirs] = [mine, past.given, past.theirs].map((bill) => rowsOf(bill, list))
    const [row, before, now] = [own!, given!, theirs!].map((rows) => line && twinOf(rows, line))
    const isOut = isOn(row?.FlagOut) || isOn(now?.FlagOut)
    if (!row || !before || !isOut || isSame(before.Amount, now?.Amount)) return []
    for (const rows of [own!, given!]) {
      const one = twinOf(rows, row)!
      if (now) put(one, clone(now))
      else rows.splice(rows.indexOf(one), 1)
    }
    return [row]
  })
}

/** Writes into `mine` what a colleague has changed, and answers what both have. There the user's own stays. */
export function merge<Bill extends Held>(
  mine: Bill,
  past: Past,
  sum: (bill: Bill, versions: Bill[]) => unknown = () => {},
): Change[] {
  const versions = [clone(mine), past.theirs as Bill]
  function addUp(bill: Bill) {
    payAnew(bill, versions)
    sum(bill, versions)
  }

  /** Whether the sums write this field again. Then a difference in it is nobody's change. */
  function isSummed({ list, line, field }: Change) {
    if (!field || (line && !PAY.test(field))) return false
    const rowOf = (bill: Held) => (line ? twinOf((bill as never)[list], line) : bill.master) as Row | undefined
    const other = clone(mine)
    put(rowOf(other)!, { [field]: rowOf(past.theirs)?.[field] })
    addUp(other)
    return isSame(rowOf(other)![field], rowOf(mine)![field])
  }

  const inHead = mergeRow(mine.master as Row, headsOf(past), false).map((field) => ({ list: 'master', field }))
  const clashes = [...inHead, ...mergeLists(mine, past)]
  addUp(mine)
  return clashes.filter((change) => !isSummed(change))
}
