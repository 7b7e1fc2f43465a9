import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { PlatformOrder, PlatformOrderLine, WxMallOrder, WxMallOrderLine } from './records'

type GoodsTie = Pick<WxMallOrderLine, 'wxgoodsID' | 'wxPartCode' | 'wxPartName' | 'PartCode' | 'PartID'>

export const orderImportApi = actions(shopServer, {
  getGYLList: action.page<ListQuery, PlatformOrder>('GYL02002'),
  getGYLDetail: action.list<{ ID: string }, PlatformOrderLine>('GYL02003'),
  getPartMatch: action<{ ID: string; PartID: string }>('GYL02004'),
  getCliMatch: action<{ ID: string; ClientID: string }>('GYL02005'),

  getWXList: action.page<ListQuery, WxMallOrder>('WGV02012'),
  mateWXPart: action<GoodsTie>('WGV02013'),
  mateWXClient: action<Record<'wxBillID' | 'openid' | 'mobile' | 'clientID', string>>('JC06027'),
})
