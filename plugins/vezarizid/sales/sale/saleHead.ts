// What a customer and a member card write into a sale.
import { isOn } from '@shared/helpers/records'
import type { BillParty } from '@shared/ui/bills/billParty'
import { defaultStorage, partyDefaults, shopDefaults, taxRateOf } from '@shop/bills/defaults'
import { partyFields } from '@shop/bills/party'
import { idOfCard, type CardInfo, type MemberCard } from '@shop/cards/records'
import { checkSaleCardState, isCardInUse } from '@shop/pricing/discounts'
import { salePrice } from '@shop/pricing/sums'
import type { SaleBill, SaleHead } from '../records'

export function setDefaultInfo(head: SaleHead, customer: Partial<BillParty> = {}) {
  Object.assign(
    head,
    shopDefaults('PersonID', 'InvoiceType', 'SettleName', 'CashBankCode'),
    defaultStorage(head),
    partyDefaults(customer, 'PersonID', 'InvoiceType', 'SettleName'),
  )
  head.TaxRate = taxRateOf(head.InvoiceType)
}

function deliveryFields({ links, WuLiuClientID, WuLiuClientName }: BillParty) {
  const contact = links?.find(({ FlagMain }) => isOn(FlagMain))
  return {
    WuLiuAddr: contact?.LinkManAddr ?? '',
    WuLiuRecvName: contact?.LinkMan ?? '',
    WuLiuRecvTel: contact?.Mobile || contact?.Tel || '',
    WClientID: WuLiuClientID ?? '',
    WClientName: WuLiuClientName ?? '',
  }
}

/** For a customer who was just chosen. A draft and an order keep the address that they came with. */
export function setCustomer(sale: SaleBill, customer: BillParty) {
  if (sale.master.ClientID && sale.master.ClientID !== customer.ClientID) {
    setCardInfo(sale, {})
    Object.assign(sale, { PreRecvd: [], quanbao: [] })
    Object.assign(sale.master, { PreRecvMoney: 0, QuanBaoMoneySum: 0 })
  }
  Object.assign(sale.master, partyFields(customer), deliveryFields(customer))
  setDefaultInfo(sale.master, customer)
}

/** "M" is the bill's member card, "S" the card whose stored value pays. */
const cardFields = (as: 'M' | 'S', card: Partial<MemberCard>) => ({
  [`${as}CardID`]: idOfCard(card),
  [`${as}CardCode`]: card.CardCode ?? '',
  [`${as}CardTypeID`]: card.CardTypeID ?? '',
  [`${as}CardTypeName`]: card.CardTypeName ?? '',
  [`${as}CardMoney`]: card.CurrMoney ?? 0,
  [`${as}CardItemPartMoney`]: card.ItemPartCurrMoney ?? 0,
  [`${as}CardIntegral`]: card.CurrIntegral ?? 0,
})

/** Brings the card's balances up to date. Lines and settlement stay. */
export function refreshCard(head: SaleHead, card: Partial<MemberCard>) {
  Object.assign(head, cardFields('M', card))
  head.MCardIntegralRate = card.IntegralRate ?? 0
  head.MCardIntegralExchgRate = card.IntegralExchgRate ?? 0
}

/** A card was chosen or taken off. What a settlement had drawn from the former one goes with it. */
export function setCardInfo(sale: SaleBill, cardInfo: CardInfo) {
  const card = cardInfo.card ?? {}
  refreshCard(sale.master, card)
  Object.assign(sale.master, cardFields('S', card), { UseSCardMoney: 0, UseMCardIntegralAsMoney: 0 })
  if (isCardInUse(cardInfo)) checkSaleCardState(sale, cardInfo)
  else for (const line of sale.details) line.FlagCard = 0
  salePrice(sale)
}
