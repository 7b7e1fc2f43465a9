import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import type { Numeric } from '@shared/helpers/numbers'
import { blanks, zeros } from '@shared/helpers/records'
import type { BillRecord, WriteOff } from '@shop/bills/records'
import type { CardInfo } from '@shop/cards/records'
import { SERVICE } from '@shop/core/billTypes'
import type { ServiceLines, ServiceSums } from '@shop/pricing/records'
import type { AccountRow, AdvanceUse, CouponUse } from '@shop/settle/records'
import type { TakeBill } from '@shop/takeParts/records'
import type { ToolLine } from '@shop/tools/records'
import type { BillCar } from '@shop/ui/bills/billCar'

export const BillKind = { service: 0, fullRepair: 1, return: 2 } as const

/** How far a bill is. The server keeps it. */
export const Process = {
  expected: -1,
  undispatched: 0,
  dispatched: 1,
  working: 2,
  paused: 3,
  finished: 4,
  toSettle: 5,
} as const

/** What has been reported to the region's electronic vehicle-health archive. */
export const EHealth = { none: 0, entered: 1, completed: 2, settled: 3 } as const

export const QUALITY_RESULTS = ['请选择', '不合格', '合格', '二次合格'].map((text, value) => ({ text, value }))

/** True or false on a screen, 1 or 0 on the server. */
export const HEAD_FLAGS = [
  'FlagWashRequired',
  'FlagWashFinished',
  'FlagInputNextMainTain',
  'FlagGet',
  'FlagManageMoney',
] as const

/** Empty on a screen, 0 on the server. */
export const MILEAGES = ['ThisMileage', 'NextMainTainMileage', 'ItemSuggestionReplaceMileage'] as const

/** What every head has, a return's too. */
// prettier-ignore
export const newCommonHead = () => ({
  ID: newGuid(),
  BillType: SERVICE,
  BillDate: currDate(),
  ...blanks('BillNo', 'SelfNo', 'BillRemark', 'AuditID', 'EntInnerCode', 'EntCode', 'EntName', 'DeptInnerCode', 'DeptName'),
  ...zeros('BillKind', 'BillState', 'FlagUnSettle', 'FlagVisit', 'FlagEHealth'),
  ...blanks('OperatorID', 'OperatorName', 'PersonID', 'PersonName', 'Dispatcher', 'MainRepairer', 'BillSettlePerson'),

  // The car and its owner.
  ...blanks(
    'CarID', 'CarCode', 'CarVIN', 'CarType', 'CarTypeID', 'LevelID', 'CarBrand', 'CarSerial', 'CarColor', 'CarYear',
    'CarVolume', 'CarEngineerNo', 'CarEngineerType', 'CarGear', 'CarGearBoxType', 'CarBuyDate', 'ForceInsuranceEnd',
    'BusiInsuranceEnd', 'CarOilType', 'BatteryBarCode', 'BatteryPackNo', 'ClientID', 'ClientCode', 'ClientName',
    'ClientNameSpell', 'ClientLinkMan', 'ClientLinkManSpell', 'ClientMobile', 'ClientTel', 'ClientAddr',
    'ClientTypeInnerCode', 'ClientTypeCode', 'ClientTypeName', 'SendPerson', 'SendMobile',
  ),
  ManHourKind: 1 as Numeric,

  // The reception.
  ...blanks(
    'BusinessCategory', 'InvoiceType', 'ThisOil', 'EngineOilLevel', 'EngineOilLevelMile', 'OilName', 'TroubleExplain',
    'ServiceSuggestion', 'BeforeSuggestion', 'BeforeVisit', 'WorkStation', 'ExceptCompletionDate', 'CompletionDate',
    'ServiceSettleDate', 'CheckPersonName', 'CheckResult', 'EHealthResult',
  ),
  ThisMileage: '' as Numeric,
  NextMainTainMileage: '' as Numeric,
  FlagInputNextMainTain: false,
  FlagGet: false,
  ...zeros('TaxRate', 'ItemManageRate', 'PartManageRate'),

  // The member card, and the card whose stored value pays.
  ...blanks('MCardID', 'MCardCode', 'MCardTypeID', 'MCardTypeName', 'SCardID', 'SCardCode', 'SCardTypeID', 'SCardTypeName'),
  ...zeros(
    'MCardMoney', 'MCardItemPartMoney', 'MCardIntegral', 'MCardIntegralRate', 'MCardIntegralExchgRate', 'SCardMoney',
    'SCardItemPartMoney', 'SCardIntegral',
  ),

  // The settlement.
  ...blanks('SettleName', 'CashBankCode'),
  ...zeros(
    'BillMoneySum', 'BillCheapMoney', 'ShouldMoney', 'ThisRecvMoney', 'PreRecvMoney', 'QuanBaoMoneySum', 'UseSCardMoney',
    'UseMCardIntegralAsMoney', 'UseMCardItemPartMoney', 'UseCardMoneySum', 'AddMCardIntegral', 'RecvMoneySum',
    'RecvCheapMoney', 'FlagMutiSettle', 'AdjustItemMoneySum', 'AdjustPartMoneySum', 'AdjustMoneySum', 'NormPerfSum',
    'ActualPerfSum',
  ),

  // What the bill was made from, where a reservation leaves the type 0, and what a return returns.
  ...zeros('OpBillType'),
  ...blanks('OpBillID', 'OpBillNo', 'BackBillNo'),
})

