import { getDates } from '@shared/helpers/date'
import { blanks, clone } from '@shared/helpers/records'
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

/** A server may give a quantity as a text. */
const addedNum = (one: InquiryLine, other: InquiryLine) => Number(one.num) + Number(other.num)

/** Who looks up the number of a part, or another number for it, has said before how many are needed, and which. */
function keepTyped(line: InquiryLine, typed: InquiryLine) {
  const isAgain = !!typed.partCodeTmp && typed.partCodeTmp === line.partCodeTmp
  if (typed.partCodeTmp && !isAgain && typed.partName !== line.partName) return
  // The same number adds up when its price has come.
  if (!isAgain && Number(line.num) === 1) line.num = typed.num
  line.partRemark ||= typed.partRemark
  if (!line.urls?.length) line.urls = typed.urls
}

/** A drawing shows related parts together: who looks one up finds there others that he has typed, too. */
function takeOverTyped(line: InquiryLine, lines: InquiryLine[]) {
  const isTyped = (other: InquiryLine) => !other.partCode && !other.partCodeTmp && other.partName === line.partName
  const place = line.partCodeTmp ? lines.findIndex(isTyped) : -1
  if (place >= 0) keepTyped(line, lines.splice(place, 1)[0]!)
}

/** A left one and a right one may share a number, so the one line that is left of them says both. */
function addNotes(line: InquiryLine, other: InquiryLine) {
  line.partRemark = [...new Set([line.partRemark, other.partRemark])].filter(Boolean).join('，')
  line.urls = [...(line.urls ?? []), ...(other.urls ?? [])]
}

/**
 * Puts picked lines in the place of `replaced`, or else at the end. The function that it gives is for their list prices,
 * which come later: with them, a part that was on the list already adds to that line.
 */
export function insertLines(lines: InquiryLine[], picked: InquiryLine[], replaced?: InquiryLine) {
  const start = replaced && lines.includes(replaced) ? lines.indexOf(replaced) : lines.length
  const [removed] = lines.splice(start, 1, ...picked)
  const inserted = lines.slice(start, start + picked.length)
  const withSame = (field: 'partCodeTmp' | 'partName') =>
    inserted.find((line) => line[field] && line[field] === removed?.[field])
  const heir = withSame('partCodeTmp') ?? withSame('partName') ?? inserted[0]
  if (removed && heir) keepTyped(heir, removed)
  for (const line of inserted) if (line !== heir || !removed?.partName) takeOverTyped(line, lines)

  return function price(prices: ListPrice[]) {
    for (const line of inserted) {
      const key = line.partCodeTmp
      // The user may have deleted it meanwhile.
      if (!key || !lines.includes(line)) continue
      const twin = lines.find((other) => other !== line && other.partCodeTmp === key)
      if (twin) {
        twin.num = addedNum(twin, line)
        addNotes(twin, line)
        lines.splice(lines.indexOf(line), 1)
        continue
      }
      if (removed?.partCodeTmp === key) line.num = addedNum(line, removed)
      const listed = prices.find(({ kps_code_tmp }) => kps_code_tmp === key)
      if (listed) line.oemPrice = listed.price
    }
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
