import { where } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import type { TreeNode } from '@shared/ui/tree/tree'
import { treeApi } from '../tree/treeApi'

const TYPE_KINDS = { 客户: '1', 供货商: '2', 物流公司: '3' }
const TITLES = { 客户: '客户类别', 供货商: '供应商类别', 物流公司: '物流公司类别' }
type Kind = keyof typeof TYPE_KINDS

/** A partner type, or with `field` one of the kinds of partner that are no type. */
export interface PartnerTypeNode extends TreeNode {
  field?: 'asent' | 'wuliu' | 'baoxian'
}

/** What `ot-tree-chooser` needs for one kind of partner's types; with `showAll` as one root among the other kinds. */
export const partnerTree = (kind: Kind, showAll = false) => ({
  title: TITLES[kind],
  load: () => loadPartnerTypes(kind, showAll),
})

export type PartnerTree = ReturnType<typeof partnerTree>

async function loadPartnerTypes(kind: Kind, showAll: boolean): Promise<PartnerTypeNode[]> {
  const types = await treeApi.getClientTypeList({ param: [where('TypeKind', '=', TYPE_KINDS[kind], 'int')] })
  if (!showAll) return types
  const roots: PartnerTypeNode[] = [
    { id: 1, text: '组织机构', field: 'asent' },
    { id: 0, text: kind, children: types },
    { id: -1, text: '物流公司', field: 'wuliu' },
  ]
  if (stored.ProductVersion.get() !== 'delmora') roots.push({ id: 2, text: '保险公司', field: 'baoxian' })
  return roots
}