/** A service bill's, which most kinds share. */
// prettier-ignore
export const newHead = () => ({
  ...newCommonHead(),
  /** 1 commercial, 2 private. */
  NatureOfUse: 2 as Numeric,
  ...blanks(
    'CarEnergyType', 'InletForm', 'OilSupplyMode', 'VenderSimple', 'CbClientID', 'CbClientName', 'DsPersonName',
    'NextMainTainDate', 'ItemSuggestionReplaceDate', 'ServiceCycleID', 'ServiceCycleName', 'OrderType', 'OrderDate',
    'OrderDetail', 'CheckQADate', 'WashBillNo', 'SecondMainTainBillNo', 'PackageID', 'PackageCode', 'PackageName',
  ),
  MileageLast: '' as Numeric,
  ItemSuggestionReplaceMileage: '' as Numeric,
  ...zeros(
    'WarrantyKM', 'WarrantyDay', 'CheckQAPassed', 'FlagSecondMainTainIsUpload', 'PackageMoney', 'PackageOldMoney',
    'AssignManHourSum',
  ),
  FlagWashRequired: false,
  FlagWashFinished: false,
  FlagManageMoney: false,
})

type NewHead = ReturnType<typeof newHead>

export interface ServiceHead extends NewHead, Partial<Omit<ServiceSums, keyof NewHead>> {
  Process?: number
  /** The inspection whose findings were taken over. */
  examBillID?: string
  BackBillID?: string
  /** 1: it has an adjustment. */
  FlagFalseBill?: number
  /** On an add-on order: the adviser of its repair order, and the customer's own price of an hour. */
  OpPersonName?: string
  ClientItemPrice?: Numeric
}

export interface ServicePicture {
  CarImage: string
  ID?: string
  BillID?: string
  RowNo?: number
  ImgType?: string
}

/** One employee's share of a bill's commission. The rest of the row repeats the head. */
export interface CommissionShare {
  ID: string
  EmpID: string
  EmpCode?: string
  EmpName: string
  GroupName?: string
  /** Per cent. */
  PerfRate: number
  PerfMoney?: number
  /** What follows is the bill's, as it was when the share was worked out. */
  BillID?: string
  BillNo?: string
  CarCode?: string
  ClientName?: string
  BillMoneySum?: number
  CostMoneySum?: number
  FlagUnSettle?: number | boolean
  NormPerfSum?: number
  ActualPerfSum?: number
  EntInnerCode?: string
  EntCode?: string
  EntName?: string
}

/** A fault of the library that was found on the car. */
export interface Failure {
  ID: string
  FailureID: string
  BillID?: string
  BillType?: number
}

