import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import type { Numeric } from '@shared/helpers/numbers'
import { blanks, zeros } from '@shared/helpers/records'
import type { BillKey, BillRecord } from '@shop/bills/records'
import { ESTIMATE } from '@shop/core/billTypes'
import type { Item, Part } from '@shop/pricing/records'

// prettier-ignore
const newHead = () => ({
  ID: newGuid(),
  BillType: ESTIMATE,
  BillDate: currDate(),
  BillState: 0,
  ...blanks('BillNo', 'SelfNo', 'BillRemark', 'BusinessCategory', 'EntInnerCode', 'EntCode', 'EntName'),
  ...blanks('OperatorID', 'OperatorName', 'PersonID', 'PersonName', 'DeptInnerCode', 'DeptName'),
  ...blanks(
    'ClientID', 'ClientCode', 'ClientName', 'ClientNameSpell', 'ClientLinkMan', 'ClientLinkManSpell', 'ClientTel',
    'ClientMobile', 'ClientAddr', 'ClientTypeInnerCode', 'ClientTypeCode', 'ClientTypeName', 'CarID', 'CarCode', 'CarColor',
    'CarVIN', 'CarBrand', 'CarSerial', 'CarType', 'CarVolume', 'CarGear', 'CarYear', 'CarOilType', 'CarEngineerNo',
    'CarEngineerType', 'CarGearBoxType', 'CarBuyDate',
  ),
  ...zeros('ZFPartAmountSum', 'ZFPartMoneySum', 'ZFItemManHourSum', 'ZFItemMoneySum', 'ZFItemCostMoneySum', 'BillMoneySum'),

  // The customer's yes, and the service bill that came of it. Both are entered outside the app.
  ...zeros('FlagConfirm'),
  ...blanks('ConfirmTime', 'ServiceBillID', 'ServiceBillNo'),
})

export interface EstimateHead extends ReturnType<typeof newHead> {
  ManHourKind?: Numeric
  ClientItemPrice?: Numeric
  ClientSource?: string
}

export interface EstimatePicture {
  ImagePath: string
  ImageName: string
  RowNo: number
}

/** A priced proposal. It moves no stock and takes no money. */
export interface Estimate extends BillRecord<EstimateHead> {
  Item: Item[]
  Part: Part[]
  Imgs: EstimatePicture[]
}

export const newEstimate = (): Estimate => ({ flag: 1, master: newHead(), Item: [], Part: [], Imgs: [] })

/** A bill of the list, or one of its lines. */
export interface EstimateRow extends BillKey {
  BillDate: string
  CarCode: string
  ClientName: string
  BillMoneySum?: number
  ItemName?: string
  PartName?: string
  TaxInMoney?: number
}
