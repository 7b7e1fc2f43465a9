import { newGuid } from '@shared/helpers/ids'
import type { Numeric } from '@shared/helpers/numbers'
import type { WriteOff } from '@shop/bills/records'
import { Source } from '@shop/pricing/lineKinds'
import type { PricedLine } from '@shop/pricing/records'

/** What a line of a head-office WeChat order has beside its goods or its work. */
export interface Ordered extends Pick<PricedLine, 'OpBillID' | 'OpBillNo' | 'OpDetailID'> {
  GoodID: string
  OpDetailName: string
  TaxInPrice?: Numeric
}

/** The bill's line that delivers it. */
type Delivery = Pick<WriteOff, 'BillID' | 'BillType' | 'DetailID' | 'PartItemID' | 'FlagPart'>

export const writeOff = (ordered: Ordered, delivery: Delivery): WriteOff => ({
  ...delivery,
  ID: newGuid(),
  OpBillID: ordered.OpBillID,
  OpBillNo: ordered.OpBillNo,
  OpBillType: Source.weChatOrder,
  OpDetailID: ordered.OpDetailID,
  OpDetailPartItemID: ordered.GoodID,
  OpDetailName: ordered.OpDetailName,
  OpDetailPrice: ordered.TaxInPrice ?? 0,
})

/** A row without its line would write the order off for nothing. */
export const delivered = (rows: WriteOff[], lines: { ID: string }[], BillID: string) =>
  rows.filter(({ DetailID }) => lines.some(({ ID }) => ID === DetailID)).map((row) => ({ ...row, BillID }))
