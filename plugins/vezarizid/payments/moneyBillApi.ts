import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type {
  AdvanceSettlement,
  DrawnAdvance,
  FlatReceipt,
  MoneyBill,
  MoneyHead,
  MoneyLine,
  OtherIncome,
  ReservationRow,
  SourceBill,
  SourcePart,
} from './records'

type Loaded = Omit<MoneyBill, 'flag'>
type Conditions = Pick<ListQuery, 'param'>
/** The name is the same for receipts. */
type EntryKey = { PayAccID: string; OpBillType: number }
type WriteOff = Pick<MoneyHead, 'ClientID' | 'EntInnerCode' | 'PayMoneySum' | 'RecvMoneySum'>

/** `flag` is for those who may change the bill. */
type WholeKey = BillKey & { flag?: 0 }
const lists: ('Accounts' | 'quanbao' | 'details')[] = ['Accounts', 'quanbao', 'details']

export const payBillApi = actions(shopServer, {
  getBill: action<WholeKey, Loaded>('ZJ01002', { lists }),
  saveBill: action<MoneyBill, BillKey>('ZJ01006'),
  delBill: action<BillKey>('ZJ01003'),
  settleBill: action<BillKey>('ZJ01004'),
  reSettle: action<BillKey>('ZJ01020'),
  billSearch: action.page<ListQuery, MoneyHead>('ZJ01021'),
  /** Which lines an amount would pay off. The server books nothing. */
  autoSettleBill: action<WriteOff, { OrderLines: MoneyLine[] }>('ZJ01014', { lists: ['OrderLines'] }),
  sourceBill: action.page<Conditions, SourceBill>('ZJ01009'),
  sourcePart: action.page<Conditions, SourceBill>('ZJ01010'),
  sourcePartDetail: action.list<EntryKey, SourcePart>('ZJ01011'),
  getAdvancePayBillInfo: action<BillKey, AdvanceSettlement>('ZJ02007', { lists: ['details'] }),
})

export const receBillApi = actions(shopServer, {
  getBill: action<WholeKey, Loaded>('ZJ03014', { lists }),
  saveBill: action<MoneyBill, BillKey>('ZJ03015'),
  delBill: action<BillKey>('ZJ03006'),
  settleBill: action<BillKey>('ZJ03004'),
  reSettle: action<BillKey>('ZJ03026'),
  billSearch: action.page<ListQuery, MoneyHead>('ZJ03027'),
  autoSettleBill: action<WriteOff, { OrderLines: MoneyLine[] }>('ZJ03013', { lists: ['OrderLines'] }),
  sourceBill: action.page<Conditions, SourceBill>('ZJ03009'),
  sourcePart: action.page<Conditions, SourceBill>('ZJ03010'),
  sourcePartDetail: action.list<EntryKey, SourcePart>('ZJ03011'),
  getReceBillInfo: action<{ BillNo: string }, FlatReceipt>('ZJ03002', { lists: ['Accounts', 'OrderLines'] }),
  getAdvanceReceBillInfo: action<BillKey, AdvanceSettlement<DrawnAdvance[]>>('ZJ03031', { lists: ['details'] }),
  getOtherReceBillInfo: action<BillKey, OtherIncome>('ZJ10002', { lists: ['details'] }),
  getOrderList: action.list<Conditions, ReservationRow>('FW01017'),
})
