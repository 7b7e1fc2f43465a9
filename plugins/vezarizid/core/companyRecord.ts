import { where } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import type { TreeNode } from '@shared/ui/tree/tree'
import { companyApi } from '@shop/ui/pickers/pickerApi'
import { treeApi } from '@shop/ui/tree/treeApi'

/** The names along a path of ids, as far as the tree has them. */
function namesOf(nodes: TreeNode[] | undefined, [id, ...below]: unknown[]): string[] {
  const node = id ? nodes?.find((one) => String(one.id) === String(id)) : undefined
  return node ? [node.text, ...namesOf(node.children, below)] : []
}

/** What the operator's company says of itself; `area` holds province, city and district, with a blank between them. */
export async function companyRecord() {
  const param = [where('InnerCode', '=', stored.operatorbaseinfo.get()?.EntInnerCode ?? '', 'int')]
  const company = (await companyApi.getRightCompanyList({ param })).rows[0]
  if (!company) return
  const names = namesOf(await treeApi.getSSX(), [company.EntProvince, company.EntCity, company.EntArea])
  return { ...company, area: names.join(' ') }
}
