import { isObject, parseJson } from '../../helpers/records'
import type { ArchivedMessage } from '../../steward/records'
import type { Message, Recipient } from '../records'
import { textOf } from './cards'
import { type Content, contentOf } from './content'

const TYPES = new Map<string, Message['type']>([
  ['TEXT', 'text'],
  ['PICTURE', 'image'],
  ['AUDIO', 'audio'],
  ['LOCATION', 'geo'],
  ['CUSTOM', 'custom'],
])

/** The archive shows pictures whole, and of a car card's text only the last word. */
function asArchived(content: Content): Content {
  if (content.kind === 'picture') return { ...content, thumbnail: content.url }
  if (content.kind !== 'card') return content
  const { card } = content
  if (card.layout === 'carEntry') card.title = '车辆进厂'
  if (['car', 'desk'].includes(card.layout)) card.body = card.body.split(' ').pop()!
  return content
}

/** A record of the company's archive as a message of this session, and what it shows. */
export function fromArchive(record: ArchivedMessage, session: Recipient, me?: string) {
  const { fromAccount: from, fromNick, msgTimestamp, body, attach, custom } = record
  const parsed = parseJson(attach)
  const attached: Record<string, unknown> = isObject(parsed) ? parsed : {}
  const url = textOf(attached.url)
  const type = TYPES.get(record.msgType)
  const msg: Message = {
    ...session,
    sessionId: `${session.scene}-${session.to}`,
    // The archive keeps none.
    idClient: '',
    time: Number(msgTimestamp),
    flow: from === me ? 'out' : 'in',
    type: type ?? 'text',
    from,
    fromNick,
    custom,
    text: body,
    content: attach,
    file: { url, dur: Number(attached.dur), mp3Url: url.includes('mp3') ? url : `${url}?audioTrans&type=mp3` },
    geo: { lng: Number(attached.lng), lat: Number(attached.lat), title: '' },
  }
  const content = type ? contentOf(msg) : { kind: 'nothing' as const }
  return { msg, content: type === 'text' ? content : asArchived(content) }
}
