// Adjustments. One that is made from a service bill bears that bill's id and number.
import { type Fields, refuse } from '../../../core/http'
import {
  type Bill,
  billKind,
  billList,
  cents,
  COVERS,
  figure,
  intoAccount,
  isSettled,
  itemLine,
  listDrafts,
  onBills,
  opens,
  paidBy,
  refuseOddTotal,
  sampleBill,
  standingOf,
  sum,
  sumService,
  takings,
} from '../books'
import { insurersShare } from '../insurance/claims'
import { Right, shopActions } from '../server'
import { serviceBills } from '../service/serviceBills'
import { inquiryColumns, visits } from '../service/serviceLists'

export const ADJUSTMENT = 30104

const adjustedBy = ({ master: { ID } }: Bill) => serviceBills.find({ ID })

const isAdjustment = ({ master }: Bill) => master.BillType === ADJUSTMENT

/** An adjustment states its service bill anew. Only what differs from that is its own; any other bill is all its own. */
export function ownShare(bill: Bill): Bill {
  const source = isAdjustment(bill) && adjustedBy(bill)
  if (!source) return bill
  const added = (list: string) =>
    [list, bill[list]?.filter((row: Fields) => !source[list]?.some(({ ID }: Fields) => ID === row.ID))] as const
  const more = (field: string) => [field, cents(figure(bill.master[field]) - figure(source.master[field]))] as const
  return {
    ...bill,
    ...Object.fromEntries(['Item', 'Part', 'Other', 'Repairer'].map(added)),
    master: {
      ...bill.master,
      ...Object.fromEntries(['BillMoneySum', 'ShouldMoney', 'BXMoneySum', 'UseMCardItemPartMoney'].map(more)),
    },
  }
}

/**
 * It is settled on its whole total, but the books take only the difference. Of more, only what stays owed joins the
 * debts, so that the service bill's receipt remains its own. Less comes off the debt first: nobody is paid back what he
 * has not paid.
 */
function difference(bill: Bill) {
  const own = ownShare(bill)
  const stated = takings({ ...own, master: bill.master })
  const covers = stated.filter(
    (one) => !['receivable', 'account'].includes(one.book) && !(one.book === 'points' && one.amount > 0),
  )
  const rest = cents(own.master.ShouldMoney - sum(COVERS, (field) => own.master[field]))
  const account = bill.Accounts?.[0]?.CashBankCode || bill.master.CashBankCode
  const unpaid = sum(stated, (one) => one.book === 'receivable' && one.amount)
  const debt = standingOf('receivable', bill).left
  const owed = account ? Math.min(unpaid, Math.max(rest, -debt)) : rest
  return [...covers, opens('receivable', bill, owed), ...(account ? [intoAccount(account, cents(rest - owed))] : [])]
}

export const adjustments = billKind({
  type: ADJUSTMENT,
  prefix: 'TZ',
  right: 1635,
  reverseRight: [1616, Right.open],
  actions: { load: 'FW02030', save: 'FW02031', void: 'FW02034', settle: 'FW02008', reverse: 'FW02013' },
  complete(bill) {
    bill.master.BillNo ||= adjustedBy(bill)?.master.BillNo ?? ''
  },
  // It moves no stock.
  money(bill) {
    refuseOddTotal(bill)
    return [...(adjustedBy(bill) ? difference(bill) : takings(bill)), ...insurersShare(ownShare(bill))]
  },
})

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

shopActions({ FW02032: inquiry })

sampleBill(adjustments, [19, '15:00', 1], () => {
  const { master, Item, Part, Repairer } = structuredClone(serviceBills.get({ ID: 'work-19' }))
  const added = { ...itemLine('item-21'), ID: 'work-19-added', FlagFalse: 1, CostMoney: 0 } as Fields
  const bill = sumService({ master, Item: [...Item, added], Part, Repairer })
  Object.assign(master, paidBy('现金', master.BillMoneySum), { ServiceSettleDate: '', FlagFalseBill: 1 })
  master.BillRemark = '补录四轮定位'
  return bill
})
