import { currDate } from '@shared/helpers/date'
import { put } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { billEmpList } from '@shared/server/shopApi'
import { ownCompany } from '@shared/session/operator'
import type { Employee } from '@shared/session/records'
import { demandRight, Right } from '@shared/session/rights'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { dialog } from '@shared/ui/dialog'
import type { FormField } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { mayChangeBillDate } from '@shop/bills/checks'
import { makerFields, shopDefaults } from '@shop/bills/defaults'
import { useLeaveQuestion } from '@shop/bills/questions'
import { useCommands } from '@shop/bills/useCommands'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { reactive } from 'vue'
import type { ToolChange } from '../records'
import { toolApi } from '../toolApi'
import { faultsOf, filedBy, type LoanHead } from './loanRows'

const personOf = ({ EmpID, ID, EmpName = '', DeptInnerCode = '', DeptName = '' }: Partial<Employee> = {}) => ({
  PersonID: EmpID || ID || '',
  PersonName: EmpName,
  DeptInnerCode,
  DeptName,
})

const companyOf = ({ EntInnerCode, EntName = '' }: { EntInnerCode: string; EntName?: string }) => ({
  EntInnerCode,
  EntName,
  PersonEntInnerCode: EntInnerCode,
})

async function nameDefaultPerson(head: LoanHead) {
  const staff = await billEmpList({ EntInnerCode: ownCompany(), AllPerson: 1 })
  const found = staff.find(({ EmpID }) => EmpID === head.PersonID)
  if (found) put(head, personOf(found))
}

/** What lending and returning have in common: who, when, the rows, and the way they are filed. */
export function useLoan(deed: '领用' | '归还', right: number) {
  const maker = makerFields()
  const head = reactive<LoanHead>({
    ...personOf(),
    ...shopDefaults('PersonID'),
    ...companyOf(maker),
    OperatorID: maker.OperatorID,
    ChangeDate: currDate(),
  })
  const rows = reactive<ToolChange[]>([])
  const { run } = useCommands()
  const screen = useScreen()
  const leave = useLeaveQuestion()
  if (head.PersonID) nameDefaultPerson(head).catch(reportUnexpected)

  const fields: FormField<LoanHead>[] = [
    picked('PersonName', `${deed}人`, {
      screen: pickerScreens.operatorPicker,
      query: { extra: 'guwen', paramName: 'personName' },
      take: (person) => ({ ...personOf(person), ...(person.EntInnerCode && companyOf(person)) }),
    }),
    {
      field: 'ChangeDate',
      label: `${deed}日期`,
      placeholder: `请选择${deed}日期`,
      control: OtDate,
      props: { isDetail: true },
      disabled: () => !mayChangeBillDate(),
    },
  ]

  async function file() {
    if (!demandRight(right, Right.add)) return
    if (!head.PersonName) return refuse(`请选择${deed}人`, 'PersonName')
    if (!rows.length) return refuse('请添加工具')
    const faults = faultsOf(rows)
    if (faults.length) return dialog.alert(faults.join('\n'), '提示')
    if (!(await screen.ask(`确定${deed}此工具吗？`, { title: '提示' }))) return
    await toolApi.takeTool({ master: rows.map((row) => filedBy(row, head)) })
    toast.succeed('保存成功')
    await leave()
  }

  return { head, rows, fields, actions: [{ text: `执行${deed}`, onClick: () => run(file) }] }
}
