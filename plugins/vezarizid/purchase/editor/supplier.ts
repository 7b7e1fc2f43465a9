// What a supplier and a logistics firm write into a purchase.
import type { ClientRow } from '@shared/customers/records'
import { isOn, put, sameId } from '@shared/helpers/records'
import { where } from '@shared/server/listQuery'
import type { BillParty } from '@shop/ui/bills/billParty'
import { headStorage, partyDefaults, shopDefaults, taxRateOf } from '@shop/bills/defaults'
import { loadParty } from '@shop/bills/party'
import { clientApi } from '@shop/customers/clientApi'
import type { PurchaseBill, PurchaseBillHead, PurchaseHead, PurchaseRecord } from '../records'

async function rowOf(ClientID: string) {
  const query = { pageNumber: 1, pageIndex: 1, pageSize: 1, param: [where('ClientID', '=', ClientID)] }
  return (await clientApi.getClientList(query)).rows[0]
}

/** The whole supplier. Only a row of their list has the price type. */
export async function loadSupplier(ClientID: string, picked?: ClientRow): Promise<BillParty> {
  const [party, row] = await Promise.all([loadParty(ClientID), picked ?? rowOf(ClientID)])
  return { ...party, ClientPriceType: row?.ClientPriceType }
}

export function copySupplier(
  record: PurchaseRecord<PurchaseHead & Pick<PurchaseBillHead, 'UsePreMoney'>> & Pick<PurchaseBill, 'prepay'>,
  supplier: BillParty,
) {
  const { ClientID, ClientKind, ClientCode, ClientName, InvoiceType, LinkMan, Mobile, links = [] } = supplier
  const { WuLiuClientID, WuLiuClientName, SettleType: SettleName } = supplier
  const LinkManID = (links.find(({ FlagMain }) => isOn(FlagMain)) ?? links[0])?.ID ?? ''
  const named = { ClientID, ClientCode, ClientName, LinkManID, LinkMan, Mobile }
  record.ClientPriceType = supplier.ClientPriceType ?? '0'
  if (record.prepay?.length && !sameId(record.master.ClientID, ClientID)) {
    // A settlement had drawn on what the former supplier was paid ahead.
    record.prepay = []
    record.master.UsePreMoney = 0
  }
  put(record.master, named)
  record.client = { ...named, ClientKind, InvoiceType, WuLiuClientID, WuLiuClientName, SettleName }
  record.Client = supplier
}

/** What was agreed with the supplier wins over the shop's options. */
export function setDefaultInfo(head: PurchaseHead, supplier: Partial<BillParty> = {}) {
  put(
    head,
    shopDefaults('PersonID', 'InvoiceType', 'SettleName', 'CashBankCode'),
    headStorage(head),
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
