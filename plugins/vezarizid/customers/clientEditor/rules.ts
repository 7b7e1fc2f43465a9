/*
 * Converts a customer record between server and form, and holds the rules that editing it must
 * keep. toForm and toServer change the record in place, and so do the functions for salesmen and
 * contacts. The default salesman is held twice, as a flag within emps and as a copy on clientd, so
 * both must change together. The fault functions change nothing; they return a message for the
 * user, or undefined when all is well.
 */
import { newGuid } from '@shared/helpers/ids'
import { blanks, isBlank, isOn, put } from '@shared/helpers/records'
import { ownCompany } from '@shared/session/operator'
import type { FieldSetting } from '@shared/ui/form/fields'
import type { BankAccount, ClientHead, ClientRecord, Contact, Flag, Salesman } from '@shop/ui/customers/records'
import { newContact } from '../client'

/** Only customers have them. */
export const RATES = ['ClientItemAgio', 'ClientItemManageRate', 'ClientPartAgio', 'ClientPartManageRate'] as const
export const [CUSTOMER_ONLY, SUPPLIER_ONLY, BOTH_WAYS] = [1, 2, 3]
/** By kind of partner. A logistics firm trades in neither direction. */
const ONE_WAY: Record<string, number> = { 1: CUSTOMER_ONLY, 2: SUPPLIER_ONLY, 4: CUSTOMER_ONLY }
/**
 * Kept as text, as toForm makes every LinkManSex a string.
 */
const SEX_UNKNOWN = '2'

/**
 * Gives a real 0 or 1, since code that tests a flag by truth, as salesmanFault does, would take
 * the string '0' for set.
 */
const flag = (on: unknown): Flag => (isOn(on) ? 1 : 0)
/**
 * Compared as text, so 0 and '0' both mean cash. Any other value, a missing one included, reads as
 * bank.
 */
export const accountKindName = ({ CashBankKind }: BankAccount) => (String(CashBankKind) === '0' ? '现金' : '银行')

export function toForm({ master, emps = [], links, banks }: ClientRecord) {
  // The `in` test avoids adding rates to a record that came without them. Text such as '0.85'
  // becomes a number; 0, null and unreadable text become ''.
  for (const rate of RATES) if (rate in master) master[rate] = Number(master[rate]) || ''
  master.FlagShare = String(master.FlagShare ?? 0)
  master.Disabled = flag(master.Disabled)
  for (const salesman of emps) salesman.IsDefaultEmp = flag(salesman.IsDefaultEmp)
  for (const account of banks) account.CashBankKindName = accountKindName(account)
  for (const contact of links) {
    contact.FlagMain = flag(contact.FlagMain)
    contact.LinkManSex = String(contact.LinkManSex ?? SEX_UNKNOWN)
  }
}

export function toServer({ master, clientd }: ClientRecord) {
  // The counterpart of toForm: '' goes back to 0, as does text that is no number.
  for (const rate of RATES) if (rate in master) master[rate] = Number(master[rate]) || 0
  clientd.Credit = Number(clientd.Credit) || 0
  // Trading both ways outranks the kind: kind 2 with direction '3' is saved as 3, but with
  // direction 1 as 2. A kind that ONE_WAY lacks, such as 3, keeps the direction it had.
  if (Number(master.AccountDirection) === BOTH_WAYS) master.AccountDirection = BOTH_WAYS
  else master.AccountDirection = ONE_WAY[master.ClientKind] ?? master.AccountDirection
}

/** The head office's master data is shared by the company that owns it, or by one above. */
export const mayChangeSharing = ({ FlagMainData, EntInnerCode }: ClientHead) =>
  !isOn(FlagMainData) || EntInnerCode.startsWith(ownCompany())

// Salesmen

export function makeDefault({ emps = [], clientd }: ClientRecord, { EmpID, EmpName, EntInnerCode }: Salesman) {
  // One pass sets the new default and clears the former one.
  for (const salesman of emps) salesman.IsDefaultEmp = flag(salesman.EmpID === EmpID)
  put(clientd, { EmpID, EmpName, EntInnerCode })
}

export function addSalesman(record: ClientRecord, { EmpID, EmpName }: Pick<Salesman, 'EmpID' | 'EmpName'>) {
  const { master, emps = [], clientd } = record
  if (emps.some((salesman) => salesman.EmpID === EmpID)) return
  // The first salesman becomes the default, so clientd gets the copy here and the flag is set
  // below. Both look at the list as it was before the addition.
  if (!emps.length) put(clientd, { EmpID, EmpName })
  const salesman = { ID: newGuid(), ClientID: master.ID, EntInnerCode: ownCompany(), EmpID, EmpName }
  // Assigned as a new array because emps may be missing, and the [] that stands in for it does not
  // belong to the record.
  record.emps = [...emps, { ...salesman, IsDefaultEmp: flag(!emps.length) }]
}

/**
 * Removing the default also clears its copy on clientd and promotes nobody. salesmanFault then
 * objects until makeDefault is called, unless the list is now empty.
 */
export function removeSalesman(record: ClientRecord, { EmpID }: Salesman) {
  record.emps = record.emps?.filter((salesman) => salesman.EmpID !== EmpID)
  if (record.clientd.EmpID === EmpID) put(record.clientd, blanks('EmpID', 'EmpName'))
}

/**
 * Having no salesmen at all is allowed; having some without a default is not.
 */
export const salesmanFault = ({ emps = [] }: ClientRecord) =>
  emps.length && !emps.some(({ IsDefaultEmp }) => IsDefaultEmp) ? '请指定默认业务员' : undefined

// Contacts

export const nextContact = ({ links }: ClientRecord) =>
  newContact({ LinkManSex: SEX_UNKNOWN, FlagMain: flag(!links.length) })

export function makeMain({ links }: ClientRecord, { ID }: Contact) {
  for (const contact of links) contact.FlagMain = flag(contact.ID === ID)
}

/**
 * The fields that a rule can make compulsory, with their labels for the message. Their order
 * decides which fault is reported first, and rules for other fields have no effect here.
 */
const DEMANDABLE = [
  ['Mobile', '手机'],
  ['Tel', '电话'],
  ['Birthday', '生日'],
  ['LinkManAddr', '地址'],
] as const

type ContactRule = Pick<FieldSetting, 'field'> & { required: boolean }

/** Field by field over all contacts, also those that were never opened. */
export function contactFault({ links }: ClientRecord, rules: ContactRule[]) {
  for (const [field, label] of DEMANDABLE) {
    const isDemanded = rules.some((rule) => rule.field === field && rule.required)
    // Finds the first contact without the field, so the user hears of one gap at a time.
    const lacking = isDemanded && links.find((contact) => isBlank(contact[field]))
    if (lacking) return `联系人${lacking.LinkMan}的${label}不能为空`
  }
}

// Accounts

/** The user has to say which kind it is. */
export const newAccount = () =>
  ({
    ID: newGuid(),
    IsDelete: 0,
    ...blanks('ClientID', 'CashBankCode', 'BankName', 'AccountName'),
  }) as BankAccount
