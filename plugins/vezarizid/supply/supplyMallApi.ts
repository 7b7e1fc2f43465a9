import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import type { DeliveredLine, DeliveryNote, Mall, MallRegistration, Receipt } from './records'

type NoteQuery = Partial<Record<'beginDate' | 'endDate' | 'billNo' | 'orderNo', string>> & { flag?: 1 }

const ofPlatform = { fixed: { FlagPlatForm: 'tygyl' } }

export const supplyMallApi = actions(shopServer, {
  /** With `flag`, the one note of that number. */
  getShopBill: action.list<NoteQuery, DeliveryNote>('GYL01008', ofPlatform),
  getShopBillDetail: action.list<{ BillNo: string }, DeliveredLine>('GYL01011', ofPlatform),
  getWuLiu: action.list<{ billno: string }, { ImagePath: string }>('KC09081', { fixed: { flag: 1 } }),
  /** A purchase bill, prepared from a mall order or its delivery note. */
  getShopBillInfo: action<{ BillNo: string; DetailID: '' }, Omit<Receipt, 'flag'>>('GYL01009', {
    ...ofPlatform,
    lists: ['details', 'huowei', 'signpic'],
  }),
  /** Audits a receipt: its goods are in stock afterwards. */
  shenhe: action<Receipt>('GYL01012', { loading: true }),
  /** Who is told of a delivery that was not signed for as it was sent. */
  sendInfoPerson: action.list<void, { ClientName: string; YunXinID: string }>('GYL01018'),

  addCompany: action<MallRegistration>('GYL03001'),
  addOperator: action<Pick<Mall, 'ID'>>('GYL03002'),
  getMallList: action.list<void, Mall>('GYL03003'),
  /** The address that opens the mall, signed in. */
  getGylToken: action<Pick<Mall, 'GYLUrl' | 'GYLPentID'>, string>('GYL03004'),
})
