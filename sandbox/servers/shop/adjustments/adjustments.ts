// Adjustments. One that is made from a service bill bears that bill's id and number.
import { refuse, type Fields } from '../../../core/http'
import {
  billKind,
  billList,
  cents,
  figure,
  goodsOf,
  isSettled,
  itemLine,
  listDrafts,
  onBills,
  opens,
  paidBy,
  refuseOddTotal,
  sampleBill,
  sum,
  takings,
  type Bill,
} from '../books'
import { Right, shopActions } from '../server'
import { serviceBills } from '../service/serviceBills'
import { inquiryColumns, visits } from '../service/serviceLists'

const adjustedBy = ({ master: { ID } }: Bill) => serviceBills.find({ ID })

/** The lines that it has taken over have used their card contents already. */
function ownLines(bill: Bill) {
  const source = adjustedBy(bill)
  const taken = new Set([...(source?.Item ?? []), ...(source ? goodsOf(source) : [])].map(({ ID }) => ID))
  const isOwn = ({ ID }: Fields) => !taken.has(ID)
  return { ...bill, Item: bill.Item?.filter(isOwn), Part: goodsOf(bill).filter(isOwn) }
}

const adjustments = billKind({
  type: 30104,
  prefix: 'TZ',
  right: 1635,
  reverseRight: [1616, Right.open],
  actions: { load: 'FW02030', save: 'FW02031', void: 'FW02034', settle: 'FW02008', reverse: 'FW02013' },
  complete(bill) {
    bill.master.BillNo ||= adjustedBy(bill)?.master.BillNo ?? ''
  },
  // It moves no stock. Only what stays owed joins the debts, so that the service bill's receipt remains its own.
  money(bill) {
    refuseOddTotal(bill)
    const postings = takings(ownLines(bill))
    const owed = sum(postings, (posting) => posting.book === 'receivable' && posting.amount)
    return [...postings.filter(({ book }) => book !== 'receivable'), ...(owed ? [opens('receivable', bill, owed)] : [])]
  },
})

const isAdjustment = ({ master }: Bill) => master.BillType === adjustments.type
const hasAdjustment = ({ master: { ID } }: Bill) => !!adjustments.find({ ID })

function markAdjusted(bill: Bill) {
  if (!isAdjustment(bill)) return
  if (isSettled(bill)) bill.master.ServiceSettleDate ||= bill.master.BillSettleTime
  const source = adjustedBy(bill)
  if (source) source.master.FlagFalseBill = Number(isSettled(bill))
}

onBills({
  reversing(bill) {
    if (!isAdjustment(bill) && hasAdjustment(bill)) refuse('该单据已有服务调整单，不能重新结算')
  },
  settled: markAdjusted,
  reversed: markAdjusted,
})

listDrafts(-30101, () => visits().filter((bill) => isSettled(bill) && !hasAdjustment(bill)))

const SUMS = 'BillMoneySum BillCheapMoney ShouldMoney ThisRecvMoney ZFItemMoneySum ZFPartMoneySum OtherItemMoneySum'

function inquiry(query: Fields) {
  const page = billList(adjustments.settled, { sums: SUMS.split(' ') })(query)
  return { ...page, rows: page.rows.map((head) => ({ ...head, ...inquiryColumns(head) })) }
}

shopActions({ FW02032: inquiry, FW02033: inquiry })

sampleBill(adjustments, [19, '15:00', 1], () => {
  const { master, Item, Part, Repairer } = structuredClone(serviceBills.get({ ID: 'work-19' }))
  const added = { ...itemLine('item-21'), ID: 'work-19-added', FlagFalse: 1, CostMoney: 0 } as Fields
  const plus = (money: unknown) => cents(figure(money) + added.TaxInMoney)
  const sums = { ...paidBy('现金', plus(master.BillMoneySum)), ZFItemMoneySum: plus(master.ZFItemMoneySum) }
  const head = { ...master, ...sums, itemMoney: sums.ZFItemMoneySum, ServiceSettleDate: '', FlagFalseBill: 1 }
  return { master: { ...head, BillRemark: '补录四轮定位' }, Item: [...Item, added], Part, Repairer }
})
