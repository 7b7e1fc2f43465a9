/*
 * Answers signed requests for news from a fixed set of notices. `newsRoute` checks the signature
 * first, then calls the given function and wraps its result in a reply that tells success from
 * failure. The notices are built once on loading, with dates counted back from then and with their
 * HTML already escaped.
 */
import { Content, type Fields, route } from '../core/http'
import { md5, settings } from '../core/settings'
import { daysAgo } from '../core/time'

const PICTURE = '/upload/news/maintenance.svg'

/**
 * The ampersand has to go first. Otherwise the one in a new `&lt;` would be escaped again, to
 * `&amp;lt;`.
 */
const escaped = (html: string) => html.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')

/** Newest first. All are older than the 30 days within which a new phone's home screen would offer one. */
const notices = [
  {
    title: '换季保养提醒模板上线',
    days: 35,
    thumbnail: PICTURE,
    html: `<p>换季是车辆集中回厂的时候。我们准备了一套<b>保养提醒模板</b>，可以直接发给快到期的车主。</p><img src="${PICTURE}">
      <ol><li>在工作台打开“综合提醒”</li><li>选择“保养提醒”</li><li>勾选车主，一键发送</li></ol>`,
  },
  {
    title: '服务器例行维护通知',
    days: 82,
    html: '<p>本周六 23:00 至次日 01:00 进行例行维护，期间无法开单和结算，请提前安排。</p>',
  },
  {
    title: '门店经营公开课：如何提高客户回厂率',
    days: 190,
    html: '<p>三位店长分享他们的回访节奏、会员卡设计和技师提成方案。</p>',
  },
].map(({ title, days, thumbnail = '', html }, index) => ({
  id: `notice-${index + 1}`,
  title,
  thumbnail,
  createDate: daysAgo(days, '10:00:00'),
  detail: escaped(html),
}))

/**
 * The order of the joined parts matters, as another order gives another hash.
 */
const isSigned = ({ appkey, curtime, nonce, checksum }: Fields) =>
  appkey === settings.newsAppKey && checksum === md5(appkey + curtime + nonce + settings.newsMixIn)

/** Answers a path of the authentication and news service. Without a result the call has failed; null is one. */
export const newsRoute = (path: string, answer: (data: Fields) => unknown) =>
  route(`/news/${path}`, ({ body }) => {
    if (!isSigned(body)) return { success: false, message: '签名错误' }
    const data = answer(body)
    return data !== undefined ? { success: true, data } : { success: false, message: '记录不存在' }
  })

// `beginTime` has to be written as `createDate` is, since the two are compared as they stand. The
// list omits `detail`, which comes only with a single notice.
newsRoute('auth/getNews', ({ beginTime }) =>
  notices.filter(({ createDate }) => createDate >= beginTime).map(({ detail, ...head }) => head),
)
// An unknown id gives undefined, which `newsRoute` reports as a failure.
newsRoute('auth/getAdJsonInfo', ({ noticeId }) => notices.find(({ id }) => id === noticeId))

route(
  PICTURE,
  () =>
    new Content(
      'image/svg+xml',
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 180"><path fill="#fdebd3" d="M0 0h320v180H0z"/>
      <circle cx="232" cy="48" r="20" fill="#f6b756"/><path fill="#e9d2b2" d="M0 132h320v48H0z"/>
      <path fill="#d9662b" d="M92 124v-18l20-6 18-22h54l22 22 22 6v18z"/><path fill="#fff5e8" d="M124 100l12-15h44l15 15z"/>
      <g fill="#3b3530"><circle cx="122" cy="124" r="12"/><circle cx="198" cy="124" r="12"/></g></svg>`,
    ),
)
