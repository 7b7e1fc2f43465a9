/*
 * Declares the requests for goods reviews and their replies, bound to the JSON client. `row` adds
 * the shared path prefix and the `loading` flag, so an entry gives just the rest of its path and
 * its types. `useReviews` draws its pages, counts and replies from here.
 */
import { action, actions } from '@shared/server/actions'
import type { Id } from '../../core/records'
import { clients, type PagedReply, type PartsReply } from '../../core/server/clients'
import type { Paging } from '../../core/server/paging'
import type { OrderReview, Reply, Review, ReviewCounts } from '../records'

type ReviewQuery = Paging & { goodsId?: Id; bjCompanyId?: Id; type: number }

/**
 * With one type argument the answer is a plain `PartsReply`, as for the writes below. A write that
 * must count as done needs its code checked, which `written` in ../writes does by throwing on
 * anything but 200.
 */
const row = <Data, Result = PartsReply>(path: string) =>
  action<Data, Result>(`v1/client/comment/${path}`, { loading: true })

export const commentApi = actions(clients.fetchJson, {
  getGoodsComment: row<ReviewQuery, PagedReply<Review>>('getGoodsComment'),
  getCommentTypeAnalyse: row<ReviewQuery, PartsReply<ReviewCounts | null>>('getCommentTypeAnalyse'),
  getRepliesByCommentId: row<{ id: Id }, PartsReply<Reply[] | null>>('reply/getReplyByCommentId'),
  getReplyById: row<{ id: Id }, PartsReply<Reply>>('reply/selectById'),
  // The server spells it so.
  addReply: row<Reply>('reply/inert'),
  updateReply: row<Reply>('reply/update'),
  doComment: row<OrderReview>('doComment'),

  // No screen sends these.
  deleteReply: row<{ id: Id }>('reply/delete'),
  deleteComment: row<{ id: Id }>('deleteComment'),
})
