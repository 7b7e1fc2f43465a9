import { settings } from '../settings'

// Messages hold only the keys. The pictures are the phone's own, and none is newer than Unicode 11.
const NAMED =
  '大笑😄 可爱😊 色😍 嘘🤫 亲😘 呆😳 汗😓 呲牙😁 鬼脸😝 害羞☺️ 偷笑🤭 调皮😜 可怜🥺 敲🔨 惊讶😲 委屈😣 流泪😭 惊恐😱 怒😡 ' +
  '酷😎 不说🤐 鄙视😒 奸笑😏 睡着😴 抠鼻孔👃 疑问🤔 怒骂🤬 晕😵 呕吐🤮 流汗😅 卖萌😋 强👍 弱👎 OK👌 拳头👊 胜利✌️ 握手🤝 ' +
  '骷髅💀 爱心❤️ 心碎💔 唇💋'

/** By key, such as "[大笑]". */
export const emojiList = new Map(
  NAMED.split(' ').map((entry) => {
    const [, name, picture] = /^(\p{Letter}+)(.+)$/u.exec(entry)!
    return [`[${name}]`, picture!]
  }),
)

/** Stickers by album, such as "xxy001" of "xxy". */
export const pinupList = new Map(
  Object.entries({ ajmd: 48, xxy: 40, lt: 20 }).map(([album, count]) => [
    album,
    Array.from({ length: count }, (_, index) => album + String(index + 1).padStart(3, '0')),
  ]),
)

/** Nothing for a sticker that no album has. */
export const stickerUrl = (album: string, sticker: string) =>
  pinupList.get(album)?.includes(sticker) ? `${settings.stickerUrl}/${album}/${sticker}.png` : undefined

/** Other bracketed words stay as they were typed. */
export const withEmoji = (text: string) => text.replace(/\[[^\]]+\]/g, (key) => emojiList.get(key) ?? key)
