import { where } from '@shared/server/listQuery'
import { clientApi } from '@shop/customers/clientApi'
import { partApi } from '@shop/parts/partApi'
import type { HeadOfficeOrder, WeChatOrderLine } from '../weChatOrderApi'

/** Without a mobile nobody is looked for: any customer who has none would be found. */
export async function findBuyer({ Mobile }: HeadOfficeOrder) {
  if (!Mobile) return
  const customers = [where('asent', '=', '0'), where('AccountDirection', '=', '1'), where('AccountDirection', '=', '3')]
  const param = [...customers, where('Disabled', '=', '0'), where('c.Mobile', '=', Mobile)]
  return (await clientApi.getEntityList({ pageSize: 1, pageIndex: 1, param })).rows[0]
}

export async function findParts(lines: WeChatOrderLine[]) {
  const ids = lines.map(({ PartID }) => (PartID ? `,${PartID}` : '')).join('')
  return ids ? (await partApi.getSelectorList({ param: [where('PartID', '()', ids)] })).rows : undefined
}
