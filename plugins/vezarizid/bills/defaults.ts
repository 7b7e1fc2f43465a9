// Small steps by which an editor fills the head of a new bill. It calls those that its bill has, in its own order.
import { filledOnly } from '@shared/helpers/records'
import { billEmpList } from '@shared/server/shopApi'
import { ownCompany } from '@shared/session/operator'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'

const SHOP_OPTIONS = {
  PersonID: 300001,
  InvoiceType: 300002,
  SettleName: 300003,
  CashBankCode: 300004,
  StorageID: 300025,
}

type ShopDefault = Exclude<keyof typeof SHOP_OPTIONS, 'StorageID'>

/** What the shop has set for these fields. Laid over a head, it wipes nothing. */
export const shopDefaults = <Field extends ShopDefault>(...fields: Field[]) =>
  filledOnly(Object.fromEntries(fields.map((field) => [field, shopOption(SHOP_OPTIONS[field])]))) as {
    [Name in Field]?: string
  }

interface Terms {
  EmpID?: string
  InvoiceType?: string
  SettleType?: string
}

/** What a customer or supplier has agreed for these fields; it wins over the shop's. */
export function partyDefaults<Field extends Exclude<ShopDefault, 'CashBankCode'>>(party: Terms, ...fields: Field[]) {
  const agreed = { PersonID: party.EmpID, InvoiceType: party.InvoiceType, SettleName: party.SettleType }
  return filledOnly(Object.fromEntries(fields.map((field) => [field, agreed[field]]))) as { [Name in Field]?: string }
}

/** A warehouse under the names that heads and lines use: the one with this id, or without an id the first. */
export function storageFields(id?: string) {
  const warehouse = stored.storage.get()?.find(({ ID }) => !id || ID === id)
  return (
    warehouse && { StorageID: warehouse.ID, StorageCode: warehouse.StorageCode, StorageName: warehouse.StorageName }
  )
}

type Warehouse = Partial<NonNullable<ReturnType<typeof storageFields>>>

/** Puts a warehouse into a head. Only some heads hold its code as well. */
export const putStorage = <Head extends Warehouse>(head: Head, { StorageCode, ...named }: Warehouse): Head =>
  Object.assign(head, named, StorageCode != null && 'StorageCode' in head && { StorageCode })

/** The id of the shop's default warehouse; empty when it has set none. */
export const defaultStorage = () => shopOption(SHOP_OPTIONS.StorageID) ?? ''

/**
 * The shop's default warehouse, else the one that the head has, else the first. A default that this company does not have
 * gets no name, so that the required row speaks up.
 */
export function headStorage(head?: { StorageID?: string }) {
  const wanted = defaultStorage()
  if (!wanted && head?.StorageID) return { StorageID: head.StorageID }
  return storageFields(wanted) ?? { StorageID: wanted, StorageCode: '', StorageName: '' }
}

export const taxRateOf = (invoiceType?: string) =>
  stored.otherInfo.get()?.InvoiceType?.find(({ InvoiceType }) => InvoiceType === invoiceType)?.TaxRate ?? 0

/** Gives `PersonID` its name, from the company's staff. */
export async function nameSalesman(head: { PersonID?: string; PersonName?: string }, EntInnerCode = ownCompany()) {
  if (!head.PersonID) return
  const staff = await billEmpList({ EntInnerCode, AllPerson: 1 })
  head.PersonName = staff.find(({ EmpID }) => EmpID === head.PersonID)?.EmpName ?? head.PersonName
}

/** The company that is logged in to, which need not be the maker's own. */
export function companyFields() {
  const { EntInnerCode = '', EntName = '' } = stored.loginMess.get() ?? {}
  return { EntInnerCode, EntName }
}

/** The maker and the maker's company, for the heads that show them before the first save. */
export function makerFields() {
  const { EmpID = '', EmpName = '', EntInnerCode = '', EntName = '' } = stored.loginUserinfo.get() ?? {}
  return { OperatorID: EmpID, OperatorName: EmpName, EntInnerCode, EntName }
}
