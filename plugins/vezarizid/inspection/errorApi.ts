import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { TreeNode } from '@shared/ui/tree/tree'
import type { Fault, FittingModel, Solutions } from './records'

export const errorApi = actions(shopServer, {
  getErrorPositionList: action.list<void, TreeNode>('JC21003'),
  /** `FlagType` 0 is a description, 1 a brand. */
  getErrorDescription: action.list<{ InnerCode: string }, { FlagType: number; Content: string }>('JC21004'),
  getSolutionList: action<{ ID: string }, Partial<Solutions>>('JC21005'),
  getErrorList: action.page<ListQuery, Fault>('JC21008'),
  getCarTypeList: action.page<ListQuery, FittingModel>('JC21010'),
})
