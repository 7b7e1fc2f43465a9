import { put } from '@shared/helpers/records'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { currDate, dayOf } from '@shared/helpers/date'
import { useScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { between, where } from '@shared/server/listQuery'
import { billEmpList } from '@shared/server/shopApi'
import { ownCompany } from '@shared/session/operator'
import type { Employee } from '@shared/session/records'
import { demandRight, Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import type { FormField } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { toast } from '@shared/ui/toast'
import { makerFields, shopDefaults } from '@shop/bills/defaults'
import { billDateField } from '@shop/bills/headFields'
import { useLeaveQuestion } from '@shop/bills/questions'
import { unlessAnswered } from '@shop/bills/unanswered'
import { useCommands } from '@shop/bills/useCommands'
import { refuse } from '@shared/ui/form/refusal'
import { reactive } from 'vue'
import type { ToolChange } from '../records'
import { toolApi } from '../toolApi'
import { amountOf, faultsOf, filedBy, type LoanHead } from './loanRows'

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

type Filing = [ToolChange, ...ToolChange[]]

/** What was filed of that kind on that day. */
async function filedBeside([{ Kind, ChangeDate }]: Filing) {
  const day = dayOf(ChangeDate)
  const param = [...between('ChangeDate', day, day, 'datetime'), where('kind', '=', String(Kind), 'int')]
  return (await toolApi.noBackTool({ pageIndex: 1, pageSize: -1, param })).rows
}

/** The rows go through together, so that the first one stands for all. */
const isFiled = async (sent: Filing) => (await filedBeside(sent)).some(({ ID }) => ID === sent[0].ID)

/** The same lending that is still out, or the same return of one. */
const repeats = (row: ToolChange, filed: ToolChange) =>
  amountOf(filed) === amountOf(row) &&
  (row.OutID
    ? filed.OutID === row.OutID
    : filed.ToolID === row.ToolID && filed.PersonID === row.PersonID && filed.LendNoBackAmount > 0)

/** A colleague may have filed the same, or the user himself, who went back before the answer came. */
async function repeatedIn(sent: Filing) {
  const filed = (await filedBeside(sent).catch(unlessAnswered)) ?? []
  return sent.filter((row) => filed.some((other) => repeats(row, other)))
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
  const { run, once } = useCommands()
  const screen = useScreen()
  const leave = useLeaveQuestion(() => rows.length > 0)
  if (head.PersonID) nameDefaultPerson(head).catch(reportUnexpected)

  const fields: FormField<LoanHead>[] = [
    picked('PersonName', `${deed}人`, {
      screen: pickerScreens.operatorPicker,
      query: { extra: 'guwen', paramName: 'personName' },
      take: (person) => ({ ...personOf(person), ...(person.EntInnerCode && companyOf(person)) }),
    }),
    { ...(billDateField() as object), field: 'ChangeDate', label: `${deed}日期`, placeholder: `请选择${deed}日期` },
  ]

  async function file() {
    if (!demandRight(right, Right.add)) return
    if (!head.PersonName) return refuse(`请选择${deed}人`, 'PersonName')
    if (!rows.length) return refuse('请添加工具')
    const faults = faultsOf(rows)
    if (faults.length) return dialog.alert(faults.join('\n'), '提示')
    const sent = rows.map((row) => filedBy(row, head)) as Filing
    const repeated = await repeatedIn(sent)
    // Tools of several borrowers may come back together.
    const people = [...new Set(repeated.map(({ PersonName }) => PersonName))].join('、')
    const tools = repeated.map(({ ToolName }) => `“${ToolName}”`).join('、')
    const news = tools && `${people}当天已${deed}过相同数量的${tools}。`
    if (!(await screen.ask(`${news}确定${deed}此工具吗？`, { title: '提示' }))) return
    await once(
      () => toolApi.takeTool({ master: sent }),
      async () => {
        const isThrough = await isFiled(sent)
        if (!isThrough) await dialog.alert(`没有查到刚才的${deed}。再次执行前，请先在“工具变动查询”中确认。`, '提示')
        return isThrough
      },
      () => finish(sent),
    )
  }

  /** Rows may have been added since, while the answer was missing. */
  async function finish(filed: ToolChange[]) {
    const left = rows.filter(({ ID }) => !filed.some((row) => row.ID === ID))
    if (left.length) {
      rows.splice(0, Infinity, ...left)
      return toast.info(`刚才的${deed}已保存，其余工具尚未${deed}`)
    }
    toast.succeed('保存成功')
    await leave()
  }

  return { head, rows, fields, actions: [{ text: `执行${deed}`, onClick: () => run(file) }] }
}
