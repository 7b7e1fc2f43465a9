/*
 * Declares the server calls behind the trees of client types, departments and regions, each
 * answering with a list of tree nodes that departments extend by their own code and name.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { TreeNode } from '@shared/ui/tree/tree'

interface Department extends TreeNode {
  DepartCode: string
  DepartName: string
}

export const treeApi = actions(shopServer, {
  getClientTypeList: action.list<ListQuery, TreeNode>('JC06003'),
  getDeptList: action.list<ListQuery, Department>('JC02004'),
  /** Provinces, their cities and their counties. */
  getSSX: action.list<void, TreeNode>('TY03008'),
})
