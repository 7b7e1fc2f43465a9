/*
 * Carries a request for parts from the buyer's inquiry through dealers' quotations to orders.
 * Inquiries and quotations live in two collections, joined by xjBillNo, while quoted lines point
 * to the parts asked for through xjPartId. Paths mostly start from what the caller may see,
 * through writtenBy, offeredTo or quotedBy, and let inquiryIn find the bill and check its state.
 * The state goes from -1 or 0 when written, to 1 with the first quotation, to 2 when closed.
 * Sheets and rows are built afresh for each reply.
 */
import { offersOf, QUALITIES } from '../../../../plugins/master/sourcing/qualities'
import type { Inquiry, InquiryLine, QuotedLine } from '../../../../plugins/master/sourcing/records'
import { Content, type Fields, refuse, route } from '../../../core/http'
import { now } from '../../../core/time'
import { collection, removeWhere } from '../../../core/world'
import { addressOf } from '../mall/addresses'
import { companyOf, dealers } from '../mall/companies'
import { newId } from '../people'
import { type Caller, openTradeActions, requireOrganisation, tradeActions } from '../server'
import { inPeriod, listed, nextNumber, storeOf } from './bills'
import { notify } from './notices'
import { announceOrder, isConfirmed, orders, placeOrder } from './orders'

interface StoredInquiry extends Inquiry {
  billNo: string
  billDate: string
  /**
   * Set to -1 while not yet sent and 0 once sent by contentOf, 1 by quote and 2 by closeBill.
   * Dealers do not see -1.
   */
  staus: number
  clientId: string
  companyName: string
  person: string
  tel: string
  closeReason?: string
  /**
   * The ids are made anew on each write; quoted lines and orders refer to them.
   */
  xunJiaPartParams: (InquiryLine & { id: string })[]
  /** As it was when the inquiry was sent. */
  receiver: ReturnType<typeof addressOf>
  /**
   * Head stores of the dealers who declined. It hides the inquiry from their waiting list but does
   * not stop them from quoting.
   */
  refusedBy: string[]
}

interface Quotation {
  billNo: string
  billDate: string
  /**
   * The billNo of the inquiry that this answers.
   */
  xjBillNo: string
  companyId: string
  /** The user who quoted. */
  supplierYxId: string
  supplierYxName: string
  lines: (QuotedLine & { id: string })[]
}

/**
 * Newest first, as writeInquiry puts new ones in front; quotations are appended and so stand
 * oldest first.
 */
const inquiries = collection<StoredInquiry>()
const quotations = collection<Quotation>()

const quotationsOn = ({ billNo }: StoredInquiry) => quotations.filter(({ xjBillNo }) => xjBillNo === billNo)
/**
 * Quotations belong to the dealer's head store, whereas inquiries belong to the organisation
 * itself.
 */
const quotedBy = (caller: Caller) => quotations.filter(({ companyId }) => companyId === storeOf(caller).id)
const writtenBy = (caller: Caller) => inquiries.filter(({ clientId }) => clientId === requireOrganisation(caller).id)

const dealsOn = (inquiryNo: string) => orders.filter((order) => order.xjBillNo === inquiryNo && isConfirmed(order))

/**
 * With the type '指定' only the dealers in supplierIds may see it; with any other type all may. A
 * closed inquiry still passes, so whoever needs an open one must ask inquiryIn for the state.
 */
const isOpenTo = ({ staus, supplierType, supplierIds }: StoredInquiry, dealerId: string | number) =>
  staus !== -1 && (supplierType !== '指定' || supplierIds.includes(dealerId))

/**
 * An organisation's own inquiries are left out, so nobody can quote on what they asked for.
 */
const offeredTo = (caller: Caller) =>
  inquiries.filter((one) => one.clientId !== requireOrganisation(caller).id && isOpenTo(one, storeOf(caller).id))

/**
 * The list passed as `among` decides access: a bill outside it is reported as not found. Without
 * `states` any state will do. The result is the stored object itself, which callers change in
 * place.
 */
function inquiryIn(among: StoredInquiry[], billNo: unknown, states?: number[]) {
  const inquiry = among.find((one) => one.billNo === billNo) ?? refuse('无法找到该询价单')
  return !states || states.includes(inquiry.staus) ? inquiry : refuse('询价单状态已变化，请刷新后重试')
}

