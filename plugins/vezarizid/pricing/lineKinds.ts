import { blanks, isOn, put } from '@shared/helpers/records'

/** The bill types that a line's `OpBillType` names besides the shop's own. */
export const Source = { weChatOrder: 90200, weChatShopOrder: 90201, mallOrder: 90206, sourcingOrder: 90210 } as const

export type LineMarks = Partial<
  Record<'FlagCard' | 'FlagFalse' | 'FlagSend' | 'PackageID' | 'OpBillType' | 'optBillType', unknown>
>

const OF_CARD = ['CardID', 'CardCode', 'CardPartID', 'CardTypeID', 'CardTypeName'] as const

export const isCardLine = (line: LineMarks) => isOn(line.FlagCard)
/** The line is bought after all. It also loses the card's id, by which a return would go back onto the card. */
export const leaveCard = (line: LineMarks & Partial<Record<(typeof OF_CARD)[number], string>>) =>
  put(line, { FlagCard: 0 }, blanks(...OF_CARD))
export const isPackageLine = (line: LineMarks) => !!line.PackageID
export const isAdjustment = (line: LineMarks) => isOn(line.FlagFalse)
export const isGift = (line: LineMarks) => isOn(line.FlagSend)
/** The customer has brought it: it was never in stock. */
export const isCustomers = ({ State }: { State?: unknown }) => State === 'zibei'
/** Given away, or brought by the customer: nobody pays for it. */
export const isFree = (line: { State?: unknown }) => line.State === 'zengsong' || isCustomers(line)
export const isReturnLine = (line: LineMarks) => line.optBillType === 'serviceChargeback'
/** The line comes from a WeChat order that was placed with the head office. */
export const isWeChatLine = (line: LineMarks) => Number(line.OpBillType) === Source.weChatOrder
export const isAnyWeChatLine = (line: LineMarks) =>
  isWeChatLine(line) || Number(line.OpBillType) === Source.weChatShopOrder

/** Card and package lines were priced when the card or the package was made: discounts pass them by. */
export const isPrepriced = (line: LineMarks) => isCardLine(line) || isPackageLine(line)
/** What was ordered through WeChat is paid for besides. */
export const keepsPrice = (line: LineMarks) => isPrepriced(line) || isAnyWeChatLine(line)
