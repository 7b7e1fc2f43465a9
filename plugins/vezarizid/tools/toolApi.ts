import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { TreeNode } from '@shared/ui/tree/tree'
import type { ClientRow } from '@shop/ui/customers/records'
import type { LentTool, ToolBillRow, ToolChange, ToolLine, ToolRecord } from './records'

const busy = { loading: true }

export const toolApi = actions(shopServer, {
  getToolList: action.page<ListQuery, ToolRecord>('GJ01025'),
  getToolTypeList: action.list<void, TreeNode>('GJ01018', busy),
  /** `BillID` is the tool's id. */
  getToolPic: action.list<{ BillID: string }, { ImagePath?: string }>('TY01033', {
    ...busy,
    fixed: { BillType: 'tbinfotool' },
  }),
  getSupplier: action.page<ListQuery, ClientRow>('GJ01008', busy),
  getSupplierType: action.page<void, TreeNode>('GJ01003', busy),

  getActualToolList: action.list<{ ID: string }, LentTool>('FW23001', busy),
  getToolBillList: action.page<ListQuery, ToolBillRow>('FW23002', busy),
  getBillToolDetail: action.list<{ ID?: string }, ToolLine>('FW23003', {
    ...busy,
    fixed: { pageIndex: 1, pageNumber: 1, pageSize: 99999999 },
  }),

  /** Files lendings or returns. */
  takeTool: action<{ master: ToolChange[] }>('GJ01020', { ...busy, fixed: { flag: 1 } }),
  /** Lists the changes of every kind. */
  noBackTool: action.page<ListQuery, ToolChange>('GJ01021', busy),
})
