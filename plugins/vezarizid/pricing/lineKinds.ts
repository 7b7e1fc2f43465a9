import { isOn } from '@shared/helpers/records'

/** The bill types that a line's `OpBillType` names besides the shop's own. */
export const Source = { weChatOrder: 90200, weChatShopOrder: 90201, mallOrder: 90206, sourcingOrder: 90210 } as const

type Marks = Partial<
  Record<'FlagCard' | 'FlagFalse' | 'FlagSend' | 'PackageID' | 'OpBillType' | 'optBillType', unknown>
>

export const isCardLine = (line: Marks) => isOn(line.FlagCard)
export const isPackageLine = (line: Marks) => !!line.PackageID
export const isAdjustment = (line: Marks) => isOn(line.FlagFalse)
export const isGift = (line: Marks) => isOn(line.FlagSend)
export const isReturnLine = (line: Marks) => line.optBillType === 'serviceChargeback'
/** Of a WeChat order placed with the head office. */
export const isWeChatLine = (line: Marks) => Number(line.OpBillType) === Source.weChatOrder
export const isAnyWeChatLine = (line: Marks) => isWeChatLine(line) || Number(line.OpBillType) === Source.weChatShopOrder

/** Card and package lines were priced when the card or the package was made: discounts pass them by. */
export const isPrepriced = (line: Marks) => isCardLine(line) || isPackageLine(line)
