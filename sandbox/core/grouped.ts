/** The rows by key, both in the order in which they first come. */
export function grouped<Row>(rows: Row[], keyOf: (row: Row) => unknown) {
  const groups = new Map<string, [Row, ...Row[]]>()
  for (const row of rows) {
    const key = String(keyOf(row) ?? '')
    const group = groups.get(key)
    if (group) group.push(row)
    else groups.set(key, [row])
  }
  return [...groups]
}
