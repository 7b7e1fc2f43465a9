import { isOn, put } from '@shared/helpers/records'
import { ownCompany } from '@shared/session/operator'
import { stored } from '@shared/session/stored'
import OtDate from '@shared/ui/dates/OtDate.vue'
import type { FormField } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { billDateField, limited, shown, storageField } from '@shop/bills/headFields'
import type { Bill } from '@shop/bills/useBill'
import { tapped } from '@shop/lines/frame/fields'
import { pickerScreens } from '@shop/ui/pickers/routes'
import type { MoveHead, RequestHead, Transfer, TransferHead } from '../records'
import { companyFields, hasSource, OUT_KINDS } from './transferBills'
import { offerToMoveLines } from './useTransfer'

type Move = Bill<Transfer<MoveHead>>

const otherCompany = <Head extends TransferHead>(
  label: string,
  objection: string,
  more?: Partial<FormField<Head>>,
): FormField<Head> =>
  picked(
    'ClientName',
    label,
    {
      screen: pickerScreens.companyPicker,
      query: { hideBtm: true, showAll: true },
      read: ({ data }) => (data.EntName ? data : undefined),
      take(company, head) {
        if (company.InnerCode === ownCompany()) toast.failed(objection)
        else put<TransferHead>(head, companyFields(company))
      },
    },
    more,
  )

const arrival = <Head extends TransferHead>(label: string): FormField<Head> => ({
  field: 'ExceptDate',
  label,
  placeholder: `请选择${label}`,
  control: OtDate,
})

const dated = (label: string) => billDateField<MoveHead>({ label, placeholder: `请选择${label}` })

const ofSession = (field: 'EntName' | 'OperationName', label: string, from: 'EntName' | 'OperatorName') =>
  shown<RequestHead>(field, label, { props: () => ({ readonly: true, modelValue: stored.loginMess.get()?.[from] }) })

export const requestFields: FormField<RequestHead>[] = [
  otherCompany('调出公司', '不能向自己请调'),
  ofSession('EntName', '请调公司', 'EntName'),
  arrival('期望到货日期'),
  ofSession('OperationName', '请调人', 'OperatorName'),
  limited('BillRemark', '备注', 100),
  billDateField(),
]

export function outFields(bill: Move, pickSource: () => unknown): FormField<MoveHead>[] {
  /** Whoever has only looked, and taps the kind that the bill has, keeps its company and its goods. */
  function changeKind(OpBillType: string) {
    const { master } = bill.record
    if (OpBillType === master.OpBillType) return
    put(master, companyFields(), { OpBillType, OpID: '', OpNo: '' })
    bill.record.details = []
  }

  return [
    { field: 'OpBillType', label: '调出性质', options: OUT_KINDS, props: { 'onUpdate:modelValue': changeKind } },
    tapped('OpNo', '源业务单据', pickSource, { when: hasSource, rules: { required: true } }),
    storageField('调出仓库', () => offerToMoveLines(bill)),
    shown('EntName', '调出公司'),
    // The receiver of a sourced bill belongs to the source.
    otherCompany('调入公司', '不能向自己调出', { when: (head) => !hasSource(head) }),
    tapped('ClientName', '调入公司', () => refuse('请选择源业务单据'), {
      when: (head) => hasSource(head) && !head.ClientID,
      props: { arrow: false },
    }),
    shown('ClientName', '调入公司', { when: (head) => hasSource(head) && head.ClientID }),
    shown('OperationName', '调出人'),
    dated('调出日期'),
    limited('BillRemark', '备注', 100),
    arrival('预计到货日期'),
    {
      field: 'FlagChangePrice',
      label: '输入调出价格',
      control: 'switch',
      onChange: (head) => isOn(head.FlagChangePrice) || (head.FlagAccount = 0),
    },
    { field: 'FlagAccount', label: '是否挂账', control: 'switch', disabled: (head) => !isOn(head.FlagChangePrice) },
  ]
}

export const inFields = (bill: Move, pickSource: () => unknown): FormField<MoveHead>[] => [
  tapped('OpNo', '源业务单据', pickSource),
  shown('ClientName', '调出公司', { placeholder: '请选择源业务单据' }),
  shown('EntName', '调入公司'),
  storageField('调入仓库', () => offerToMoveLines(bill)),
  shown('OperationName', '调入人'),
  dated('调入日期'),
  limited('BillRemark', '备注', 100),
  shown('FlagAccount', '是否挂账', {
    props: (head) => ({ readonly: true, modelValue: isOn(head.FlagAccount) ? '是' : '否' }),
  }),
]
