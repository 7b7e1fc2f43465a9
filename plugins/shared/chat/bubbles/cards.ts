import { formatDate, formatDateTime } from '../../helpers/date'
import { isObject } from '../../helpers/records'
import { chatProfile } from '../profile'
import type { MessageBase } from '../records'

/** "desk" is a car card that can be dealt with only at a computer; "print" is no card but a line of text. */
export type CardLayout = 'car' | 'carEntry' | 'text' | 'dated' | 'notice' | 'desk' | 'print'

const FIELDS = [
  'carCode',
  'carType',
  'carBrand',
  'billNo',
  'billId',
  'billType',
  'jumType',
  'clientCode',
  'clientName',
  'clientID',
] as const
type Fields = Record<(typeof FIELDS)[number], string>

/** A notice about a bill or a car. What the message lacks is empty. */
export interface Card extends Fields {
  kind: string
  layout: CardLayout
  /** It came from the other side. */
  received: boolean
  orderMoney: string | number
  title: string
  body: string
  /** The two ends of its last line. A card without an `aside` invites a tap there. */
  foot: string
  aside?: string
}

/** Whatever a stranger put there, as text. */
export const textOf = (value: unknown) => (['string', 'number'].includes(typeof value) ? String(value) : '')

type Content = Record<string, unknown>

function plainCard(content: Content, data: Content, { flow }: MessageBase): Card {
  const fields = Object.fromEntries(FIELDS.map((field) => [field, textOf(data[field])])) as Fields
  const kind = textOf(content.msgType)
  return {
    ...fields,
    billId: fields.billId || textOf(data.billID),
    orderMoney: textOf(data.orderMoney) || 0,
    kind,
    layout: chatProfile.cardLayouts.get(kind) ?? 'car',
    received: flow === 'in',
    title: textOf(content.msgTitle),
    body: textOf(content.msgBody),
    foot: textOf(content.msgFooter),
  }
}

/** The card that a message shows. Undefined for content that is no notice. */
export function cardOf(content: Content, msg: MessageBase): Card | undefined {
  const { msgData } = content
  if (msgData == null && !textOf(content.msgTitle) && !textOf(content.msgBody)) return
  // The trading platform sends a bare bill number.
  const data = isObject(msgData) ? msgData : { billNo: msgData }
  const card = plainCard(content, data, msg)
  switch (card.layout) {
    case 'carEntry':
      return { ...card, title: textOf(content.msg), body: '', foot: textOf(data.carInTime) }
    case 'text':
      return { ...card, carCode: '', foot: '' }
    case 'dated':
      return { ...card, carCode: '', aside: formatDate(msg.time) }
    case 'notice': {
      const aside = formatDateTime(Number(content.sendTime) || msg.time).slice(0, 16)
      return { ...card, carCode: '', body: card.body.split(',')[1] ?? card.body, aside }
    }
    case 'desk':
      return { ...card, foot: '请到电脑端接单处理', aside: '' }
    default:
      return card
  }
}

export const isApprovalReminder = (kind?: string | null) => !!kind?.includes('ExamineMsg')

/** A reminder to approve a bill is a text, which names that bill beside it. */
export function approvalCardOf(msg: MessageBase): Card | undefined {
  if (!chatProfile.approvalCards || !isApprovalReminder(msg.custom)) return
  const [msgType, billId, billNo, billType] = msg.custom!.split(';')
  const content = { msgType, msgTitle: '审核提醒', msgBody: msg.text, msgFooter: `来自：${msg.fromNick ?? ''}` }
  return plainCard(content, { billId, billNo, billType }, msg)
}

export type CardTap = (card: Card) => unknown

/** For cards that open nothing unless they name their bill. */
export const withBill =
  (tap: CardTap): CardTap =>
  (card) =>
    card.billId && card.billNo && tap(card)
