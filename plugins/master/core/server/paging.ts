/*
 * Adapts a paged server action to the shared list engine. The engine's `pageCount` goes out as
 * `pageSize`, and a reply whose `page` is null gives no rows and an undefined total instead of
 * failing.
 */
import { listPagingMixin } from '@shared/ui/lists/listPagingMixin'
import type { PagedReply } from './clients'

export interface Paging {
  pageNo: number
  pageSize: number
}

export const FIRST_PAGE: Paging = { pageNo: 1, pageSize: 10 }

export const recordsOf = <Row>({ page }: Pick<PagedReply<Row>, 'page'>) => page?.records ?? []

/** The list engine over an action of the parts-trading server. */
export function tradePages<Row>(ask: (paging: Paging) => Promise<Pick<PagedReply<Row>, 'page'>>) {
  return listPagingMixin<Row>(async ({ pageNo, pageCount }) => {
    const reply = await ask({ pageNo, pageSize: pageCount })
    return { rows: recordsOf(reply), total: reply.page?.total }
  })
}
