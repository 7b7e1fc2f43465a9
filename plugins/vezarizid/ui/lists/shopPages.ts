import type { ListQuery, Page } from '@shared/server/listQuery'
import type { PageRequest } from '@shared/ui/lists/listPagingMixin'

/**
 * Feeds the list engine from a shop-server list action. `query` gives all but the paging, and with `pageNumber: undefined`
 * takes out what some actions don't know.
 */
export const shopPages =
  <Row, Footer>(load: (query: ListQuery) => Promise<Page<Row, Footer>>, query: () => ListQuery) =>
  async ({ pageNo, pageCount }: PageRequest): Promise<Page<Row, Footer>> => {
    const asked = query()
    const { rows, total, footer } = await load({ pageNumber: pageNo, pageIndex: pageNo, pageSize: pageCount, ...asked })
    // Some actions send a meaningless total when asked for none.
    return { rows, total: asked.nototal ? undefined : total, footer }
  }
