/*
 * Builds the form fields for the head of a payment or receipt bill. `side` supplies the wording
 * and the names of the fields that differ, and `isAhead` tells whether the money is paid ahead,
 * which brings in the order field and a typed amount. The fields work on the shared `edit`, and
 * the finished list passes through `lockedFields` with the bill's approval.
 */
import { put } from '@shared/helpers/records'
import { usePicker } from '@shared/screens'
import { type FormField, typed } from '@shared/ui/form/fields'
import { lockedFields } from '@shop/bills/approval/lockedFields'
import { useCompanyField } from '@shop/bills/companyField'
import { billDateField, salesmanField, settleNameField, shown, shownMoney } from '@shop/bills/headFields'
import { typedFigure } from '@shop/lines/frame/fields'
import { accountField } from '@shop/settle/accountField'
import { shopDefaultAccount } from '@shop/settle/accounts'
import type { MoneyHead } from '../records'
import { paymentScreens } from '../routes'
import { isAhead, WAYS } from '../sides'
import { followEntered } from '../writeOff'
import type { MoneyEdit } from './useMoneyBill'

type Field = FormField<MoneyHead>

/** The order that money paid ahead may be a deposit for. */
const ORDER = {
  pay: { label: '采购订单', screen: paymentScreens.orderPicker, paramName: 'selBuyOrder' },
  rece: { label: '预约单导入', screen: paymentScreens.reservationPicker, paramName: 'selYuYue' },
} as const

export function moneyFields(edit: MoneyEdit, hasParty: () => boolean, reloadTable: () => unknown) {
  const { side, bill, approval } = edit
  const { label, screen, paramName } = ORDER[side.name]
  const pick = usePicker()
  const when = (head: MoneyHead) => isAhead(side, head)

  // Opens only once there is a party, as the picker is asked by its ClientID. The order's ID,
  // number and amount go into the fields that `side` names, with 0 for a missing amount.
  // `followEntered` comes after `put`, so that it finds the new amount in the head.
  const pickOrder = (head: MoneyHead) =>
    hasParty() &&
    pick(screen, { paramName, clientID: head.ClientID }, ({ ID, BillNo, OrderMoney }) => {
      put(head, { [side.orderId]: ID, [side.orderNo]: BillNo, [side.entered]: OrderMoney || 0 })
      followEntered(side, head)
    })

  const way = settleNameField<MoneyHead>({
    rules: { required: true },
    // Another way of settling may call for another account, so the account is fitted again, with
    // the shop's default at hand.
    onChange: () => bill.fill(() => edit.fitAccount(shopDefaultAccount())),
  })
  const account = accountField<MoneyHead>()
  const date = billDateField<MoneyHead>()
  const byPart: Field = {
    field: side.byPart,
    label: `${side.verb}款方式`,
    options: WAYS,
    // Fixed as soon as the bill has a line, so that lines of both ways can't mix; removing all
    // lines frees it again.
    disabled: () => bill.record.details.length > 0,
  }
  const salesman = salesmanField<MoneyHead>({
    props: ({ EntInnerCode }) => ({ query: { extra: '', paramName: 'PersonName', EntInnerCode } }),
  })
  const summary = typed<MoneyHead>('Summary', `${side.verb}款摘要`)
  const remark = typed<MoneyHead>('BillRemark', '单据备注')
  const ahead: Field = {
    field: side.ahead,
    label: `是否预${side.verb}`,
    control: 'switch',
    // The edit is switched first, so a reload sees the new state. Only a payment reloads its
    // table; a receipt stops after the switch.
    onChange() {
      edit.switchedAhead()
      if (side.name === 'pay') return reloadTable()
    },
  }
  const order: Field = { field: side.orderNo, label, placeholder: '请选择', when, pick: pickOrder }
  const maker = shown<MoneyHead>('OperatorName', '制单人')
  const company = useCompanyField(() => bill.record.master, edit.begin)

  // The same field twice with opposite conditions, so exactly one shows: a read-only sum for an
  // ordinary payment, a typed amount for one paid ahead.
  const paid = [
    shownMoney<MoneyHead>('PayMoneySum', '付款金额', { when: (head) => !when(head) }),
    typedFigure<MoneyHead>('PayMoneySum', '付款金额', { when }),
  ]
  // A receipt keeps the typed advance in a field of its own, shown only when paid ahead, while the
  // sum always shows. Typing calls `followEntered` to carry the amount on.
  const received = [
    typedFigure<MoneyHead>('ThisRecvMoney', '预收款金额', { when, onChange: (head) => followEntered(side, head) }),
    shownMoney<MoneyHead>('RecvMoneySum', '收款金额'),
  ]

  // Both sides have the same common fields in a different order; only the money fields differ. A
  // new common field has to be added to both lists.
  return lockedFields(
    side.name === 'pay'
      ? [way, account, date, byPart, salesman, remark, summary, ...paid, ahead, order, maker, company]
      : [way, account, byPart, salesman, date, summary, remark, ahead, order, ...received, maker, company],
    approval,
  )
}
