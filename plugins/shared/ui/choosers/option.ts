export interface Option<Value = unknown> {
  text: string
  value: Value
  /** A second, smaller line. */
  brief?: string
  disabled?: boolean
}

/** Options whose value is their text. */
export const textOptions = (texts: readonly string[]): Option<string>[] => texts.map((text) => ({ text, value: text }))
