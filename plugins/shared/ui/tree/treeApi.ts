/*
 * Declares the shop server's lists that come as trees, binding each call to its action code and to
 * the types of its query and its nodes.
 */
import { action, actions } from '../../server/actions'
import type { ListQuery } from '../../server/listQuery'
import { shopServer } from '../../server/shopServer'
import type { TreeNode } from './tree'

export interface Department extends TreeNode {
  DepartCode: string
  DepartName: string
}

export const treeApi = actions(shopServer, {
  getClientTypeList: action.list<ListQuery, TreeNode>('JC06003'),
  getDeptList: action.list<ListQuery, Department>('JC02004'),
  /** Provinces, their cities and their counties. */
  getSSX: action.list<void, TreeNode>('TY03008'),
})
