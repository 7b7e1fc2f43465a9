const resets: (() => void)[] = []

/** A list of records that actions may change. It starts from its seed again when the world is reset. */
export function collection<Row>(seed: () => Row[] = () => []): Row[] {
  const rows = seed()
  resets.push(() => {
    rows.length = 0
    for (const row of seed()) rows.push(row)
  })
  return rows
}

/** As `collection`, for records by key. */
export function register<Value>(seed: () => Record<string, Value> = () => ({})): Map<string, Value> {
  const map = new Map<string, Value>()
  const fill = () => {
    map.clear()
    for (const [key, value] of Object.entries(seed())) map.set(key, value)
  }
  fill()
  resets.push(fill)
  return map
}

const laterSeeds: (() => void)[] = []

/** For samples that are made from the records of several files: runs at every reset, after all of those. */
export const onceSeeded = (seed: () => void) => void laterSeeds.push(seed)

export const resetWorld = () => [...resets, ...laterSeeds].forEach((reset) => reset())

/** Changes the row with the same key, or adds it in front. */
export function upsert<Row extends object>(rows: Row[], row: Row, key: (row: Row) => unknown): Row {
  const known = rows.find((other) => key(other) === key(row))
  if (known) return Object.assign(known, row)
  rows.unshift(row)
  return row
}

export function removeWhere<Row>(rows: Row[], matches: (row: Row) => unknown) {
  for (let index = rows.length - 1; index >= 0; index--) if (matches(rows[index]!)) rows.splice(index, 1)
}

/** What the world would have sent by SMS, newest first; the sandbox's front page shows it. */
export const outbox = collection<{ to: string; text: string; code: string }>()
