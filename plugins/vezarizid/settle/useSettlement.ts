import { useScreen } from '@shared/screens'
import { refuse } from '@shared/ui/form/refusal'
import { type BillDescription, savedQuietly } from '@shop/bills/describeBill'
import type { BillRecord } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { asMoney } from '@shop/pricing/rounding'
import { computed, inject, type InjectionKey, provide, reactive, ref } from 'vue'
import { accountsFault, dropEmptyRows } from './accounts'
import { toPaySuccess } from './paySuccess'
import type { SettleBill } from './records'
import {
  chooseWay,
  discountCap,
  enter,
  figuresOf,
  isCashless,
  propose,
  smallChange,
  type Terms,
  writeSums,
} from './settlement'

type Settleable = SettleBill & BillRecord

function createSettlement<Bill extends Settleable>(kind: BillDescription<Bill>, terms: Terms<Bill>) {
  const screen = useScreen<{ billInfo: Bill }>()
  const billInfo = screen.needed('billInfo')
  // Only the settling itself shows the busy sign.
  const bill = useBill(savedQuietly(kind), billInfo)

  if (billInfo) bill.quietly(() => enter(bill.record, terms))

  const figures = computed(() => figuresOf(bill.record, terms))
  const changed = () => propose(bill.record, terms)

  function setDiscount(wanted: number) {
    const cap = discountCap(figures.value.total)
    if (wanted > cap) refuse(`优惠金额不能大于${cap}`)
    bill.record.master.BillCheapMoney = asMoney(Math.min(wanted, cap))
    changed()
  }

  function wipeZero() {
    bill.record.master.BillCheapMoney = smallChange(figures.value.total)
    changed()
  }

  function setPaid(amount: number) {
    bill.record.master[terms.paid] = amount
    writeSums(bill.record, terms)
  }

  /** Also tidies the rows for saving. */
  function accountsHold() {
    const { paid } = figures.value
    dropEmptyRows(bill.record)
    setPaid(paid)
    const fault = accountsFault(bill.record, paid)
    return !fault || refuse(fault)
  }

  const hasWay = () => !!bill.record.master.SettleName || refuse('结算方式不能为空!', 'SettleName')
  const notOverpaid = (objection = '收款总金额不能大于应收金额!') => figures.value.owed >= 0 || refuse(objection)
  const notNegative = (objection = '收款金额不能小于0') => figures.value.paid >= 0 || refuse(objection)

  /** With `work`, the question stays open until that has succeeded. */
  function confirmed(work?: () => Promise<unknown>) {
    const { owed } = figures.value
    return screen.ask(`${owed > 0 ? `本次欠款${owed}元,` : ''}确定结算该单据？`, { danger: true, work })
  }

  return reactive({
    bill: computed(() => bill),
    /** False after a reload, which has lost the bill: the screen is on its way back. */
    isReady: !!billInfo,
    mayPay: terms.mayPay,
    mayOffset: terms.mayOffset ?? terms.mayPay,
    figures,
    isCashless: computed(() => isCashless(bill.record, terms)),
    /** The stored-value popup, which a reminder may open too. */
    payingByCard: ref(false),

    /** To be called when the total or a cover has changed. */
    changed,
    setDiscount,
    wipeZero,
    setPaid,
    chooseWay: (way: string) => chooseWay(bill.record, terms, way),

    hasWay,
    notOverpaid,
    notNegative,
    accountsHold,
    /**
     * All four, for what a customer pays. With `paysOut`, a total below 0 is paid to the customer, but never what a card or a
     * coupon has paid too much.
     */
    receiptHolds: (paysOut = false) =>
      hasWay() && notOverpaid() && ((paysOut && figures.value.due < 0) || notNegative()) && accountsHold(),
    confirmed,
    succeed: (type: number, steps: number) => toPaySuccess(screen, type, bill.record, steps),
  })
}

export type Settlement = ReturnType<typeof createSettlement<Settleable>>

const SETTLEMENT: InjectionKey<Settlement> = Symbol('settlement')

/** Takes over the `billInfo` that the screen was opened with, and works on that very record. */
export function useSettlement<Bill extends Settleable>(kind: BillDescription<Bill>, terms: Terms<Bill>) {
  const settlement = createSettlement(kind, terms)
  provide(SETTLEMENT, settlement)
  return settlement
}

/** For the rows of a settlement screen. */
export const useScreenSettlement = () => inject(SETTLEMENT)!
