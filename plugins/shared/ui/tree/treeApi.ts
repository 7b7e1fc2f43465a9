import { action, actions } from '../../server/actions'
import type { ListQuery } from '../../server/listQuery'
import { shopServer } from '../../server/shopServer'
import type { TreeNode } from './tree'

export const treeApi = actions(shopServer, {
  getClientTypeList: action<ListQuery, TreeNode[]>('JC06003'),
  /** Provinces, their cities and their counties. */
  getSSX: action<void, TreeNode[]>('TY03008'),
})
