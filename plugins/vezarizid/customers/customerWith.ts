import { where, type ListQuery } from '@shared/server/listQuery'
import { clientApi } from './clientApi'

/** A car owner on WeChat and a customer of the shop are the same person when their numbers are. */
export async function customerWith(mobile?: string, more: ListQuery = { nototal: 1 }) {
  if (!mobile) return
  const param = [where('ClientKind', '=', '1', 'int'), where('Tel', '=', mobile)]
  const page = { pageSize: 1, pageNumber: 1, pageIndex: 1, orderby: '' }
  return (await clientApi.getEntityList({ ...page, ...more, param })).rows[0]
}