/** The fields that the writer decides. */
function contentOf(sent: Fields, caller: Caller) {
  // These fields are dropped so that the Object.assign of an update leaves the stored ones alone.
  // supplierList is dropped because selectByBillNo derives it from supplierIds.
  const { billNo, billDate, clientId, refusedBy, supplierList, ...record } = sent
  // Past this check every part gets a new id, so a dealer who still holds the parts from before an
  // update is turned away by quote. The receiver is copied, which keeps later changes to the
  // address out of the inquiry.
  if (!record.xunJiaPartParams?.length) refuse('询价配件不能为空')
  return {
    ...(record as Inquiry),
    xunJiaPartParams: (record as Inquiry).xunJiaPartParams.map((line) => ({ ...line, id: newId('part') })),
    receiver: { ...addressOf(record.addressId, caller) },
    staus: record.saveType ? 0 : -1,
    companyName: requireOrganisation(caller).clientName,
    person: caller.user.name,
    tel: caller.user.phone,
  }
}

export function writeInquiry(record: Fields, caller: Caller) {
  // Spread after the content when stored. The number is drawn before the content is checked, so a
  // refused inquiry leaves a gap.
  const own = { billNo: nextNumber('XJ'), billDate: now(), clientId: requireOrganisation(caller).id, refusedBy: [] }
  inquiries.unshift({ ...contentOf(record, caller), ...own })
  return inquiries[0]!
}

export function quote({ billNo, bjList }: Fields, caller: Caller) {
  if (requireOrganisation(caller).flagType !== '1') refuse('只有配件商可以报价')
  // State 1 is accepted too, so several dealers can quote on one inquiry.
  const inquiry = inquiryIn(offeredTo(caller), billNo, [0, 1])
  const isAsked = ({ xjPartId }: QuotedLine) => inquiry.xunJiaPartParams.some(({ id }) => id === xjPartId)
  // Fails when the parts were rewritten after the dealer opened the sheet, as their ids have
  // changed.
  if (!bjList.every(isAsked)) refuse('询价单已被修改，请重新报价')
  // Parts left without a price may be sent along; they are dropped here, so each stored line has
  // at least one offer, which priceRange needs.
  const lines = (bjList as QuotedLine[]).filter((line) => offersOf(line).length)
  if (!lines.length) refuse('请至少为一个配件报价')
  // Set only after all checks have passed. From here on update and delete refuse the inquiry, so
  // its part ids stay fixed and later lookups by xjPartId can count on a match.
  inquiry.staus = 1
  quotations.push({
    billNo: nextNumber('BJ'),
    billDate: now(),
    xjBillNo: billNo,
    companyId: storeOf(caller).id,
    supplierYxId: `trade_${caller.user.id}`,
    supplierYxName: caller.user.name,
    lines: lines.map((line) => ({ ...line, id: newId('quote') })),
  })
  return quotations.at(-1)!
}

/**
 * Flattens a quotation into lines that each carry the dealer, so lines of several quotations can
 * be mixed and grouped by part. Company details are looked up at reading time, not stored.
 */
function quotesOf({ lines, companyId, supplierYxId, supplierYxName }: Quotation) {
  const { name: companyName, address: companyAddress, tel } = companyOf(companyId)
  const dealer = {
    companyId,
    companyName,
    companyAddress,
    companyMaster: supplierYxName,
    tel,
    supplierYxId,
    supplierYxName,
  }
  return lines.map((line) => ({ ...line, ...dealer }))
}

/** The inquiry's head, and its parts with what these quotations offer for each. */
function sheetOf({ receiver, xunJiaPartParams, refusedBy, supplierIds, ...head }: StoredInquiry, shown: Quotation[]) {
  // Quotes are grouped under the part they answer; a part that nobody quoted on keeps an empty
  // bjPartList.
  const quotes = shown.flatMap(quotesOf)
  const bjList = xunJiaPartParams.map(({ urls, ...part }) => {
    return { ...part, url: urls, bjPartList: quotes.filter(({ xjPartId }) => xjPartId === part.id) }
  })
  const address = receiver.city + receiver.county + receiver.address
  return { ...head, addressName: receiver.name, addressMobile: receiver.mobile, address, bjList }
}

function rowOf(inquiry: StoredInquiry) {
  // Passing no quotations gives just the head, which still has the date, state and car fields that
  // `listed` filters by.
  const { bjList, ...head } = sheetOf(inquiry, [])
  return { ...head, partList: bjList.map(({ partName, num }) => ({ partName, num })) }
}

function priceRange(line: QuotedLine) {
  const prices = offersOf(line).map(({ money }) => money)
  // The Set merges equal ends: offers of 80 and 120 give "80~120", a single offer of 80 gives
  // "80".
  return [...new Set([Math.min(...prices), Math.max(...prices)])].join('~')
}

