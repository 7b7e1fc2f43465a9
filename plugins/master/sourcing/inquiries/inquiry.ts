import { getDates } from '@shared/helpers/date'
import { blanks, clone, put } from '@shared/helpers/records'
import type { ListPrice } from '../../catalogue/records'
import type { Inquiry, InquiryLine, InquirySheet } from '../records'

export const InquiryState = { unpublished: -1, waiting: 0, quoted: 1, closed: 2 } as const

export const blankLine = (partName = ''): InquiryLine => ({
  ...blanks('partCode', 'partCodeTmp', 'expectType', 'partRemark'),
  partName,
  num: 1,
  urls: [],
})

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

const LONGEST_NAME = 200

export const linesFromText = (text: string) =>
  text
    .split(/\r\n|[\n，,]/)
    .filter(Boolean)
    .map((name) => blankLine(name.slice(0, LONGEST_NAME)))

const isSamePart = (one: InquiryLine, other: InquiryLine) => !!one.partCodeTmp && one.partCodeTmp === other.partCodeTmp

/**
 * Puts picked parts on the list, at its end or in the `place` of the line that they were picked for. A number that the
 * list has already counts up.
 */
export function insertLines(lines: InquiryLine[], picked: InquiryLine[], place = lines.length) {
  const [replaced] = lines.splice(place, 1)
  const added: InquiryLine[] = []
  for (const [index, part] of picked.entries()) {
    const twin = lines.find((line) => isSamePart(line, part))
    // A server may give a quantity as a text.
    if (twin) twin.num = Number(twin.num) + part.num
    else {
      lines.splice(place + index, 0, part)
      added.push(part)
    }
  }
  // What was typed there holds for the part that was found for it.
  const heir = replaced && (added.find((part) => isSamePart(part, replaced)) ?? added[0])
  if (heir) {
    if (isSamePart(heir, replaced)) heir.num += Number(replaced.num)
    else if (heir.num === 1) heir.num = replaced.num
    put(heir, { partRemark: replaced.partRemark, urls: replaced.urls })
  }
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
