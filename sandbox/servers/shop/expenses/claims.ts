// Expense claims: their life, the step audit that 申报 starts, and their lists.
import { type Fields, refuse } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { accountOf } from '../../im/accounts'
import { deliver } from '../../im/hub'
import {
  type Bill,
  billKind,
  billList,
  cents,
  type Clerk,
  figure,
  intoAccounts,
  isSettled,
  lineList,
  negated,
  onBills,
  personOf,
  sum,
  writesOff,
} from '../books'
import { holdsRight, requireRight, Right, shopActions } from '../server'

/**
 * The bill type, then the functions whose rights are checked for claims, for settling them and for
 * forced rejection.
 */
const [CLAIM, EXPENSES, SETTLE_CLAIMS, FORCE_REJECTION] = [40101, 1800, 1805, 1808]
/**
 * Values of BillState. `apply` sets the first, `pass` the second after the last step, and FY01011
 * the third.
 */
const [AWAITS_AUDIT, AWAITS_SETTLEMENT, REJECTED] = [10, 20, 30]
/** No claim has this state: a list asks with it for those that wait for the caller. */
const AWAITS_ME = '40'

/** The accountant, then the manager. */
export const approvers = () => [10, 1].map(personOf)
/**
 * AuditStep counts from 1, hence the − 1. The result is false for a claim that is not in the
 * audit, which callers test before using it.
 */
const approverOf = ({ master }: Bill) => master.BillState === AWAITS_AUDIT && approvers()[master.AuditStep - 1]

const linesOf = ({ details = [] }: Bill): Fields[] => details
/** In the step audit that 申报 starts, or through it. */
export const isApplied = ({ master }: Bill) => [AWAITS_AUDIT, AWAITS_SETTLEMENT].includes(master.BillState)
/**
 * Wider than isApplied: an AuditState of 2 also locks the claim against changes of money, voiding
 * and a second application.
 */
const isHandedIn = (bill: Bill) => bill.master.AuditState === 2 || isApplied(bill)

export const claimBills = billKind({
  type: CLAIM,
  prefix: 'FY',
  right: EXPENSES,
  reverseRight: [1461, Right.open],
  actions: { load: ['FY01004', 'FY01010'], save: 'FY01005', void: 'FY01006', reverse: 'FY01016' },
  owns: { AuditStep: 0, Steps: 0, AuditRemark: '' },
  forAnyCompany: true,

  // The totals are summed from the lines, whatever the head says. SumpleMoney is what remains
  // after the loan: expenses of 800 against a loan of 1,000 give −200.
  complete(bill, before) {
    const { master } = bill
    master.BillMoneySum = master.FeeMoneySum = sum(linesOf(bill), (line) => line.FeeMoney)
    master.SumpleMoney = cents(master.FeeMoneySum - figure(master.OriginalMoney))
    // A new claim, or one whose total is unchanged, needs no further test; lines may thus be
    // reworded after handing in, as long as the sum stays.
    if (!before || master.FeeMoneySum === before.master.FeeMoneySum) return
    if (isHandedIn(before)) refuse('已提交审核的单据不能修改金额')
    // A claim that was settled and taken back keeps its approval, but for the same money only.
    master.AuditResult = 0
  },

  // Stops claims that are in the audit or rejected. One that never entered the audit passes.
  check({ master }) {
    if ([AWAITS_AUDIT, REJECTED].includes(master.BillState)) refuse('该单据尚未通过审核')
  },

  // A claim closes its loan: the applicant brings back what the expenses have not used.
  money(bill) {
    // SumpleMoney is negated because a positive one is paid out. With −200, the applicant's 200
    // comes in, while the loan is written off by its full OriginalMoney of 1,000.
    const { PersonID, OpBillID, OriginalMoney, SumpleMoney } = bill.master
    const paid = negated(intoAccounts(bill, SumpleMoney))
    return [...paid, ...(OpBillID ? writesOff('loan', PersonID, OpBillID, figure(OriginalMoney)) : [])]
  },

  // History and baflist are made for the reply. Before 申报 Steps is 0, so the list of approvers is
  // empty.
  toWire: (bill) => ({
    ...bill,
    History: bill.master.AuditRemark ? [{ Remark: bill.master.AuditRemark }] : [],
    baflist: approvers()
      .slice(0, bill.master.Steps)
      .map(({ ID }, index) => ({ Step: index + 1, AuditPersonID: ID })),
  }),
})

onBills({
  // The rule hears of bills of other types too, so it tests BillType first.
  voiding: (bill) => void (bill.master.BillType === CLAIM && isHandedIn(bill) && refuse('已申报的单据不允许删除')),
})

/**
 * A rejected claim can be handed in again and starts over at step 1. Steps keeps the number of
 * approvers at this moment, and `pass` counts against it.
 */
export function apply(bill: Bill) {
  if (isSettled(bill)) refuse('该单据已结算')
  if (isHandedIn(bill)) refuse('该单据已提交审核')
  Object.assign(bill.master, { BillState: AWAITS_AUDIT, AuditResult: 0, AuditStep: 1, Steps: approvers().length })
}

/**
 * With two approvers, the first call moves AuditStep from 1 to 2 and the second moves the claim on
 * to settlement. The caller must have checked that the claim is in the audit.
 */
