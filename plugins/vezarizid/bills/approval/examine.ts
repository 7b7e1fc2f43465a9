import { put } from '@shared/helpers/records'

/** One approver of one step of a bill's approval. */
export interface ExamineRow {
  Step: number
  AuditPersonID: string
  AuditPerson: string
  IsAudit: boolean
}

/** `AuditPersonID` and `AuditPerson` name the one who approved the step. */
interface ExamineStep<Row> extends ExamineRow {
  PersonList: Row[]
  PersonListID: string[]
}

/** Groups a bill's approvers by step, and says who approved last and who may approve next. */
export function fmtExamine<Row extends ExamineRow>(rows: Row[]) {
  const data: Record<number, ExamineStep<Row>> = {}
  let [approved, maxStep] = [0, 1]
  for (const row of rows) {
    const { Step, IsAudit, AuditPersonID, AuditPerson } = row
    const step = (data[Step] ??= {
      Step,
      PersonList: [],
      PersonListID: [],
      IsAudit: false,
      AuditPersonID: '',
      AuditPerson: '',
    })
    step.PersonList.push(row)
    step.PersonListID.push(AuditPersonID)
    maxStep = Math.max(maxStep, Step)
    if (!IsAudit) continue
    put(step, { IsAudit: true, AuditPersonID, AuditPerson })
    approved = Math.max(approved, Step)
  }
  return {
    data,
    maxStep,
    lastSetp: approved || null,
    lastAuditPersonID: data[approved]?.AuditPersonID ?? '',
    thisStep: approved < maxStep ? approved + 1 : null,
    thisAuditPersonList: data[approved + 1]?.PersonListID ?? [],
  }
}
