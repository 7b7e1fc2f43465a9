/** The names of the changes, by their `Kind`. */
export const CHANGE_KINDS: Partial<Record<number, { status: string; color: string }>> = {
  1: { status: '购进', color: '8' },
  2: { status: '领用', color: '3' },
  3: { status: '归还', color: '6' },
  4: { status: '报废', color: '1' },
}

export const AMOUNTS = [
  ['InAmount', '购进'],
  ['OutAmount', '领用'],
  ['LendNoBackAmount', '领用未还'],
  ['BackAmount', '归还'],
  ['ScrapAmount', '报废'],
] as const
