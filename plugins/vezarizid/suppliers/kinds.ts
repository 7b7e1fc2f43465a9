/*
 * Defines what sets suppliers, logistics firms and insurers apart in the shared partner editor.
 * `begin` fills in a record's starting values, `accepts` decides whether it may be saved, and
 * `toServer` makes the last changes to what is sent. Suppliers and logistics firms share
 * `mayFile`, which demands the right first and checks the mobile numbers only if it is held.
 */
import { blanks, isBlank, isOn, put } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { demandRight, Right } from '@shared/session/rights'
import { refuse } from '@shared/ui/form/refusal'
import { clientApi } from '@shop/customers/clientApi'
import { mobilesAccepted } from '@shop/customers/clientEditor/mobiles'
import type { PartnerKind } from '@shop/customers/clientEditor/partnerEdit'
import { BOTH_WAYS, nextContact, SUPPLIER_ONLY } from '@shop/customers/clientEditor/rules'
import { shareByDefault } from '@shop/customers/sharing'
import type { ClientRecord } from '@shop/ui/customers/records'
import { LOGISTICS_FIRMS, SUPPLIERS } from '@shop/ui/customers/rights'

/** The right to add is asked for a change too. */
const mayFile = (right: number, record: ClientRecord) => demandRight(right, Right.add) && mobilesAccepted(record)

export const supplier: PartnerKind = {
  noun: '供应商',
  table: ['supplier/client-edit.json', 'systemSet/supplier'],
  asked: { flag: 0 },
  quiet: true,
  // The -1 for `WuLiuPayType` is the value of 未选择 in freight.ts, whose values are the index minus
  // one.
  begin(record) {
    put(record.master, {
      ClientKind: '2',
      AccountDirection: SUPPLIER_ONLY,
      WuLiuPayType: -1,
      ...blanks('BusinessLicCode', 'BusinessLicPic', 'OrgCode', 'OrgPic', 'TaxCode', 'TaxPic', 'OtherCode', 'OtherPic'),
      ...blanks('CompKind', 'CompCreateYear', 'Industry', 'CompScale', 'RegMoney', 'BusinessScope'),
    })
    return shareByDefault(record, 'client')
  },
  accepts: (record) => mayFile(SUPPLIERS, record),
  toServer: (record) => void (record.changeBill = 1),
}

export const logisticsFirm: PartnerKind = {
  noun: '物流公司',
  table: ['logistics/client-edit.json', 'systemSet/logistics'],
  begin(record) {
    put(record.master, { ClientKind: '3', AccountDirection: undefined })
    // `accepts` refuses any contact without a name, and the form copies the firm's name into this
    // first one.
    record.links.push(nextContact(record))
    return shareByDefault(record, 'client')
  },
  // With no contacts at all, `some` is false and the check goes on to `mayFile`.
  accepts: (record) =>
    record.links.some(({ LinkMan }) => isBlank(LinkMan))
      ? refuse('请检查必填项内容')
      : mayFile(LOGISTICS_FIRMS, record),
}

/** Empty when it could not be fetched: the user may type one. */
export async function proposeInsurerCode() {
  // A failure is reported here and not passed on, so `begin` of the insurer still completes, with
  // an empty code.
  const proposal = await clientApi.getClientCode({ ClientKind: 4, TypeInnerCode: '' }).catch(reportUncaught)
  return proposal?.InnerCode ?? ''
}

export const insurer: PartnerKind = {
  noun: '保险公司',
  table: ['insuranceCompany/client-edit.json', 'daiban/insuranceCompany'],
  asked: { flag: 0 },
  quiet: true,
  async begin({ master }) {
    // The code is awaited while the values are being gathered, so the master gets none of them
    // until the answer is there.
    put(master, {
      ClientKind: 4,
      AccountDirection: BOTH_WAYS,
      ClientCode: await proposeInsurerCode(),
      CommercialRate: 0,
      CompulsoryRate: 0,
      changeBill: 0,
      ...blanks('BusinessScope', 'LoginCode', 'Password'),
    })
  },
  toServer(record) {
    // The switch's value is read before either field is written, so both end up with the same
    // number.
    record.changeBill = record.master.changeBill = isOn(record.master.changeBill) ? 1 : 0
  },
}
