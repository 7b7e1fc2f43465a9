import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, zeros } from '@shared/helpers/records'
import { refuse } from '@shared/ui/form/refusal'
import { companyFields, makerFields } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { CASH_ENTRY, CASH_TRANSFER } from '@shop/core/billTypes'
import { figure } from '@shop/pricing/rounding'
import { cashBankApi as api } from '../cashBankApi'
import type { CashBill, CashHead } from '../records'

const newBill = (own: Partial<CashHead>): CashBill => ({
  flag: 1,
  master: { ID: newGuid(), BillDate: currDate(), ...blanks('CNID', 'CNName'), ...makerFields(), ...own } as CashHead,
})

function newTransfer() {
  const { EntInnerCode, EntName } = companyFields()
  const open = blanks('OutCashBankCode', 'InEntInnerCode', 'InEntName', 'InCashBankCode')
  return newBill({ OutEntInnerCode: EntInnerCode, OutEntName: EntName, ...open, TransferMoney: 0 })
}

const movesMoney = (...amounts: unknown[]) => amounts.some(Number) || refuse('收入支出金额均为0，没有意义！')

const hasTwoAccounts = ({ OutEntName, InEntName, OutCashBankCode, InCashBankCode }: CashHead) =>
  OutEntName !== InEntName || OutCashBankCode !== InCashBankCode || refuse('转入转出账号不能相同！')

/** Both bills are sent as a head without lines. */
export const CASH_KINDS = {
  entry: {
    title: '现金银行账录入',
    fieldTable: 'cash-bank-acc-in.json',
    check: (head: CashHead) => movesMoney(head.RecvMoney, head.PayMoney),
    bill: describeBill({
      type: CASH_ENTRY,
      right: 1840,
      blank: () =>
        newBill({
          ...blanks('BillNo', 'CashBankCode', 'Summary', 'VoucherNo', 'BillRemark'),
          ...zeros('RecvMoney', 'PayMoney'),
        }),
      load: async ({ BillNo }) => ({ master: await api.getInputBillInfo({ BillNo }) }),
      save: ({ master }) =>
        api.saveInputBillInfo({ ...master, RecvMoney: figure(master.RecvMoney), PayMoney: figure(master.PayMoney) }),
      void: api.delInputBillInfo,
      settle: api.settleInputBillInfo,
      reverse: api.reSettle,
    }),
  },
  transfer: {
    title: '现金银行转账',
    fieldTable: 'cash-bank-acc-out.json',
    check: (head: CashHead) => hasTwoAccounts(head) && movesMoney(head.TransferMoney),
    bill: describeBill({
      type: CASH_TRANSFER,
      right: 1845,
      blank: newTransfer,
      load: async ({ BillNo }) => ({ master: await api.getTransBillInfo({ BillNo }) }),
      save: ({ master }) => api.saveTransBillInfo({ ...master, TransferMoney: figure(master.TransferMoney) }),
      void: api.delTransBillInfo,
      settle: api.settleTransBillInfo,
    }),
  },
}

export type CashKindName = keyof typeof CASH_KINDS
