import type { Message } from '../../../plugins/shared/chat/records'
import { Content, refuse, route } from '../../core/http'
import { collection, onceSeeded, register } from '../../core/world'
import { addImAccounts } from '../im/accounts'
import { changeChat, chatOf, deliver, markRead } from '../im/hub'
import { addImScript } from '../im/scripted'
import { PENT_ID } from '../shop/people'

/** The owner and the first adviser look after car owners, in either app. */
export const STEWARDS = ['陈远', '林晓雯'].map((name, index) => ({
  name,
  phone: String(13805710001 + index),
  shop: { id: `steward-emp-${index + 1}`, yxId: `${PENT_ID}_emp-${index + 1}`, rzId: `emp-${index + 1}` },
  trade: { id: `user-${index + 1}`, yxId: `trade_user-${index + 1}` },
}))

export const stewardWith = (id: unknown) => STEWARDS.find(({ shop, trade }) => id === shop.id || id === trade.id)

const CUSTOMERS = '陈静 杨磊 黄丽华 周杰 吴敏 徐建军 孙悦 胡斌 朱婷 高翔 林峰 何秀英 郑凯 罗娜 梁宇'.split(' ')
const FOLLOWERS = '一路向北 晴天 老韩 小鹿 阿亮 西湖边的猫 大海 平安是福 Lily 追风 麦田 慢慢来'.split(' ')
const LAST_WORDS = ['好的，谢谢', '下周想来做个保养，周六上午有空位吗？', '轮胎到货了告诉我一声']

/** The first ones are customers of the shop, by their numbers; the others only follow its WeChat account. */
export const carOwners = collection(() =>
  ['张伟', ...CUSTOMERS, ...FOLLOWERS].map((realName, index) => ({
    id: `wx${1001 + index}`,
    openId: index ? `wx-owner-${index}` : 'wx-zhangwei',
    realName,
    nickName: realName,
    flagClient: Number(index <= CUSTOMERS.length),
    mobile: index > CUSTOMERS.length ? '' : String(13905710000 + (index ? index + 5 : 1)),
    steward: STEWARDS[index % 5 === 4 ? 1 : 0]!,
    /** How many days before the sandbox's start the last talk was. */
    daysSilent: index === 27 ? Infinity : Math.floor(index ** 1.75 * 1.2),
    lastWords: LAST_WORDS[index % LAST_WORDS.length]!,
  })),
)

export const ownersOf = (operatorId: unknown) => carOwners.filter(({ steward }) => steward === stewardWith(operatorId))
export const ownerWith = (id: unknown) => carOwners.find((owner) => owner.id === id) ?? refuse('车主不存在')

addImAccounts(() => carOwners.map(({ id, nickName }) => ({ account: id, nick: nickName })))

/** The code of the newest coupon that each was given. */
export const newestCodes = register<string>()

function answerTo({ type, text = '' }: Message, openId: string) {
  if (text.includes('赠送您')) return `谢谢！到店我出示这个券码：${newestCodes.get(openId)}`
  return type === 'text' && /[?？吗]/.test(text) ? '可以的，我周六上午过来[可爱]' : '好的，收到[呲牙]'
}

addImScript((msg) => {
  const owner = carOwners.find(({ id }) => id === msg.to)
  if (!owner) return
  markRead(owner.id, msg)
  const text = answerTo(msg, owner.openId)
  // After a reset of the world, the question is no longer there.
  const isStillAsked = () => chatOf(msg.from, msg).msgs.includes(msg)
  setTimeout(() => isStillAsked() && deliver({ scene: 'p2p', type: 'text', from: owner.id, to: msg.from, text }), 600)
})

const TALK = [
  '你好，我的车最近冷启动有点抖',
  '张先生您好，可能是积碳，方便的话到店免费检测一下',
  '好，顺便把保养也做了[可爱]',
]

onceSeeded(() => {
  for (const { yxId } of [STEWARDS[0]!.shop, STEWARDS[0]!.trade]) {
    TALK.forEach((text, turn) => {
      const [from, to] = turn % 2 ? [yxId, 'wx1001'] : ['wx1001', yxId]
      deliver({ scene: 'p2p', type: 'text', from, to, text, time: Date.now() - (50 - turn) * 60_000 })
    })
    changeChat(yxId, { scene: 'p2p', to: 'wx1001' }, { unread: 0 })
  }
})

// The picture of anything that is sold on WeChat.
route('/wechat/goods.svg', () => {
  const box =
    '<path d="M30 16l13 7v14l-13 7-13-7V23zM17 23l13 7 13-7M30 30v14" fill="none" stroke="#8a93a5" stroke-width="2"/>'
  return new Content('image/svg+xml', `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60">${box}</svg>`)
})
