import type { Numeric } from '@shared/helpers/numbers'

/** An item that a technician was put on, on a bill of any kind. */
export interface Job {
  BillID: string
  BillNo: string
  BillKind: Numeric
  BillDate: string
  CarCode: string
  /** The `ID` of the bill's item line. */
  ItemDetailID: string
  ItemName: string
  ItemCode?: string
  DisspatchDate: string
  PlanTime?: string
  Progress: Numeric
  GroupName: string
  EmpName: string
}

interface JobsOnCar {
  CarCode: string
  ItemName: string[]
}

/** A row of the technician board. */
export interface Workload {
  EmpID: string
  EmpName: string
  GroupName: string
  ItemCount: number
  PlanTime?: string
  ItemNow?: string
  ItemNowList?: JobsOnCar[]
  ItemWait?: string
  ItemWaitList?: JobsOnCar[]
}

/** An add-on order that was found, or one of its lines. */
export interface AddOnRow {
  ID: string
  /** On a line: its order. */
  BillID?: string
  BillNo: string
  BillDate: string
  CarCode: string
  ClientName: string
  PersonName: string
  OperatorName: string
  BillMoneySum?: number
  ItemName?: string
  PartName?: string
  TaxInMoney?: number
}
