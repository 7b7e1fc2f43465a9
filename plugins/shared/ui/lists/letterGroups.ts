export interface LetterGroup<Row> {
  letter: string
  rows: Row[]
}

/** By the first character of the spelling as it stands, in the order of the character codes. Rows keep their order. */
export function groupByLetter<Row>(rows: Row[], spellingOf: (row: Row) => string | null | undefined) {
  const groups = new Map<string, LetterGroup<Row>>()
  for (const row of rows) {
    const [letter = ''] = spellingOf(row) ?? ''
    if (!groups.has(letter)) groups.set(letter, { letter, rows: [] })
    groups.get(letter)!.rows.push(row)
  }
  return [...groups.values()].sort((a, b) => (a.letter < b.letter ? -1 : 1))
}