export function orderQuotes({ xjBillNo, bjList, confirm }: Fields, caller: Caller) {
  // Only state 1 will do: before it there is nothing to order from, and a closed inquiry takes no
  // more orders.
  const inquiry = inquiryIn(writtenBy(caller), xjBillNo, [1])
  const quotes = quotationsOn(inquiry).flatMap(quotesOf)
  const ordered = orders.flatMap((order) => order.xbjBillPartsListVoList)
  // All lines are checked and priced before the first order is placed, so one bad line stops the
  // whole request.
  const lines = (bjList as Fields[]).map(({ bjPartId, expectType }) => {
    const offer = quotes.find(({ id }) => id === bjPartId) ?? refuse('无法找到该报价')
    const part = inquiry.xunJiaPartParams.find(({ id }) => id === offer.xjPartId)!
    // Lines of other orders may have no xjPartId, hence the `in` test. A part that is already in
    // an order cannot be ordered again, whichever dealer it came from.
    if (ordered.some((line) => 'xjPartId' in line && line.xjPartId === part.id)) refuse(`${part.partName}已下过订单`)
    // QUALITIES names the field of the offer that holds the price for this quality. A missing,
    // empty or zero price ends up falsy and is refused.
    const price = Number(offer[QUALITIES[expectType as keyof typeof QUALITIES]]) || refuse('该品质没有报价')
    // The dealer's own name and code for the part win; the inquiry's fill in where the dealer gave
    // none.
    const names = { partName: offer.bjPartName || part.partName, partCode: offer.bjPartCode || part.partCode }
    return { ...names, expectType, price, num: part.num, xjPartId: part.id, dealer: offer.companyId }
  })
  const { carBrand, carType, carCode, vin, expectTime, invoiceType, freightType, billRemark, addressId } = inquiry
  const terms = { carBrand, carType, carCode, vin, expectTime, invoiceType, freightType, billRemark, addressId }
  // Makes one order per dealer. Lines from dealers A, B and A become two orders, the first with
  // two parts and the second with one.
  return [...new Set(lines.map(({ dealer }) => dealer))].map((bjCompanyId) => {
    const parts = lines.filter(({ dealer }) => dealer === bjCompanyId)
    return placeOrder(caller, { ...terms, billType: '1', xjBillNo, bjCompanyId, parts, staus: confirm ? 3 : -1 })
  })
}

function report<Row extends { billDate: string }>(rows: Row[], period: Fields, isDeal: (row: Row) => boolean) {
  const counted = inPeriod(rows, period)
  const overBillNo = counted.filter(isDeal).length
  // Dividing by at least 1 makes an empty period give "0.0000" instead of NaN. The rate is a
  // fraction as text: 1 deal in 3 bills gives "0.3333".
  return { allBillNo: counted.length, overBillNo, rate: (overBillNo / (counted.length || 1)).toFixed(4) }
}

/** Tells the dealers who may quote, and gives the head that the writer is answered with. */
function announce(inquiry: StoredInquiry, caller: Caller) {
  const { billNo, billDate, companyName } = inquiry
  // A draft in state -1 is open to nobody, so saving one sends no notices.
  for (const { id } of dealers()) if (isOpenTo(inquiry, id)) notify(caller, id, '询价通知', billNo)
  return { billNo, billDate, companyName }
}

// The buyer's side
tradeActions({
  'v1/xbj/xunjia/insert': (record, caller) => announce(writeInquiry(record, caller), caller),
  'v1/xbj/xunjia/update': (record, caller) =>
    announce(Object.assign(inquiryIn(writtenBy(caller), record.billNo, [-1, 0]), contentOf(record, caller)), caller),
  'v1/xbj/xunjia/selectByBillNo'({ billNo }, caller) {
    // Its state stands in the list alone.
    const { receiver, refusedBy, staus, ...record } = inquiryIn(writtenBy(caller), billNo)
    // Rebuilt from the ids each time, so the buyer sees the dealers' present details.
    const supplierList = dealers().filter(({ id }) => record.supplierIds.includes(id))
    return { ...record, addressName: `${receiver.city}  ${receiver.address}`, supplierList }
  },
  'v1/xbj/xunjia/selectAll'(query, caller) {
    const supplierList = (inquiry: StoredInquiry) => quotationsOn(inquiry).map(({ billNo }) => ({ bjBillNo: billNo }))
    // The rows carry the numbers of their quotations, which getBjInfo takes to choose what to
    // compare.
    const rows = writtenBy(caller).map((inquiry) => ({ ...rowOf(inquiry), supplierList: supplierList(inquiry) }))
    return listed(rows, query)
  },
  'v1/xbj/xunjia/selectAllCount': (period, caller) =>
    [-1, 0, 1, 2].map((state) => ({
      item: String(state),
      rowCount: inPeriod(writtenBy(caller), period).filter(({ staus }) => staus === state).length,
    })),
  'v1/xbj/xunjia/deleteByBillNo'({ billNo }, caller) {
    // Deleting stops once a quotation exists, so none is left pointing to a missing inquiry.
    const inquiry = inquiryIn(writtenBy(caller), billNo, [-1, 0])
    removeWhere(inquiries, (one) => one === inquiry)
  },
  'v1/xbj/xunjia/closeBill': ({ billNo }, caller) =>
    void Object.assign(inquiryIn(writtenBy(caller), billNo, [1]), { staus: 2, closeReason: '手动关闭' }),
  'v1/xbj/xunjia/compareCompany'({ billNo }, caller) {
    const inquiry = inquiryIn(writtenBy(caller), billNo)
    return quotationsOn(inquiry).map(({ billNo: bjBillNo, companyId, lines, supplierYxId, supplierYxName }) => {
      const bjList = lines.map((line) => {
        // The `!` holds because parts cannot change after the first quotation.
        const { partName, num } = inquiry.xunJiaPartParams.find(({ id }) => id === line.xjPartId)!
        return { partName, num, priceRange: priceRange(line) }
      })
      return { ...companyOf(companyId), master: supplierYxName, bjBillNo, supplierYxId, supplierYxName, bjList }
    })
  },
  'v1/xbj/xunjia/getBjInfo'({ billNo, bjBillNoList }, caller) {
    const inquiry = inquiryIn(writtenBy(caller), billNo)
    // Starting from this inquiry's quotations means that numbers belonging to other inquiries are
    // ignored.
    const compared = quotationsOn(inquiry).filter((one) => bjBillNoList.includes(one.billNo))
    return sheetOf(inquiry, compared)
  },
  'v1/xbj/bill/insert': (request, caller) =>
    orderQuotes(request, caller).forEach((order) => announceOrder(order, caller)),
  'v1/xbj/xunjia/xjReport': (period, caller) =>
    report(writtenBy(caller), period, ({ billNo }) => dealsOn(billNo).length > 0),
})

