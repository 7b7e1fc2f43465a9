// The shop's one approval flow: the accountant, then the manager.
import { type Fields, refuse } from '../../core/http'
import { listPage } from '../../core/listQuery'
import { now } from '../../core/time'
import { register } from '../../core/world'
import { accountOf } from '../im/accounts'
import { deliver } from '../im/hub'
import {
  awaitsApproval,
  type Bill,
  billById,
  bills,
  type Clerk,
  figure,
  isSettled,
  kindOf,
  onBills,
  requireApproval,
  sampleStep,
} from './books'
import { approvers, isApplied } from './expenses/claims'
import { people } from './people'
import { shopActions } from './server'

/**
 * Takes a bill from submission through a row of approvers to a pass or a rejection. TY03054 finds
 * the bill, runs one step from OPERATIONS and then reminds whoever is next. The state lies in two
 * places: AuditState and AuditResult on the bill's master, and a trail kept by bill id. The
 * trail's count of decided steps is also the index of the next approver, so a step has to keep
 * both places in agreement.
 */
export const APPROVED_TYPES = [10101, 10102, 10103, 20101, 20102, 40101]
const [ACCOUNTANT, STOREKEEPER] = [10, 9]
/** Managers and the accountant need approval only from this amount on; everybody else always does. */
export const APPROVAL_LIMIT = 20_000

/**
 * The first field that is not zero wins, since figure turns empty or unreadable values into 0. A
 * BillMoneySum of '' and a PayMoneySum of 500 give 500.
 */
const moneyOf = ({ master }: Bill) =>
  figure(master.BillMoneySum) ||
  figure(master.PayMoneySum) ||
  figure(master.ThisRecvMoney) ||
  figure(master.TaxInMoneySum)

/**
 * An operator who is not found gets the role '' and so needs approval at any amount. A manager's
 * bill of a listed type passes freely at 19,999 and needs approval at 20,000.
 */
function needsApproval(bill: Bill) {
  const { role = '' } = people.find(({ ID }) => ID === bill.master.OperatorID) ?? {}
  return (
    APPROVED_TYPES.includes(bill.master.BillType) &&
    (!['店长', '财务'].includes(role) || moneyOf(bill) >= APPROVAL_LIMIT)
  )
}
requireApproval(needsApproval)

/** Not once an expense claim has gone the other way, by 申报. */
const needsSubmission = (bill: Bill) => awaitsApproval(bill) && !isApplied(bill)

interface Trail {
  /** How many steps have been decided. */
  decided: number
  /**
   * Withdrawing resets the count above but keeps these, so the history covers earlier rounds too.
   */
  records: Fields[]
}

/** By bill id. */
const trails = register<Trail>()
const trailOf = ({ master: { ID } }: Bill) => trails.get(ID) ?? trails.set(ID, { decided: 0, records: [] }).get(ID)!

const isSubmitted = ({ master }: Bill) => master.AuditState === 2
/**
 * AuditResult stays 0 while steps remain; the last pass makes it 1 and a rejection -1, and either
 * ends the wait.
 */
const isPending = (bill: Bill) => isSubmitted(bill) && bill.master.AuditResult === 0
const approverAt = (index: number) => approvers()[index]
const waitsFor = (bill: Bill, { person }: Clerk) => isPending(bill) && approverAt(trailOf(bill).decided) === person

function note(bill: Bill, { person, at = now() }: Clerk, AuditOperate: string, AuditResult = 0, Remark = '') {
  trailOf(bill).records.push({ AuditPersonName: person.EmpName, AuditOperate, AuditResult, AuditTime: at, Remark })
}

const OPERATIONS = {
  tijiaoshenqing(bill: Bill, clerk: Clerk) {
    // A rejected bill still counts as submitted and stops here. Its rejecter has to reverse the
    // decision before the operator can withdraw it and submit again.
    if (isSubmitted(bill)) refuse('该单据已提交审核')
    if (bill.master.OperatorID !== clerk.person.ID) refuse('非制单人不允许提交审核')
    if (!needsSubmission(bill)) refuse('该单据不需要提交审核')
    Object.assign(bill.master, { AuditState: 2, AuditResult: 0 })
    note(bill, clerk, '提交审核')
  },

  chexiaoshenqing(bill: Bill, clerk: Clerk) {
    if (!isPending(bill) || bill.master.OperatorID !== clerk.person.ID) refuse('您无法撤销审核此单据')
    // Both are reset together, so a new submission starts at the first approver again, whatever
    // was passed before.
    bill.master.AuditState = trailOf(bill).decided = 0
    note(bill, clerk, '撤销申请')
  },

  shenhe(bill: Bill, clerk: Clerk, { AuditPass, Remark }: Fields) {
    if (!waitsFor(bill, clerk)) refuse('您无法审核此单据')
    // The count goes up for a rejection too. With two approvers, the first pass makes it 1 and
    // leaves AuditResult at 0; the second makes it 2 and AuditResult 1.
    const [passes, isLast] = [AuditPass === '1', ++trailOf(bill).decided === approvers().length]
    bill.master.AuditResult = passes ? Number(isLast) : -1
    note(bill, clerk, '审核', passes ? 1 : -1, Remark)
  },

  fanshenhe(bill: Bill, clerk: Clerk) {
    // The latest decision sits at index decided - 1, so its maker alone can take it back. At 0
    // decided the index is -1, which matches nobody.
    if (!isSubmitted(bill) || approverAt(trailOf(bill).decided - 1) !== clerk.person) refuse('您无法反审核此单据')
    trailOf(bill).decided--
    bill.master.AuditResult = 0
    note(bill, clerk, '反审核')
  },
}

