import type { ListQuery } from '@shared/server/listQuery'

/** For an action that reads its paging as `pageindex` and `pagesize`. */
export const inLowerCase =
  <Reply>(load: (query: ListQuery & { pageindex?: number; pagesize?: number }) => Promise<Reply>) =>
  ({ pageIndex, pageSize, ...rest }: ListQuery) =>
    load({ ...rest, pageindex: pageIndex, pagesize: pageSize })
