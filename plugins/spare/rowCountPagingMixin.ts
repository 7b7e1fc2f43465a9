import { listPagingMixin } from '@shared/ui/lists/listPagingMixin'

/** `listPagingMixin`, a composable like it, for a list whose server sends a total that cannot be trusted. */
export const rowCountPagingMixin: typeof listPagingMixin = (initData, pageCount) =>
  listPagingMixin(async (page) => ({ rows: (await initData(page)).rows }), pageCount)
