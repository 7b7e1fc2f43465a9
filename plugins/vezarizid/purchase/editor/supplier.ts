// What a supplier and a logistics firm write into a purchase.
import { put, sameId } from '@shared/helpers/records'
import { headStorage, partyDefaults, putStorage, shopDefaults, taxRateOf } from '@shop/bills/defaults'
import type { ClientRow } from '@shop/ui/customers/records'
import type { DeliveryHead, PurchaseBill, PurchaseHead, PurchaseRecord } from '../records'

export function copySupplier(
  record: PurchaseRecord<PurchaseHead & Pick<DeliveryHead, 'UsePreMoney'>> & Pick<PurchaseBill, 'prepay'>,
  supplier: ClientRow,
) {
  const { ClientID, ClientKind, ClientCode, ClientName, InvoiceType, LinkManID, LinkMan, Mobile } = supplier
  const { WuLiuClientID, WuLiuClientName, SettleType: SettleName } = supplier
  const named = { ClientID, ClientCode, ClientName, LinkManID, LinkMan, Mobile }
  record.ClientPriceType = supplier.ClientPriceType ?? '0'
  if (record.prepay?.length && !sameId(record.master.ClientID, ClientID)) {
    // A settlement had drawn on what the former supplier was paid ahead.
    record.prepay = []
    record.master.UsePreMoney = 0
  }
  put(record.master, named)
  record.client = { ...named, ClientKind, InvoiceType, WuLiuClientID, WuLiuClientName, SettleName }
  // A copy: the block that shows the supplier completes the row itself.
  record.Client = { ...supplier }
}

/** What was agreed with the supplier wins over the shop's options. */
export function setDefaultInfo(head: PurchaseHead, supplier: Partial<ClientRow> = {}) {
  put(
    putStorage(head, headStorage(head)),
    shopDefaults('PersonID', 'InvoiceType', 'SettleName', 'CashBankCode'),
    partyDefaults(supplier, 'InvoiceType', 'SettleName'),
  )
  head.TaxRate = taxRateOf(head.InvoiceType)
}

type Firm = Partial<Record<keyof ClientRow, unknown>>

export const logisticsFields = (firm: Firm) => ({
  WClientID: String(firm.ClientID || firm.ID || ''),
  WClientCode: firm.ClientCode ?? '',
  WClientName: String(firm.ClientName ?? ''),
  WClientNameSpell: firm.ClientNameSpell ?? '',
  WClientLinkMan: firm.LinkMan ?? '',
  WClientLinkManSpell: '',
  WClientTel: firm.Tel ?? '',
  WClientMobile: firm.Mobile ?? '',
  WClientAddr: firm.Addr ?? '',
  WClientTypeInnerCode: firm.TypeInnerCode ?? '',
  WClientTypeCode: firm.TypeCode ?? '',
  WClientTypeName: firm.TypeName ?? '',
})
