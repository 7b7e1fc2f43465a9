import { listPagingMixin } from '@shared/ui/lists/listPagingMixin'
import { watch } from 'vue'
import { tradeStored } from '../stored'
import type { PagedReply } from './clients'

export interface Paging {
  pageNo: number
  pageSize: number
}

export const FIRST_PAGE: Paging = { pageNo: 1, pageSize: 10 }

/** Enough to find what was sent a while ago, behind what colleagues have made since. */
export const NEWEST: Paging = { pageNo: 1, pageSize: 30 }

export const recordsOf = <Row>({ page }: Pick<PagedReply<Row>, 'page'>) => page?.records ?? []

/** The list engine over an action of the parts-trading server. */
export function tradePages<Row>(ask: (paging: Paging) => Promise<Pick<PagedReply<Row>, 'page'>>) {
  const list = listPagingMixin<Row>(async ({ pageNo, pageCount }) => {
    const reply = await ask({ pageNo, pageSize: pageCount })
    return { rows: recordsOf(reply), total: reply.page?.total }
  })
  // A list that failed because no company was chosen loads once there is one.
  watch(tradeStored.clientid.get, () => list.state === 'failed' && list.resetInit())
  return list
}
