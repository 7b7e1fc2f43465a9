/*
 * Builds the search conditions of the three transfer lists. Each entry of `TABS` holds what sets
 * one list apart: its loader, its detail screen, its labels and the rows it alone has.
 * `transferConditions` turns such an entry into a table of date rows and other rows, made by the
 * small row builders in between. The rows share one record, so the `EntInnerCode` that the company
 * row leaves there narrows the pickers of warehouses and people.
 */
import { formatDate, MonthFirstDate } from '@shared/helpers/date'
import { blanks } from '@shared/helpers/records'
import type { Handed, Screen } from '@shared/screens'
import { type ListQuery, type Page, where } from '@shared/server/listQuery'
import { type Condition, type ConditionRecord, type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import type { BillQuery } from '@shop/bills/records'
import { TRANSFER_IN, TRANSFER_REQUEST } from '@shop/core/billTypes'
import { chosenCompany, company, contains, dateRow, equals, pickedOn, warehouse } from '@shop/ui/conditions/rows'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { allocationApi } from '../allocationApi'
import type { RequestHead } from '../records'
import { moveDetails, warehouseScreens } from '../routes'
import { FINISH_STATES } from './transferBills'

/**
 * `EntName` is the bill's own company and `ClientName` the other one, whichever way the goods
 * move.
 */
type Side = 'EntName' | 'ClientName'

interface Tab {
  load(query: ListQuery): Promise<Page<RequestHead>>
  detail: Screen<BillQuery>
  detailRight: number
  /** What the bill's own company and the other one are called, in the order in which they are shown. */
  companies: Record<Side, string>
  /**
   * Heads the block of expected dates. A tab without it gets no such block.
   */
  arrival?: string
  person: string
  /**
   * These rows stand between the companies and the handler.
   */
  own: Condition[]
}

/** The list names a return otherwise than the editor does. */
const OUT_KINDS = [
  { value: 0, text: '无源调出' },
  { value: TRANSFER_REQUEST, text: '有源调出' },
  { value: TRANSFER_IN, text: '调拨回退' },
]

/**
 * The values of a chosen option are sent as numbers, so a '0' goes out as 0.
 */
const coded = (field: string, label: string, options: { value: number; text: string }[]) =>
  equals(field, label, { options, where: (con) => sends(field, '=')(con).map((one) => ({ ...one, v: Number(one.v) })) })

/**
 * The warehouse is filtered by its exact name, while its picker is narrowed by the company's code.
 */
const storage = (label: string) =>
  warehouse(label, {
    placeholder: '请选择仓库',
    props: ({ EntInnerCode }) => ({ EntInnerCode }),
    where: sends('StorageName', '='),
  })

export type TabName = '请调单' | '调出单' | '调入单'

export const TABS: Record<TabName, Tab> = {
  请调单: {
    load: allocationApi.getBillListPlease,
    detail: warehouseScreens.requestDetail,
    detailRight: 1281,
    companies: { EntName: '请调公司', ClientName: '调出公司' },
    arrival: '期望到货日期',
    person: '请调人',
    own: [coded('FlagFinish', '完成标识', FINISH_STATES)],
  },
  调出单: {
    load: allocationApi.getBillListOut,
    detail: moveDetails.out,
    detailRight: 1283,
    companies: { ClientName: '调入公司', EntName: '调出公司' },
    arrival: '预计到货日期',
    person: '调出人',
    own: [coded('OpBillType', '调出性质', OUT_KINDS), storage('调出仓库')],
  },
  调入单: {
    load: allocationApi.getBillListIn,
    detail: moveDetails.in,
    detailRight: 1284,
    companies: { EntName: '调入公司', ClientName: '调出公司' },
    person: '调入人',
    own: [storage('调入仓库')],
  },
}

/**
 * The keys must match the fields of the `BILL_DATE` rows, or a reset would leave those rows
 * without their dates.
 */
export const thisMonth = (): ConditionRecord => ({ BeginTime: MonthFirstDate(), EndTime: formatDate() })

/**
 * The end day gets 23:59 added, so that bills made in the course of that day still count.
 */
const BILL_DATE = [
  dateRow('BeginTime', '开始日期', (date) => where('BillDate', '>', date, 'datetime')),
  dateRow('EndTime', '结束日期', (date) => where('BillDate', '<=', `${date} 23:59`, 'datetime')),
]

/**
 * `showDel` is added to the props that each row has already. The reset gives these dates no value,
 * so by default they do not narrow the list.
 */
const ARRIVAL = [
  dateRow('BeginExceptDate', '开始日期', (date) => where('ExceptDate', '>=', date)),
  dateRow('EndExceptDate', '结束日期', (date) => where('ExceptDate', '<=', `${date} 23:59`)),
].map((row) => ({ ...row, props: { ...row.props, showDel: true } }))

/** A company picker that is left without a choice empties its row. */
const companyOrNone = (answer: Handed) => chosenCompany(answer) ?? blanks('EntInnerCode', 'EntName')

const COMPANY_ROWS: Record<Side, (label: string) => Condition> = {
  // The three fields are those whose pickers are queried with this row's `EntInnerCode`: a name
  // chosen under one company need not exist under another.
  EntName: (label) =>
    company(['PersonName', 'OperatorName', 'StorageName'], {
      label,
      placeholder: `请选择${label}`,
      props: { read: companyOrNone },
    }),
  ClientName: (label) =>
    pickedOn(
      'ClientName',
      label,
      {
        screen: pickerScreens.companyPicker,
        query: { hideBtm: true },
        read: companyOrNone,
        // The picker answers with the same field names for either company. Renaming them keeps the
        // other company from overwriting the own `EntInnerCode`, on which the other pickers
        // depend.
        take: ({ EntInnerCode, EntName }) => ({ ClientID: EntInnerCode, ClientName: EntName }),
      },
      { where: sends('ClientID', '='), props: { clear: false } },
    ),
}

const handler = (label: string) =>
  pickedOn(
    'PersonName',
    label,
    {
      screen: pickerScreens.operatorPicker,
      query: ({ EntInnerCode }) => ({ extra: 'guwen', paramName: 'PersonName', EntInnerCode }),
      // Only the name is kept, so a picked person and a typed one filter alike.
      take: ({ EmpName }) => ({ PersonName: EmpName }),
      typable: true,
    },
    { placeholder: `请选择${label}` },
  )

/**
 * The company rows follow the key order of `companies`, so swapping two keys in a tab reorders its
 * form. Without an `arrival` the spread adds nothing.
 */
export const transferConditions = ({ companies, arrival, person, own }: Tab): ConditionTable => ({
  screen: warehouseScreens.allocationSetSearch,
  reset: thisMonth,
  rows: {
    单据日期: BILL_DATE,
    ...(arrival && { [arrival]: ARRIVAL }),
    其他条件: [
      ...Object.entries(companies).map(([side, label]) => COMPANY_ROWS[side as Side](label)),
      ...own,
      handler(person),
      contains('OperatorName', '制单人', {
        control: OperatorRow,
        props: ({ EntInnerCode }) => ({ EntInnerCode, by: 'OperatorName', typable: true, popupTitle: '选择制单人' }),
      }),
      contains('BillRemark', '备注'),
    ],
  },
})
