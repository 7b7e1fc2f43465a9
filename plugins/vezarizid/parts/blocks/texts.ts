import type { PartFacts } from '../records'

/** The value with its label. Empty for a value that is not set. */
export const labelled = (label: string, value?: string | number | null) => (value ? `${label}${value}` : '')

export const withCode = (name?: string | null, code?: string | null) => (name ?? '') + (code ? `(${code})` : '')

export const nameAndCode = ({ PartName, PartCode }: Pick<PartFacts, 'PartName' | 'PartCode'>) =>
  withCode(PartName, PartCode)

/** What the selectors say of a part when the company has chosen no key fields. */
export const briefLines = ({ OriginalCode, Brand, Spec, CarType }: PartFacts) => [
  [OriginalCode, Brand, Spec].filter(Boolean).join(' '),
  CarType,
]
