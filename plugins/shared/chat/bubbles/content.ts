/*
 * Turns a chat message into one of a fixed set of shapes that a view can draw by its `kind`.
 * `contentOf` is the way in: it picks by message type and hands custom and robot messages to their
 * own readers. Those payloads are unchecked JSON or loose records, so the readers test for objects
 * and lists before they read a field. What cannot be shown in its own form falls back to a file
 * link or a bracketed text.
 */
import { isObject, parseJson } from '../../helpers/records'
import { webAddress } from '../../helpers/webAddress'
import { settings } from '../../settings'
import { stickerUrl, withEmoji } from '../emoji'
import { generateChatroomSysMsg, generateTeamSysmMsg } from '../notificationTexts'
import type { Message, RobotContent } from '../records'
import { mapMsgType } from '../texts'
import { approvalCardOf, type Card, cardOf, textOf } from './cards'

/** A piece of a robot's reply. A "url" is a link and a "block" a button, around texts and pictures. */
export interface RobotPiece {
  type: string
  texts: string[]
  pictures: string[]
  target?: string
  params?: string
}

/** What a message shows. Every address in it has passed `webAddress`. */
export type Content =
  | { kind: 'text' | 'line'; text: string }
  | { kind: 'picture'; url: string; thumbnail: string }
  | { kind: 'game' | 'sticker' | 'video'; url: string }
  | { kind: 'file'; url?: string; name: string }
  | { kind: 'voice'; url?: string; seconds: number }
  | { kind: 'place'; lng: number; lat: number }
  | { kind: 'article'; title: string; url?: string; text: string }
  | { kind: 'robot'; account: string; pieces: RobotPiece[] }
  | { kind: 'card'; card: Card }
  | { kind: 'nothing' }

/**
 * Missing words become an empty text, and known keys become pictures, so "[大笑]" reads 😄.
 */
const text = (words?: string): Content => ({ kind: 'text', text: withEmoji(words ?? '') })
/**
 * Anything but a list gives an empty list, and entries that are not objects are dropped, so
 * callers may read fields without a check.
 */
const records = (list: unknown) => (Array.isArray(list) ? list.filter(isObject) : [])

function customContent(msg: Message): Content {
  // A payload that is not an object counts as {}. It then matches no case below and goes on to
  // `cardOf`.
  const parsed = parseJson(textOf(msg.content))
  const content = isObject(parsed) ? parsed : {}
  const data = isObject(content.data) ? content.data : {}
  switch (content.type) {
    case 1:
      return settings.imResourceUrl
        ? { kind: 'game', url: `${settings.imResourceUrl}/im/play-${Number(data.value)}.png` }
        : text('[猜拳消息]')
    case 3: {
      // `stickerUrl` checks the album but not the configured base address, so a missing base has
      // to be caught first.
      if (!settings.stickerUrl) return text('[贴图表情]')
      const url = stickerUrl(textOf(data.catalog), textOf(data.chartlet))
      return url ? { kind: 'sticker', url } : text()
    }
    case 5:
      return {
        kind: 'article',
        title: textOf(data.title),
        url: webAddress(data.image_url),
        text: textOf(data.describe).trim(),
      }
  }
  const card = cardOf(content, msg)
  if (!card) return text('[自定义消息]')
  return card.layout === 'print' ? text('单据打印命令') : { kind: 'card', card }
}

function pieceOf({ type, text, image, url, target, params }: Record<string, unknown>): RobotPiece {
  // A text piece carries one value, while other pieces carry a list of records: [{ text: 'a' }, {
  // text: 'b' }] gives 'a' and 'b'.
  const texts = type === 'text' ? [text] : records(text).map((inner) => inner.text)
  const pictures = type === 'image' ? [url] : records(image).map((inner) => inner.url)
  return {
    type: textOf(type),
    texts: texts.map(textOf),
    pictures: pictures.flatMap((picture) => webAddress(picture) ?? []),
    target: type === 'url' ? webAddress(target) : textOf(target),
    params: textOf(params),
  }
}

function robotElements({ flag, message }: RobotContent) {
  if (flag === 'faq') {
    // `records` returns a fresh list, so sorting does not reorder the message itself. Scores 0.4
    // and 0.9 give the answer of 0.9, and no match at all gives one piece without an answer.
    const matches = records(isObject(message) && message.match)
    return [{ type: 'text', text: matches.sort((a, b) => Number(b.score) - Number(a.score))[0]?.answer }]
  }
  return records(message).flatMap(({ type, content }) => {
    // A template's entries already have the fields that `pieceOf` reads. Other elements are
    // rewrapped to have them.
    if (type === 'template') return records(content)
    return type === 'image' ? { type, url: content } : { type: 'text', text: content }
  })
}

function robotContent({ content, from, text: question }: Message): Content {
  // Without `msgOut` there is no reply to show, so the message's own text is. The `?.` is needed
  // because null is also of type "object".
  if (typeof content !== 'object' || !content?.msgOut) return text(question)
  return { kind: 'robot', account: content.robotAccid ?? from, pieces: robotElements(content).map(pieceOf) }
}

export function contentOf(msg: Message): Content {
  const { type, file, geo } = msg
  const url = webAddress(file?.url)
  const link: Content = { kind: 'file', url, name: file?.name ?? `[${mapMsgType(msg)}]` }
  switch (type) {
    case 'text': {
      const card = approvalCardOf(msg)
      return card ? { kind: 'card', card } : text(msg.text)
    }
    case 'custom':
      return customContent(msg)
    case 'robot':
      return robotContent(msg)
    case 'image':
      return url ? { kind: 'picture', url, thumbnail: `${url}?imageView&thumbnail=180x0&quality=85` } : link
    case 'video':
      // A video with another extension, such as "avi", is offered as a file link.
      return url && /mov|mp4|ogg|webm/i.test(file?.ext ?? '') ? { kind: 'video', url } : link
    case 'file':
      return link
    case 'audio':
      // The length comes in milliseconds: 12900 gives 12, and a missing one gives 0.
      return { kind: 'voice', url: webAddress(file?.mp3Url), seconds: Math.floor((Number(file?.dur) || 0) / 1000) }
    case 'geo':
      return { kind: 'place', lng: Number(geo?.lng), lat: Number(geo?.lat) }
    case 'tip':
      return { kind: 'line', text: msg.tip ?? '' }
    case 'notification':
      return msg.scene === 'team'
        ? { kind: 'line', text: generateTeamSysmMsg(msg) ?? '' }
        : text(generateChatroomSysMsg(msg))
    default:
      return text(`[${mapMsgType(msg)}],请到手机或电脑客户端查看`)
  }
}
