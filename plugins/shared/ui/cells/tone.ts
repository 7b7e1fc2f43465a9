export type Tone = 'plain' | 'accent' | 'success' | 'warning' | 'danger'

/** The badge styles "1" to "10" that the screens map their bills' states to. */
export const TONE_OF_COLOR: Record<string, Tone> = {
  1: 'danger',
  2: 'warning',
  3: 'accent',
  4: 'accent',
  5: 'plain',
  6: 'success',
  7: 'warning',
  8: 'success',
  9: 'success',
  10: 'warning',
}

/** By a record's audit status. */
export const AUDIT_STATES: Record<number, { text: string; tone: Tone }> = {
  [-1]: { text: '未通过', tone: 'warning' },
  0: { text: '待审核', tone: 'accent' },
  1: { text: '已通过', tone: 'success' },
}
