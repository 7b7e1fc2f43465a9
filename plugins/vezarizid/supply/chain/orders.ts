// What an order for a customer and one from the central purchase share.
import { getDates } from '@shared/helpers/date'
import { Refusal, untold } from '@shared/server/failure'
import type { PageRequest } from '@shared/ui/lists/listPagingMixin'
import type { ChainOrder, ChainQuery, Delivery, Goods } from './records'
import { supplyChainApi } from './supplyChainApi'

export const ALL_ROWS: ChainQuery = { PageNumber: 1, PageSize: -1, Param: [] }

/** One page of the rows that hold the search text in a field, or in a second one. */
export const pageQuery = (asked: PageRequest & { keyword: string }, f: string, s = ''): ChainQuery => ({
  PageNumber: asked.pageNo,
  PageSize: asked.pageCount,
  Param: asked.keyword ? [{ f, o: '%', v: asked.keyword, s }] : [],
})

export const classRoots = async (query: { level?: 3 } = {}) => [await supplyChainApi.getPartType(query)].flat()

export const shownPrice = ({ SalePrice, DiscountPrice }: Goods) => Number(SalePrice) || DiscountPrice

export const promotionsOf = ({ ProductPromotionList }: Goods) =>
  (ProductPromotionList ?? []).map(({ Id, MealName }) => ({ value: Id, text: MealName }))

export const blankDelivery = (): Delivery => ({
  acceptAddr: '',
  acceptPerson: '',
  acceptMobile: '',
  ExpectDate: getDates(5),
})

/** Success is an order's number, or a word as short as "成功". */
export const isRefusalText = (reply: unknown): reply is string =>
  typeof reply === 'string' && reply.length > 4 && /[\u4e00-\u9fa5]/.test(reply)

/** Resolves only with an order that the server has made. */
export async function saveOrder(order: ChainOrder) {
  const reply = await supplyChainApi.saveBill(order)
  if (isRefusalText(reply)) throw untold(new Refusal(reply))
  return reply
}
