import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

export interface WeChatOrderLine extends Record<'id' | 'order_id' | 'order_no', string> {
  goods_id: string
  goods_title: string
  goods_code: string
  real_price: number
  quantity: number
  // The shop's own part, where the goods are tied to one.
  PartID?: string
  PartName?: string
  PartCode?: string
}

/** An order from the head office's WeChat shop. */
export interface HeadOfficeOrder extends Record<'ID' | 'order_id' | 'order_no' | 'WxBillNo' | 'BillDate', string> {
  BillMoneySum: number
  WeChatName: string
  Mobile?: string
  /** 1: services, which are matched to items and parts by hand. Otherwise its lines are parts. */
  IsServer: number
  details: WeChatOrderLine[]
}

interface OrderQuery {
  /** The page's size and number. */
  strwhere1: number
  strwhere2: number
  /** From and to. */
  strwhere3: string
  strwhere4: string
  /** 0: orders that the workshop delivers; 2: those that are sold over the counter. */
  strwhere7: 0 | 2
  /** The search text. */
  strwhere10: string
}

const unused = { strwhere5: '', strwhere6: '', strwhere8: '', strwhere9: '', strwhere11: '', remark: '' }

export const weChatOrderApi = actions(shopServer, {
  getZongBuWX: action.page<OrderQuery, HeadOfficeOrder>('WGV04001', { fixed: unused }),
})
