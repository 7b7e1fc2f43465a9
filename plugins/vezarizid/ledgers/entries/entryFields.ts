/*
 * Describes the form fields and the read-only facts of an entry bill. Both are built from an
 * `EntryKind`, whose `isInvoice`, labels and bill type decide which fields appear. The form and
 * the facts are separate lists, so a field added to one does not show up in the other.
 */
import type { FormField } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { facts, moneyFact } from '@shop/bills/facts'
import {
  billDateField,
  invoiceTypeField,
  limited,
  salesmanField,
  settleNameField,
  shown,
  shownMoney,
} from '@shop/bills/headFields'
import { RECEIVABLE_ENTRY } from '@shop/core/billTypes'
import { customerScreens } from '@shop/customers/routes'
import type { CarInfo } from '@shop/ui/customers/records'
import type { EntryHead } from '../records'
import type { EntryKind } from './entryKinds'

type Field = FormField<EntryHead>

const required = { rules: { required: true } }
/**
 * Only receivables show a car, though a new payable carries the same blank car fields.
 */
const hasCar = ({ bill }: EntryKind) => bill.type === RECEIVABLE_ENTRY

const amountField = ({ amountLabel }: EntryKind): Field => ({
  field: 'ShouldMoney',
  label: amountLabel,
  placeholder: amountLabel,
  control: 'number',
  // Leaving the field empty stores 0, so the head has a number; any other amount, such as -50,
  // stays as typed.
  props: (head) => ({ signed: true, onFocusout: () => (head.ShouldMoney ||= 0) }),
})

/**
 * Choosing a car can also bring in its owner as the bill's party, so the whole car goes to `onCar`
 * and not just its number.
 */
const carField = (onCar: (car: CarInfo) => unknown): Field =>
  picked('CarCode', '车牌号', {
    screen: customerScreens.carQuery,
    // Passes on the party that the head has now, so the search follows a change of customer.
    query: ({ ClientID }) => ({ paramName: 'carCode', ClientID }),
    // `onCar` may return a promise; `void` drops it, so nothing here waits for it.
    take: (car) => void onCar(car),
  })

/**
 * `LeftMoney` is only shown here; the kind's `balanceFields` supplies it once the party's balance
 * is loaded.
 */
const debtFields = (kind: EntryKind, onCar: (car: CarInfo) => unknown): Field[] => [
  billDateField(required),
  settleNameField(required),
  shownMoney('LeftMoney', '此前欠款总额', { placeholder: '此前欠款总额' }),
  ...(hasCar(kind) ? [carField(onCar)] : []),
  amountField(kind),
  limited('SelfNo', '业务单号', 30),
  salesmanField(),
]

const invoiceFields = (kind: EntryKind): Field[] => [
  salesmanField(),
  invoiceTypeField(),
  billDateField(required),
  amountField(kind),
  shownMoney('InvoiceLeftMoney', '此前欠票', { placeholder: '此前欠票' }),
]

/**
 * The first section depends on the kind and ends with the maker and the company; the second holds
 * the free texts.
 */
export const entrySections = (kind: EntryKind, onCar: (car: CarInfo) => unknown): Field[][] => [
  [
    ...(kind.isInvoice ? invoiceFields(kind) : debtFields(kind, onCar)),
    shown('OperatorName', '制单人'),
    shown('EntName', '公司名称'),
  ],
  [
    limited('Summary', kind.summaryLabel, 50, kind.isInvoice ? { placeholder: '摘要' } : {}),
    limited('BillRemark', '单据备注', 100),
  ],
]

/**
 * The amount needs `moneyFact`, so the plain facts are split in two to keep it after the date.
 */
export const entryFacts = (kind: EntryKind) => [
  ...facts<EntryHead>({
    ClientName: `${kind.party}名称`,
    CarCode: { label: '车牌号', when: () => hasCar(kind) },
    ...(kind.isInvoice ? { InvoiceType: '发票类型' } : { SettleName: '结算方式' }),
    BillDate: '单据日期',
  }),
  moneyFact<EntryHead>('ShouldMoney', kind.amountLabel),
  ...facts<EntryHead>({
    SelfNo: { label: '业务单号', when: () => !kind.isInvoice },
    PersonName: '业务员',
    OperatorName: '制单人',
    EntName: '公司名称',
    Summary: '摘要',
    BillRemark: '单据备注',
  }),
]
