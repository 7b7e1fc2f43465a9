import { sameData } from '@shared/helpers/records'
import { toast } from '@shared/ui/toast'

/** Servers need not give the rows of a list in the order of the last time. */
const inAnyOrder = (fact: unknown) => (Array.isArray(fact) ? fact.map((row) => JSON.stringify(row)).sort() : fact)

export const isSameFact = (one: unknown, other: unknown) => sameData(inAnyOrder(one), inAnyOrder(other))

/**
 * For a change that names a record by its key alone: reads the record, and says whether it still is what the user decided
 * on. If not, it is shown instead, with a word on which of its `facts` are others, and the user decides again.
 */
export async function isAsSeen<Shown>(
  shown: { data: Shown | undefined },
  read: () => Promise<Shown>,
  facts: (record: Shown) => Record<string, unknown>,
) {
  const seen = shown.data ? facts(shown.data) : {}
  const newest = await read()
  const changed = Object.entries(facts(newest)).filter(([name, fact]) => !isSameFact(fact, seen[name]))
  if (!changed.length) return true
  shown.data = newest
  toast.info(`${changed.map(([name]) => name).join('、')}已变化，请核对`)
  return false
}
