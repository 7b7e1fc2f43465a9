// How a daily report or a points request moves through its levels.
import { type Fields, refuse } from '../../core/http'
import { now } from '../../core/time'
import type { Person } from '../shop/people'
import { colleague, nameOf, rolesOf } from './account'
import { levelsFor } from './auditFlows'
import { companyPage, type CompanyRecord, readable, removeRecord, stampOf, writable } from './companyRecords'
import { NO_RIGHT } from './server'

/**
 * `decision` stays undefined until one of the auditors rules; a single ruling settles the level
 * for all of them.
 */
interface Level {
  auditors: string[]
  decision?: { by: string; Status: string; CheckTime: string; Remark: string; IsEdit?: number }
}

/**
 * `UserID` is the person the record is about, and `ApplyID` the one who filed it. `Step` also
 * serves as the index of the level that is waiting, so it must move together with `status` and the
 * decisions in `levels`.
 */
export interface AuditedRecord extends CompanyRecord {
  UserID: string
  ApplyID: string
  CreateTime: string
  /** -1 refused, 0 waiting, 1 passed. */
  status: number
  /** How many levels it has passed. */
  Step: number
  levels: Level[]
  /** Why it was sent back. */
  sentBack?: string
}

/** For a sample: an audit that has passed so many levels, or all. */
export function auditSoFar(kind: string, userId: string, CheckTime: string, passed = Infinity) {
  // With two levels and `passed` 1, the first gets a decision, `Step` is 1 and `status` 0. With
  // Infinity both are decided, `Step` is cut to 2 and `status` is 1. No levels at all would count
  // as passed even at 0, which is why `submit` refuses an empty flow.
  const levels = levelsFor(kind, userId).map((auditors, place): Level => ({
    auditors,
    decision: place < passed ? { by: auditors[0]!, Status: '已通过', CheckTime, Remark: '' } : undefined,
  }))
  return { levels, Step: Math.min(passed, levels.length), status: Number(passed >= levels.length) }
}

const isWriter = ({ UserID, ApplyID }: AuditedRecord, { ID }: Person) => ID === UserID || ID === ApplyID
/**
 * Whoever has `Kind` sees all records, as its -1 is truthy.
 */
const isAuditor = ({ levels }: AuditedRecord, person: Person) =>
  rolesOf(person).Kind || levels.some(({ auditors }) => auditors.includes(person.ID))
/**
 * The status test has to come first. A fully passed record has `Step` equal to the number of
 * levels, so `levels[Step]` would be undefined there.
 */
const waitsFor = ({ status, levels, Step }: AuditedRecord, { ID }: Person) =>
  status === 0 && levels[Step]!.auditors.includes(ID)
/**
 * Open to anybody who has ruled on the record once a level has passed, even after the whole audit
 * has passed or a later level has refused it.
 */
const maySendBack = ({ Step, levels }: AuditedRecord, { ID }: Person) =>
  Step > 0 && levels.some(({ decision }) => decision?.by === ID)

export function auditOf(record: AuditedRecord, person: Person) {
  const AuditProcesss = record.levels.map(({ auditors, decision }, place) => {
    // A decided level names the one who ruled, an open one all its auditors. The reason for
    // sending back appears at the first level only, where the audit starts again.
    const { by, ...outcome } = decision ?? { Status: '待审核', Remark: place ? '' : record.sentBack }
    return { Describtion: `${place + 1}级审核：${(by ? [by] : auditors).map(nameOf).join(',')}`, ...outcome }
  })
  return { AuditProcesss, IsCheck: Number(waitsFor(record, person)), IsReject: Number(maySendBack(record, person)) }
}

