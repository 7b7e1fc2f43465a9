import { profile } from '../../profile'

export type Tone = 'plain' | 'accent' | 'success' | 'caution' | 'warning' | 'danger'

/** Orange waits for somebody, blue is under way, green is done, red is stopped or overdue. */
const STATES: Partial<Record<Tone, string>> = {
  warning:
    '待审核 待确认 待发布 待报价 待分配 待派工 待进厂 待洗车 待结算 待支付 待付款 待发货 待收货 待激活 未审核 未报价 未派工 ' +
    '未修完 未领料 未入库 未匹配 未结算 未结清 未清 未支付 未付款 未通过 强制关闭',
  accent: '未完成 部分完成 跟进中 审核中 已派工 正在维修 维修中 正在洗车 洗车中 已出发',
  success:
    '已审核 已通过 审核通过 通过 已报价 已进厂 已完工 维修完毕 修理完毕 洗车完成 已完成 正常完成 全部完成 已匹配 已出库 已入库 ' +
    '已结算 已结清 已清 已支付 已付款 已出单 已收货 已签收',
  danger:
    '未完工 不通过 审核未通过 审核不通过 已拒绝 暂停维修 维修暂停 紧急停止 已终止 强制完成 反结算 已超时 已过期 到期禁用',
  plain: '已关闭 已取消 已作废 已失效 无效信息',
}

const TONE_OF_STATE = new Map(
  Object.entries(STATES).flatMap(([tone, words]) => words.split(' ').map((word) => [word, tone as Tone])),
)

/** A state keeps its colour wherever an app shows it. Names, brands and kinds are no states. */
export const toneOfState = (text: string) => profile.tones?.[text] ?? TONE_OF_STATE.get(text)

/** The badge styles "1" to "10" that the screens give to what has no colour of its own. 9 and 10 are the kinds "out" and "in". */
export const TONE_OF_COLOR: Record<string, Tone> = {
  1: 'danger',
  2: 'warning',
  3: 'accent',
  4: 'accent',
  5: 'plain',
  6: 'success',
  7: 'warning',
  8: 'success',
  9: 'plain',
  10: 'plain',
}
