import { shopActions } from '../server'

const LETTERS = 'ABCDEFGHJKLMNOPQRSTWXYZ'
/** The first character under each of those letters, in a dictionary's order. */
const FIRSTS = [...'阿八嚓哒妸发旮哈讥咔垃呣拏噢妑七呥扨它穵夕丫帀']
const { compare } = new Intl.Collator('zh-Hans-CN')

const initial = (character: string) => LETTERS[FIRSTS.findLastIndex((first) => compare(first, character) <= 0)] ?? ''

/** "张伟" is spelt "ZW". */
export const spell = (text: string) => text.replace(/\p{Script=Han}/gu, initial).toUpperCase()

shopActions({ JC02017: ({ str }) => spell(String(str ?? '')) })
