/*
 * Builds the blank records of a customer, its contacts and its reminders, and fills a new customer
 * from an offer of the platform. Ids are made here, before anything is saved, so the parts of a
 * new customer can refer to its head from the start. Contacts and reminders start without a
 * `ClientID`; `tieParts` gives them one and has to run before the record is sent.
 */
import { formatDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, given, isOn } from '@shared/helpers/records'
import { ownCompany } from '@shared/session/operator'
import { stored } from '@shared/session/stored'
import type { ClientRecord, Contact, Reminder } from '@shop/ui/customers/records'
import type { ClientOffer } from './records'

/** The company works with the head office's WeChat platform. */
export const onWeChatPlatform = () => isOn(stored.operatorbaseinfo.get()?.mainWXFlag)

/**
 * Used twice: for a blank customer, and in `adoptClient` after the offer's values, where the later
 * spread wipes the code and type that came with them.
 */
const UNFILED = blanks('ClientCode', 'TypeInnerCode', 'TypeCode', 'TypeName')

/**
 * The head, the terms and the opening balances share one id and one company. `emps` is not among
 * the parts, so readers must allow for its absence.
 */
export function newClient(): ClientRecord {
  const [ID, EntInnerCode] = [newGuid(), ownCompany()]
  return {
    master: {
      ID,
      EntInnerCode,
      ClientKind: '1',
      AccountDirection: 1,
      Disabled: 0,
      FlagShare: '0',
      RegDate: formatDate(),
      ...UNFILED,
      ...blanks('ClientName', 'ClientNameSpell', 'ClientNameSimple', 'ClientSource', 'RecommendNo'),
      ...blanks('Province', 'City', 'Area', 'Addr', 'ContractDate', 'Remark', 'AsEntInnerCode', 'OpenID'),
    },
    clientd: {
      ClientID: ID,
      EntInnerCode,
      SettleAgio: 1,
      Credit: 0,
      ...blanks('EmpID', 'EmpName', 'SettleType', 'SettlePrice', 'InvoiceType', 'WuLiuClientID', 'WuLiuClientName'),
    },
    clientinit: { ClientID: ID, EntInnerCode, InitPayMoney: 0, InitRecvMoney: 0 },
    links: [],
    banks: [],
    tips: [],
    shared: [],
  }
}

/**
 * `known` comes last, so its values win over the defaults, a given `ID` over the fresh one too.
 * `adoptClient` relies on this when it passes an id of its own.
 */
export const newContact = (known: Partial<Contact> = {}): Contact => ({
  ID: newGuid(),
  EntInnerCode: ownCompany(),
  FlagMain: 0,
  ...blanks('ClientID', 'LinkMan', 'LinkManSpell', 'LinkManSex', 'Mobile', 'Tel', 'Birthday'),
  ...blanks('QQ', 'WX', 'Email', 'LinkManAddr', 'OpenID'),
  ...known,
})

export function newReminder(): Reminder {
  // With no operator stored, the reminder gets an empty id and name instead of failing.
  const { OperationID = '', OperatorName = '' } = stored.operatorbaseinfo.get() ?? {}
  return {
    ID: newGuid(),
    EntInnerCode: ownCompany(),
    OpID: OperationID,
    OpName: OperatorName,
    FlagOver: 0,
    IsDelete: 0,
    ...blanks('ClientID', 'CreateDate', 'TipText'),
  }
}

/**
 * The first contact flagged as main, or undefined when none is.
 */
export const mainContact = ({ links }: ClientRecord) => links.find(({ FlagMain }) => isOn(FlagMain))

/** The name, and the short name where there is one. */
export const shownName = ({ ClientName, ClientNameSimple }: { ClientName: string; ClientNameSimple?: string }) =>
  ClientNameSimple ? `${ClientName} | ${ClientNameSimple}` : ClientName

/** An unsaved customer filled from the platform's offer. The platform's ids, code and type mean nothing in this shop. */
export const adoptClient = (unsaved: ClientRecord, { clientinfo, linkmanent }: ClientOffer): ClientRecord => ({
  ...unsaved,
  master: { ...unsaved.master, ...given(clientinfo), ...UNFILED, ID: unsaved.master.ID, ClientKind: '1' },
  links: (linkmanent ?? []).map((link) =>
    newContact({ ...given(link), ID: newGuid(), LinkManSex: String(link.LinkManSex ?? '') }),
  ),
})

/** Points every part of the record to its head. */
export function tieParts(record: ClientRecord) {
  const { master, clientd, clientinit, emps = [], links, banks, tips, shared } = record
  // Changes the parts in place and returns the same record. The lists other than `emps` must be
  // present, since spreading an undefined one throws.
  for (const part of [clientd, clientinit, ...emps, ...links, ...banks, ...tips, ...shared]) part.ClientID = master.ID
  return record
}
