import { put } from '@shared/helpers/records'
import { paymentScreens } from '../routes'
import { usePicker } from '@shared/screens'
import { typed, type FormField } from '@shared/ui/form/fields'
import { lockedFields } from '@shop/bills/approval/lockedFields'
import { useCompanyField } from '@shop/bills/companyField'
import { billDateField, salesmanField, settleNameField, shown } from '@shop/bills/headFields'
import { typedFigure } from '@shop/lines/frame/fields'
import { shopDefaultAccount } from '@shop/settle/accounts'
import { accountField } from '@shop/settle/accountField'
import type { MoneyHead } from '../records'
import { isAhead, WAYS } from '../sides'
import { followEntered } from '../writeOff'
import type { MoneyEdit } from './useMoneyBill'

type Field = FormField<MoneyHead>

/** For money paid ahead: the label of its amount, and the picker of the order that it may be a deposit for. */
const AHEAD = {
  pay: { amount: '付款金额', order: '采购订单', screen: paymentScreens.orderPicker, paramName: 'selBuyOrder' },
  rece: { amount: '预收款金额', order: '预约单导入', screen: paymentScreens.reservationPicker, paramName: 'selYuYue' },
} as const

/** The editor's two panels: what is paid and how, and the rest of the head. */
export function moneyFields(edit: MoneyEdit, hasParty: () => boolean) {
  const { side, bill, approval } = edit
  const { amount, order, screen, paramName } = AHEAD[side.name]
  const pick = usePicker()
  const when = (head: MoneyHead) => isAhead(side, head)

  const pickOrder = (head: MoneyHead) =>
    hasParty() &&
    pick(screen, { paramName, clientID: head.ClientID }, ({ ID, BillNo, OrderMoney }) => {
      put(head, { [side.orderId]: ID, [side.orderNo]: BillNo, [side.entered]: OrderMoney || 0 })
      followEntered(side, head)
    })

  const terms: Field[] = [
    settleNameField({
      rules: { required: true },
      onChange: () => bill.fill(() => edit.fitAccount(shopDefaultAccount())),
    }),
    { ...accountField(), onChange: edit.dropSplit },
    { field: side.ahead, label: `是否预${side.verb}`, control: 'switch', onChange: edit.switchedAhead },
    {
      field: side.byPart,
      label: `${side.verb}款方式`,
      options: WAYS,
      when: (head) => !when(head),
      disabled: () => bill.record.details.length > 0,
    },
    { field: side.orderNo, label: order, placeholder: '请选择', when, pick: pickOrder },
    typedFigure(side.entered, amount, { when, onChange: (head) => followEntered(side, head) }),
  ]

  const rest: Field[] = [
    billDateField(),
    salesmanField<MoneyHead>({
      props: ({ EntInnerCode }) => ({ query: { extra: '', paramName: 'PersonName', EntInnerCode } }),
    }),
    typed('Summary', `${side.verb}款摘要`),
    typed('BillRemark', '单据备注'),
    shown('OperatorName', '制单人'),
    useCompanyField(() => bill.record.master, edit.begin),
  ]

  return { terms: lockedFields(terms, approval), rest: lockedFields(rest, approval) }
}
