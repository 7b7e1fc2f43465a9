/*
 * Runs the board where stores post what they seek or offer, with the comments under each post. New
 * posts and comments carry a copy of the store's name, logo and phone taken when they are written,
 * along with the user who wrote them. That user id decides who may change or delete an entry.
 * Reply counts are not stored but counted from the comments whenever a post is shown.
 */
import type { SupplyPost, SupplyReply } from '../../../../plugins/master/mall/records'
import { type Fields, refuse } from '../../../core/http'
import { daysAgo, now } from '../../../core/time'
import { collection, removeWhere } from '../../../core/world'
import { newId } from '../people'
import { type Caller, pageOf, tradeActions } from '../server'
import { companyOf, ownCompany } from './companies'
import { picture } from './pictures'

/**
 * Without a date the entry is signed with the present time, while the samples pass one from the
 * past.
 */
const signed = ({ name, companyLogo, tel }: ReturnType<typeof ownCompany>, userId: string, publishDate = now()) => ({
  companyName: name,
  companyLogo,
  tel,
  userId,
  publishDate,
})

const SAMPLES = [
  [
    'store-1',
    'user-1',
    '0',
    '求购途观左前大灯',
    '大众 途观 2019款',
    '要原厂拆车件，灯脚完好，今天能送到滨江的优先。',
    'lamp',
  ],
  ['store-3', 'user-4', '1', '库存刹车盘清仓', '大众 帕萨特', '全新未拆封，共四十只，整批拿货七折。', 'brakeDisc'],
  ['store-5', '', '0', '急求汉 EV 前减振器', '比亚迪 汉', '客户在店等车，左右各一支。', undefined],
  ['dealer-3', '', '1', '九成新诊断仪转让', '', '软件可升级到明年，配件齐全。', 'scanner'],
] as const

const posts = collection<SupplyPost & { userId: string; readCount: number }>(() =>
  SAMPLES.map(([companyId, userId, kind, title, carType, content, shape], index) => {
    const company = companyOf(companyId)
    // A sample without a shape gets no pictures at all. For the others the row number serves as
    // the colour.
    const urls = shape ? [{ src: picture(shape, index) }] : []
    const range = { scopProvince: company.province!, scopCity: company.city! }
    return {
      id: `post-${index + 1}`,
      kind,
      title,
      vin: '',
      carType,
      content,
      urls,
      ...range,
      readCount: 36 - index * 7,
      ...signed(company, userId, daysAgo(index + 1, '10:30:00')),
    }
  }),
)

const comments = collection<SupplyReply>(() => [
  {
    id: 'comment-1',
    marketId: 'post-1',
    content: '有一只现货，成色九五新，电话联系。',
    ...signed(companyOf('store-3'), 'user-4', daysAgo(1, '11:05:00')),
  },
])

const postOf = (id: unknown) => posts.find((one) => one.id === id) ?? refuse('该供求信息已被删除')
/**
 * The post is looked up first, so a missing one is refused as deleted and not as belonging to
 * somebody else.
 */
const ownPost = (id: unknown, { user }: Caller) =>
  postOf(id).userId === user.id ? postOf(id) : refuse('只能修改自己发布的供求')
const commentsOn = (id: unknown) => comments.filter(({ marketId }) => marketId === id)
const shown = (post: SupplyPost) => ({ ...post, replyCount: commentsOn(post.id).length })

function contentOf({ kind, title, vin, carType, scopProvince, scopCity, content, urls }: Fields): SupplyPost {
  // The checks rely on refuse ending the call. Copying named fields keeps a request from setting
  // the id, owner or read count, which matters most for updates, where the result is assigned over
  // the stored post.
  if (!title || !content || !scopProvince) refuse('标题、范围和详情不能为空')
  return { kind, title, vin, carType, scopProvince, scopCity, content, urls }
}

/** A post for a whole province shows in each of its cities. */
const reaches = (post: SupplyPost, { scopProvince, scopCity }: Fields) =>
  post.scopProvince === scopProvince && (!scopCity || !post.scopCity || post.scopCity === scopCity)

// Inserting places the newest first, in line with the samples, whose dates go back one day per
// row. An update leaves the signature and date as they were. My own posts are returned as the bare
// page, unlike the general list, which returns the whole pageOf result.
tradeActions({
  'v1/client/menu/getLoginUserMenus': () => [{ permission: 'xbj:xunjia:publish', code: '00010001' }],
  'v1/gq/selectAll': (query) =>
    pageOf(
      posts.filter((post) => reaches(post, query)),
      query,
      shown,
    ),
  'v1/gq/selectMyAll': (query, { user }) =>
    pageOf(
      posts.filter(({ userId }) => userId === user.id),
      query,
      shown,
    ).fields.page,
  'v1/gq/selectById': ({ id }) => shown(postOf(id)),
  'v1/gq/insert': (post, caller) =>
    void posts.unshift({
      ...contentOf(post),
      id: newId('post'),
      readCount: 0,
      ...signed(ownCompany(caller), caller.user.id),
    }),
  'v1/gq/update': (post, caller) => void Object.assign(ownPost(post.id, caller), contentOf(post)),
  'v1/gq/delete': ({ id }, caller) => void posts.splice(posts.indexOf(ownPost(id, caller)), 1),
  'v1/gq/updateReadCount': ({ id }) => void postOf(id).readCount++,
  'v1/gq/selectAllReplyByMarketId': (query) => pageOf(commentsOn(query.marketId), query),
  'v1/gq/insertReply'({ content, marketId }, caller) {
    // An unknown post or a caller without a store is refused while the comment is being built, so
    // nothing is added then.
    comments.unshift({
      id: newId('comment'),
      marketId: postOf(marketId).id!,
      content,
      ...signed(ownCompany(caller), caller.user.id),
    })
  },
  'v1/gq/deleteReply'({ id }, { user }) {
    // A comment that does not exist has no userId to match, so it meets the same refusal as one by
    // another user.
    if (comments.find((one) => one.id === id)?.userId !== user.id) refuse('只能删除自己的评论')
    removeWhere(comments, (one) => one.id === id)
  },
})
