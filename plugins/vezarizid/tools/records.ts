import type { Numeric } from '@shared/helpers/numbers'

type Texts<Field extends string> = Partial<Record<Field, string>>

interface Tool extends Texts<'ToolUnit' | 'ToolSpec' | 'ToolBrand' | 'ServiceProvider' | 'CarType' | 'OriginalCode'> {
  ToolCode: string
  ToolName: string
}

/** A tool of the tool store. */
export interface ToolRecord extends Tool, Texts<'TypeInnerCode' | 'TypeCode' | 'TypeName'> {
  ID: string
  Price?: Numeric
  StorageAmount: number
  /** How many were chosen in the selector. */
  Amount?: number
}

/** A tool that a service bill's job needs. */
export interface ToolLine extends Tool, Texts<'ToolTypeID' | 'ToolTypeCode' | 'ToolTypeName'> {
  ID: string
  BillID: string
  ToolID: string
  Amount: number
  selected?: boolean
}

/** All that was lent of one tool against a service bill. */
export interface LentTool extends Omit<ToolLine, 'Amount'> {
  OutAmount: number
  LendNoBackAmount: number
}

export const Change = { purchase: 1, lending: 2, return: 3, scrapping: 4 } as const

/** The service bill that a tool is lent for. */
export interface LentFor {
  OpBillNo: string
  OpBillType: Numeric
  OpBillID: string
}

export type Handler = Record<
  'PersonID' | 'PersonName' | 'DeptInnerCode' | 'DeptName' | 'EntInnerCode' | 'EntName' | 'PersonEntInnerCode',
  string
>

/** One movement of a tool. Tools have no bill. */
export interface ToolChange
  extends
    Tool,
    Partial<LentFor & Handler>,
    Texts<'TypeName' | 'ClientName' | 'OperatorID' | 'OperatorName' | 'PersonEntName' | 'ExpectedBackDate'>,
    Record<'InAmount' | 'OutAmount' | 'BackAmount' | 'LendNoBackAmount' | 'ScrapAmount' | 'CurrStorage', number>,
    Record<'ToolPrice' | 'ToolMoney' | 'RowNO' | 'Kind', number> {
  ID: string
  ToolID: string
  ChangeDate: string
  EditTime: string
  LendDay: Numeric
  Remark: string
  /** On a return: the lending that it ends, and its date. */
  OutID?: string
  ReturnChangeDate?: string
  selected?: boolean
}

export interface ToolBillRow extends Record<'ID' | 'BillNo' | 'BillDate' | 'CarCode' | 'ClientName', string> {
  BillType: number
  BillKind: number
}
