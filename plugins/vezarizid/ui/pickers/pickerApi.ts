import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { TreeNode } from '@shared/ui/tree/tree'

export interface TeamWorker {
  EmpID: string
  EmpCode: string
  EmpName: string
  EmpSpell: string
  GroupName: string
  GroupInnerCode: string
  GroupPerfRate: number
  /** The jobs already dispatched to the worker. */
  Num: number
}

export interface CompanyRow {
  /** What screens keep as `EntInnerCode`. */
  InnerCode: string
  EntCode: string
  EntName: string
  /** Where it lies, as ids of the tree of places. */
  EntProvince?: string
  EntCity?: string
  EntArea?: string
  /** Its own bank account, where it has one. */
  BankName?: string
  CashBankCode?: string
  MaincampBusiness?: string
}

/** What `/companyListSelector` hands back as `data`. No name: no choice. A name without a code: all stores. */
export interface ChosenCompany extends Partial<CompanyRow> {
  entInnerCode: string
  entName: string
}

interface CompanyNode extends TreeNode {
  /** 1: open to the operator. */
  auth: number
}

export const teamWorkerApi = actions(shopServer, {
  getWorkerList: action.page<ListQuery, TeamWorker>('TY04007', { loading: false }),
})

export const companyApi = actions(shopServer, {
  getCompanyList: action.list<void, CompanyNode>('JC01013'),
  getRightCompanyList: action.page<ListQuery, CompanyRow>('JC01008'),
})

export const areaApi = actions(shopServer, {
  getAreaList: action.list<void, TreeNode>('JC01004'),
})
