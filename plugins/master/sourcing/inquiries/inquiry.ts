import { getDates } from '@shared/helpers/date'
import { blanks, clone, put } from '@shared/helpers/records'
import type { ListPrice } from '../../catalogue/records'
import { offersOf } from '../qualities'
import type { Inquiry, InquiryLine, InquirySheet } from '../records'

export const InquiryState = { unpublished: -1, waiting: 0, quoted: 1, closed: 2 } as const

export const blankLine = (partName = ''): InquiryLine => ({
  ...blanks('partCode', 'partCodeTmp', 'expectType', 'partRemark'),
  partName,
  num: 1,
  urls: [],
})

/** A stored line whose empty fields hold what the editor puts there. */
export function storedLine(line: InquiryLine): InquiryLine {
  const missing = Object.entries(blankLine()).filter(([field]) => line[field as keyof InquiryLine] == null)
  return { ...line, ...Object.fromEntries(missing), num: Number(line.num) || 1 }
}

export const blankInquiry = (): Inquiry => ({
  ...blanks('plevelid', 'vin', 'carCode', 'province', 'city', 'carType', 'carBrand', 'billRemark', 'addressId'),
  expectKind: '原厂',
  invoiceType: '不开发票',
  freightType: '不含运费，运费到付',
  carKind: '乘用车',
  supplierType: '不指定',
  expectTime: getDates(1),
  supplierIds: [],
  xunJiaPartParams: [blankLine()],
  carUrls: [],
})

/** A new inquiry with an old one's car, terms and parts. */
export function askAgain(old: InquirySheet): Inquiry {
  const inquiry = blankInquiry()
  const kept = [
    'plevelid',
    'vin',
    'carCode',
    'carType',
    'carBrand',
    'expectKind',
    'invoiceType',
    'freightType',
    'billRemark',
  ] as const
  for (const field of kept) inquiry[field] = old[field] ?? ''
  inquiry.xunJiaPartParams = (old.bjList ?? []).map(
    ({ partName, partCode, expectType, partRemark, num, url, oemPrice }) => {
      return { partName, partCode, expectType, partRemark, num, urls: clone(url ?? []), oemPrice, showContent: false }
    },
  )
  return inquiry
}

/** The form that the server takes: with the ids of the suppliers, and the order and the quality of each line. */
export const asSent = (inquiry: Inquiry, saveType: Inquiry['saveType']): Inquiry => ({
  ...inquiry,
  saveType,
  supplierIds: inquiry.supplierType === '指定' ? (inquiry.supplierList ?? []).map(({ id }) => id) : [],
  xunJiaPartParams: inquiry.xunJiaPartParams.map((line, orderNo) => {
    return { ...line, orderNo, expectType: inquiry.expectKind }
  }),
})

const LONGEST_NAME = 200

export const linesFromText = (text: string) =>
  text
    .split(/\r\n|[\n，,]/)
    .filter(Boolean)
    .map((name) => blankLine(name.slice(0, LONGEST_NAME)))

const haveSameNumber = (one: InquiryLine, other: InquiryLine) =>
  !!one.partCodeTmp && one.partCodeTmp === other.partCodeTmp

/**
 * The line keeps what else it says, and its quantity too. But a quantity raised above 1 in the catalogue holds, and of several
 * parts of one name, such as the left one and the right one, each has its own.
 */
function identify(line: InquiryLine, part: InquiryLine, picked: InquiryLine[]) {
  const { partName, partCode, partCodeTmp, num } = part
  put(line, { partName, partCode, partCodeTmp, oemPrice: undefined })
  const isOneOfSeveral = picked.some((other) => other !== part && other.partName === partName)
  if (num > 1 || isOneOfSeveral) line.num = num
}

/** A left part and a right one may share a number. One line then asks for both. */
function joinLinesOf(part: InquiryLine, lines: InquiryLine[]) {
  const [first, ...others] = lines.filter((line) => haveSameNumber(line, part))
  if (!first) return
  for (const other of others) {
    // A server may give a quantity as a text.
    first.num = Number(first.num) + Number(other.num)
    first.partRemark = [...new Set([first.partRemark, other.partRemark])].filter(Boolean).join('，')
    first.urls = [...first.urls, ...other.urls]
    lines.splice(lines.indexOf(other), 1)
  }
}

/** The trade has several names for a part, such as 刹车盘 and 制动盘, but these have a character in common. */
const likeness = (one: string, other: string) => [...one].filter((character) => other.includes(character)).length

/**
 * Puts picked parts on the list, by two rules:
 * 1. A part goes into the line that asks for it: the one for which the catalogue was opened, or another that was typed
 *    under the part's name. What no line asks for gets a line of its own, in the place of the opened one if that is left over.
 * 2. Lines with the same number become one.
 */
export function insertLines(lines: InquiryLine[], picked: InquiryLine[], opened?: InquiryLine) {
  const typedFor = (part: InquiryLine) =>
    lines.find((line) => line !== opened && !line.partCode && part.partCode && line.partName === part.partName)

  // If the opened line's own number is picked again, the second rule adds to it.
  const asking = lines.find((line) => line === opened && !picked.some((part) => haveSameNumber(part, line)))
  const likenessOf = ({ partName }: InquiryLine) => likeness(asking?.partName ?? '', partName)
  const [likest] = picked
    .filter((part) => likenessOf(part) && !typedFor(part))
    .sort((a, b) => likenessOf(b) - likenessOf(a))
  const answer = picked.find(({ partName }) => partName && partName === asking?.partName) ?? likest

  const others = picked.filter((part) => {
    const line = part === answer ? asking : typedFor(part)
    if (line) identify(line, part, picked)
    return !line
  })
  const place = lines.findIndex((line) => line === opened)
  const isLeftOver = asking && !answer && others.length > 0
  lines.splice(isLeftOver ? place : place + 1 || lines.length, isLeftOver ? 1 : 0, ...others)
  for (const part of picked) joinLinesOf(part, lines)
}

export function setListPrices(lines: InquiryLine[], prices: ListPrice[]) {
  for (const line of lines) {
    const listed = prices.find(({ kps_code_tmp }) => kps_code_tmp && kps_code_tmp === line.partCodeTmp)
    if (listed) line.oemPrice = listed.price
  }
}

/** What keeps the inquiry from being sent. */
export function firstGap({ province, xunJiaPartParams, addressId, expectTime, expectKind }: Inquiry) {
  if (!province) return '请选择区域'
  if (!xunJiaPartParams.length) return '请输入或选择需要询价的配件'
  if (!addressId) return '请选择收货地址'
  if (!expectTime) return '请选择期望到货日期'
  if (!expectKind) return '请选择品质类型'
}

/** What a dealer prices. */
export const askedIn = ({ carType, vin, expectKind, invoiceType, freightType, bjList }: InquirySheet) => ({
  车型: [carType, vin],
  品质: expectKind,
  发票: invoiceType,
  运费: freightType,
  询价明细: bjList?.map(({ id, partName, partCode, partRemark, num }) => [id, partName, partCode, partRemark, num]),
})

/** What a buyer chooses from. The quotes are rows of one list, since those for a part may come in any order, too. */
export const offersIn = (sheet?: InquirySheet | null) => ({
  询价单状态: sheet?.staus,
  报价: sheet?.bjList?.flatMap(({ id, num, bjPartList }) => [
    [id, num],
    ...(bjPartList ?? []).map((quote) => [
      id,
      quote.id,
      quote.bjPartName,
      quote.bjPartCode,
      quote.bjRemark,
      offersOf(quote),
    ]),
  ]),
})
