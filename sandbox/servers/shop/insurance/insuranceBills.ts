/*
 * Handles the sale of insurance policies and agency services as one kind of bill. Settling posts
 * the customer's payment and, for each cover sold, the premium owed to the insurer, what is paid
 * of it and the rebate due back. The two covers share their code because their head fields differ
 * only by the prefix JQ or SY. A hook then carries the policies over to the car's record. The
 * agency items are a separate list with their own right.
 */
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection, removeWhere, upsert } from '../../../core/world'
import {
  type Bill,
  billKind,
  billList,
  cents,
  figure,
  handledBy,
  intoAccount,
  ofCar,
  onBills,
  opens,
  paidBy,
  sampleBill,
  takings,
} from '../books'
import { carByPlate } from '../customers/cars'
import { HEAD_OFFICE } from '../people'
import { requireRight, Right, shopActions } from '../server'

const AGENCY_ITEMS = 2680

const agencyItems = collection(() =>
  (
    [
      ['CSX', '机动车损失险', '商业险', 0],
      ['SZX', '第三者责任险', '商业险', 0],
      ['RYX', '车上人员责任险', '商业险', 0],
      ['HHX', '车身划痕险', '商业险', 0],
      ['NJ', '代办年检', '车务', 200],
      ['GH', '代办过户', '车务', 500],
    ] as const
  ).map(([ItemCode, ItemName, ItemKind, ItemMoney]) => ({
    ID: `agency-${ItemCode}`,
    ItemCode,
    ItemName,
    ItemKind,
    ItemMoney,
    Remark: '',
    EntInnerCode: HEAD_OFFICE.EntInnerCode,
  })),
)

/** The shop owes the premium, and is owed the rebate, unless that was taken off the payment. */
function withInsurer(bill: Bill, cover: 'SY' | 'JQ') {
  // With cover JQ, `EntName` reads JQEntName.
  const field = (name: string) => bill.master[cover + name]
  // Without a named insurer this cover was not sold, and it posts nothing.
  if (!field('EntName')) return []
  const [premium, paid, rebate] = [
    figure(field('ShouldMoney')),
    figure(field('ThisRecvMoney')),
    figure(field('ReturnMoney')),
  ]
  // The offset stops at the premium, so the debt cannot fall below zero. For a premium of 1,000
  // and a rebate of 40, offsetting leaves a debt of 960 and no claim; otherwise the debt is 1,000
  // and the claim 40. A rebate of 1,200 would offset 1,000 and leave 200 to claim.
  const offset = figure(bill.master.FlagOffset) ? Math.min(rebate, premium) : 0
  const debt = opens('payable', bill, cents(premium - offset), field('EntInnerCode'))
  if (paid < 0 || paid > debt.amount) refuse('实付金额不能大于应付保费')
  // A payment lowers the debt just opened and takes the same sum out of the account. It may be
  // partial, and the rest stays owed.
  const payment = paid
    ? [{ ...debt, amount: -paid, why: 'paid' as const }, intoAccount(field('CashBankCode'), -paid)]
    : []
  return [debt, ...payment, opens('receivable', bill, cents(rebate - offset), field('EntInnerCode'))]
}

const insuranceBills = billKind({
  type: 50402,
  prefix: 'BX',
  right: 2683,
  reverseRight: [2683, Right.settle],
  actions: { load: 'BX01010', save: 'BX01009', void: 'BX01012', settle: 'BX01013', reverse: 'BX01017' },
  money: (bill) => [...takings(bill), ...withInsurer(bill, 'JQ'), ...withInsurer(bill, 'SY')],
})

/**
 * Maps the prefix used on the bill to the prefix used on the car.
 */
const POLICIES = { JQ: 'ForceInsurance', SY: 'BusiInsurance' }
/**
 * Maps endings on the car to endings on the bill. Combined with POLICIES, ForceInsuranceCom is
 * filled from JQEntName.
 */
const POLICY = { Com: 'EntName', ComID: 'EntInnerCode', Start: 'StartTime', End: 'EndTime' }

/** A car's record keeps up with its policies: nobody is reminded of one that has been renewed. */
onBills({
  // The hook hears of other kinds of bill too, hence the test of the type. If no car has the
  // plate, the values go into a throwaway object.
  settled({ master }) {
    if (master.BillType !== insuranceBills.type) return
    const car: Fields = carByPlate(master.CarCode)?.master ?? {}
    for (const [cover, insurance] of Object.entries(POLICIES)) {
      // Only a policy that ends later than the recorded one replaces it, so settling an older
      // policy late does not undo a renewal. A car with no recorded end takes the policy, because
      // comparing with undefined is false.
      if (!master[`${cover}EntName`] || master[`${cover}EndTime`] <= car[`${insurance}End`]) continue
      for (const [kept, sold] of Object.entries(POLICY)) car[insurance + kept] = master[cover + sold]
    }
  },
})

shopActions({
  BX01011: billList(insuranceBills.settled),
  BX01016: () => ['商业险', '车务', '其他'],
  BX01003: (query) => listPage(agencyItems, query),
  // Flag 1 needs the right to add, any other value the right to modify. A code must be unique
  // within a company; two companies may use the same one, and an item does not clash with itself.
  BX01001({ flag, master }, caller) {
    requireRight(caller, AGENCY_ITEMS, flag === 1 ? Right.add : Right.modify)
    const isTwin = (item: typeof master) =>
      item.ID !== master.ID && item.ItemCode === master.ItemCode && item.EntInnerCode === master.EntInnerCode
    if (agencyItems.some(isTwin)) refuse('项目编码已存在')
    upsert(agencyItems, master, ({ ID }) => ID)
  },
  BX01004({ ID }, caller) {
    requireRight(caller, AGENCY_ITEMS, Right.void)
    removeWhere(agencyItems, (item) => item.ID === ID)
  },
})

// Nothing is paid to the insurer yet and FlagOffset is 0, so settling opens a debt of 1,250 and a
// separate claim of 38.
sampleBill(insuranceBills, [6, '14:10', 1], ({ person }) => ({
  master: {
    ID: 'insurance-1',
    ...ofCar('浙A8K21F'),
    ...handledBy(person),
    ...paidBy('现金', 1250),
    FlagNew: 0,
    FlagOffset: 0,
    JQEntInnerCode: 'client-25',
    JQEntName: '安澜财产保险',
    JQBillNo: 'JQ330100218',
    JQStartTime: daysAgo(6),
    JQEndTime: daysAgo(6 - 364),
    JQMoney: 950,
    VVTax: 300,
    SettleJQMoney: 1250,
    JQShouldMoney: 1250,
    JQRebateRate: 0.04,
    JQReturnMoney: 38,
    JQSettleName: '挂账',
  },
  details: [],
}))
