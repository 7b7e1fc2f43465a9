import { where } from '../../server/listQuery'
import { stored } from '../../session/stored'
import type { PartnerTypeNode } from './tree'
import { treeApi } from './treeApi'

const TYPE_KINDS = { 客户: '1', 供货商: '2' }

/** The types of customers or suppliers; with `showAll` as one root among the other kinds of partner. */
export async function loadPartnerTypes(kind: keyof typeof TYPE_KINDS, showAll: boolean): Promise<PartnerTypeNode[]> {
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
