import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, isOn, put } from '@shared/helpers/records'
import { shopOption } from '@shared/session/options'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { CHECKS } from '@shop/bills/checks'
import { defaultStorage, shopDefaults, storageFields } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import type { BillKey } from '@shop/bills/records'
import { TRANSFER_IN, TRANSFER_OUT, TRANSFER_REQUEST } from '@shop/core/billTypes'
import { MASK } from '@shop/parts/rights'
import { allocationApi as api } from '../allocationApi'
import type { MoveHead, RequestHead, SourceHead, Transfer, TransferLine } from '../records'
import { transferMoney, transferTotal } from './transferLines'

const PRICED_TRANSFERS = 400013
const RECEIVED_PRICES = 1289
const SETTLING = '正在结算...'

export const FINISH_STATES = [
  { value: 0, text: '未完成', color: '3' },
  { value: 1, text: '正常完成', color: '2' },
  { value: 2, text: '强制完成', color: '1' },
]

export const OUT_KINDS = [
  { value: String(TRANSFER_REQUEST), text: '有源调出' },
  { value: '0', text: '无源调出' },
  { value: String(TRANSFER_IN), text: '调拨退回' },
]

export const hasSource = ({ OpBillType }: MoveHead) => Number(OpBillType) !== 0
export const receivedMoney = (money: number) => (getUserRight(RECEIVED_PRICES, Right.open) ? money : MASK)

/** The other company under the names that heads use; without one, the empty fields. */
export function companyFields(company: object = {}) {
  const given = company as Record<string, string | undefined>
  const either = (name: string, other = name) => given[name] || given[other] || ''
  return {
    ClientID: either('ClientID', 'InnerCode'),
    ClientCode: either('ClientCode', 'EntCode'),
    ClientName: either('ClientName', 'EntName'),
    ClientNameSpell: either('ClientNameSpell', 'NameSpell'),
    ClientLinkMan: either('ClientLinkMan', 'Linkman'),
    ClientLinkManSpell: either('ClientLinkManSpell', 'LinkManSpell'),
    ClientTel: either('ClientTel', 'Tel'),
    ClientMobile: either('ClientMobile', 'Tel'),
    ClientAddr: either('ClientAddr', 'Addr'),
    ClientTypeInnerCode: either('ClientTypeInnerCode', 'TypeInnerCode'),
    ClientTypeCode: either('ClientTypeCode'),
    ClientTypeName: either('ClientTypeName'),
  }
}

function handler() {
  const { OperatorID = '', OperatorName = '' } = stored.loginMess.get() ?? {}
  return { OperationID: OperatorID, OperationName: OperatorName }
}

const newHead = () => ({
  ID: newGuid(),
  BillDate: currDate(),
  ...blanks('BillNo', 'SelfNo', 'ExceptDate', 'BillRemark'),
  ...companyFields(),
  ...handler(),
})

function newMove(own: Pick<MoveHead, 'OpBillType' | 'FlagAccount'> & Partial<MoveHead>): Transfer<MoveHead> {
  const { EntInnerCode, EntCode, EntName } = stored.loginMess.get() ?? {}
  const master = {
    ...newHead(),
    ...blanks('OpID', 'OpNo', 'StorageID', 'StorageCode', 'StorageName', 'InvoiceType', 'SettleName'),
    ...(storageFields(defaultStorage()) ?? storageFields()),
    ...shopDefaults('InvoiceType', 'SettleName'),
    EntInnerCode,
    EntCode,
    EntName,
    OtherFee: 0,
    ShouldMoney: 0,
    ...own,
  }
  return { flag: 1, master, details: [] }
}

/** What another record has for a head's fields. The operator stays whoever works on the bill. */
export function ownFields(given: Partial<MoveHead>, head: MoveHead): Partial<MoveHead> {
  const { OperatorID, OperationID, OperationName, ...offered } = given
  return Object.fromEntries(Object.entries(offered).filter(([field, value]) => field in head && value != null))
}

/** What a head takes of a source's row. It stays the same bill. */
export function takenFrom({ ID, BillNo, BillRemark, ...offered }: SourceHead, head: MoveHead): Partial<MoveHead> {
  return { ...ownFields(offered, head), BillDate: currDate() }
}

const requested = (line: TransferLine) => ({
  ID: line.ID,
  PartID: line.PartID,
  PartName: line.PartName,
  PartTypeName: line.PartTypeName ?? '',
  PartTypeCode: line.PartTypeCode ?? '',
  PartTypeInnerCode: line.PartTypeInnerCode,
  BarCode: line.BarCode ?? '',
  Amount: line.Amount,
  Unit: line.Unit ?? '',
  UnitMultiple: line.UnitMultiple,
  BaseUnit: line.BaseUnit ?? '',
  BaseUnitAmount: line.BaseUnitAmount,
  PartAttr: line.PartAttr ?? '',
  DetailRemark: line.DetailRemark ?? '',
  BrandCode: line.BrandCode ?? '',
})

export const requestBill = describeBill<Transfer<RequestHead>>({
  type: TRANSFER_REQUEST,
  right: 1280,
  blank: () => ({ flag: 1, master: { ...newHead(), BillType: TRANSFER_REQUEST }, details: [] }),
  load: ({ BillNo }) => api.getBillInfoPlease({ flag: 0, BillNo }),
  save: ({ flag, master, details }) =>
    toast.during('正在保存...', api.saveBillInfo({ flag, master, details: details.map(requested) })),
  void: api.deleteBillInfo,
  settle: api.balanceBillInfo,
})

type Move = Pick<Transfer<MoveHead>, 'master' | 'details'>

const sum = ({ master, details }: Move) => (master.ShouldMoney = transferTotal(details.map(transferMoney)))

/** The check before settling and the settlement get the same record. */
export const outSettlement = (key: BillKey) => ({
  ...key,
  BillID: key.ID,
  BillType: TRANSFER_OUT,
  CheckCode: CHECKS.transferOut,
})

export const outBill = describeBill<Transfer<MoveHead>>({
  type: TRANSFER_OUT,
  right: 1282,
  blank() {
    const priced = Number(isOn(shopOption(PRICED_TRANSFERS)))
    return newMove({ BillType: TRANSFER_OUT, OpBillType: '0', FlagChangePrice: priced, FlagAccount: priced })
  },
  sum,
  load: ({ BillNo }) => api.getBillInfoOut({ flag: 0, BillNo }),
  incoming: ({ master }) => (master.OpBillType = String(master.OpBillType ?? 0)),
  save(bill) {
    if (!hasSource(bill.master)) put(bill.master, { OpBillType: 0, OpID: '', OpNo: '' })
    for (const line of bill.details) {
      line.OpBillID ??= ''
      line.OpDetailID ??= ''
    }
    return api.saveCallOut(bill)
  },
  void: api.deleteCallOut,
  settle: (key) => toast.during(SETTLING, api.balanceCallOut(outSettlement(key))),
  reverse: api.fanSettleOut,
})

export const inBill = describeBill<Transfer<MoveHead>>({
  type: TRANSFER_IN,
  right: 1285,
  blank: () => newMove({ OpBillType: 0, FlagAccount: 0, OperatorID: handler().OperationID }),
  sum,
  load: ({ BillNo }) => api.getBillInfoIn({ flag: 0, BillNo }),
  save: api.saveCallIn,
  void: api.deleteCallIn,
  settle: (key) => toast.during(SETTLING, api.balanceCallIn(key)),
  reverse: api.fanSettleIn,
})
