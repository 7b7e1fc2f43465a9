// The bill that sells a member card: how it travels, and what a card type and the contents write into it.
import { addMonth, formatDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { filledOnly, isOn, put } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { refuse } from '@shared/ui/form/refusal'
import { describeBill } from '@shop/bills/describeBill'
import { partyFields } from '@shop/bills/party'
import { openCardApi } from '@shop/cards/cardBillApi'
import {
  type CardBill,
  type CardBillHead,
  type CardType,
  type CardTypeData,
  newOpening,
  type SentCardBill,
} from '@shop/cards/records'
import { CARD_OPENING } from '@shop/core/billTypes'
import { Commission } from '@shop/pricing/commission'
import type { PricedLine } from '@shop/pricing/records'
import { asMoney, figure } from '@shop/pricing/rounding'
import { chargedSum } from '@shop/pricing/sums'
import type { BillParty } from '@shop/ui/bills/billParty'

export const incoming = ({ card, cardItems, cardParts, cardPackages, cardCars, Accounts }: SentCardBill) => ({
  master: card,
  Item: cardItems,
  Part: cardParts,
  Package: cardPackages,
  cardCars,
  Accounts,
})

/** Head and contents travel twice: under the editor's names, and under the server's. */
export function outgoing(bill: CardBill) {
  const { master, Item, Part, Package } = bill
  const { OperatorID, OperatorName, EntInnerCode, EntCode, EntName } = stored.loginMess.get() ?? {}
  put(master, { OperatorID, OperatorName, EntInnerCode, EntCode, EntName })
  for (const field of ['IncCardMoney', 'ExtraCardIntegral'] as const) master[field] = figure(master[field])
  for (const line of [...Item, ...Part]) line.FlagNoLimit = Number(isOn(line.FlagNoLimit))
  return { ...bill, card: master, cardItems: Item, cardParts: Part, cardPackages: Package }
}

export const openingBill = describeBill<CardBill>({
  type: CARD_OPENING,
  right: 2610,
  blank: newOpening,
  load: async (key) => incoming(await openCardApi.getBillInfo(key)),
  save: (bill, loading) => openCardApi.saveOpenCard(outgoing(bill), loading),
  void: openCardApi.delBill,
  settle: openCardApi.settleOpenCard,
})

/** A card bill also says whether its customer has bound WeChat, since that decides whether a notice goes out. */
export const holderFields = (customer: BillParty) => ({
  ...partyFields(customer),
  ...filledOnly({ ClientOpenID: customer.ClientOpenID }),
})

function setPrice(head: CardBillHead, price: number) {
  head.BillMoneySum = head.ThisRecvMoney = asMoney(price)
  head.ShouldMoney = asMoney(head.BillMoneySum - figure(head.BillCheapMoney))
}

type Priced = Omit<CardBill, 'flag'>

const worthOf = ({ master, Item, Part, Package }: Priced) =>
  asMoney(chargedSum([...Item, ...Part, ...Package]) + asMoney(master.IncCardMoney))

/** Once contents or stored value were changed, the card costs what it holds. */
export function priceByContents(bill: Priced) {
  bill.master.IncCardMoney = asMoney(bill.master.IncCardMoney)
  setPrice(bill.master, worthOf(bill))
}

/** What a bill always has from its type, also a saved one. The password is not among it: the customer may have their own. */
export const termsOf = (type: CardType) => ({
  CardTypeID: type.ID,
  CardTypeName: type.CardTypeName,
  CardSort: type.CardSort ?? '',
  UseRule: type.UseRule ?? '',
  StandardSalePrice: figure(type.StandardSalePrice),
  IntegralRate: figure(type.IntegralRate),
  IntegralExchgRate: figure(type.IntegralExchgRate),
  SellerPerfType: figure(type.SellerPerfType),
  SellerPerfTypeVal: figure(type.SellerPerfTypeVal),
})

const endAfter = (start: string, months: unknown) => (figure(months) ? formatDate(addMonth(start, figure(months))) : '')

/** The dates of a content that holds for some months from the card's beginning. */
export const datesFrom = (StartDate: string, { ValidMonth }: Pick<PricedLine, 'ValidMonth'>) =>
  figure(ValidMonth) ? { StartDate, EndDate: endAfter(StartDate, ValidMonth) } : undefined

/** The end that this type gives the card. */
export const endByType = ({ BeginDate }: CardBillHead, type?: CardTypeData) =>
  endAfter(BeginDate, type?.cardtype.ValidMonth)

/**
 * A type was chosen: the card sells at its standard price, with its contents. Answers with the end date that the type
 * gave. That goes again with the next type, as `formerEnd`; one that the user picked stays.
 */
export function applyCardType(bill: CardBill, type: CardTypeData, formerEnd = '') {
  const { master } = bill
  const { cardtype, items, parts, packages } = type
  const end = endByType(master, type)
  put(master, termsOf(cardtype), {
    CardPass: cardtype.InitPass ?? '',
    IncCardMoney: figure(cardtype.InitMoney),
    IncCardIntegral: figure(cardtype.InitIntegral),
    EndDate: end || (master.EndDate === formerEnd ? '' : master.EndDate),
  })
  setPrice(master, cardtype.StandardSalePrice)

  const onCard = <Line extends Pick<PricedLine, 'ValidMonth'>>(line: Line) => {
    const dates = datesFrom(master.BeginDate, line)
    return { ...line, EndDate: '', ...dates, ID: newGuid(), BillID: master.ID, FlagOld: 1 }
  }
  bill.Item = (items ?? []).map(onCard)
  bill.Part = (parts ?? []).map(onCard)
  bill.Package = (packages ?? []).map(onCard)
  return end
}

/** Under a type that pays no commission, the bill keeps what it has. */
export function setSellerPerf(head: CardBillHead) {
  const value = figure(head.SellerPerfTypeVal)
  if (!value) return
  const isShare = figure(head.SellerPerfType) === Commission.ofMoney
  head.SellerActualPerf = head.SellerNormPerf = isShare ? figure(head.BillMoneySum) * value : value
}

export const hasCarIfNeeded = ({ cardCars }: CardBill, type?: CardType) =>
  !isOn(type?.FlagCardCar) || cardCars.length > 0 || refuse('此会员卡类型要求:必须绑定使用车辆')