export function auditing<Row extends AuditedRecord>(rows: Row[], kind: string, statusField: string) {
  // Hides the audit's inner fields and gives the status the name that the screens use. `page` maps
  // the rows before `companyPage` gets them, so a request's conditions must use that name too.
  const shown = ({ levels, status, sentBack, ...record }: AuditedRecord): CompanyRecord => ({
    ...record,
    [statusField]: status,
  })
  const page = (some: Row[], request: Fields, person: Person) => companyPage(some.map(shown), request, person)

  // Only `Step` locks a record, not its status. Refused at the first level, it still has `Step` 0
  // and can be changed and submitted again; refused at the second, it has `Step` 1 and must be
  // sent back first.
  function changeable(id: string, person: Person) {
    const record = writable(rows, id, person)
    if (!isWriter(record, person)) refuse(NO_RIGHT)
    return record.Step ? refuse('审核已开始，不能修改或删除') : record
  }

  return {
    shown,
    page,
    read: (id: string, person: Person) => readable(rows, id, person),
    waiting: (person: Person) => rows.filter((record) => waitsFor(record, person)).length,

    plannedFlow: ({ nameOrID }: Fields, person: Person) =>
      levelsFor(kind, colleague(nameOrID, person).ID).flatMap((auditors, place) =>
        auditors.map((id) => ({ Steps: place + 1, AuditPerson: nameOf(id) })),
      ),

    ownList: (request: Fields, person: Person) =>
      page(
        rows.filter((record) => isWriter(record, person)),
        request,
        person,
      ),
    // With `nototal` the list holds only what waits for this person now; otherwise it also holds
    // records already decided or not yet at their level.
    inbox: (request: Fields, person: Person) =>
      page(
        rows.filter((record) => (request.nototal ? waitsFor : isAuditor)(record, person)),
        request,
        person,
      ),

    /** Stores a new or a changed record, and starts its audit. */
    submit({ ID, UserID }: Fields, content: object, person: Person) {
      // All refusals come before the first write, so a rejected submission leaves a stored record
      // as it was.
      const known = ID ? changeable(ID, person) : undefined
      const { EmpName: UserName } = colleague(UserID, person)
      const audit = auditSoFar(kind, UserID, '', 0)
      if (!audit.levels.length) refuse('未设置审核流程，不能提交审核')
      const record =
        known ??
        ({
          ID: crypto.randomUUID(),
          ...stampOf(person),
          ApplyID: person.ID,
          ApplyUser: person.EmpName,
        } as Fields as Row)
      // A known record is changed in place and keeps its ID and first applicant. The fresh audit
      // wipes old decisions, a refusal and the reason for sending back.
      Object.assign(record, content, audit, { UserID, UserName, CreateTime: now(), sentBack: undefined })
      if (!known) rows.push(record)
    },

    decide(id: string, passes: unknown, Remark: string, person: Person, corrections?: object) {
      const record = writable(rows, id, person)
      if (!waitsFor(record, person)) refuse('该记录不在您的审核环节')
      // Must be written before `Step` moves on, or the decision would land on the next level.
      record.levels[record.Step]!.decision = {
        by: person.ID,
        Status: passes ? '已通过' : '已拒绝',
        CheckTime: now(),
        Remark,
        IsEdit: Number(!!corrections),
      }
      if (passes) record.Step++
      // With two levels, the first pass makes `Step` 1 and leaves the status 0; the second makes
      // it 2 and the status 1. A refusal sets -1 and leaves `Step` alone. The status comes last,
      // so corrections cannot replace it.
      Object.assign(record, corrections, { status: passes ? Number(record.Step === record.levels.length) : -1 })
    },

    sendBack({ nameOrID, remark }: Fields, person: Person) {
      const record = writable(rows, nameOrID, person)
      if (!maySendBack(record, person)) refuse(NO_RIGHT)
      // Keeps the auditors of each level but drops the decisions, so all levels have to rule
      // again.
      const levels = record.levels.map(({ auditors }) => ({ auditors }))
      Object.assign(record, {
        levels,
        Step: 0,
        status: 0,
        sentBack: `${person.EmpName}已驳回${remark ? `：${remark}` : ''}`,
      })
    },

    // `changeable` limits removal to the writer and to audits that have not begun; `removeRecord`
    // alone checks only the company.
    remove: ({ nameOrID }: Fields, person: Person) => removeRecord(rows, changeable(nameOrID, person).ID, person),
  }
}
