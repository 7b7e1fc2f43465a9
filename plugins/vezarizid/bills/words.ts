// Names what differs between two states of a bill, in the words of the screen.
import { nameOf, noteLabel, shownLabel, type FormField } from '@shared/ui/form/fields'
import type { Change } from './changes'

/** What is entered in other ways than by a row with a label. */
const LABELS: Record<string, string> = {
  ClientID: '往来单位',
  CarID: '车辆',
  MCardID: '会员卡',
  SettleName: '结算方式',
  CashBankCode: '结算账户',
  BillCheapMoney: '优惠金额',
  ThisRecvMoney: '现收金额',
  ThisPayMoney: '现付金额',
}

/** For rows that are folded away, or only read. */
export function noteLabels<Head>(fields: FormField<Head>[]) {
  for (const row of fields) for (const field of [row.field, nameOf(row)]) noteLabel({ field, label: row.label })
}

/** A field that holds an id is named by the one that shows it. */
export const labelOf = (field: string) => LABELS[field] ?? shownLabel(field) ?? shownLabel(field.replace(/ID$/, 'Name'))

const NAMES = ['PartName', 'ItemName', 'PackageName', 'ToolName', 'FeeItem', 'OpBillNo', 'EmpName']

function wordOf({ line, field }: Change) {
  const name = line && NAMES.map((one) => line[one]).find(Boolean)
  return line ? name && `“${name}”` : field && labelOf(field)
}

/** A column of the head that no screen has a word for is the server's own, such as how long a car has been in the shop. */
export const isVisible = (change: Change) => !!change.line || !!wordOf(change)

/** At most three of them; a sum without a name of its own follows from the others. */
export function wordsOf(changes: Change[]) {
  const words = [...new Set(changes.flatMap((change) => wordOf(change) || []))]
  return words.length > 3 ? `${words.slice(0, 3).join('、')}等` : words.join('、') || '单据内容'
}
