/*
 * Serves the reviews of mall goods and the replies to them. Two collections hold the state, and a
 * reply points to its review through commentId. Reading narrows reviews to one goods and one view,
 * then pages them with their replies attached. Writing adds one review for each goods entry of a
 * bill, refuses a bill that already has reviews, and lets users change only replies of their own.
 */
import type { OrderReview, Reply, Review } from '../../../../plugins/master/mall/records'
import { type Fields, refuse } from '../../../core/http'
import { daysAgo, now } from '../../../core/time'
import { collection } from '../../../core/world'
import { newId } from '../people'
import { type Caller, pageOf, tradeActions } from '../server'
import { goods } from './goods'

/**
 * The stars run 5, 5, 4, 3, 2, so goods with five or more seeded reviews fill each of the star
 * views.
 */
const SAID = [
  ['周师傅', 5, '装车合适，没有异响，客户很满意。'],
  ['李敏', 5, '上午下单中午就到了，包装完好。'],
  ['城西快修', 4, '一直在这家拿货，价格实在。'],
  ['赵一鸣', 3, '东西可以，就是送货晚了半天。'],
  ['孙工', 2, '外盒压坏了，商家答应换货。'],
] as const

/** The first goods have more than a page of them. */
const reviews = collection<Review & { goodsId: unknown; billId?: unknown }>(() =>
  goods.slice(0, 10).flatMap(({ id: goodsId, goodsMainPicUrl: url }, place) =>
    Array.from({ length: place ? 1 + (place % 4) : 12 }, (_, index) => {
      // The remainder wraps round SAID, which is why the `!` holds: index 7 takes entry 2.
      const [userName, commentStar, commentText] = SAID[index % SAID.length]!
      // Indexes 0, 1, 2 ask for 2, 5 and 8 days ago, so the seeds of one goods stand newest first,
      // as later unshifts keep them.
      const commentDate = daysAgo(2 + index * 3, '15:20:00')
      return {
        id: `review-${place + 1}-${index + 1}`,
        goodsId,
        userName,
        commentStar,
        commentText,
        commentDate,
        pics: index % 4 ? [] : [{ url }],
      }
    }),
  ),
)

/**
 * The commentId must match the id pattern of the seeds above: first goods, first review.
 */
const replies = collection<Reply>(() => [
  {
    id: 'reply-1',
    commentId: 'review-1-1',
    userId: 'user-4',
    userName: '沈国栋',
    replyText: '感谢支持，有问题随时联系我们。',
    pics: [],
    replyDate: daysAgo(1, '09:12:00'),
  },
])

const reviewOf = (id: unknown) => reviews.find((one) => one.id === id) ?? refuse('该评价已被删除')
const repliesTo = (id: unknown) => replies.filter(({ commentId }) => commentId === id)
/**
 * Id and owner are matched together, so a missing reply and someone else's get the same refusal.
 */
const ownReply = (id: unknown, { user }: Caller) =>
  replies.find((one) => one.id === id && one.userId === user.id) ?? refuse('只能修改自己的回复')

/**
 * The star views split the reviews without overlap: above 3, exactly 3, below 3.
 */
const VIEWS: Record<number, (review: Review) => unknown> = {
  0: () => true,
  1: ({ pics }) => pics?.length,
  2: ({ commentStar }) => commentStar > 3,
  4: ({ commentStar }) => commentStar === 3,
  8: ({ commentStar }) => commentStar < 3,
}

/**
 * A type without an entry in VIEWS yields no reviews rather than all of them.
 */
const inView = (goodsId: unknown, type: number) =>
  reviews.filter((one) => one.goodsId === goodsId && VIEWS[type]?.(one))
/**
 * Taking just these two fields keeps an update from touching the id, author or date. Leaving out
 * pics empties them.
 */
const contentOf = ({ replyText, pics = [] }: Fields) => ({ replyText: replyText || refuse('回复内容不能为空'), pics })

const isReviewed = (billId: unknown) => reviews.some((one) => one.billId === billId)

tradeActions({
  'v1/client/comment/getGoodsComment': (query) =>
    pageOf(inView(query.goodsId, query.type), query, (one) => ({ ...one, replys: repliesTo(one.id) })),
  'v1/client/comment/getCommentTypeAnalyse'({ goodsId }) {
    // Counting through inView keeps the numbers equal to what the list shows. The twelve seeds of
    // the first goods give 12, 3, 8, 2 and 2.
    const [allNum, hasPicNum, goodNum, verageNum, poorNum] = [0, 1, 2, 4, 8].map((type) => inView(goodsId, type).length)
    return { allNum, hasPicNum, goodNum, verageNum, poorNum }
  },
  'v1/client/comment/doComment'(review, { user }) {
    const { billId, goodsComment } = review as OrderReview
    // Must come before the loop: the entries share one billId, so a check inside would refuse the
    // second goods.
    if (isReviewed(billId)) refuse('该订单已评价')
    // The server's fields follow the spread and so override any that the entry brings along.
    for (const entry of goodsComment)
      reviews.unshift({
        ...entry,
        id: newId('review'),
        billId,
        userName: user.name,
        headPic: user.headPic,
        commentDate: now(),
      })
  },
  'v1/client/comment/reply/getReplyByCommentId': ({ id }) => repliesTo(id),
  'v1/client/comment/reply/selectById': ({ id }, caller) => ownReply(id, caller),
  'v1/client/comment/reply/inert'(reply, { user }) {
    const author = { userId: user.id, userName: user.name, headPic: user.headPic }
    // The arguments are evaluated before the push, so a missing review or empty text stores
    // nothing.
    replies.push({
      id: newId('reply'),
      commentId: reviewOf(reply.commentId).id,
      ...contentOf(reply),
      ...author,
      replyDate: now(),
    })
  },
  'v1/client/comment/reply/update': (reply, caller) => void Object.assign(ownReply(reply.id, caller), contentOf(reply)),
})
