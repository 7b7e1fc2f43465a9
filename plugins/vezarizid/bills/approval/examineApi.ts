import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

export const examineApi = actions(shopServer, {
  getNum: action<{ Flag: 1 }, { BillType: number | string; BillCount: number }[]>('TY03057'),
})
