/*
 * Defines the server calls for cash and bank bills and ledgers, and shares operator lookups
 * between callers. Entries and transfers each have their own load, save, delete and settle calls.
 * A load takes a bill number and gives a `CashHead`; a save takes the `CashHead` and gives back
 * the number.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { CashBankJournalRow, CashBankLedgerRow, CashHead } from './records'

type Numbered = Pick<BillKey, 'BillNo'>

export const cashBankApi = actions(shopServer, {
  getMainData: action.page<ListQuery, CashBankLedgerRow>('ZJ07003', { fixed: { pageIndex: 1, pageSize: -1 } }),
  getDailyData: action.page<ListQuery, CashBankJournalRow>('ZJ07001'),
  /** Audits a journal row, or with `flag` 0 takes that back. */
  examineBill: action<{ flag: 0 | 1; ID: string }>('ZJ07002'),
  getOperate: action.list<{ EntInnerCode: string }, { OperatorID: string; OperatorName: string }>('TY03003'),

  getInputBillInfo: action<Numbered, CashHead>('ZJ06001'),
  saveInputBillInfo: action<CashHead, Numbered>('ZJ06002'),
  delInputBillInfo: action<BillKey>('ZJ06003'),
  settleInputBillInfo: action<BillKey>('ZJ06004'),
  reSettle: action<BillKey>('ZJ06011'),

  getTransBillInfo: action<Numbered, CashHead>('ZJ06006'),
  saveTransBillInfo: action<CashHead, Numbered>('ZJ06007'),
  delTransBillInfo: action<BillKey>('ZJ06008'),
  settleTransBillInfo: action<BillKey>('ZJ06009'),
})

/**
 * Holds requests that are still pending, by company; it is no lasting cache.
 */
const asked = new Map<string, ReturnType<typeof cashBankApi.getOperate>>()

/** A company's operators. Rows of one form that ask at the same time share the answer. */
export function operatorsOf(EntInnerCode: string) {
  const answer = asked.get(EntInnerCode) ?? cashBankApi.getOperate({ EntInnerCode })
  // Stored before anything is awaited, so a second caller in the same tick finds this promise
  // instead of sending another request.
  asked.set(EntInnerCode, answer)
  // Success or failure reaches the caller unchanged. Either way the entry goes, so a later call
  // asks the server afresh and a failed answer is not reused.
  return answer.finally(() => asked.delete(EntInnerCode))
}