/** A mark of the fault diagram. */
export interface FaultRow {
  ID: string
  /** 0 a scratch, 1 a dent, 2 damage. */
  ImageType: Numeric
  ImageX: Numeric
  ImageY: Numeric
}

const PICTURE_GROUPS = ['CarImg', 'RepaireImg', 'CompleteImg', 'QAImg', 'JDSignImg', 'JSSignImg'] as const

/** A service bill, a full repair or a service return. */
export interface ServiceBill
  extends BillRecord<ServiceHead>, ServiceLines, Record<(typeof PICTURE_GROUPS)[number], ServicePicture[]> {
  Tool: ToolLine[]
  Accounts: AccountRow[]
  PreRecvd: AdvanceUse[]
  quanbao: CouponUse[]
  WXWriteOff: WriteOff[]
  Perf: CommissionShare[]
  Failure: Failure[]
  /** The check-ins of the outsourcing order that the bill comes from. */
  WPCheckIn: object[]
  /** The marks of the fault diagram. */
  Img: FaultRow[]
  MoreAcc: object[]
  examBillID?: string
  /** On an add-on order: the car's row on file. */
  CarInfo?: Partial<BillCar>
}

const emptyLists = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, []])) as unknown as Record<Name, never[]>

export const newServiceBill = (): ServiceBill => ({
  flag: 1,
  master: newHead(),
  ...emptyLists('Item', 'Part', 'Other', 'Tool', 'Repairer', 'WXWriteOff', 'Failure', 'WPCheckIn', 'Img', 'MoreAcc'),
  ...emptyLists('Accounts', 'PreRecvd', 'quanbao', 'Perf', ...PICTURE_GROUPS),
})

/** A row of the service bill list. */
export interface ServiceRow extends Omit<ServiceHead, 'Process'> {
  BillID: string
  /** In words. */
  Process: string
  AtFactoryTime: string
  /** "是" when it is overdue. */
  ChaoQi: string
}

/** An open bill on the workshop board. */
export interface BoardHead extends ServiceHead {
  Gain: number
  /** How near the expected completion is: 1 far, up to 4 past. */
  WarnState?: number
}

/** A bill of a car's history, or one of its lines. `ID` is the bill's in both. */
export interface HistoryRow
  extends
    Pick<ServiceRow, 'ID' | 'BillNo' | 'BillDate' | 'BillMoneySum' | 'BusinessCategory' | 'AtFactoryTime'>,
    Pick<ServiceRow, 'CarCode' | 'CarType' | 'ClientName'>,
    Partial<Record<'ItemName' | 'Category' | 'PartSpec' | 'PartBrand' | 'OriginalCode' | 'DetailRemark', string>> {
  TaxInMoney?: number
  FlagFalse?: number
}

export interface TestDrive
  extends
    Record<'ID' | 'BillNo' | 'CarCode' | 'TestOperator' | 'StartDate' | 'EndDate', string>,
    Record<'OperatorID' | 'OperatorName' | 'EntInnerCode', string> {
  ThisMileage: Numeric
  LeaveDate?: string
  BackDate?: string
}

/** What a screen that shows or edits a piece of an editor's bill is opened with. */
export interface HandedBill {
  billInfo: ServiceBill
  cardInfo?: CardInfo
  carInfo?: Partial<BillCar>
}

/** What was saved, for the screen that says so. */
export interface SavedBill {
  billInfo: ServiceBill | TakeBill
  cardInfo?: CardInfo
  carInfo?: Partial<BillCar>
  type: string
  billType?: number | string
  /** Shows the bill, when its editor has gone on to a new one. */
  detail?: string
}

/** What the settlement of a repair is opened with. */
export interface RepairSettlement {
  billInfo?: ServiceBill
  cardInfo?: CardInfo
  carInfo?: Partial<BillCar>
  frompage?: string
}

/** What one group of a bill's lines earns. */
export interface ProfitRow {
  Category: string
  TaxInMoney: number
  CostMoney: number
  Gain: number
  GainRate?: string
}