export function pass({ master }: Bill) {
  if (master.AuditStep < master.Steps) master.AuditStep++
  else Object.assign(master, { BillState: AWAITS_SETTLEMENT, AuditResult: 1 })
}

/** The chat card that leads the next approver to the claim. */
function remind(bill: Bill, { person }: Clerk) {
  // Must run after the state has changed, since it looks up whoever is due now. Nobody is due
  // after the last step or a rejection, and no card goes to the person who acted.
  const next = approverOf(bill)
  if (!next || next === person) return
  const { ID: billId, BillNo: billNo, BillDate: billDate } = bill.master
  const content = JSON.stringify({
    msgType: 'feeneedaudit',
    msgTitle: '费用审核提醒',
    msgBody: `单号：${billNo}的费用单等待您审核`,
    msgFooter: `来自:${person.EmpName}`,
    msgData: { billId, billNo, billDate, billType: CLAIM },
  })
  deliver({ scene: 'p2p', type: 'custom', from: accountOf(person), to: accountOf(next), content })
}

/** What an approver or the cashier may change: the account, and how the lines are spread over months. */
function takeTerms(bill: Bill, { CashBankCode, BillSettleDate, feeDList = [] }: Fields) {
  // Copies just the named columns, so a FeeMoney sent along has no effect, and lines that the
  // claim does not have are skipped.
  Object.assign(bill.master, { CashBankCode, BillSettleDate })
  for (const { ID, StartMonth, AllocationMonths, AllocationMoney, feeDDlist } of feeDList) {
    const line = linesOf(bill).find((own) => own.ID === ID)
    if (line) Object.assign(line, { StartMonth, AllocationMonths, AllocationMoney, feeDDlist })
  }
}

const settledLines = lineList(claimBills.settled, (bill) =>
  linesOf(bill).map((line) => ({
    ...line,
    ItemMoney: figure(line.FeeMoney),
    Remark: line.feeDDlist?.length ? '是' : '否',
  })),
)

const GROUPINGS: Record<string, string[]> = {
  1: ['FeeItem'],
  2: ['DeptName'],
  3: ['PersonName'],
  4: ['DeptName', 'FeeItem'],
}

function statistics(query: Fields) {
  // The company is part of each grouping; an unknown statistictype is refused before any line is
  // read.
  const keys = ['EntName', ...(GROUPINGS[query.statistictype] ?? refuse('未知的统计方式'))]
  const groups = new Map<string, Fields>()
  for (const line of matching(settledLines({}).rows, query)) {
    const group = Object.fromEntries(keys.map((key) => [key, line[key]]))
    // A Map compares objects by identity, so the group's text serves as key. Equal groups give
    // equal text because `keys` fixes the order.
    const name = JSON.stringify(group)
    groups.set(name, { ...group, FeeMoneySum: cents(figure(groups.get(name)?.FeeMoneySum) + line.ItemMoney) })
  }
  // The filters were applied to the lines above. They are emptied here because a group's row lacks
  // most of the columns they could name.
  return listPage([...groups.values()], { ...query, param: [] })
}

shopActions({
  FY01007(key, caller) {
    requireRight(caller, EXPENSES, Right.add)
    const bill = claimBills.get(key)
    // Applying comes before the reminder, which finds its recipient through the new state.
    apply(bill)
    remind(bill, caller)
  },

  FY01011(decision, caller) {
    const bill = claimBills.get(decision)
    const approver = approverOf(bill) || refuse('该单据不在审核中')
    // A forced rejection needs a right of its own but not the caller's turn. Otherwise the caller
    // must be the approver due, and the step sent must be the current one, so a decision made on
    // an outdated page is refused.
    if (decision.IsForce) requireRight(caller, FORCE_REJECTION, Right.open)
    else if (approver !== caller.person || decision.step !== bill.master.AuditStep) refuse('您无法审核该单据')
    takeTerms(bill, decision)
    bill.master.AuditRemark = decision.feeAudit.Remark
    // In the decision a result other than 0 rejects, whereas on the claim itself AuditResult 1
    // means approved.
    if (decision.IsForce || figure(decision.feeAudit.AuditResult)) bill.master.BillState = REJECTED
    else pass(bill)
    remind(bill, caller)
  },

  FY01014(terms, caller) {
    // Either settle right will do; the refusal, if any, comes from the second check.
    if (!holdsRight(caller.person, SETTLE_CLAIMS, Right.settle)) requireRight(caller, EXPENSES, Right.settle)
    const bill = claimBills.get(terms)
    // A claim that is already settled keeps its account and date.
    if (!isSettled(bill)) takeTerms(bill, terms)
    claimBills.settle(bill, caller)
  },

  FY01018(rows) {
    for (const row of Object.values(rows)) {
      const bill = claimBills.get({ ID: row.BillID })
      // A picture with the same ID is replaced and moves to the end, so sending it again makes no
      // duplicate.
      bill.feeDIMGlist = [...(bill.feeDIMGlist ?? []).filter(({ ID }: Fields) => ID !== row.ID), row]
    }
  },

  FY01008: (query, { person }) =>
    billList(claimBills.all, {
      special: {
        // AWAITS_ME is compared as text before the number, for it is a question about the caller
        // and not a BillState.
        BillState: (row, state, bill) =>
          state === AWAITS_ME ? approverOf(bill) === person : row.BillState === Number(state),
      },
    })(query),
  FY01012: settledLines,
  FY01015: statistics,
})
