import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { TreeNode } from '@shared/ui/tree/tree'
import type { Fault, FittingModel, Solutions } from './records'

export const errorApi = actions(shopServer, {
  getErrorPositionList: action<void, TreeNode[]>('JC21003'),
  /** `FlagType` 0 is a description, 1 a brand. */
  getErrorDescription: action<{ InnerCode: string }, { FlagType: number; Content: string }[]>('JC21004'),
  getSolutionList: action<{ ID: string }, Partial<Solutions>>('JC21005'),
  getErrorList: action<ListQuery, Page<Fault>>('JC21008'),
  getCarTypeList: action<ListQuery, Page<FittingModel>>('JC21010'),
})
