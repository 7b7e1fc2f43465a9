import { groupByLetter } from '@shared/ui/lists/letterGroups'
import { areaList } from '@vant/area-data'
import { muni } from './localInfo'

const provinceOfCode = (code: string) => muni(areaList.province_list[`${code.slice(0, 2)}0000`] ?? '')

export const PROVINCES = Object.values(areaList.province_list).map(muni)

/** The table also holds headings for counties that belong to no city. */
const PROVINCE_BY_CITY = new Map(
  Object.entries(areaList.city_list)
    .filter(([, name]) => name !== '县' && !name.includes('直辖'))
    .map(([code, name]) => [name, provinceOfCode(code)]),
)

export const provinceOf = (city: string) => PROVINCE_BY_CITY.get(city) ?? ''

const { compare } = new Intl.Collator('zh-Hans-CN')

/** For each letter, the first character in pinyin order that is spelled with it. */
const FIRSTS = 'A阿 B八 C嚓 D哒 E妸 F发 G旮 H哈 J讥 K咔 L垃 M妈 N拿 O噢 P啪 Q七 R然 S仨 T他 W挖 X夕 Y丫 Z匝'.split(' ')

/** Characters that place names read otherwise than the collation does. */
const READINGS: Record<string, string> = { 重: 'C', 长: 'C', 朝: 'C', 厦: 'X', 漯: 'L', 亳: 'B', 沈: 'S', 广: 'G' }

const initialOf = (name: string) =>
  READINGS[name[0]!] ?? FIRSTS.filter((first) => compare(first[1]!, name) <= 0).pop()?.[0] ?? 'A'

export const CITY_GROUPS = groupByLetter([...PROVINCE_BY_CITY.keys()].sort(compare), initialOf)
