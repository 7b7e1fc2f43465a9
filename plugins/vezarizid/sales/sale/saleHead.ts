// What a customer and a member card write into a sale.
import { isOn, put, sameId } from '@shared/helpers/records'
import type { CardInfo } from '@shop/cards/records'
import { chooseCard, dropCovers } from '@shop/lines/cards/headCard'
import { checkSaleCardState } from '@shop/pricing/discounts'
import { salePrice } from '@shop/pricing/sums'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { SaleBill } from '../records'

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
export function setCustomer(sale: SaleBill, customer: BillParty, formerCard?: CardInfo) {
  const { ClientID, MCardID } = sale.master
  if ((ClientID || MCardID) && !sameId(ClientID, customer.ClientID)) {
    setCardInfo(sale, {}, formerCard)
    dropCovers(sale)
  }
  put(sale.master, deliveryFields(customer))
}

/** The discounts of the `former` card go with it. */
export function setCardInfo(sale: Omit<SaleBill, 'flag'>, cardInfo: CardInfo, former?: CardInfo) {
  chooseCard(sale.master, cardInfo.card ?? {})
  checkSaleCardState(sale, cardInfo, former)
  salePrice(sale)
}