const approversOf = (bill: Bill) =>
  (isSubmitted(bill) ? approvers() : []).map(({ ID, EmpName }, index) => ({
    Step: index + 1,
    AuditPersonID: ID,
    AuditPerson: EmpName,
    IsAudit: index < trailOf(bill).decided,
  }))

/** The chat message that leads the next approver to the bill. */
function remind(bill: Bill, { person }: Clerk) {
  // Must run after the operation, because it reads the new count. Nobody is reminded once the bill
  // is passed, rejected or withdrawn.
  const next = isPending(bill) && approverAt(trailOf(bill).decided)
  if (!next || next === person) return
  const { ID, BillNo, BillType } = bill.master
  const [text, custom] = [`单据 ${BillNo} 等待您审核`, ['ExamineMsg', ID, BillNo, BillType].join(';')]
  deliver({ scene: 'p2p', type: 'text', from: accountOf(person), to: accountOf(next), text, custom })
}

onBills({
  voiding: (bill) => void (isSubmitted(bill) && refuse('已提交审核的单据不允许删除')),
  // A settled sample is marked as passed, without having gone through the steps.
  settled(bill, { at }) {
    // A bill with a decided step keeps its real trail.
    if (!isSubmitted(bill) || trailOf(bill).decided) return
    trailOf(bill).decided = approvers().length
    for (const person of approvers()) note(bill, { person, at }, '审核', 1)
  },
})

const billOf = ({ BillID }: Fields) => billById(BillID) ?? refuse('该单据不存在或已被作废')

/** By `Flag`: waiting for me, with my part in them, all. */
const TABS: Record<string, (bill: Bill, clerk: Clerk) => boolean> = {
  1: waitsFor,
  2: ({ master }, { person }) => master.OperatorID === person.ID || approvers().includes(person),
  3: () => true,
}
const RESULTS: Record<number, string> = { 0: '审核中', 1: '审核通过', [-1]: '审核未通过' }

/**
 * An unknown flag has no test in TABS and lists nothing.
 */
const listed = (flag: unknown, clerk: Clerk) =>
  bills.filter((bill) => isSubmitted(bill) && TABS[String(flag)]?.(bill, clerk))

const listRow = (bill: Bill) => ({
  ...bill.master,
  BillMoney: moneyOf(bill),
  AuditResult: String(bill.master.AuditResult),
  AuditResultTxt: RESULTS[bill.master.AuditResult],
  auditFlow: approversOf(bill),
})

shopActions({
  TY03052: ({ BillType, BillNo }) => ({ NeedAudit: Number(needsSubmission(kindOf(BillType).get({ BillNo }))) }),
  TY03053: (key) => approversOf(billOf(key)),
  TY03058: (key) => trailOf(billOf(key)).records,

  TY03054(request, caller) {
    const bill = billOf(request)
    const operation = OPERATIONS[request.Operate as keyof typeof OPERATIONS] ?? refuse('未知的审核操作')
    if (isSettled(bill)) refuse('该单据已结算')
    operation(bill, caller, request)
    remind(bill, caller)
  },

  TY03056: (query, caller) => listPage(listed(query.Flag, caller).map(listRow).reverse(), query),
  TY03057({ Flag }, caller) {
    const types = listed(Flag, caller).map(({ master }) => master.BillType)
    return [...new Set(types)].map((BillType) => ({
      BillType,
      BillCount: types.filter((type) => type === BillType).length,
    }))
  },
})

// Two of the storekeeper's purchases wait for the manager.
for (const [BillID, days, submitted, passed] of [
  ['purchase-4', 1, '16:45', '17:20'],
  ['purchase-3', 0, '09:15', '09:40'],
] as const) {
  // The submission has to come first, as shenhe refuses a bill that is not pending with the
  // accountant.
  sampleStep([days, submitted, STOREKEEPER], (clerk) => OPERATIONS.tijiaoshenqing(billOf({ BillID }), clerk))
  sampleStep([days, passed, ACCOUNTANT], (clerk) =>
    OPERATIONS.shenhe(billOf({ BillID }), clerk, { AuditPass: '1', Remark: '价格已核对' }),
  )
}
