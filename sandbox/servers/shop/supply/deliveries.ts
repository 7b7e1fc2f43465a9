// The deliveries of the supply platform's mall. What has been received of one follows from the purchases.
import { randomUUID } from 'node:crypto'
import { type Fields, refuse } from '../../../core/http'
import { accountOf } from '../../im/accounts'
import { picture } from '../../trade/mall/pictures'
import { cents, drawnFrom, ofPartner, personOf, settleSample, sum } from '../books'
import { purchaseBills } from '../purchase/purchaseBills'
import { type Caller, requireRight, Right, shopActions } from '../server'
import { earlierToday, orderedLine, partTie } from './outside'

const MALL_ORDER = 90206
const STOREKEEPER = 9
const ACCOUNTANT = 10

type Goods = [part: number, amount: number, price: number]

/**
 * Notes are rebuilt on each call, so their IDs must come out the same each time: purchases point
 * back to them by `OpBillID` and `OpDetailID`. Without `logistics` the note has no `LogisticsNo`
 * key at all, which KC09081 relies on.
 */
function note(number: number, supplier: string, goods: Goods[], logistics: Fields = {}) {
  const ID = `delivery-${number}`
  return {
    ID,
    BillNo: `FH${260_000 + number}`,
    OrderBillNo: `DD${730_000 + number}`,
    BillDate: earlierToday(number * 95),
    ...ofPartner(supplier),
    ReceiveName: '周丽',
    ReceiveAddress: '杭州市滨江区江南大道 588 号',
    ...logistics,
    lines: goods.map(([part, Amount, TaxInPrice], index) => {
      // The line is made first because `drawnFrom` needs it to work out from the purchase bills
      // how much has been received.
      const line = { ID: `${ID}-${index + 1}`, ...partTie(`part-${part}`), Amount, TaxInPrice }
      return { ...line, TaxInMoney: cents(Amount * TaxInPrice), InAmount: drawnFrom(line, purchaseBills.all()) }
    }),
  }
}

// prettier-ignore
const notes = () => [
  note(1, 'client-22', [[16, 10, 20], [20, 6, 31], [27, 2, 150]],
    { LogisticsName: '浙通快运', LogisticsTel: '0571-88006600', LogisticsNo: 'ZT5710028861', LogisticsLinkMan: '老蒋' }),
  note(2, 'client-23', [[1, 12, 222], [10, 6, 36]]),
]

type Note = ReturnType<typeof note>
const noteOf = (number: unknown) => notes().find(({ BillNo }) => BillNo === number) ?? refuse('发货单不存在')
/**
 * What is still to be received: 10 sent and 4 received leave 6. The floor matters because callers
 * use the result as a condition, and a negative rest would count as open.
 */
const openOf = (line: Note['lines'][number]) => Math.max(line.Amount - line.InAmount, 0)

function rowOf({ lines, ...head }: Note) {
  // The order of the tests matters: a fully received note also has received amounts, so it must be
  // caught before the partial case.
  const BillState = !lines.some(openOf) ? '已收货' : lines.some(({ InAmount }) => InAmount) ? '部分收货' : '待收货'
  return { ...head, BillState }
}

/**
 * Only proposes a purchase for the open lines and saves nothing; `receive` does that once the
 * proposal is sent back.
 */
function purchaseFrom({ BillNo }: Fields, caller: Caller) {
  const { ID: OpBillID, ClientID, ReceiveName, ReceiveAddress, lines } = noteOf(BillNo)
  const ID = randomUUID()
  const source = { OpBillType: MALL_ORDER, OpBillID, OpBillNo: BillNo }
  const details = lines.filter(openOf).map((line): Fields => {
    const own = { ID: randomUUID(), BillID: ID, OpDetailID: line.ID, UnAmount: openOf(line) }
    // `own` is spread last so that its fresh ID and bill ID win over those of the ordered line.
    // `UnAmount` records the open amount that `receive` later compares.
    return { ...orderedLine(line.PartID, own.UnAmount, line.TaxInPrice, caller), ...source, ...own }
  })
  // Without an open line there is nothing to propose, and the storage fields below need a first
  // line.
  const first = details[0] ?? refuse('该发货单已全部收货')
  const open = sum(details, (line) => line.Amount)
  const supplier = ofPartner(ClientID)
  const master = {
    ID,
    ...supplier,
    LinkMan: supplier.ClientLinkMan,
    Mobile: supplier.ClientMobile,
    ...source,
    StorageID: first.StorageID,
    StorageName: first.StorageName,
    StorageInAmountSum: open,
    BStorageInAmountSum: open,
    WuLiuRecvName: ReceiveName,
    WuLiuRecvTel: personOf(STOREKEEPER).Mobile,
    WuLiuAddr: ReceiveAddress,
    WuLiuFee: 0,
  }
  const at = (Location: string, Amount: number) => ({
    DetailID: first.ID,
    StorageID: first.StorageID,
    Location,
    Amount,
    BaseUnitAmount: Amount,
  })
  // Splits the first line over two locations: of 10 pieces, 1 goes to A-01 and 9 to the other.
  return { master, details, huowei: [at('A-01', 1), at('到货区', first.Amount - 1)] }
}

/** The audit is the receipt's approval and its settlement, on account. */
function receive(sent: Fields, caller: Caller) {
  requireRight(caller, 1115, Right.settle)
  const { lines } = noteOf(sent.master.OpBillNo)
  // A line is stale when the note does not have it or its open amount has changed since the
  // proposal. Sending the same receipt twice fails here: it says 10, but 0 are open by then.
  const isStale = ({ OpDetailID, UnAmount }: Fields) =>
    !lines.some((line) => line.ID === OpDetailID && openOf(line) === UnAmount)
  if (sent.details.some(isStale)) refuse('该发货单已被收货，请重新打开')
  const bill = purchaseBills.save({ ...sent, master: { ...sent.master, SettleName: '挂账' } }, caller)
  // Saving and settling have to succeed together. If the settlement fails, the purchase just saved
  // is voided, and the caller still gets the original error.
  try {
    settleSample(purchaseBills, bill, caller)
  } catch (error) {
    purchaseBills.void(bill, caller)
    throw error
  }
}

shopActions({
  GYL01008: ({ flag, billNo = '', orderNo = '', beginDate, endDate }) =>
    notes()
      .filter(({ BillNo, OrderBillNo, BillDate }) => {
        // With `flag` the number must match exactly, and the order number and dates are ignored.
        if (flag) return BillNo === billNo
        // `BillDate` carries a time, so it is cut to the day for the upper bound; otherwise
        // deliveries made on the end date itself would be missed.
        return (
          BillNo.includes(billNo) &&
          OrderBillNo.includes(orderNo) &&
          BillDate >= beginDate &&
          BillDate.slice(0, 10) <= endDate
        )
      })
      .map(rowOf),
  GYL01011: ({ BillNo }) => noteOf(BillNo).lines,
  KC09081: ({ billno }, { request }) =>
    'LogisticsNo' in noteOf(billno) ? [{ ImagePath: request.origin + picture('airFilter', 2) }] : [],
  GYL01009: purchaseFrom,
  GYL01012: receive,
  GYL01018: (_data, { person }) => [{ ClientName: person.EntName, YunXinID: accountOf(personOf(ACCOUNTANT)) }],
})
