import { forceToNumber } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import type { NoticeBill, NoticeLine } from './records'

export const itemLines = (bill: NoticeBill) => bill.items ?? bill.Item ?? []
export const partLines = (bill: NoticeBill) => [...(bill.parts ?? bill.Part ?? []), ...(bill.details ?? [])]
export const fromCard = (lines: NoticeLine[]) => lines.filter(({ FlagCard }) => isOn(FlagCard))

export const namesOf = (lines: NoticeLine[], name: 'ItemName' | 'PartName') => lines.map((line) => line[name]).join(',')

/** Six decimals are more than any shop uses, and spare the customer "0.30000000000000004". */
export const sumOf = (lines: NoticeLine[] | undefined, field: 'Amount' | 'TaxInMoney') =>
  forceToNumber(
    (lines ?? []).reduce((sum, line) => sum + forceToNumber(line[field]), 0),
    6,
  )

/** Each once, in their order, without the empty ones. */
export const distinct = (values: (string | null | undefined | false)[]) =>
  [...new Set(values)].filter((value): value is string => !!value)
