import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

export const cashBankApi = actions(shopServer, {
  getOperate: action<{ EntInnerCode: string }, { OperatorID: string; OperatorName: string }[]>('TY03003'),
})