// The dealer's side
tradeActions({
  'v1/xbj/baojia/selectAll'({ staus, ...query }, caller) {
    // Here staus chooses the dealer's tab and is kept out of the query, so `listed` does not match
    // it against the inquiry's own state.
    const rows = offeredTo(caller).flatMap((inquiry) => {
      const count = quotedBy(caller).filter(({ xjBillNo }) => xjBillNo === inquiry.billNo).length
      // Waiting depends on this dealer's quotations alone: an inquiry in state 1 that only others
      // have quoted on still waits here.
      const waits = !count && inquiry.staus !== 2 && !inquiry.refusedBy.includes(storeOf(caller).id)
      return (staus === '1' ? count : waits) ? { ...rowOf(inquiry), count } : []
    })
    return listed(rows, query)
  },
  'v1/xbj/baojia/selectByBillNo': ({ billNo }, caller) => sheetOf(inquiryIn(offeredTo(caller), billNo), []),
  'v1/xbj/baojia/baojia'(quotation, caller) {
    const { xjBillNo } = quote(quotation, caller)
    // Searches all inquiries, since quote has already checked that this one was offered to the
    // caller.
    notify(caller, inquiryIn(inquiries, xjBillNo).clientId, '报价通知', xjBillNo)
  },
  'v1/xbj/baojia/refuseBj': ({ billNo }, caller) =>
    void inquiryIn(offeredTo(caller), billNo).refusedBy.push(storeOf(caller).id),
  'v1/xbj/baojia/selectBjBill': ({ xjBillNo }, caller) =>
    quotedBy(caller).flatMap(({ billNo, billDate, ...one }) => (one.xjBillNo === xjBillNo ? { billNo, billDate } : [])),
  'v1/xbj/baojia/selectBjBillDetail'({ bjBillNo }, caller) {
    const quotation = quotedBy(caller).find(({ billNo }) => billNo === bjBillNo) ?? refuse('无法找到该报价单')
    // Only the caller's quotation is passed on, so the sheet does not show other dealers' prices.
    return sheetOf(inquiryIn(inquiries, quotation.xjBillNo), [quotation])
  },
  'v1/xbj/baojia/bjReport': (period, caller) =>
    report(quotedBy(caller), period, ({ xjBillNo, companyId }) =>
      dealsOn(xjBillNo).some(({ bjCompanyId }) => bjCompanyId === companyId),
    ),
})

// Needs no token. The car type is searched for in the JSON text of mainCarType, so a part of a
// name matches too, and at most two dealers are returned.
openTradeActions({
  'v1/api/ad/getVipList': ({ mainCarType }) =>
    dealers()
      .filter((dealer) => JSON.stringify(dealer.mainCarType).includes(mainCarType))
      .slice(0, 2)
      .map(({ name, companyLogo, tel, address }) => ({ name, companyLogo, phone: tel, address })),
})

// Where shared links lead.
route(
  /^\/xunjia\//,
  () => new Content('text/plain; charset=utf-8', '这是沙盒中的示例页面。正式的网页由询报价服务提供。'),
)
