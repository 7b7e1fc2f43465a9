import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import type { Numeric } from '@shared/helpers/numbers'
import { blanks } from '@shared/helpers/records'
import type { BillKey, BillRecord } from '@shop/bills/records'
import { INSPECTION } from '@shop/core/billTypes'

type Label = 'Normal' | 'Abnormal' | 'Urgent' | 'Postpone'

/** What a template checks. A state without a label is not offered. */
export interface CheckItem extends Record<Label, string>, Record<`${Label}Score`, Numeric> {
  ID: string
  RowNO: number
  ExamName: string
  ExamTypeName: string
}

/** A check item on a bill. */
export interface ExamLine
  extends CheckItem, Partial<Record<'ItemID' | 'ItemCode' | 'ItemName' | 'PartID' | 'PartCode' | 'PartName', string>> {
  ExamID: string
  /** The state, 0 to 3. */
  ExamResult: number
  Score: Numeric
  TXTRemark: string
  WarnDate?: string
  /** Formatted text. */
  Remark?: string
  ExamDImg1: string
  ExamDImg2: string
  /** It needs repair, with the item and the part that the line names. */
  FlagService?: number
}

// prettier-ignore
const newHead = () => ({
  ID: newGuid(),
  BillType: String(INSPECTION),
  BillDate: currDate(),
  ...blanks('BillNo', 'BillRemark', 'ExamTemplateID', 'ExamTemplateName', 'PersonID', 'PersonName', 'OperatorID', 'OperatorName'),
  ...blanks('CarID', 'CarCode', 'CarVIN', 'CarType', 'CarBrand', 'CarVolume', 'CarYear', 'CarEngineerNo', 'ClientID', 'ClientName'),

  // What it was started from: `OpID` names a service bill, `OpBillID` a dispatch order.
  ...blanks('OpID', 'OpBillID', 'OpBillNo'),
  OpBillType: 0,
})

export type ExamHead = ReturnType<typeof newHead> & { BillCreateTime?: string }

export interface Inspection extends BillRecord<ExamHead> {
  detail: ExamLine[]
  imgList: unknown[]
}

export const newInspection = (): Inspection => ({ flag: 1, master: newHead(), detail: [], imgList: [] })

/** A bill of the list, or with `BillID` one of its check items. */
export interface ExamRow extends BillKey, Partial<Pick<ExamLine, 'ExamName' | 'ExamResult' | 'Score'>> {
  BillID?: string
  BillDate: string
  CarCode: string
  CarType?: string
  ClientName?: string
  PersonName?: string
  ExamResultText?: string
}

/** An entry of the fault library. */
export interface Fault {
  ID: string
  FailureCode?: string
  FailureContent?: string
  /** The code of its system. A subsystem's code begins with its parent's. */
  FailureTypeInnerCode?: string
  FailureTypeName?: string
  Brand?: string
  CreateDate?: string
}

/** `DetailID` names the item, the part or the tool. */
export interface SolutionDetail extends Partial<Record<`${'Item' | 'Part' | 'Tool'}${'Code' | 'Name'}`, string>> {
  SolutionID: string
  DetailID: string
  Amount?: number
  Unit?: string
}

export interface Solutions extends Record<'itemdetails' | 'partdetails' | 'tooldetails', SolutionDetail[]> {
  solutions: { ID: string; SolutionName: string; Reason?: string; Content?: string }[]
  /** `ImgType` 1 is a picture, 2 a video. */
  imgs: { SolutionID: string; ImgType: number; ImgPath: string }[]
}

export type FittingModel = Partial<Record<'CarType' | 'Serial' | 'LevelID' | 'Brand' | 'Volume' | 'CarYear', string>>

/** A part or a fluid that the maker wants changed at this mileage. */
export interface Suggestion {
  KPS_NAME: string
  /** The factory's part number. */
  M_NO: string
  M_COMMENTS?: string
  M_USERLEVEL: Numeric
  M_UNIT: string
  M_PRICE: Numeric
  M_ACTION: string
  /** Whether its goods have been looked up, and what the server noted then. */
  zsed: boolean
  othercodes: string
}

export interface LocalPart {
  ID: string
  PartName: string
  PartCode: string
  OriginalCode: string
  /** In stock. */
  Amount: number
  Unit1SalePrice1: Numeric
}

/** Work that the vehicle database knows for a model. */
export interface PlanItem {
  itemcode: string
  itemname: string
  itemadvice?: string
  itemclassify: string
  itemexplain?: string
}

/** The shop server's copy of an AutoX3 report. */
export interface DetectionReport
  extends
    Record<'Normal' | 'Slight' | 'Anomaly' | 'Emerg' | 'DScore', Numeric>,
    Partial<Record<'DriverName' | 'ClientOpenID' | 'ClientLinkMan' | 'ClientMobile', string>> {
  ID: string
  CarCode: string
  CarType: string
  ServiceBaseName: string
  ReportDate: string
  H5Url: string
}
