import { parseJson } from '../helpers/records'
import type { ImUser, MessageBase, Recipient, Scene } from './records'

/** Replacements by matched text; `r` matches them. Keys are in lower case, unless `i` is set. */
interface Replacements {
  r: RegExp
  i?: boolean
  [match: string]: unknown
}

export function encode(table: Replacements | undefined, value: unknown) {
  const text = String(value ?? '')
  if (!table) return text
  return text.replace(table.r, (match) => {
    const entry = table[table.i ? match : match.toLowerCase()]
    return typeof entry === 'string' ? entry : match
  })
}

const ESCAPES = {
  r: /[<>& "'\n\r]/g,
  '<': '&lt;',
  '>': '&gt;',
  '&': '&amp;',
  ' ': '&nbsp;',
  '"': '&quot;',
  "'": '&#39;',
  '\n': '<br/>',
  '\r': '',
}

/** Markup that shows the text as it was typed. */
export const escape = (value: unknown) => encode(ESCAPES, value)

const KIND_NAMES: Record<string, string> = {
  text: '文本消息',
  image: '图片消息',
  file: '文件消息',
  audio: '语音消息',
  video: '视频消息',
  geo: '地理位置消息',
  tip: '提醒消息',
  custom: '自定义消息',
  notification: '系统通知',
  robot: '机器人消息',
}

export const mapMsgType = ({ type }: { type: string }) => KIND_NAMES[type] ?? '未知消息类型'

const CUSTOM_PREVIEWS = new Map<unknown, string>([
  [1, '[猜拳消息]'],
  [2, '[阅后即焚]'],
  [3, '[贴图表情]'],
  [4, '[白板消息]'],
])

export function parseCustomMsg({ type, content }: Pick<MessageBase, 'type' | 'content'>) {
  if (type !== 'custom') return ''
  return CUSTOM_PREVIEWS.get(parseJson<{ type?: unknown }>(String(content))?.type) ?? '[自定义消息]'
}

export function parseSession(id: string): Recipient | undefined {
  const [, scene, to = ''] = /^(p2p|team)-(.+)/.exec(id) ?? []
  return scene ? { scene: scene as Scene, to } : undefined
}

/** Staff and trading partners have a "_" in their accounts. */
export const isCarOwner = ({ scene, to }: Recipient) => scene === 'p2p' && !to.includes('_')

/** The first `kept` characters and "..." of a text that has more than `most`. */
export const shortened = (text: string, most: number, kept = most) =>
  [...text].length > most ? `${[...text].slice(0, kept).join('')}...` : text

/** The name under which a user is shown. Trims the record's alias on the way. */
export function getFriendAlias(user: Partial<ImUser>) {
  user.alias = user.alias?.trim() ?? ''
  return user.alias || user.nick || user.account || ''
}
